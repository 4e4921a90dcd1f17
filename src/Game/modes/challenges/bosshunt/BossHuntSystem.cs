/*
 * Runs a fight against one boss within a time limit. ReadyDungeon stores the table row and takes
 * the map, the look, the limit and the growth steps from it, SpawnActors puts the boss on that map
 * and hands him to the health bar, and StartDungeon sets the party going. CheckSystem then either
 * asks for the end or lets the boss grow, and EndDungeon settles the ticket and shows the result.
 * The chosen level is not kept here but read through BossHunt from the user's data, while _boss,
 * _steps and _totalTime belong to the run.
 */
namespace Tovrin;

/// <summary>One guest who never left, against the clock. He grows as the time runs; only a win costs the bill.</summary>
public sealed class BossHuntSystem : DungeonSystem
{
    private List<TableBossHuntDungeonData.RatioCheck> _steps = [];
    private UnitActor? _boss;
    private float _totalTime;

    public TableBossHuntDungeonData? TableBossHuntDungeonData { get; private set; }

    public override string Key => TableBossHuntDungeonData?.dungeonKey ?? "";

    public override string? Title => "LocalizeUIBossHunt000000";

    public override string? PartyScreen => "BossHunt";

    public override string? Door => EventMessageKeys.OpenBossHuntPopup;

    public override bool ReturnsToDoor => true;

    public override Challenge? Outing => Challenge.Ticketed(
        CHALLENGE_TYPE.BOSSHUNT, EventMessageKeys.OpenBossHuntListPopup, EventMessageKeys.FOCUS_BOSSHUNT, User.bhBtn, "Define_BOSSHUNT_OPEN_LEVEL",
        User.GetResource(RESOURCE_TYPE.BOSSHUNT_TICKET), UtilDunmere.DefineInt("Define_BOSSHUNT_TICKET_MAX"));

    public override IEnumerable<ModeUnlock> Unlocks =>
    [
        new(ParameterValue.BOSSHUNT, !User.bhBtn && ModeUnlock.HasLevel("Define_BOSSHUNT_OPEN_LEVEL"), static () =>
        {
            // The flag makes the condition above false from here on, so the first ticket is
            // granted only once.
            User.AddResource(RESOURCE_TYPE.BOSSHUNT_TICKET, 1, RSN_KEY.CHANGE_DAY, true, false, true);
            User.bhBtn = true;
        }),
    ];

    public override bool IsMeasured => true;

    private static User User => UserDataManager.User;

    private TableBossHuntDungeonData Row => RowOf<TableBossHuntDungeonData>(TableBossHuntDungeonData);

    public override IEnumerable<SeatedHero> PartyOf(HeroDeck deck) => SeatedHero.From(UserDataManager.UserHero.BossHuntDeck(deck.BossKind));

    /// <summary>On the days without a guest of their own the list of them opens.</summary>
    public override void OpenDoor()
    {
        if (UtilDunmere.NextDaysDungeonKey() is null) UIStateManager.Send(EventMessageKeys.OpenBossHuntListPopup);
        else base.OpenDoor();
    }

    /// <summary>
    /// The row has to be stored before anything else, because Row, which the following assignments
    /// read, looks at that property. The end mark and the elapsed time are set back as well, so a
    /// new run starts from zero.
    /// </summary>
    public override Task ReadyDungeon(ITableData? tableData, bool create)
    {
        (TableBossHuntDungeonData, IsEnd) = (tableData as TableBossHuntDungeonData, false);
        (CurrentMapData, Look) = (new DungeonMapData("Data/Dungeon/" + Row.mapData, 0, true), new DungeonLook(Row.bgm, Row.roadColor, Row.waterColor));
        (LimitTime, Level, _totalTime, _steps) = (Row.limitTime, Row.GetLeveByStat(new BossHunt(Row).Level), 0, Row.GetRatios());
        Hud.UIDungeonAuto.OnEnter();
        return Task.CompletedTask;
    }

    public override Task SpawnActors()
    {
        // A map without monsters would count as won at the first check, since a test of all
        // members holds for an empty list. A boss that cannot be spawned therefore stops the run
        // here.
        _boss = SpawnBoss(Row.bossKey) ?? throw new InvalidDataException($"Table BossHuntDungeon, row {Row.Key}: its boss cannot be spawned");
        Hud.Top<UIBossHuntTop>().InitActor(_boss);
        return Delay.NextFrame();
    }

    public override Task StartDungeon()
    {
        Party.ClearDrop();
        MapManager.Instance.ClearAllItem();
        Party.IsReadyDungeon = false;
        Party.StartAutoPlay();
        // Levels count from 0 in the data and from 1 on the screen.
        UIManager.ShowNews($"{UtilDunmere.Localize(Row.name)} {Rankings.LevelText(new BossHunt(Row).Level + 1)}", 0.6f, ToastSkinType.Rhombus);
        LogManager.Send(LogData.Create("Log_DUNGEON_START").Add(ParameterKey.PLAY_CAT, "DUNGEON").Add(ParameterKey.PWIN, "TRY").Add(ParameterKey.PLAY_ID, Row.Key));
        return Task.CompletedTask;
    }

    /// <summary>When he falls together with the last hero, the party has won.</summary>
    public override void CheckSystem()
    {
        if (CurrentMapData?.UnitActors.TrueForAll(static monster => monster.IsDead()) == true) AskToEnd(true, ParameterValue.WIN);
        else if (Party.GetHeroCount() == 0) AskToEnd(false, ParameterValue.LOSE);
        else Grow();
    }

    public override async Task<bool> EndDungeon(bool success, string rsn)
    {
        // Marked before the first wait, so the run already counts as ended while the rest of this
        // method goes on.
        IsEnd = true;
        await Delay.Seconds(1);
        Hud.ClockOf(FieldType)?.Object.SetActive(false);
        // The bill is paid as his things begin to fly into the bag.
        var gathered = ClearFloor(success);
        // Win moves the cleared count only when the chosen level equals it. With 4 cleared,
        // winning at level 4 makes it 5 and chooses 5, as far as the highest level allows; winning
        // at level 3 only spends the ticket.
        if (success) new BossHunt(Row).Win();
        await gathered;
        await Delay.Seconds(0.15);
        // Nobody waits for the upload, so a slow server does not hold back the result.
        ServerSave.Upload($"END_DUNGEON_{FieldType}_-1").Forget();
        return await ShowResult(success, Key);
    }

    public override void ClearActors()
    {
        base.ClearActors();
        (_boss, Party.IsReadyDungeon) = (null, false);
    }

    /// <summary>
    /// Applies the steps whose time has come, each once, which IsCheck records. With steps at 0 and
    /// 30 seconds, the first works silently at the first check, as the boss's starting strength,
    /// and the second is announced when 30 seconds have passed. One long frame may bring several
    /// steps at once.
    /// </summary>
    private void Grow()
    {
        _totalTime += Clock.Delta;
        foreach (var step in _steps)
        {
            if (step.IsCheck || step.checkTime > _totalTime) continue;
            if (step.checkTime != 0) UIManager.ShowNews(UtilDunmere.Localize("LocalizeUIBossHunt000013"), 0.6f, ToastSkinType.Rhombus);
            step.IsCheck = true;
            _boss?.UpgradeBoss(step.rateDamage, step.rateScale);
        }
    }
}
