/*
 * Holds the rules of the stairs event: which ticket a run costs, what it pays, where the lift lets
 * out and what a first visit brings. The lobby and the run both call it and keep no such rules
 * themselves. The two payments give a Task<bool>, and callers treat only true as paid.
 */
namespace Tovrin;

/// <summary>
/// The lobby passes the type to the game view as an int, and InfinityStairsManager casts it back.
/// </summary>
public enum StairsType
{
    FREE,
    NORMAL,
    GOLD,
}

public static class Logic_Infinity
{
    public const string upgradeItem = "Item009505";
    public const string passEXPItem = "Item009084";
    public const string normalEnterCostItem = "Item009085";
    public const string goldEnterCostItem = "Item009086";

    private const string Trigger = "EVENT_INFINITYSTAIRS";
    private const string Opened = "Open";
    /// <summary>
    /// A paid run earns 100 plus its score, up to 500: score 0 gives 100, 250 gives 350, and from
    /// 400 on it stays at 500.
    /// </summary>
    private const int addPoint = 100, MostPoints = 500, LowestLanding = 100;

    public static void ClearInfinityEventItem() => ArcadeGoods.Remove(upgradeItem, passEXPItem, normalEnterCostItem, goldEnterCostItem);

    /// <summary>
    /// FREE gets the normal ticket's item here, so callers must rule FREE out before they ask for
    /// or take a ticket.
    /// </summary>
    public static string TicketOf(StairsType type) => type == StairsType.GOLD ? goldEnterCostItem : normalEnterCostItem;

    /// <summary>Coins, and as much experience for the pass.</summary>
    public static int RewardOf(StairsType type, int score) => type == StairsType.FREE ? 0 : Math.Min(addPoint + score, MostPoints);

    /// <summary>Where the dumb waiter lets a gold run out.</summary>
    public static int ElevatorScore(int best) => Math.Max(best / 2, LowestLanding);

    /// <summary>
    /// A free run takes no ticket and always reports success, so callers need no case of their own
    /// for it.
    /// </summary>
    public static Task<bool> PayTicket(StairsType type)
    {
        if (type != StairsType.FREE) return ArcadeGoods.PayTickets(Trigger, TicketOf(type), 1, RSN_KEY.INFINITY_STAIRS);
        NetworkManager.Instance.CheckBeat(false);
        return Task.FromResult(true);
    }

    /// <summary>
    /// Doesn't retry; on false the caller decides. CorEnd tries again, while Book sends it once,
    /// with isLast set.
    /// </summary>
    public static Task<bool> PayReward(EventData record, int reward, bool isLast = false) =>
        record.Earn(Trigger, upgradeItem, reward, RSN_KEY.INFINITY_STAIRS, isLast: isLast);

    /// <summary>The first visit brings a day's tickets, and the quests' coupons get their places.</summary>
    public static void Welcome(EventData record)
    {
        var coupons = UserDataManager.UserEvent.EventCoupons;
        // Filled only while the list is empty, so coupons already there are kept.
        if (coupons.Count == 0) coupons.AddRange(["", "", ""]);
        // The gift needs no score, no ticket and an Opened counter of 0. The counter is raised
        // with the gift, so someone who uses up the tickets without scoring doesn't get them
        // again.
        if (record.eventInfo is { } info && record.ERank.Score == 0 && ArcadeGoods.Count(normalEnterCostItem) == 0 && record.Counter(Opened) == 0)
        {
            UserDataManager.UserInventory.AddInventoryItem(info.tblPreset.engItem, 0, info.engMax, null, show: false);
            record.AddCounter(Opened);
        }
        UserDataManager.Instance.OnSaveData(UserDataType.EVENT | UserDataType.INVENTORY);
    }

    public static LogData Report(string log, string type, StairsType run) => LogData.Create(log)
        .Add(ParameterKey.ACHIVE_CAT, ParameterValue.EVENT_INFINITYSTAIRS).Add(ParameterKey.TYPE, type).Add(ParameterKey.ACHIVE_ID, $"{run}");
}
