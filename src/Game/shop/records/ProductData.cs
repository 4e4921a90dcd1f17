using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>One product on offer.</summary>
public partial class ProductData(string key, int count, long time, string? dk)
{
    public string Key { get; set; } = key;

    /// <summary>Purchases in the running period.</summary>
    public int Count { get; set; } = count;

    /// <summary>The end of its cooldown or of its sale; 0 for neither.</summary>
    public long Time { get; set; } = time;

    /// <summary>The hero whom the player chose for it.</summary>
    public string? DK { get; set; } = dk;

    [JsonIgnore] public TableShopData? TableShopData => TableAccess.GetTableShopData(Key);

    public bool IsAvailable()
    {
        if (TableShopData is not { } row) return false;
        var now = APIManager.GetNowUnixTime();
        if (row.purchaseCount > 0 && Count >= row.purchaseCount) return false;
        if (row.purchaseCooltimeMinute > 0 && Time >= now) return false;
        return row.purchaseTimeMinite <= 0 || now < Time;
    }

    public void ResetEvent(PURCHASE_RESET_TYPE resetType)
    {
        if (TableShopData?.purchaseResetType == resetType) (DK, Count) = ("", 0);
    }
}
