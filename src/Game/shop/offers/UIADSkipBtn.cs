namespace Tovrin;

/// <summary>Sells the end of all advertisements, beside a button that shows one. It hides from those who have it.</summary>
public sealed class UIADSkipBtn : Component
{
    private Label TimeText = null!;
    private Label CostText = null!;
    private Label BeforeText = null!;
    private SceneObject SaleObj = null!;
    private ProductData? ProductData;
    private Action<bool>? _onPurchase;
    private bool isSendLog;

    /// <param name="onPurchase">Hears false when a purchase begins, and true when it has ended.</param>
    public void Initialize(Action<bool>? onPurchase)
    {
        var shop = UserDataManager.UserShop;
        StopRoutines();
        if (!shop.AdSkip) shop.AddProductData(ShopKeys.NoAds, save: true);
        (_onPurchase, ProductData) = (onPurchase, shop.AdSkip ? null : shop.GetProductData(Logic_ADTicketPack.NoAdsProduct));
        Object.SetActive(ProductData is not null);
        if (ProductData is not { TableShopData: { } row } offer) return;
        if (!isSendLog)
            LogManager.Send(LogData.Create("Log_IAP_IMPRESSION").Add(ParameterKey.IAP_CAT, ParameterValue.IMPRESSION).Add(ParameterKey.IAP_SKU, row.inappKey).Add(ParameterKey.DTL, row.Key));
        isSendLog = true;

        var isSale = offer.Key == ShopKeys.NoAdsSale;
        (CostText.Text, BeforeText.Text) = (row.StorePrice, ShopTexts.StorePrice(ShopKeys.NoAds));
        SaleObj.SetActive(isSale);
        BeforeText.Object.SetActive(isSale);
        if (!isSale) return;
        StartRoutine(OfferTime.CountDown(offer.Time, left => TimeText.Text = UtilDunmere.GetTimeHMMText(left), () =>
        {
            shop.Retire(offer);
            Initialize(onPurchase);
        }), runsWhileOff: true);
    }

    public void OnClickPurchase()
    {
        if (ProductData is not { } offer) return;
        _onPurchase?.Invoke(false);
        offer.Purchase(isBought =>
        {
            if (isBought && !IsDestroyed) Object.SetActive(false);
            // What waits for the offer to close must find the goods there.
            if (isBought) UtilDunmere.WaitFrame(static () => WorldBehind.CloseIfOpen(EventMessageKeys.OpenRemoveAdsPopup), 1);
            _onPurchase?.Invoke(true);
        });
    }
}
