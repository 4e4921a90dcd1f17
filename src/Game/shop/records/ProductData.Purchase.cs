/*
 * Leads a product from the request to the payment. Purchase checks the connection, then the offer,
 * and shows the loading screen while Pay picks the way of paying by price type. A yes goes on to
 * Deliver; a no reaches onSuccess as false. ShowAdsReward is a path of its own: it gives the
 * rewards directly, without Deliver and its effects, and does its own saving.
 */
namespace Tovrin;

/// <summary>The one way in which a product is paid for, whichever screen sells it.</summary>
public partial class ProductData
{
    /// <summary>What a kind of price is paid in; <c>NONE</c> for what no wallet holds.</summary>
    public static RESOURCE_TYPE CurrencyOf(CURRENCY_TYPE priceType) => priceType switch
    {
        CURRENCY_TYPE.DIA => RESOURCE_TYPE.DIA,
        CURRENCY_TYPE.RED_DMS => RESOURCE_TYPE.RED_DIMENSIONAL_STONE,
        CURRENCY_TYPE.PUB_MILEAGE => RESOURCE_TYPE.PUB_MILEAGE,
        CURRENCY_TYPE.RAID => RESOURCE_TYPE.RAID,
        CURRENCY_TYPE.CHARM_MILEAGE => RESOURCE_TYPE.CHARM_MILEAGE,
        _ => RESOURCE_TYPE.NONE,
    };

    /// <param name="onSuccess">
    /// Hears once whether it was paid. By then the product's <see cref="ProductEffects"/> have run; its goods come right afterwards.
    /// It is for the screen only: an order that arrives late has no callback.
    /// </param>
    public void Purchase(Action<bool>? onSuccess) => TryPurchaseIfConnectedAsync(onSuccess).Forget();

    /// <summary>A package that costs an advertisement is paid out on the spot, and starts nothing.</summary>
    public void ShowAdsReward(Action onGranted) => MaxApplovinAdsManager.Instance.ShowRewarded((isWatched, _) =>
    {
        // Availability is asked after the advertisement, as the offer may have run out while it
        // played.
        if (!isWatched || !IsAvailable()) return;
        foreach (var reward in TableShopData!.Rewards) UserDataManager.UserInventory.AddInventoryItem(reward.RewardID, 0, reward.RewardAmount, "");
        // Counted before the callback, so a screen that redraws there sees the new count.
        CountPurchase();
        onGranted();
        UIStateManager.Send(EventMessageKeys.SHOP_AD);
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
    }, RSN_KEY.EVENT_SHOP_ADS_REWARD);

    private async Task TryPurchaseIfConnectedAsync(Action<bool>? onSuccess)
    {
        var isReady = false;
        try
        {
            // The offer is checked only once the connection is sure, and after the wait, so it is
            // judged as it stands now. Offline, none of its toasts appear.
            isReady = await IsConnectedAsync() && IsOnSale();
        }
        finally
        {
            // The finally block answers the caller with false even when the check throws.
            if (!isReady) onSuccess?.Invoke(false);
        }
        if (!isReady) return;

        UIManager.Instance.ShowLoading();
        // The loading screen goes away only in this answer, so each branch of Pay has to give one,
        // also for a refusal.
        Pay(TableShopData!, isPaid =>
        {
            UIManager.Instance.HideLoading();
            if (isPaid) Deliver(onSuccess);
            else onSuccess?.Invoke(false);
        });
    }

    private async Task<bool> IsConnectedAsync()
    {
        if (!APIManager.IsInternetConnected(true) || APIManager.Instance.IsAsyncServer()) return false;
        // Anything but real money goes ahead without waiting for the heartbeat, and even without
        // being signed in.
        if (TableShopData?.priceType != CURRENCY_TYPE.CASH)
        {
            if (APIManager.Instance.IsSignedIn) NetworkManager.Instance.CheckBeat(false);
            return true;
        }
        // The cover lasts until the method ends, so it stays through the awaited heartbeat and is
        // lifted even if that throws.
        using var cover = UIManager.Instance.CreateBlockScope();
        return APIManager.Instance.IsSignedIn && await NetworkManager.Instance.CheckHeartbeatAsync();
    }

    private bool IsOnSale()
    {
        if (IsAvailable() && !LacksHero) return true;
        // An available product gets here only for lack of a hero. Of the others, only ADS and CASH
        // explain the refusal with a toast.
        if (IsAvailable()) Toast.Show("LocalizeUIToast000026");
        else if (TableShopData?.priceType == CURRENCY_TYPE.ADS) Toast.Show("LocalizeUIToast000015");
        else if (TableShopData?.priceType == CURRENCY_TYPE.CASH) Toast.Show("LocalizeUIToast000016");
        return false;
    }

    private static void Pay(TableShopData row, Action<bool> answer)
    {
        switch (row.priceType)
        {
            case CURRENCY_TYPE.FREE:
                // Nothing has to be paid, so the answer comes before Pay returns.
                answer(true);
                break;
            case CURRENCY_TYPE.ADS:
                MaxApplovinAdsManager.Instance.ShowRewarded((isWatched, _) => answer(isWatched), RSN_KEY.SHOP);
                break;
            case CURRENCY_TYPE.CASH:
                IAPManager.Instance.OnProductPurchase(row.StoreId, answer);
                break;
            default:
                // The wallet's own result is the answer, so a refused spending ends like any
                // failed payment.
                answer(UserDataManager.User.UseResource(CurrencyOf(row.priceType), row.Price, ReasonToSpend(row), true));
                break;
        }
    }

    /// <summary>
    /// The price type decides first, and the shelf only for the types not named here. A DIA product
    /// in Stores gives SHOP_TREE at index 3, but plain SHOP at index 1.
    /// </summary>
    private static string ReasonToSpend(TableShopData row) => row.priceType switch
    {
        CURRENCY_TYPE.RED_DMS => RSN_KEY.RIFT_SHOP,
        CURRENCY_TYPE.PUB_MILEAGE => RSN_KEY.SHOP_MILEAGE,
        CURRENCY_TYPE.RAID => RSN_KEY.RAID_SHOP,
        CURRENCY_TYPE.CHARM_MILEAGE => RSN_KEY.SHOP_CHARM_MILEAGE,
        _ => (row.category, row.index) switch
        {
            (ShopCategory.Gold, _) => RSN_KEY.SHOP_GOLD,
            (ShopCategory.Stores, 0) => RSN_KEY.SHOP_STONE,
            (ShopCategory.Stores, 3) => RSN_KEY.SHOP_TREE,
            (ShopCategory.Stores, 6) => RSN_KEY.SHOP_MEET,
            (ShopCategory.Maps, _) => RSN_KEY.SHOP_MAP,
            (ShopCategory.DimensionStones, _) => RSN_KEY.SHOP_RIFT,
            (ShopCategory.Tickets, _) => RSN_KEY.SHOP_DEF,
            _ => RSN_KEY.SHOP,
        },
    };
}
