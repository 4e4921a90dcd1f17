/*
 * Tells the player which resource is short and, where ResourceOffer knows a price, sells the
 * missing amount. OnEnter works out the offer once and keeps it in _offer, which decides whether
 * the purchase button shows and what a press on it buys. Buy charges the currency, adds the
 * resource, tells Callback how it went and closes only when paid.
 */
namespace Tovrin;

/// <summary>Offers to buy what is missing of a resource.</summary>
public class UINotEnoughPopupParam : UIBasePopupParam<UINotEnoughPopupParam>
{
    public RESOURCE_TYPE ResourceType { get; set; }

    public int NeedAmount { get; set; }

    /// <summary>Hears whether the purchase went through.</summary>
    public Action<bool>? Callback { get; set; }

    /// <summary>Hears true whenever the player is done with the popup.</summary>
    public Action<bool>? CallbackOtherParam { get; set; }

    public static UINotEnoughPopupParam Create(RESOURCE_TYPE resourceType, int needAmount, Action<bool>? callback, Action<bool>? otherCall = null)
    {
        var param = Create();
        (param.ResourceType, param.NeedAmount, param.Callback, param.CallbackOtherParam) = (resourceType, needAmount, callback, otherCall);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (ResourceType, NeedAmount, Callback, CallbackOtherParam) = (RESOURCE_TYPE.NONE, 0, null, null);
    }

    public override void Sample(SampleContent content)
    {
        SampleGame.Load();
        (ResourceType, NeedAmount) = content switch
        {
            SampleContent.Usual => (RESOURCE_TYPE.TREE, 580),
            SampleContent.Empty => (RESOURCE_TYPE.MAP, 1),
            _ => (RESOURCE_TYPE.ARTIFACT_BLEEDING, 123456789),
        };
    }
}

public class UINotEnoughPopupModel : UIBasePopupModel<UINotEnoughPopupParam>;

[OpenedBy(EventMessageKeys.OpenNotEnoughPopup)]
[NothingOpens("a shortage shows where to get more")]
public class UINotEnoughPopupState : UIBasePopupState<UINotEnoughPopupModel, UINotEnoughPopupView>;

public class UINotEnoughPopupView : UIBasePopupView<UINotEnoughPopupModel>
{
    private Label TitleText = null!;
    private Label DescText = null!;
    private Label NeedText = null!;
    private Label CostText = null!;
    private Picture NeedImgs = null!;
    private SceneObject PurchaseObj = null!;
    /// <summary>
    /// Null when the resource is not for sale or its rate is missing or zero; the purchase button
    /// is hidden then.
    /// </summary>
    private ResourceOffer? _offer;
    /// <summary>
    /// Copied on entry because it is called after the popup has been told to close, when the param
    /// may no longer be this popup's.
    /// </summary>
    private Action<bool>? _onDone;

    public override void OnEnter(UINotEnoughPopupModel model)
    {
        base.OnEnter(model);
        var param = model.Param;
        (_offer, _onDone) = (ResourceOffer.For(param.ResourceType, param.NeedAmount), param.CallbackOtherParam);
        var name = TableAccess.GetResourceItemName(param.ResourceType);
        // A resource without a name gets the general title, since the other one has a gap for the
        // name.
        TitleText.Text = name.Length > 0 ? UtilDunmere.LocalizeFormat("LocalizeUICommon000048", name) : UtilDunmere.Localize("LocalizeUICommon000017");
        DescText.Text = _offer == null ? UtilDunmere.Localize("LocalizeUIToast000016") : UtilDunmere.LocalizeFormat("LocalizeUICommon000049", name);
        NeedImgs.Sprite = TableAccess.GetResourceItemSprite(param.ResourceType);
        // This is the bare need, while the offer may bring more. At 100 for a gleam, a need of 580
        // shows 580, costs 6 gleams and brings 600.
        NeedText.Text = $"{param.NeedAmount}";
        PurchaseObj.SetActive(_offer != null);
        if (_offer is { } offer) CostText.ShowPrice(Prices.Text(offer.Currency, offer.Price), offer.IsAffordable);
    }

    public void OnClickPurchase()
    {
        if (_offer is { } offer)
        {
            // Asked again at the press, because IsAffordable reads the wallet each time and the
            // wallet may have changed since the price was drawn. The popup stays open after the
            // toast.
            if (!offer.IsAffordable)
            {
                Shortage.Toast();
                return;
            }
            Buy(offer);
        }
        _onDone?.Invoke(true);
    }

    public override void OnCloseClick()
    {
        base.OnCloseClick();
        _onDone?.Invoke(true);
    }

    private void Buy(ResourceOffer offer)
    {
        var (user, param) = (UserDataManager.User, Model.Param);
        // The casts lose nothing: IsAffordable, tested before this call, is false for a price or
        // an amount above int.MaxValue.
        var isPaid = user.UseResource(offer.Currency, (int)offer.Price, RSN_KEY.POP_PURCHASE);
        // Comes after the payment and depends on it, so a refused payment brings nothing. What is
        // added is the rounded amount that was paid for, not the need.
        if (isPaid) user.AddResource(param.ResourceType, (int)offer.Amount, RSN_KEY.POP_PURCHASE, force: true);
        // Hears false as well, and the popup then stays open for another try.
        param.Callback?.Invoke(isPaid);
        if (isPaid) CloseSelf();
    }
}
