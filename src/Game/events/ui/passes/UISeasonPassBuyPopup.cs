/*
 * Offers the season pass as a plain and a premium product. On entry the view shows the summed
 * premium rewards and both prices; each button starts its purchase, and both share one callback.
 */
namespace Tovrin;

/// <summary>Late in a season: the pass alone, or with a head start.</summary>
public class UISeasonPassBuyPopupParam : UIBasePopupParam<UISeasonPassBuyPopupParam>
{
    public override void Sample(SampleContent content)
    {
        EventSamples.Passes(isBought: false);
        if (content == SampleContent.Empty) UserDataManager.UserShop.AddPurchase(UserDataManager.UserShop.PassProduct, 1);
    }
}

public class UISeasonPassBuyPopupModel : UIBasePopupModel<UISeasonPassBuyPopupParam>;

[OpenedBy(EventMessageKeys.OpenPassBuyPopup)]
public class UISeasonPassBuyPopupState : UIBasePopupState<UISeasonPassBuyPopupModel, UISeasonPassBuyPopupView>;

public class UISeasonPassBuyPopupView : UIBasePopupView<UISeasonPassBuyPopupModel>
{
    /// <summary>
    /// These two fixed products only supply the usual prices shown during a sale; what is bought
    /// comes from Shop.
    /// </summary>
    private const string PlainProduct = "Consumable_dn_season_pass_01";
    private const string PlusProduct = "Consumable_dn_season_pass_01_premium";

    private List<UIInventoryCell> Cells = [];
    private Label DefaultText = null!;
    private Label DefaultSaleText = null!;
    private Label PlusText = null!;
    private Label PlusSaleText = null!;

    private static UserShop Shop => UserDataManager.UserShop;

    public override void OnEnter(UISeasonPassBuyPopupModel model)
    {
        base.OnEnter(model);
        Cells.Show(new SeasonPass().PremiumSum);
        (DefaultText.Text, PlusText.Text) = (ShopTexts.StorePrice(Shop.PassProduct), ShopTexts.StorePrice(Shop.PassPremiumProduct));
        // During a sale the fixed product's price stands beside that of Shop.PassProduct;
        // otherwise the text is emptied.
        DefaultSaleText.Text = Shop.IsPassSale ? UtilDunmere.LocalizeFormat("LocalizeEvents_Usually", IAPManager.PriceOf(PlainProduct)) : "";
        PlusSaleText.Text = Shop.IsPassSale ? UtilDunmere.LocalizeFormat("LocalizeEvents_Usually", IAPManager.PriceOf(PlusProduct)) : "";
    }

    public void OnClickPassDefault() => Pass.Buy(Shop.PassProduct, PurchaseCallback);

    public void OnClickPassPlus() => Pass.Buy(Shop.PassPremiumProduct, PurchaseCallback);

    private void PurchaseCallback(bool isPaid)
    {
        // An unpaid purchase leaves the popup open, so the player can try again or choose the
        // other product.
        if (isPaid) CloseSelf();
    }
}
