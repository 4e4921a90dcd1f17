namespace Tovrin;

public static class Logic_Pinball
{
    public const string TicketKey = "Item009099";
    public const string PassExp = "Item009100";
    public const string UpgradeItem = "Item009506";

    public static void ClearPinballItem() => ArcadeGoods.Remove(TicketKey, PassExp, UpgradeItem);

    /// <summary>Pays for a ball.</summary>
    public static Task<bool> Pay(int bet) => ArcadeGoods.Spend("EVENT_PINBALL", TicketKey, bet, null);

    /// <summary>Adds a ball's points to the event's sum, which the ranking hears, and pays them out.</summary>
    /// <inheritdoc cref="ArcadeGoods.Book"/>
    public static async Task<bool> Book(EventData record, int score, bool isLast = false)
    {
        var stands = await record.Book("EVENT_PINBALL", isLast, () =>
        {
            record.AddCounter(EventCounters.GachaCount, score);
            Logic_Event.AddSeasonEventItem(UpgradeItem, score, RSN_KEY.PINBALL, record.GetLogEventIndex());
        });
        if (stands) record.PostScore(record.Counter(EventCounters.GachaCount));
        return stands;
    }
}
