/*
 * Lists the day rows of the pack held in the player's shop save and tells whether a normal or
 * premium reward among them can be claimed.
 */
namespace Tovrin;

/// <summary>The pack with a gift for each day.</summary>
public static class Logic_7DP
{
    public const string NewbieSDPKey = "Shop270000";
    public const string SDPKey = "Shop270001";
    public const int limitDays = 10;

    private static Day7PackData Pack => UserDataManager.UserShop.sdpData;

    public static bool HasProduct() => !string.IsNullOrEmpty(Pack.key);

    public static bool HasReceivableReward() =>
        Days().Exists(static day => Pack.IsReceivableReward(REWARD_GRADE.NORMAL, day.Key) || Pack.IsReceivableReward(REWARD_GRADE.PREMIUM, day.Key));

    /// <summary>Those of the pack that runs today.</summary>
    public static List<TableSDPData> Days()
    {
        if (!HasProduct()) return [];
        Pack.GetLeftDay();
        // The key is read again after GetLeftDay, whose result is unused; a key without a shop row
        // gives an empty list.
        return TableAccess.GetTableShopData(Pack.key) is { } product ? [.. TableAccess.RowsOf(TableAccess.GetTableSDPDictionary()).Where(day => day.category == product.index)] : [];
    }
}
