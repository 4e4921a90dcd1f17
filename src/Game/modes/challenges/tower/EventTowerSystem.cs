/*
 * Plays one floor of an event's tower, from loading its map to paying for the first clear and
 * choosing what comes next. ReadyDungeon binds the run to the event's record, its table row and
 * the floor's row; the later steps read these fields, so it must come first. EndDungeon then
 * settles the run once: it updates the ranking, shows the result popup, moves the record on, pays,
 * and either ends the event, enters a floor again through the record, or leaves. The record counts
 * floors from 0, while the table row counts them from 1.
 */
namespace Tovrin;

/// <summary>A floor of an event's candle. Its first clear pays, and the top of a newcomer's candle ends that event.</summary>
public sealed class EventTowerSystem : FloorSystem
{
    /// <summary>
    /// Held from ReadyDungeon on, apart from Logic_Event's current record, so that IsEventOver can
    /// tell when the event has been given another one.
    /// </summary>
    private WorldEventData wData = null!;
    private TableEventInfoData _event = null!;

    public TableEventTowerData? TableEventTowerData { get; private set; }

    public override string Key => TableEventTowerData?.Key ?? "";

    public override string? Title => "LocalizeSeasonEventName000003";

    public override string? PartyScreen => "Event";

    public override string? Door => EventMessageKeys.OpenEventTowerPopup;

    public override bool ReturnsToDoor => true;

    public override float CameraZoom => UtilDunmere.Define("Define_EVENTTOP_CAMERA");

    public override string Music => "BGM_0016";

    public override bool IsMeasured => true;

    /// <summary>An event's number is no week: the weekly boards, which are loaded with its own, stay with the present one.</summary>
    public override RunScore? Score => Logic_Event.curEWorldData is not { info: { } row } world ? null
        : new(DungeonManager.ScoreOf(world.LvC, Manager.RankTimer), () => UserDataManager.UserEvent.GetEventData(row.Key)?.RankingView, APIManager.V1, APIManager.EVENT_LEAGUE)
        {
            ReloadedSeason = -1,
            AlwaysReloads = true,
        };

    protected override List<TableMonsterGroupData?> Groups => Floor.TableMonsterGroupDatas;

    /// <summary>
    /// The row cast in ReadyDungeon may be null; the first read of Floor there then stops the run
    /// with this exception.
    /// </summary>
    private TableEventTowerData Floor => TableEventTowerData ?? throw new InvalidDataException($"{FieldType} needs a row of table EventTower");

    /// <summary>
    /// Finds the fire through the record that is entered now: the user's event whose worldData is
    /// that record. Null when no record is entered or none matches.
    /// </summary>
    private static EventBonfire? PresentFire => Logic_Event.curEWorldData is { } world
        ? UserDataManager.UserEvent.eData.Values.FirstOrDefault(record => record.worldData == world)?.bonfire
        : null;

    /// <summary>
    /// True when the event has closed, and also when it is still open but its stored record is gone
    /// or is no longer the one this run began with.
    /// </summary>
    private bool IsEventOver => _event.GetState() == SeasonEventState.Close || Logic_Event.GetEventData(_event.Key)?.worldData != wData;

    /// <summary>Each event has its own fire, and some have none.</summary>
    public override IEnumerable<SeatedHero>? PartyOf(HeroDeck deck) => (deck.EventParty ?? PresentFire)?.heros is { } seats ? SeatedHero.From(seats) : null;

    public override float FirstWait(float full) => full * UtilDunmere.Define("Define_EVENTTOP_COOLTIME");

    public override bool HasBossIn(int room) => room == 1;

    public override Task ReadyDungeon(ITableData? tableData, bool create)
    {
        // The caller must have set curEWorldData, with its info row, before this; the run takes
        // its event from there and not from the arguments.
        if (Logic_Event.curEWorldData is not { info: { } row } world) throw new InvalidOperationException("An event's tower is entered through its record");
        (wData, _event, TableEventTowerData, IsEnd, RankSn) = (world, row, tableData as TableEventTowerData, false, row.Index);
        (CurrentMapData, LimitTime, Level) = (new DungeonMapData("Data/Event/" + Floor.mapData, 0, true), Floor.limitTime, Floor.monsterLv);
        Hud.UIDungeonTop.SetFloor(Floor.floor);
        return Delay.NextFrame();
    }

    public override Task StartDungeon()
    {
        LogManager.Send(LogOf("TRY").Add(ParameterKey.CNT, bool.FalseString).Add(ParameterKey.DTL, _event.Key));
        return Delay.NextFrame();
    }

    public override async Task<bool> EndDungeon(bool success, string rsn)
    {
        // Set before the first await, so a second call made while the first one waits returns at
        // once and cannot pay or log twice. ReadyDungeon lowers it again.
        if (IsEnd) return false;
        IsEnd = true;
        LogManager.Send(LogOf("END").Add(ParameterKey.TIME, UtilDunmere.ToIntRound(Manager.RankTimer)).Add(ParameterKey.RSN, rsn)
            .Add(ParameterKey.CNT, UtilDunmere.ToIntRound(UnitManager.Instance.GetPower())).Add(ParameterKey.DTL, _event.Key));
        Hud.UIDungeonTop.TimerObj.SetActive(false);
        await Delay.Seconds(1);
        // The event can end during a wait, so this is asked after the pause and again after the
        // ranking and ClearFloor, before any progress or prize is touched.
        if (IsEventOver) return false;
        if (success && _event.HasFlag(EVENT_ELEMENT_FLAG.RANKING)) await Manager.UpdateRanking();
        await ClearFloor(success);
        if (IsEventOver) return false;

        // The floor is noted before LvC moves. With 10 floors last is 9: winning at 9 is the top,
        // where the popup gets no button to go on, and winning at 4 leads to 5.
        var (played, last, answer) = (wData.LvC, _event.GetFloors().Count - 1, RESULT_CALLBACK.EXIT);
        var isAtTop = success && played >= last;
        // Sent before the prize is marked as received, because the popup lists first prizes only
        // while that mark is missing.
        UIStateManager.Send(Result, UITowerResultPopupParam.Create(Floor, success, !isAtTop, FieldType, given => answer = given));
        // Before its reward is saved: the save must have both.
        if (success && played == wData.LvM) wData.LvC = wData.LvM = Math.Min(played + 1, last);
        // Started here but awaited only after the popup has closed, so the player reads the result
        // while the save runs; the check for the top's prize below needs its outcome.
        var payment = success ? GetReward(wData, Floor) : Task.CompletedTask;
        KeepRun();
        await WaitUntilClosed(Result);
        await payment;

        // The top's prize must not go with the event: after a refused save the floor is there to be cleared again.
        if (isAtTop && _event.HasFlag(EVENT_ELEMENT_FLAG.CONDI) && wData.IsReceivedReward(played))
        {
            UserDataManager.UserEvent.ClearCondiEvent(_event.Key);
            UIStateManager.Send(EventMessageKeys.OpenEventNewbiCompletePopup);
            await WaitUntilClosed(EventMessageKeys.OpenEventNewbiCompletePopup);
            return false;
        }
        // Uses the noted floor, as LvC may already stand one higher: after a win at 4, NEXT enters
        // 5 and RETRY would enter 4. The result says whether a floor was entered.
        return answer != RESULT_CALLBACK.EXIT && await wData.OnEnterTower(answer == RESULT_CALLBACK.NEXT ? played + 1 : played, false);
    }

    /// <summary>What the event gives the heroes, it gives the monsters too.</summary>
    protected override void OnSpawned(UnitActor monster)
    {
        // Keys without a table row are dropped by OfType.
        foreach (var bonus in _event.GlobalUpgradeStat.Select(TableAccess.GetTableUpgradeStatData).OfType<TableUpgradeStatData>())
        {
            if (bonus.upgradeType == ADDITION_TYPE.MULTIPLICATION) monster.UnitData.MultiStat(bonus.addStat, bonus.addValue);
            else monster.UnitData.AddStat(bonus.addStat, bonus.addValue);
        }
        // Comes after all bonuses, so that health is restored on the strengthened stats.
        monster.UnitData.RestoreHp();
    }

    private static Task GetReward(WorldEventData world, TableEventTowerData row)
    {
        // Rewards are indexed from 0: floor 5 has index 4. A floor already paid returns a finished
        // task and no save is made; otherwise the save gets a check that the prize is still due,
        // the change, and the step that takes the mark back.
        var index = row.floor - 1;
        return world.IsReceivedReward(index) ? Task.CompletedTask : ServerSave.Run(RSN_KEY.EVENT_TOWER, () => !world.IsReceivedReward(index), () =>
        {
            world.GetReward(index);
            // Items and counts are paired by position, and Zip stops at the shorter list.
            foreach (var (item, count) in row.firstReward.Zip(row.reawrdCount)) UserDataManager.UserInventory.AddInventoryItem(item, 0, count, RSN_KEY.EVENT_TOWER, sequence: true);
        }, () => world.RemoveReward(index));
    }

    private LogData LogOf(string type)
    {
        // One flag picks both the log's name and its category, so they must change together. The
        // level is LvC at the time of the call; the END log is sent before LvC moves and so names
        // the floor just played.
        var isNewbie = _event.HasFlag(EVENT_ELEMENT_FLAG.NEWBIE_TOWER);
        return LogData.Create(isNewbie ? $"Log_EVENT_NEWBITOWER_{type}" : $"Log_EVENT_TOWER_{type}")
            .Add(ParameterKey.ACHIVE_CAT, isNewbie ? "EVENT_NEWBITOWE" : "EVENT_TOWER")
            .Add(ParameterKey.TYPE, type)
            .Add(ParameterKey.ACHIVE_ID, _event.worldKey)
            .Add(ParameterKey.ACHIVE_LV, wData.LvC);
    }
}
