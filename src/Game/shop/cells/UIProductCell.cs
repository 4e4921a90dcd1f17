/*
 * Draws one product of the shop and sells it, with the offer wall as a special case under its own
 * key. Initialize looks up the offer and hides the cell without one; OnRefresh then draws
 * everything from the offer's present state. Where a limit is reached but will pass, a routine
 * rewrites the wait each second until the offer is available again, then calls OnRefresh. A
 * purchase is announced by messages, not by redrawing the cell here.
 */
namespace Tovrin;

/// <summary>An amount of a currency, or a key or ticket with its limit for the day.</summary>
public sealed class UIProductCell : UIBaseCell
{
    private Picture CellImg = null!;
    private Label TitleText = null!;
    private Picture IconImg = null!;
    private Label FirstText = null!;
    private Picture BtnImg = null!;
    private Picture CostImg = null!;
    private SceneObject PlateObj = null!;
    private Label CostText = null!;
    private SceneObject NoteObj = null!;
    private SceneObject NoticeObj = null!;

    public ProductData? ProductData { get; private set; }

    public bool IsNote() => ProductData?.IsGift == true;

    public bool IsPointPubDia() => Key == ShopKeys.OfferWall;

    /// <summary>Without an offer of this key the cell hides.</summary>
    public override void Initialize(string key)
    {
        base.Initialize(key);
        (onClick, ProductData) = (OnClickPurchase, UserDataManager.UserShop.GetProductData(key));
        // The offer wall needs to be open as well as on offer.
        Object.SetActive(ProductData?.TableShopData is not null && (!IsPointPubDia() || OfferWall.IsOpen()));
        OnRefresh();
    }

    public void OnRefresh()
    {
        StopRoutines();
        if (ProductData is not { TableShopData: { } row } offer) return;
        var (amount, isGift) = (row.Rewards.FirstOrDefault()?.RewardAmount ?? 0, row.priceType is CURRENCY_TYPE.FREE or CURRENCY_TYPE.ADS);
        // Only these categories show an item by name and amount; for the rest, null leads to the
        // row's picture and the bare amount.
        var item = row.category switch
        {
            ShopCategory.Maps => row.FirstItem?.GetCurrentMapItem() ?? row.FirstItem,
            ShopCategory.DimensionStones or ShopCategory.Tickets => row.FirstItem,
            _ => null,
        };
        IconImg.Sprite = ResourceManager.GetSprite(item?.image ?? row.image);
        TitleText.Text = item is null ? UtilDunmere.IntToCommaString(amount) : $"{UtilDunmere.Localize(item.name)} ×{amount}";
        FirstText.Text = offer.IsDoubled ? UtilDunmere.LocalizeFormat("LocalizeShop_FirstTime", UtilDunmere.IntToCommaString(amount)) : row.Name;
        // Must follow the line above, as it writes the limit over FirstText.
        if (item is not null) ShowLimit(offer, row);

        CellImg.Sprite = ResourceManager.GetSprite(!offer.IsAvailable() ? "card-done" : isGift ? "card-hot" : "card");
        BtnImg.Sprite = ResourceManager.GetSprite(!offer.IsAvailable() ? "button-grey" : row.priceType == CURRENCY_TYPE.ADS ? "button-blue" : "button-yellow");
        IconImg.SetGrey(!offer.IsAvailable());
        NoteObj.SetActive(IsNote() && !IsPointPubDia());
        CostImg.Object.SetActive(row.priceType == CURRENCY_TYPE.ADS);
        NoticeObj.SetActive(row.priceType == CURRENCY_TYPE.ADS && offer.IsAvailable());
        PlateObj.SetActive(row.priceType == CURRENCY_TYPE.DIA);
        // A product that isn't available passes true, so its price isn't marked as too high.
        CostText.ShowPrice(ShopTexts.Price(row), !offer.IsAvailable() || row.priceType != CURRENCY_TYPE.DIA || row.price <= UserDataManager.User.GetResource(RESOURCE_TYPE.DIA));
        // Stands last to overwrite the texts set above.
        if (IsPointPubDia()) (TitleText.Text, FirstText.Text, CostText.Text) = (row.Name, "", UtilDunmere.Localize("LocalizeResourceCount000008"));
    }

    /// <summary>
    /// Only a price in DIA is checked against the player's stock and confirmed by a question; the
    /// others go straight to the purchase.
    /// </summary>
    public void OnClickPurchase()
    {
        if (ProductData is not { TableShopData: { } row } offer) return;
        if (IsPointPubDia()) OfferWall.Open();
        else if (!offer.IsAvailable()) Toast.Show("LocalizeUIToast000014");
        else if (row.priceType != CURRENCY_TYPE.DIA) Buy();
        else if (row.price > UserDataManager.User.GetResource(RESOURCE_TYPE.DIA)) Toast.Show("LocalizeUIToast000000");
        else
        {
            var question = $"{row.Name} ×{row.Rewards.FirstOrDefault()?.RewardAmount}   {ShopTexts.Price(row)}\n{UtilDunmere.Localize("LocalizeUIItemPurchase000001")}";
            Question.Ask("LocalizeUIItemPurchase000000", question, Buy);
        }

        void Buy() => offer.Purchase(isBought =>
        {
            // Announced one frame later, with the row of the press, even if the cell has changed
            // since.
            if (isBought) UtilDunmere.WaitFrame(() => Announce(row), 1);
        });
    }

    /// <summary>The player is back from the offer wall.</summary>
    protected override void OnPaused(bool paused)
    {
        if (!paused && IsPointPubDia()) OfferWall.GetPointRequests().Forget();
    }

    private static void Announce(TableShopData row)
    {
        // SHOP_AD goes out for free goods and these three categories too, not just for
        // advertisements, and before SHOP_PURCHASE.
        if (row.priceType is CURRENCY_TYPE.FREE or CURRENCY_TYPE.ADS || row.category is ShopCategory.Maps or ShopCategory.DimensionStones or ShopCategory.Tickets)
            UIStateManager.Send(EventMessageKeys.SHOP_AD);
        UIStateManager.Send(EventMessageKeys.SHOP_PURCHASE);
    }

    /// <summary>
    /// With 5 allowed and 2 bought, 3 of 5 is shown. Once nothing is left, a limit that never
    /// resets reads as final; in the remaining cases a wait is counted down.
    /// </summary>
    private void ShowLimit(ProductData offer, TableShopData row)
    {
        var (left, isForGood) = (row.purchaseCount - offer.Count, row.purchaseResetType == PURCHASE_RESET_TYPE.NONE);
        if (row.purchaseCount == 0) FirstText.Text = UtilDunmere.Localize("LocalizeShopCommon000018");
        else if (offer.IsAvailable()) FirstText.Text = UtilDunmere.LocalizeFormat(isForGood ? "LocalizeShopCommon000004" : "LocalizeShopCommon000006", left, row.purchaseCount);
        else if (isForGood && left < 1) FirstText.Text = UtilDunmere.Localize("LocalizeUIDimensionShop000004");
        else StartRoutine(OfferTime.EverySecond(() => ShowWait(offer, left < 1)), runsWhileOff: true);
    }

    private void ShowWait(ProductData offer, bool isUsedUp)
    {
        // A used-up limit waits for the change of day, anything else for the offer's own time,
        // held at 0 once that has passed.
        var seconds = isUsedUp ? UtilDunmere.GetLeftTimeDayChange() : Math.Max(OfferTime.Until(offer.Time), 0);
        // OnRefresh also stops the routine that calls this.
        if (offer.IsAvailable()) OnRefresh();
        else FirstText.Text = OfferTime.Left(UtilDunmere.GetTimeHMSTextLocalize(seconds));
    }
}
