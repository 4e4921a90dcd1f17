namespace Tovrin;

/// <summary>Buying with something from the wallet.</summary>
public partial class ProductData
{
    /// <summary>What a kind of price is paid in; <c>NONE</c> for what no wallet holds.</summary>
    public static RESOURCE_TYPE CurrencyOf(CURRENCY_TYPE priceType) => TillOf(priceType).Currency;

    /// <param name="onSuccess">Hears whether it was paid, unless the purchase could not even be tried.</param>
    public void Purchase(Action<bool>? onSuccess)
    {
        if (!APIManager.IsInternetConnected(true) || APIManager.Instance.IsAsyncServer() || !IsAvailable()) return;
        var row = TableShopData!;
        var (currency, reason) = TillOf(row.priceType);
        var isPaid = row.priceType == CURRENCY_TYPE.FREE
            || (currency != RESOURCE_TYPE.NONE && UserDataManager.User.UseResource(currency, UtilDunmere.ToIntRound(row.price), reason, true));
        if (isPaid) Grant(row);
        onSuccess?.Invoke(isPaid);
    }

    private static (RESOURCE_TYPE Currency, string Reason) TillOf(CURRENCY_TYPE priceType) => priceType switch
    {
        CURRENCY_TYPE.DIA => (RESOURCE_TYPE.DIA, RSN_KEY.SHOP),
        CURRENCY_TYPE.RED_DMS => (RESOURCE_TYPE.RED_DIMENSIONAL_STONE, RSN_KEY.RIFT_SHOP),
        CURRENCY_TYPE.PUB_MILEAGE => (RESOURCE_TYPE.PUB_MILEAGE, RSN_KEY.SHOP_MILEAGE),
        CURRENCY_TYPE.RAID => (RESOURCE_TYPE.RAID, RSN_KEY.RAID_SHOP),
        CURRENCY_TYPE.CHARM_MILEAGE => (RESOURCE_TYPE.CHARM_MILEAGE, RSN_KEY.SHOP_CHARM_MILEAGE),
        _ => (RESOURCE_TYPE.NONE, ""),
    };

    private void Grant(TableShopData row)
    {
        Count++;
        row.GetReward();
        if (row.purchaseCooltimeMinute > 0) Time = APIManager.GetNowUnixTime() + (row.purchaseCooltimeMinute * 60L);
        if (row.IsPackage() && Count >= row.purchaseCount) UserDataManager.UserShop.RemoveProductData(Key, purchase: true);
        UIStateManager.Send(EventMessageKeys.SHOP_PURCHASE);
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
    }
}
