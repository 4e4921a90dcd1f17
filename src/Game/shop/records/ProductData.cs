using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>One product on offer.</summary>
public partial class ProductData(string key, int count, long time, string? dk)
{
    public string Key { get; set; } = key;

    /// <summary>Purchases in the running period.</summary>
    public int Count { get; set; } = count;

    /// <summary>The end of its cooldown or of its sale; 0 for neither.</summary>
    [SavedTime(SavedTime.Wait)] public long Time { get; set; } = time;

    /// <summary>The hero whom the player chose for it.</summary>
    public string? DK { get; set; } = dk;

    [JsonIgnore] public TableShopData? TableShopData => TableAccess.GetTableShopData(Key);

    /// <summary>It can be had now, for nothing or for an advertisement.</summary>
    [JsonIgnore] public bool IsGift => TableShopData?.priceType is CURRENCY_TYPE.FREE or CURRENCY_TYPE.ADS && IsAvailable();

    /// <summary>The first purchase of each heap of gleams pays twice.</summary>
    [JsonIgnore] public bool IsDoubled => Count == 0 && TableShopData is { category: ShopCategory.Gleams, priceType: CURRENCY_TYPE.CASH };

    /// <summary>False for an offer that stays until it is bought, or comes back each day, week or month.</summary>
    [JsonIgnore] public bool HasEnd => Time != 0;

    /// <summary>The goods that stand for a hero of the player's choice.</summary>
    [JsonIgnore]
    public TableItemData? HeroChoice => TableShopData?.rewardKeyList.Select(TableAccess.GetTableItemData).FirstOrDefault(static item => item?.itemType == ITEM_TYPE.HERO_SEL);

    [JsonIgnore] public bool LacksHero => HeroChoice is not null && ChosenHeroItem() is null;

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
        if (TableShopData is not { } row || row.purchaseResetType != resetType) return;
        Count = 0;
        // An order that is on its way still needs the hero who was chosen for it.
        if (string.IsNullOrEmpty(DK) || !IAPManager.Instance.IsUnderWay(row.StoreId)) DK = "";
    }

    /// <summary>One more is bought, and the cooldown begins.</summary>
    public void CountPurchase()
    {
        Count++;
        if (TableShopData?.purchaseCooltimeMinute is > 0 and var minutes) Time = APIManager.GetNowUnixTime() + (minutes * 60L);
    }
}
