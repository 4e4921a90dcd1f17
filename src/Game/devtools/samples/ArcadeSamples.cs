namespace Tovrin;

/// <summary>A player in the week of one of the games of skill.</summary>
public static class ArcadeSamples
{
    /// <summary>Loads the sample game on the first day of that game's next week.</summary>
    /// <param name="content">An empty one has nothing of the game's goods.</param>
    public static EventData Join(EVENT_TYPE kind, SampleContent content = SampleContent.Usual)
    {
        var row = NextOf(kind);
        APIManager.ServerClock = new ServerClock();
        APIManager.ServerClock.Adjust(row.startTime + 36000);
        SampleGame.Load();
        TownExhibits.SilenceLessons();
        UserDataManager.UserEvent.AddEventData(row.Key);
        var record = Logic_Event.GetEventData(row.Key)!;
        // Otherwise the tickets would all have come back by now, and nothing showed when the next one is due.
        record.ticketData?.EngTime = APIManager.GetNowUnixTime();
        PlayerPrefsManager.FishInfo = content != SampleContent.Empty;
        if (content == SampleContent.Empty) return record;

        foreach (var (item, count) in GoodsOf(kind)) UserDataManager.UserInventory.AddInventoryItem(item, 0, count, null, show: false);
        record.SetCounter(EventCounters.GachaCount, kind == EVENT_TYPE.Pinball ? 420 : 34);
        foreach (var counter in (string[])[nameof(FISHING_STAT.LOD), nameof(FISHING_STAT.BAIT), Logic_Lumberjack.Stage]) record.SetCounter(counter, 2);
        foreach (var fish in (int[])[100, 101, 103, 105, 107, 110]) record.collect?.collect[$"CoFish{fish}"] = new CollectionData { cnt = 1, hasReward = fish < 104 };
        return record;
    }

    /// <summary>The running game at its camp, with no event but this game's.</summary>
    public static async Task<EventData> StartAtTheFire(EVENT_TYPE kind)
    {
        await RunningGame.Start(() => Join(kind));
        var record = Logic_Event.GetEventData(kind)!;
        Logic_Event.waitingEventKeys.Clear();
        foreach (var other in UserDataManager.UserEvent.eData.Keys.Where(key => key != record.eventKey).ToList()) UserDataManager.UserEvent.RemoveEventData(other);
        await Delay.Seconds(3);
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        return record;
    }

    public static TableEventInfoData NextOf(EVENT_TYPE kind) =>
        TableAccess.RowsOf(TableAccess.GetTableEventInfoDictionary()).First(row => row.EventType == kind && row.startTime > SampleGame.Now);

    private static (string Item, int Count)[] GoodsOf(EVENT_TYPE kind) => kind switch
    {
        EVENT_TYPE.Fishing => [(Logic_Fishing.normalEnterCostItem, 3), (Logic_Fishing.goldEnterCostItem, 1), (Logic_Fishing.fishingCouponItem, 3), (Logic_Fishing.upgradeItem, 140)],
        EVENT_TYPE.Infinity_Stairs => [(Logic_Infinity.normalEnterCostItem, 2), (Logic_Infinity.goldEnterCostItem, 1), (Logic_Infinity.upgradeItem, 850)],
        EVENT_TYPE.LumberJack => [(Logic_Lumberjack.TicketKey, 12), (Logic_Infinity.upgradeItem, 600)],
        _ => [(Logic_Pinball.TicketKey, 32), (Logic_Pinball.UpgradeItem, 420)],
    };
}
