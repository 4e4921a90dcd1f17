namespace Tovrin;

/// <summary>One lot of a prize draw.</summary>
public sealed record GachaData(string Key, int ItemCount, int DrawWeight)
{
    public LogData Report(string log, string game) => LogData.Create(log)
        .Add(ParameterKey.RESOURCE_CAT, game).Add(ParameterKey.RESOURCE_TYPE, "GACHA").Add(ParameterKey.RESOURCE_ID, Key).Add(ParameterKey.ACHIVE_ID, ItemCount);
}

/// <summary>An event's prize draw: the lots of one category of EventGacha, paid with one item.</summary>
/// <param name="price">Of one draw.</param>
/// <param name="reason">Why the item is spent, for the log.</param>
public sealed class EventDraw(EventData record, int category, string currency, int price, string? reason)
{
    private const int LastLot = 99;

    public List<GachaData> Lots { get; } = [.. TableAccess.RowsOf(TableAccess.GetTableEventGachaDictionary())
        .Where(row => row.category == category && row.index <= LastLot && row.drawWeight > 0).Select(static row => new GachaData(row.rewardType, row.rewardCount, row.drawWeight))];

    public EventData Record => record;

    public string Currency => currency;

    public int GetCost(int draws) => draws * price;

    /// <summary>Every draw is from all lots.</summary>
    public GachaData Draw() => Lots[UtilDunmere.RandomIndex(Lots.ConvertAll(static lot => lot.DrawWeight))];

    /// <summary>Draws, pays and grants in one save.</summary>
    /// <returns>Null when it doesn't stand.</returns>
    public async Task<List<GachaData>?> Buy(int draws)
    {
        List<GachaData> won = [.. Enumerable.Range(0, draws).Select(_ => Draw())];
        var stands = await ArcadeGoods.Spend("EVENT_LUMBERJACK", currency, GetCost(draws), reason, () =>
        {
            foreach (var lot in won) UserDataManager.UserInventory.AddInventoryItem(lot.Key, 0, lot.ItemCount, "", show: false);
            record.AddCounter(EventCounters.GachaCount, draws);
        });
        return stands ? won : null;
    }
}
