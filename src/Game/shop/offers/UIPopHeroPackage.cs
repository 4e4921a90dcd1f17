/*
 * Leads through the hero offers page by page. OnEnter collects the keys once, and idx picks the
 * page; OnRefresh then looks that key up in the shop and shows either the step frame or the
 * package sheet. The arrows refresh without animation, while a P_SU_C message reaching the state
 * refreshes with it. On closing, a package whose steps are all bought is ended and the package
 * buttons are told.
 */
namespace Tovrin;

/// <summary>What is on offer for the player's heroes, a page at a time: first the packages in steps, then the plain ones.</summary>
public class UIPopHeroPackageParam : UIBasePopupParam<UIPopHeroPackageParam>
{
    /// <summary>The page to open on; empty for the first.</summary>
    public string productKey { get; set; } = "";

    public static UIPopHeroPackageParam Create(string productKey)
    {
        var param = Create();
        param.productKey = productKey;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        productKey = "";
    }

    public override void Sample(SampleContent content)
    {
        ShopSamples.Regular();
        if (content == SampleContent.Longest) productKey = UserDataManager.UserShop.GetProductData(ShopCategory.Hero)?.Key ?? "";
        if (content == SampleContent.Empty) UserDataManager.UserShop.heroStepUpDatas.ForEach(static package => package.StepUpData.Step = 5);
    }
}

public class UIPopHeroPackageModel : UIBasePopupModel<UIPopHeroPackageParam>;

[OpenedBy(EventMessageKeys.OpenPopHeroPack)]
public class UIPopHeroPackageState : UIBasePopupState<UIPopHeroPackageModel, UIPopHeroPackageView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.P_SU_C) View?.OnRefresh(isAnim: true);
    }
}

public class UIPopHeroPackageView : OfferPopupView<UIPopHeroPackageModel>
{
    private List<Picture> dots = [];
    private Label TitleText = null!;
    private UIHeroStepUpFrame StepFrame = null!;
    private OfferSheet PackageFrame = null!;
    private SceneObject ArrowObj = null!;
    private SceneObject Previous = null!;
    private SceneObject Next = null!;
    private List<string> keys = [];
    private int idx;

    /// <summary>
    /// Empty when idx lies outside the list, as it does when there are no offers at all.
    /// </summary>
    private string Key => keys.ElementAtOrDefault(idx) ?? "";

    public override void OnEnter(UIPopHeroPackageModel model)
    {
        TakeStage();
        base.OnEnter(model);
        // Keys are kept, not records, so each refresh reads the shop's present state while the
        // order of the pages stays fixed.
        keys = [.. Shop.SortHeroStepUps().Select(static package => package.StepUpData.Key), .. Shop.GetPackages(ShopCategory.Hero).Select(static offer => offer.Key)];
        // IndexOf gives -1 for a key that isn't on offer, which becomes the first page.
        idx = Math.Max(keys.IndexOf(model.Param.productKey), 0);
        OnRefresh(isAnim: false);
    }

    public void OnRefresh(bool isAnim)
    {
        ShowPlace();
        var steps = Shop.GetHeroStepUpData(Key)?.StepUpData;
        StepFrame.Object.SetActive(steps is not null);
        PackageFrame.Object.SetActive(steps is null);
        // A package that is already bought fails this test. Unless its key also names a priced
        // product, the popup then closes, and OnExit ends the package.
        if (steps is { IsBought: false, TableSugData: { } package })
        {
            TitleText.Text = UIHeroStepUpFrame.Worded(package.title, package);
            StepFrame.Show(steps, isAnim, () =>
            {
                Shop.EndHeroStepUp(steps.Key);
                CloseSelf();
            });
        }
        else if (Shop.GetProductData(Key) is { TableShopData: { IsPriced: true } row } offer)
        {
            TitleText.Text = row.Name;
            PackageFrame.Show(offer, null);
        }
        else CloseSoon();
    }

    public void OnClickArrow(int arrow)
    {
        // Stops at the ends instead of wrapping: on the last of three pages, index 2 and arrow 1
        // stay at 2. The inner Max keeps the upper bound at 0 for an empty list, because Clamp
        // throws when the maximum is below the minimum.
        idx = Math.Clamp(idx + arrow, 0, Math.Max(keys.Count - 1, 0));
        OnRefresh(isAnim: false);
    }

    public void OnClickPurchase() => Buy(Shop.GetProductData(Key), isBought =>
    {
        if (isBought) CloseSelf();
    });

    /// <summary>However early it is closed after the last step, the bonus comes.</summary>
    public override void OnExit()
    {
        base.OnExit();
        LeaveStage();
        // Looks through the hero steps themselves, not at the page on show, so a bought package is
        // ended even after the player has turned to another page.
        if (Shop.heroStepUpDatas.Find(static package => package.StepUpData.IsBought) is { } bought) Shop.EndHeroStepUp(bought.StepUpData.Key);
        // Sent last, so that a button choosing its offer anew no longer meets the ended package.
        UIStateManager.Send(EventMessageKeys.Update_Package_Btn);
    }

    /// <summary>With more pages than dots, the last dot stands for the rest.</summary>
    private void ShowPlace()
    {
        ArrowObj.SetActive(keys.Count > 1);
        Previous.SetActive(idx > 0);
        Next.SetActive(idx < keys.Count - 1);
        foreach (var (i, dot) in dots.Index())
        {
            dot.Object.SetActive(i < keys.Count);
            // With five dots and eight pages, page index 6 lights dot 4, the last. With three
            // pages, dots 3 and 4 are hidden above.
            dot.Sprite = ResourceManager.GetSprite(i == Math.Min(idx, dots.Count - 1) ? "pip-on" : "pip-off");
        }
    }
}
