/*
 * Runs the raid from loading to settlement. ReadyDungeon resets the run and asks for the ranking,
 * SpawnActors places the boss and his clock, and CheckSystem then moves the phases on by _timer
 * until StrikeClosingTime opens the last one. The run ends as a win when the time is up and as a
 * loss when boss or party is missing. EndDungeon turns the boss's level and lost health into
 * points, books them through Pay and uploads them if the season is still the same. Book hands out
 * that same upload, so whoever leaves can wait for it.
 */
namespace Tovrin;

/// <summary>
/// Closing Time. Latch cannot be beaten, only made to stand up straighter: the two parties take turns at him, and when the clock strikes
/// he sits down and all go in together. Won or lost, each of his levels counts for the week.
/// </summary>
public class RaidSystem : DungeonSystem
{
    private const string ContributionItem = "Item009036";
    /// <summary>
    /// A boss at level 3 with a quarter of his health left gives 30 + 7 = 37 points; the part below
    /// a tenth is dropped.
    /// </summary>
    private const int PointsForLevel = 10;

    /// <summary>How far below him the clock stands.</summary>
    private const float ClockDistance = 20;

    private BossActor? _boss;
    private Skeleton? _clock;
    /// <summary>
    /// Seconds within the present phase, not of the whole run; each change of phase sets it back to
    /// 0.
    /// </summary>
    private float _timer;
    private int _phase;
    private int _raidCoin;
    /// <summary>
    /// Whether the ranking was fetched for this run; Pay needs it to tell if the held score can be
    /// used.
    /// </summary>
    private bool _isRankingFresh;
    /// <summary>
    /// Finished from the start, so that Book has something to return before any run has ended.
    /// </summary>
    private Task _upload = Task.CompletedTask;

    public TableRaidData? TableRaidData { get; private set; }

    public bool LastPhase { get; private set; }

    public override string? Title => "LocalizeUIPub000005";

    public override string? PartyScreen => "Raid";

    public override string? Door => EventMessageKeys.OpenRaidPopup;

    public override bool ReturnsToDoor => true;

    public override Challenge? Outing => Challenge.Ticketed(
        CHALLENGE_TYPE.RAID, EventMessageKeys.OpenRaidPopup, EventMessageKeys.FOCUS_RAID, UserDataManager.User.rdBtn, "Define_RAID_OPEN_LEVEL",
        UserDataManager.UserInventory.GetInventoryItemCount(UserRaid.TicketItem), UserRaid.TicketsShown);

    /// <summary>
    /// The ticket comes once: the action sets rdBtn, and the condition asks that it is not yet set.
    /// </summary>
    public override IEnumerable<ModeUnlock> Unlocks =>
    [
        new(ParameterValue.RAID, !UserDataManager.User.rdBtn && ModeUnlock.HasLevel("Define_RAID_OPEN_LEVEL"), static () =>
        {
            ModeUnlock.AddTickets(UserRaid.TicketItem, 1);
            UserDataManager.User.rdBtn = true;
        }),
    ];

    public override bool TakesTurns => true;

    public override float CameraZoom => UtilDunmere.Define("Define_RAID_CAMERA");

    public override string Music => "BGM_0013";

    public override bool ShowsFallen => true;

    public override bool IsMeasured => true;

    public override bool ThinksAtOnce => true;

    public override float ThinkPause => UnitManager.BT_TIME;

    public override string? MonsterTemplate => nameof(BossActor);

    /// <summary>
    /// Built anew at each reading, so it carries the contribution as it stands then.
    /// </summary>
    public override RunScore? Score => new(Record.Contribution, static () => APIManager.Instance.RaidRankingView, APIManager.V2, $"{APIManager.RAID_LEAGUE_ID}{Record.RaidTier}")
    {
        AlwaysReloads = true,
    };

    private static UserRaid Record => UserDataManager.UserRaid;

    private static UIRaidTop Top => Hud.Top<UIRaidTop>();

    private TableRaidData Row => RowOf<TableRaidData>(TableRaidData);

    /// <summary>A point for each tenth of a level.</summary>
    public static int ContributionOf(int level, float healthLeft) => (PointsForLevel * level) + (int)MathF.Floor((1 - healthLeft) * PointsForLevel);

    public override IEnumerable<SeatedHero> PartyOf(HeroDeck deck) => SeatedHero.From(Record.SeatsOf((int)deck.Attribute));

    public override IEnumerable<SeatedHero> CompanyOf(HeroDeck deck) => SeatedHero.From(Record.RaidHeroes);

    public override float FirstWait(float full) => 0;

    public override async Task ReadyDungeon(ITableData? tableData, bool create)
    {
        (TableRaidData, IsEnd, LastPhase, _raidCoin, _timer, _phase) = (tableData as TableRaidData, false, false, 0, 0, 0);
        (CurrentMapData, RankSn, LimitTime) = (new DungeonMapData("Data/Raid/" + Row.mapData, 0, true), APIManager.GetCurrentSeason(), Row.time);
        // A failed request doesn't stop the run; it is only remembered for Pay.
        _isRankingFresh = await Rankings.Ask(APIManager.Instance.UpdateRaidRanking);
    }

    public override Task SpawnActors()
    {
        // Without a boss the run still starts, and the first CheckSystem ends it as lost.
        if ((_boss = SpawnBoss(Row.boss) as BossActor) is null) return Task.CompletedTask;
        _clock = PoolManager.ActorPool.Spawn<Skeleton>("Raid_Obj", MapManager.Instance.DungeonMap.Object);
        _clock?.Object.Position = _boss.Object.Position - new Vector2(0, ClockDistance);
        UtilDunmere.SetAnimation(_clock, "Idle", true);
        return Delay.NextFrame();
    }

    public override Task StartDungeon()
    {
        UserDataManager.UserQuest.AddGuideQst(GUIDE_QUEST.RAID, 1);
        LogManager.Send(LogOf("Log_RAID_START", "TRY").Add(ParameterKey.TRY_CNT, Record.AddTicket));
        return Delay.NextFrame();
    }

    public override void OnArrived() => UnitManager.Instance.SetRaid(0);

    public override void CompleteStart() => Cheer();

    public override void CheckSystem()
    {
        if (_boss is null || Party.GetHeroCount() == 0)
        {
            AskToEnd(false, ParameterValue.LOSE);
            return;
        }
        _timer += Clock.Delta;
        // Passing the last entry of phTime only raises _phase; the clock strikes at the next call,
        // when no entry is left, and LastPhase keeps it from striking twice.
        if (_phase < Row.phTime.Count && _timer > Row.phTime[_phase])
        {
            (_timer, _phase) = (0, _phase + 1);
            _boss.AsyncChangePhase(_phase).Forget();
        }
        else if (_phase >= Row.phTime.Count && !LastPhase) StrikeClosingTime(_boss);
        // The last phase has what the others leave of the full time: with phases of 40 and 50
        // seconds and a time of 120, the display counts to 40, 50 and then 30.
        var seconds = _phase < Row.phTime.Count ? UtilDunmere.ToIntRound(Row.phTime[_phase]) : UtilDunmere.ToIntRound(Row.time) - Row.phTime.Sum(UtilDunmere.ToIntRound);
        Top.SetTimer(_phase, UtilDunmere.ToIntRound(_timer), seconds);
    }

    public override void OnBossChanged(UnitActor boss)
    {
        Top.SetLv(boss.Level);
        Top.HpUpdate(boss.GetHPRateNonShield());
    }

    public override void OnEvent(EventMessage msg)
    {
        // Coins are only counted during the run; Pay hands them over at its end.
        if (msg.Msg == EventMessageKeys.ADD_RAID_RES && msg.InParams.TryCast<int>(out var coins)) _raidCoin += coins;
    }

    /// <summary>
    /// He cannot be beaten, so lasting until the time is up is the win.
    /// </summary>
    public override void CompleteTimer() => AskToEnd(true, ParameterValue.WIN);

    public override async Task<bool> EndDungeon(bool success, string rsn)
    {
        IsEnd = true;
        Hud.UIDeadHeroController.OnDeactive();
        // Level and health are read before the first wait, while the boss is sure to be there.
        var (level, points) = _boss is null ? (0, 0) : (_boss.Level, ContributionOf(_boss.Level, _boss.GetHPRateNonShield()));
        UserDataManager.UserQuest.SetGuideQst(GUIDE_QUEST.RAID_LV, level + 1);
        // The upload runs during the second's pause and is awaited before the result is shown.
        // Points that don't count are not sent.
        _upload = Pay(points) ? Manager.UpdateRanking() : Task.CompletedTask;
        await Delay.Seconds(1);
        await _upload;
        LogManager.Send(LogOf("Log_RAID_END", rsn).Add(ParameterKey.ACHIVE_LV, level).Add(ParameterKey.PTM, UtilDunmere.ToIntRound(Manager.GetPlayTime()))
            .Add(ParameterKey.LAST_FLOOR, points).Add(ParameterKey.PLAY_DTL, $"Deck1 : {PartyList(Record.HeroesOf(0))} / Deck2 : {PartyList(Record.HeroesOf(1))}"));
        await ShowResult(success, "");
        UIStateManager.Send(EventMessageKeys.SHOP_RAID, $"{Record.AddTicket}");
        return false;
    }

    public override Task Book()
    {
        // On the way there what is known of an end is the last run's.
        if (Manager.isCompleteLoading && !IsEnd) Leave();
        return _upload;
    }

    public override void ClearActors()
    {
        base.ClearActors();
        if (_clock is not null) PoolManager.ActorPool.Despawn(_clock);
        (_boss, _clock) = (null, null);
    }

    private static void Cheer() => Party.TalkHero(UNIT_STATE.RETURN_BASE, 0.25f, Party.GetHeroCount() / 3, true);

    private static LogData LogOf(string name, string outcome) => LogData.Create(name)
        .Add(ParameterKey.PLAY_CAT, "RAID").Add(ParameterKey.PWIN, outcome).Add(ParameterKey.RSN, $"{Record.RaidTier}_{APIManager.GetCurrentSeason()}");

    /// <returns>Whether the points count: not when the week has ended during the run.</returns>
    private bool Pay(int points)
    {
        Party.AddDropItem(ContributionItem, points);
        Party.AddDropResource(RESOURCE_TYPE.RAID, _raidCoin, force: true);
        UserDataManager.User.AddResource(RESOURCE_TYPE.RAID, _raidCoin, RSN_KEY.DROP, force: true);
        // The best single run, kept apart from the week's sum and raised even when the week has
        // changed.
        Record.MaxCon = Math.Max(Record.MaxCon, points);
        // RankSn was taken in ReadyDungeon, so a run that crosses into a new season is noticed
        // here. Its items and coins are still paid.
        var counts = RankSn == APIManager.GetCurrentSeason();
        // While an earlier week is unsettled, the record's points are that week's, and so may be the ranking that is held.
        var isSettled = Record.LastSeason == RankSn;
        // The larger of own record and held score is the base. In a settled week, a record of 120,
        // a score of 150 and 37 points make 187. In an unsettled one the record is left out, and
        // the score too unless it was fetched for this run, so the same points may start from 0.
        if (counts) Record.Contribution = Math.Max(isSettled ? Record.Contribution : 0, isSettled || _isRankingFresh ? APIManager.Instance.RaidRanking.Score : 0) + points;
        KeepRun();
        return counts;
    }

    private void StrikeClosingTime(BossActor boss)
    {
        // Set before anything else, as CheckSystem asks for it at each call.
        LastPhase = true;
        var strike = UtilDunmere.SetAnimation(_clock, "Action", false);
        UtilDunmere.AddAnimation(_clock, "Dead", true);
        // He is dazed for half the length of the clock's stroke, or for 0 seconds if there is no
        // such animation.
        boss.SetGroggy((strike?.Animation.Duration ?? 0) / 2).Forget();
        Manager.Guard(this, () => CameraMove(boss)).Forget();
    }

    private async Task CameraMove(BossActor boss)
    {
        var camera = CameraManager.Instance;
        // Goes to the clock first, or to the boss if no clock was spawned, then to him and back to
        // the party.
        await camera.CameraMoveZoom((_clock?.Object ?? boss.Object).Position, 12, 0.15f, 0.333f);
        await Delay.Seconds(0.4);
        await camera.CameraMoveZoom(boss.Object.Position, 12, 0.25f, 0);
        await Delay.Seconds(0.1);
        await camera.CameraMoveZoom(Party.Object.Position, 13, 0.1f, 0.1f);
        Cheer();
        // The run may have ended during the camera's way; then the party must not get control
        // back.
        Party.Control = !IsEnd;
    }
}
