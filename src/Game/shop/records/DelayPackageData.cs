/*
 * Keeps a package whose products are taken one by one, some only after a number of days.
 * InitProduct builds the list from the table and locks the delayed products. PurchasePackage pays
 * through the store, and OnPaid then replaces the locks with real dates. From there
 * DelayProductData.GetReward gives each product once, guarded by Get and IsLock.
 */
using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>A package that is bought once and collected over days.</summary>
public partial class DelayPackageData
{
    [JsonPropertyName("K")] public string Key { get; set; } = "";

    [JsonPropertyName("PD")] public List<DelayProductData> ProductDatas { get; set; } = [];

    /// <summary>The end of the offer.</summary>
    [JsonPropertyName("T"), SavedTime(SavedTime.Wait)] public long Time { get; set; }

    [JsonPropertyName("P")] public bool Purchase { get; set; }

    [JsonIgnore] public TableDPGData? TableDpgData => TableAccess.GetTableDPGData(Key);

    /// <summary>
    /// An empty list counts as complete too, as when the table has no row for Key.
    /// </summary>
    [JsonIgnore] public bool IsComplete => ProductDatas.TrueForAll(static product => product.Get);

    public DelayPackageData InitProduct()
    {
        Purchase = false;
        ProductDatas = TableDpgData?.productKeys.ConvertAll(static key => new DelayProductData { Key = key }) ?? [];
        // The largest value keeps a delayed product locked until OnPaid sets its date.
        foreach (var product in ProductDatas.Where(static product => product.IsDelayed)) product.Value = long.MaxValue;
        return this;
    }

    /// <summary>The first product that is still to be taken, or the last.</summary>
    public int GetFirstIdx() => ProductDatas.FindIndex(static product => !product.Get) is >= 0 and var first ? first : ProductDatas.Count - 1;

    public bool IsReceivable(DelayProductData product) => Purchase && !product.Get && !product.IsLock();

    public void PurchasePackage(Action<bool>? onComplte)
    {
        // A package already bought answers false without asking the store.
        if (Purchase)
        {
            onComplte?.Invoke(false);
            return;
        }
        IAPManager.Instance.OnProductPurchase(IAPManager.StoreIdOf(TableDpgData?.iapKey), isPaid =>
        {
            // UserShop learns of the payment before the callback runs, so the screen finds the
            // package already handled.
            if (isPaid) UserDataManager.UserShop.OnDelayPackagePaid(Key, this);
            onComplte?.Invoke(isPaid);
        });
    }

    /// <summary>The days count from the next midnight.</summary>
    internal void OnPaid()
    {
        Purchase = true;
        var midnight = APIManager.MidnightAfter(APIManager.GetNowUnixTime());
        // With a delayValue of 1 the product opens at that midnight itself; with 3, two days or
        // 172800 seconds later.
        foreach (var product in ProductDatas.Where(static product => product.IsDelayed)) product.Value = midnight + ((product.TableDPPData!.delayValue - 1) * 86400L);
    }
}

public partial class DelayProductData
{
    [JsonPropertyName("K")] public string Key { get; set; } = "";

    /// <summary>From when it can be taken.</summary>
    [JsonPropertyName("V"), SavedTime(SavedTime.Wait)] public long Value { get; set; }

    [JsonPropertyName("G")] public bool Get { get; set; }

    [JsonIgnore] public TableDPPData? TableDPPData => TableAccess.GetTableDPPData(Key);

    [JsonIgnore] public bool IsDelayed => TableDPPData?.delayType == DELAY_TYPE.AFT_PUR_DAY;

    [JsonIgnore] public List<RewardData> Rewards => TableDPPData is { } row ? [.. RewardData.FromLists(row.rewardKeyList, row.amountList)] : [];

    /// <summary>
    /// Without a day delay only the type NONE is open. A missing table row counts as locked.
    /// </summary>
    public bool IsLock() => IsDelayed ? APIManager.GetNowUnixTime() < Value : TableDPPData?.delayType != DELAY_TYPE.NONE;

    /// <summary>
    /// Purchase is not known here, so the caller has to check it, as IsReceivable does.
    /// </summary>
    public bool GetReward()
    {
        if (Get || IsLock()) return false;
        Get = true;
        foreach (var reward in Rewards)
        {
            // Gleams also count towards the running total in accAmount, besides going to the
            // inventory.
            if (reward.RewardID == ItemKeys.Gleams) UserDataManager.UserShop.accAmount += reward.RewardAmount;
            UserDataManager.UserInventory.AddInventoryItem(reward.RewardID, 0, reward.RewardAmount, "PURCHASE_REWARD", sequence: true);
        }
        return true;
    }
}
