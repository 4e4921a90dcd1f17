/*
 * Puts a package on offer by its key and sells it in a popup that is deaf at first. OnEnter adds
 * the product to the shop, reads it back, sets the lock and shows the sheet. IsCloseLock serves
 * both the opening wait and a running purchase, and _purchase keeps the result of the latest try
 * until OnExit reports it.
 */
namespace Tovrin;

/// <summary>A package that the pub or a mode holds out for a short while.</summary>
public class UIPubSalePopupParam : UIBasePopupParam<UIPubSalePopupParam>
{
    public string Key { get; set; } = "";

    /// <summary>Hears, when the popup closes, whether it was bought.</summary>
    public Action<bool>? OnComplete { get; set; }

    public static UIPubSalePopupParam Create(string key, Action<bool>? onComplte)
    {
        var param = Create();
        (param.Key, param.OnComplete) = (key, onComplte);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (Key, OnComplete) = ("", null);
    }

    public override void Sample(SampleContent content) => Key = ShopSamples.Offer(content == SampleContent.Longest ? "Shop210003" : "Shop210002");
}

public class UIPubSalePopupModel : UIBasePopupModel<UIPubSalePopupParam>;

[OpenedBy(EventMessageKeys.OpenPubSalePopup)]
public class UIPubSalePopupState : UIBasePopupState<UIPubSalePopupModel, UIPubSalePopupView>;

public class UIPubSalePopupView : OfferPopupView<UIPubSalePopupModel>
{
    /// <summary>It comes unasked: a click that was meant for the screen below must neither buy nor close it.</summary>
    private const float DeafSeconds = 1;

    private Label TitleText = null!;
    private OfferSheet Sheet = null!;
    private ProductData? _productData;
    private Action<bool>? _onComplete;
    private bool _purchase;

    public override void OnEnter(UIPubSalePopupModel model)
    {
        base.OnEnter(model);
        // Comes before the lookup, which could otherwise miss a package that wasn't yet on offer.
        Shop.AddProductData(model.Param.Key, save: true);
        (_productData, _onComplete) = (Shop.GetProductData(model.Param.Key), model.Param.OnComplete);
        // Checked before the lock is set, so a popup with nothing to sell isn't held open by it.
        if (_productData is not { TableShopData: { } row } offer)
        {
            CloseSoon();
            return;
        }
        IsCloseLock = true;
        UtilDunmere.WaitFixedSecond(() => IsCloseLock = false, DeafSeconds);
        TitleText.Text = row.Name;
        Sheet.Show(offer, CloseSelf);
    }

    public void OnClickPurchase()
    {
        // Turns away clicks during the opening wait, and a second click while a purchase is still
        // running.
        if (IsCloseLock || _productData is null) return;
        IsCloseLock = true;
        _productData.Purchase(isBought =>
        {
            (_purchase, IsCloseLock) = (isBought, false);
            // The lock is off by now whatever the outcome: after a failure the player can try
            // again or leave, and after a success CloseSelf isn't held back.
            if (!isBought) return;
            UIStateManager.Send(EventMessageKeys.SHOP_PURCHASE);
            CloseSelf();
        });
    }

    public override void OnExit()
    {
        // The caller hears nothing before this, not even at a successful purchase.
        _onComplete?.Invoke(_purchase);
        base.OnExit();
    }
}
