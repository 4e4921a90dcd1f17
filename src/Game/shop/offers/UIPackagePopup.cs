/*
 * Shows one package and sells it, with arrows through the neighbours that PackageShelf finds.
 * OnEnter looks the offer up by the param's key and fills _pages; an arrow only changes
 * productData and refreshes, so a purchase concerns the page on show. Success closes the popup,
 * and OnExit leaves the stage taken in OnEnter.
 */
namespace Tovrin;

/// <summary>A package that is on offer, with arrows to the others of its kind.</summary>
public class UIPackagePopupParam : UIBasePopupParam<UIPackagePopupParam>
{
    public string Key { get; set; } = "";

    /// <summary>Hears the end of each try to buy, and a no when the popup closes.</summary>
    public Action<bool>? actionCallback { get; set; }

    public static UIPackagePopupParam Create(string key, Action<bool>? callBack)
    {
        var param = Create();
        (param.Key, param.actionCallback) = (key, callBack);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (Key, actionCallback) = ("", null);
    }

    public override void Sample(SampleContent content) => Key = ShopSamples.Offer(content switch
    {
        SampleContent.Empty => ShopKeys.NoAdsSale,
        SampleContent.Longest => "Shop240000",
        _ => "Shop710100",
    });
}

public class UIPackagePopupModel : UIBasePopupModel<UIPackagePopupParam>;

[OpenedBy(EventMessageKeys.OpenPackagePopup)]
public class UIPackagePopupState : UIBasePopupState<UIPackagePopupModel, UIPackagePopupView>;

public class UIPackagePopupView : OfferPopupView<UIPackagePopupModel>
{
    private Label TitleText = null!;
    private OfferSheet Sheet = null!;
    private SceneObject ArrowObj = null!;
    private List<ProductData> _pages = [];
    private Action<bool>? _callback;

    public ProductData? productData { get; private set; }

    public override void OnEnter(UIPackagePopupModel model)
    {
        TakeStage();
        base.OnEnter(model);
        _callback = model.Param.actionCallback;
        // The callback is already stored by now, so a caller whose key has no priced offer still
        // gets an answer from OnExit.
        if (Shop.GetProductData(model.Param.Key) is not { TableShopData.IsPriced: true } offer)
        {
            CloseSoon();
            return;
        }
        (productData, _pages) = (offer, PackageShelf.NeighboursOf(offer));
        OnRefresh();
    }

    public override void OnRefresh()
    {
        if (productData is not { TableShopData: { } row } offer) return;
        TitleText.Text = row.Name;
        ArrowObj.SetActive(_pages.Count > 1);
        Sheet.Show(offer, CloseSelf);
    }

    public void OnClickArrow(int arrow)
    {
        if (_pages.Count == 0) return;
        // Wraps round at both ends. With three pages, index 0 and arrow -1 give (0 - 1 + 3) % 3 =
        // 2; index 2 and arrow 1 give 0. Adding the count keeps the sum from going negative, since
        // % keeps the sign in C#. A product that isn't in the list counts as index 0.
        productData = _pages[(Math.Max(_pages.IndexOf(productData!), 0) + arrow + _pages.Count) % _pages.Count];
        OnRefresh();
    }

    public void OnClickPurchase() => Buy(productData, isBought =>
    {
        // Called before CloseSelf, so that the caller hears true ahead of the false from OnExit.
        // After a failure the popup stays open for another try.
        _callback?.Invoke(isBought);
        if (!isBought) return;
        if (productData?.Key == UtilDunmere.DefineText("Define_FREE_PASS_KEY")) LogManager.Send(LogData.Create("Log_ET_BUY_FREE_PASS"));
        CloseSelf();
    });

    public override void OnExit()
    {
        base.OnExit();
        LeaveStage();
        _callback?.Invoke(false);
    }
}
