/*
 * Runs one evening of the defence mode: it sends in waves by its own timer, counts the guests
 * still standing and decides when the run is won or lost. ReadyDungeon resets the state and stores
 * the row that Stage and IsEndless read, so it must come before StartDungeon, which creates the
 * Symbols fed by joining heroes. After that CheckSystem spawns what is due, warns about the crowd
 * and asks for the end. EndDungeon sets IsEnd, which also stops experience and late heroes, then
 * takes back the symbols and pays or ranks.
 */
namespace Tovrin;

/// <summary>Full House: guests come in waves, and too many at once close it. Here are the waves and the run's end.</summary>
public sealed partial class DefenceSystem : DungeonSystem
{
    /// <summary>A stage with more waves doesn't say how many.</summary>
    private const int MostCountedWaves = 98;

    /// <summary>At these shares of the limit the player is warned.</summary>
    private static readonly float[] Crowding = [0.7f, 0.75f, 0.8f, 0.85f, 0.9f, 0.95f];

    /// <summary>
    /// Index into Crowding of the next warning to give. It equals the array's length once the last
    /// one was given.
    /// </summary>
    private int _warnIndex;
    /// <summary>
    /// Both the number of waves that have come and the index of the next one.
    /// </summary>
    private int _currentWave;
    private float _timer;
    private bool _isTimeUp, _isNewBest;

    public TableDefenceGroupData? TableDefenceGroupData { get; private set; }

    public override string? Title => "LocalizeUIDefence000000";

    public override string? PartyScreen => "Defence";

    public override string? Door => EventMessageKeys.OpenDefencePopup;

    public override bool ReturnsToDoor => true;

    public override Challenge? Outing => Challenge.Ticketed(
        CHALLENGE_TYPE.DEFENCE, EventMessageKeys.OpenDefencePopup, EventMessageKeys.FOCUS_DEFENCE, UserDataManager.User.dfBtn, "Define_DEFENCE_OPEN_LEVEL",
        UserDataManager.UserInventory.GetInventoryItemCount(ItemKeys.DefenceTicket), UtilDunmere.DefineInt("Define_DEFENCE_TICKET"));

    public override IEnumerable<ModeUnlock> Unlocks =>
    [
        new(ParameterValue.DEFENCE, !UserDataManager.User.dfBtn && ModeUnlock.HasLevel("Define_DEFENCE_OPEN_LEVEL"), static () =>
        {
            ModeUnlock.SetTickets(ItemKeys.DefenceTicket, 1);
            // Makes the condition above false, so the ticket is not granted a second time.
            UserDataManager.User.dfBtn = true;
        }),
    ];

    public override float CameraZoom => UtilDunmere.Define("Define_DEFENCE_CAMERA");

    public override int LastRoom => 1;

    public override bool ShowsFallen => true;

    public override bool HasAutoPlay => true;

    public override bool IsAtWill => true;

    public override bool KeepsCorpses => true;

    public override KillYield KillYield => KillYield.Loot | KillYield.Exp;

    public override RunScore? Score => new(Points, static () => APIManager.Instance.DefenceRankingView, APIManager.V1, APIManager.DEF_LEAGUE_ID);

    public override string? Feat => !IsEndless ? null
        : UtilDunmere.LocalizeFormat(_isNewBest ? "LocalizeRunHeldOutBest" : "LocalizeRunHeldOut", UtilDunmere.GetTimeMSText(Manager.RankTimer));

    public override string Key => TableDefenceGroupData?.Key ?? "";

    public bool IsEndless => Stage.category == FullHouse.EndlessCategory;

    /// <summary>Those who stand.</summary>
    public int Guests => CurrentMapData?.Spawners.Sum(static spawner => spawner.ActorList.Count(static guest => !guest.IsDead())) ?? 0;

    /// <summary>None when no more will come.</summary>
    public int? SecondsToWave => NextWave is { } wave ? Math.Max(0, UtilDunmere.ToIntRound(wave.appearTime - _timer)) : null;

    /// <summary>The seconds that he held out.</summary>
    private int Points => UtilDunmere.ToIntRound(Manager.RankTimer);

    private TableDefenceGroupData Stage => RowOf<TableDefenceGroupData>(TableDefenceGroupData);

    /// <summary>
    /// Null once the time is up or the index has passed the last wave. CheckSystem needs this null
    /// for a win, and SecondsToWave passes it on to the screen.
    /// </summary>
    private TableDefenceData? NextWave => _isTimeUp ? null : Stage.TableDefenceDatas.ElementAtOrDefault(_currentWave);

    public override IEnumerable<SeatedHero> PartyOf(HeroDeck deck) => SeatedHero.From(UserDataManager.UserHero.defenceHeroes);

    public override float FirstWait(float full) => full * UtilDunmere.Define("Define_DEFENCE_COOLTIME");

    public override int LevelOfFind(TableItemData item) => UtilDunmere.LevelAround(UserDataManager.User.dfLv);

    public override void Strengthen(ref UnitData stats, TableUnitStatData row) => StrengthenByLevel(ref stats);

    public override void CountFallen(DungeonMapData map) => map.ForgetFallen();

    /// <summary>
    /// A stage of 98 waves reads "5/98" after the fifth, one of 99 reads "5/∞".
    /// </summary>
    public string GetWaveStr() => Stage.TableDefenceDatas.Count > MostCountedWaves ? $"{_currentWave}/∞" : $"{_currentWave}/{Stage.TableDefenceDatas.Count}";

    public override Task ReadyDungeon(ITableData? tableData, bool create)
    {
        UserDataManager.UserHero.UpdateUserHeroDataStat();
        (TableDefenceGroupData, IsEnd) = (tableData as TableDefenceGroupData, false);
        (_warnIndex, _currentWave, _timer, _isTimeUp) = (0, 0, 0, false);
        (RerollCnt, ModeLevel, _exp, InstantKey) = (0, 0, 0, "");
        // IsEndless reads the row stored above, so this cannot move before it. The endless stage
        // passes 0 in place of the chosen level.
        GrowMonsters("Define_DEFENCE_STAT_ADD", IsEndless ? 0 : UserDataManager.User.dfLv);
        (RankSn, LimitTime, CurrentMapData) = (APIManager.GetCurrentSeason(), Stage.limitTime, new DungeonMapData("Data/Defence/" + Stage.mapData, 0, true));
        return Task.CompletedTask;
    }

    /// <summary>
    /// Until the symbols exist here, CheckPassive counts nobody. Level starts as the chosen level,
    /// or -1 when endless, and Spawn replaces it with the monster level of the wave.
    /// </summary>
    public override Task StartDungeon()
    {
        (Symbols, Level) = (new DefenceSymbols(), IsEndless ? -1 : UserDataManager.User.dfLv);
        UIManager.ShowNews(UtilDunmere.Localize("LocalizeUIDefence000000"), 0.6f, ToastSkinType.Rhombus);
        LogManager.Send(FullHouse.LogOf("Log_DEFENCE_START", "TRY", Level));
        Party.StartAutoPlay();
        Hud.UIDungeonAuto.OnEnter();
        UIStateManager.Send(EventMessageKeys.Update_DefPassive);
        return Task.CompletedTask;
    }

    public override void CheckSystem()
    {
        // Both sides are rounded to whole seconds, so a wave set for 30 comes when the timer is at
        // about 29.5. One call spawns at most one wave; a second that is due waits for the next
        // call.
        if (NextWave is { } wave && UtilDunmere.ToIntRound(_timer) >= UtilDunmere.ToIntRound(wave.appearTime)) Spawn(wave);
        _timer += Clock.Delta;
        // Counted after the spawn: the last wave makes NextWave null, and an older count of 0
        // would then be taken for a win.
        var guests = Guests;
        Warn(guests);
        // The order settles ties: without heroes the run is lost even if no guest is left. Exactly
        // limitMon guests are still allowed.
        if (Party.GetHeroCount() == 0) AskToEnd(false, ParameterValue.LOSE);
        else if (guests > Stage.limitMon && !_isTimeUp) AskToEnd(false, "OVER");
        else if (guests == 0 && NextWave is null) AskToEnd(true, ParameterValue.WIN);
    }

    /// <summary>Nobody comes any more, and the crowd cannot close the house: who clears it has won.</summary>
    public override void CompleteTimer() => _isTimeUp = true;

    public override async Task<bool> EndDungeon(bool success, string rsn)
    {
        // Set before the first wait, because AddExp and the delayed part of Welcome look at it and
        // must do nothing during the closing.
        IsEnd = true;
        // Taken before the ranking upload starts, so the upload cannot influence the answer that
        // Feat shows.
        _isNewBest = DungeonManager.IsNewBest(this);
        RestorePassives();
        LogManager.Send(FullHouse.LogOf("Log_DEFENCE_END", rsn, Level).Add(ParameterKey.PTM, UtilDunmere.ToIntRound(Manager.RankTimer))
            .Add(ParameterKey.LAST_FLOOR, _currentWave).Add(ParameterKey.PLAY_DTL, PartyList(UserDataManager.UserHero.defenceHeroes.Keys)));
        await Delay.Seconds(1);
        if (IsEndless) Manager.UpdateRanking().Forget();
        else if (success) await Pay();
        return await ShowResult(success, "");
    }

    /// <summary>An endless evening counts however it ends.</summary>
    public override Task Book() => Manager.isCompleteLoading && IsEndless ? Manager.UpdateRanking() : Task.CompletedTask;

    /// <summary>
    /// Also covers a run that is left without EndDungeon. After a normal end the second call does
    /// nothing, since RestorePassives has set Symbols to null.
    /// </summary>
    public override void ClearActors()
    {
        RestorePassives();
        base.ClearActors();
    }

    /// <summary>
    /// Win has already spent the ticket, filled the bag and perhaps raised the level when the save
    /// is awaited, so the save comes after all of them. The result waits another 0.6 seconds after
    /// the drops.
    /// </summary>
    private async Task Pay()
    {
        var prizes = FullHouse.Win();
        foreach (var prize in prizes) Party.AddDropItem(prize.Key, prize.Count);
        KeepRun();
        await UtilDunmere.WaitSaveServerAsync($"END_DUNGEON_{FieldType}_0", 0);
        foreach (var prize in prizes) UtilDunmere.GetDropItem(prize, Party.Object.Position, null, true);
        await Delay.Seconds(0.6);
    }

    /// <summary>Each group of a wave comes through its own door.</summary>
    private void Spawn(TableDefenceData wave)
    {
        // Without a map the wave is not counted as come and stays due.
        if (CurrentMapData is not { } map) return;
        Level = wave.monsterLv;
        // Groups beyond the number of doors start again at the first: with 4 spawners the group at
        // index 4 uses spawner 0. A null group brings nobody but still takes up its index.
        foreach (var (door, group) in wave.TableMonsterGroupDatas.Index())
            foreach (var member in group?.Members ?? []) DungeonManager.SpawnActor(member, map, (int)wave.elite, map.Spawners[door % map.Spawners.Count], true);
        if (wave.elite == ELITE_TYPE.BOSS) UIManager.ShowNews<UIBossWarnToastPopup>(nameof(ELITE_TYPE.BOSS), static news => news.OnEnter());
        _currentWave++;
    }

    /// <summary>
    /// Gives at most one warning a call. With a limit of 100 and a jump to 82 guests, three calls
    /// in a row warn, for 70, 75 and 80; the next needs more than 85. Falling below 70 starts the
    /// series again.
    /// </summary>
    private void Warn(int guests)
    {
        if (guests < Threshold(0)) _warnIndex = 0;
        // The length is tested first, as Threshold would otherwise read past the end of Crowding.
        if (_warnIndex == Crowding.Length || guests <= Threshold(_warnIndex)) return;
        _warnIndex++;
        UIManager.ShowNews(UtilDunmere.LocalizeFormat("LocalizeUIDefence000009", guests, Stage.limitMon), 0.6f, ToastSkinType.DungeonRarity0);

        int Threshold(int index) => UtilDunmere.ToIntRound(Stage.limitMon * Crowding[index]);
    }
}
