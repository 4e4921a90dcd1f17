/*
 * Plays one floor of a permanent tower and offers the towers as an outing with their unlocks.
 * ReadyDungeon takes the floor's row and loads its map, and all later steps read that row through
 * Floor. EndDungeon settles the run once: on a win it pays and raises the tower's level, then
 * shows the result popup and turns the answer into a new PLAY_TOWER message or an exit. Which
 * floor comes next is left to Towers.NextFloor, which reads the level just stored.
 */
namespace Tovrin;

/// <summary>A floor of the Tall Candle, or of one of the three smaller ones. It pays once.</summary>
public sealed class TowerSystem : FloorSystem
{
    public TableTowerData? TableTowerData { get; private set; }

    public override string Key => TableTowerData?.Key ?? "";

    public override string? Title => "LocalizeUITower000004";

    public override string? PartyScreen => "Tower";

    public override string? Door => EventMessageKeys.OpenTowerPopup;

    /// <summary>
    /// The comparison with 0 holds until Towers.NoteVisit stores 1 under the same key, which
    /// happens when a tower's stairs are opened.
    /// </summary>
    public override Challenge? Outing =>
        new(CHALLENGE_TYPE.TOWER, EventMessageKeys.FOCUS_TOWER, User.tBtn, 0, Preferences.Number(UserDataManager.TOWER) == 0, Towers.TodayText)
        {
            Opens = EventMessageKeys.OpenTowerPopup,
        };

    /// <summary>The tall candle, and later the small ones.</summary>
    public override IEnumerable<ModeUnlock> Unlocks =>
    [
        new(ParameterValue.TOWER, !User.tBtn && UserDataManager.UserBuilding.IsBuild(BuildingKeys.ButtonwoodLamp), static () =>
        {
            // Makes the unlock's own condition false, so it does not come up again.
            User.tBtn = true;
            UIStateManager.Send(EventMessageKeys.SetIdleRewardBtn);
        }),
        new(ParameterValue.TOWER_SDI, !User.atBtn && User.TwLv > UtilDunmere.DefineInt("Define_TOWER_ATTRIBUTE_OPEN"), static () => User.atBtn = true),
    ];

    public override int LastRoom => 1;

    /// <summary>Only the floor itself pays.</summary>
    public override KillYield KillYield => KillYield.None;

    protected override List<TableMonsterGroupData?> Groups => Floor.TableMonsterGroupDatas;

    private static User User => UserDataManager.User;

    /// <summary>
    /// ReadyDungeon stores null when it is handed a row of another table; its next line then fails
    /// here.
    /// </summary>
    private TableTowerData Floor => TableTowerData ?? throw new InvalidDataException($"{FieldType} needs a row of table Tower");

    /// <summary>
    /// The party is kept per attribute, so each tower has its own heroes.
    /// </summary>
    public override IEnumerable<SeatedHero> PartyOf(HeroDeck deck) => SeatedHero.From(UserDataManager.UserHero.GetTowerHero(deck.Attribute));

    public override float FirstWait(float full) => full * UtilDunmere.Define("Define_TOWER_COOLTIME");

    public override Task ReadyDungeon(ITableData? tableData, bool create)
    {
        (TableTowerData, IsEnd) = (tableData as TableTowerData, false);
        (CurrentMapData, LimitTime, Level) = (new DungeonMapData("Data/Tower/" + Floor.mapData, 0, true), Floor.limitTime, Floor.monsterLv);
        Hud.UIDungeonTop.SetFloor(Floor.floor);
        return Delay.NextFrame();
    }

    public override Task StartDungeon()
    {
        // Counted when the floor begins, so a lost floor counts too.
        UserDataManager.UserQuest.AddInstantQuest(INSTANT_QUEST.TOWER, 1);
        LogManager.Send(LogOf("Log_TOWER_START", "TRY"));
        return Delay.NextFrame();
    }

    public override async Task<bool> EndDungeon(bool success, string rsn)
    {
        // Raised before the first await, so that a second call during the pause or the popup
        // neither pays nor logs again.
        if (IsEnd) return false;
        IsEnd = true;
        LogManager.Send(LogOf("Log_TOWER_END", rsn).Add(ParameterKey.PTM, UtilDunmere.ToIntRound(Manager.RankTimer)));
        Hud.UIDungeonTop.TimerObj.SetActive(false);
        await Delay.Seconds(1);
        // Paid before the popup opens, so the reward does not hang on the answer, and the search
        // for the next floor below starts from the raised level.
        if (success) Pay();
        var answer = RESULT_CALLBACK.EXIT;
        UIStateManager.Send(Result, UITowerResultPopupParam.Create(Floor, success, true, FieldType, given => answer = given));
        await WaitUntilClosed(Result);
        if (answer == RESULT_CALLBACK.EXIT) return false;
        // RETRY plays the same row again. NEXT asks for the floor above the highest cleared one:
        // after a first win on 12 that is 13. At the top there is none, so the player gets a toast
        // and the run ends as with an exit.
        var next = answer == RESULT_CALLBACK.RETRY ? Floor : Towers.NextFloor(Floor.Attribute);
        if (next is null) Toast.Show("LocalizeUITower000012");
        else GameStateManager.Send(EventMessageKeys.PLAY_TOWER, FieldType, next, false);
        // True only when another floor has been asked for.
        return next is not null;
    }

    /// <summary>Reward and floor go into the file together; the server hears of both when the party is back.</summary>
    private void Pay()
    {
        Floor.GetReward();
        UserDataManager.User.SetTowerLv(Floor);
        UserDataManager.UserQuest.AddGuideQst(GUIDE_QUEST.TOWER, 1, Floor.category == 0 ? "NORMAL" : "SPECIAL");
        KeepRun();
    }

    private LogData LogOf(string name, string outcome) => LogData.Create(name)
        .Add(ParameterKey.PLAY_CAT, ParameterValue.TOWER)
        .Add(ParameterKey.PWIN, outcome)
        .Add(ParameterKey.PLAY_ID, Key)
        .Add(ParameterKey.TYPE, Floor.category)
        .Add(ParameterKey.ACHIVE_LV, Floor.floor);
}
