/*
 * Shows a mileage shop as a popup, for the pub or for charms depending on the type in its
 * parameter. On entering, the view asks MileShelf for the open and coming shelves and spawns a
 * cell for each, then OnRefresh fills in the title, the hint and the mileage held. An
 * UpdateMileage event runs OnRefresh again, which redraws the existing shelves but does not look
 * for new ones. OnClear gives the cells back to the pool.
 */
namespace Tovrin;

/// <summary>The Tab: where the mileage of all picks is spent.</summary>
public class UIPubMileShopPopupParam : UIBasePopupParam<UIPubMileShopPopupParam>
{
    public MILE_SHOP_TYPE type { get; set; } = MILE_SHOP_TYPE.PUB;

    public static UIPubMileShopPopupParam Create(MILE_SHOP_TYPE type)
    {
        var param = Create();
        param.type = type;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        type = MILE_SHOP_TYPE.PUB;
    }

    public override void Sample(SampleContent content)
    {
        // Loaded first, because the shelves are built from the player's products. The longest
        // sample needs a first shelf with at least two products, and its Count reaches the popup
        // since shelves hold the player's own product objects.
        TalentSamples.Load();
        if (content == SampleContent.Empty) type = MILE_SHOP_TYPE.CHARM;
        else if (content == SampleContent.Longest) MileShelf.Of(type)[0].Products[1].Count = 1;
    }
}

public class UIPubMileShopPopupModel : UIBasePopupModel<UIPubMileShopPopupParam>;

[OpenedBy(EventMessageKeys.OpenPubMilePopup)]
public class UIPubMileShopPopupState : UIBasePopupState<UIPubMileShopPopupModel, UIPubMileShopPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // The event may come while there is no view, hence the null check.
        if (msg.Msg == EventMessageKeys.UpdateMileage) View?.OnRefresh();
    }
}

public class UIPubMileShopPopupView : UIBasePopupView<UIPubMileShopPopupModel>
{
    /// <summary>
    /// The mileage at which the bar is full: 500 fills a quarter, and 3000 is held at 1 while the
    /// text still says 3000. Being a float, it also keeps the division from dropping fractions.
    /// </summary>
    private const float FullGauge = 2000;

    private readonly List<UIMileCategoryCell> _shelves = [];
    private SceneObject Root = null!;
    private SceneObject EmptyObj = null!;
    private Label TitleText = null!;
    private Label HintText = null!;
    private Picture MileImg = null!;
    private Bar MileFill = null!;
    private Label MileText = null!;

    public override void OnEnter(UIPubMileShopPopupModel model)
    {
        base.OnEnter(model);
        foreach (var shelf in MileShelf.Of(model.Param.type))
        {
            var cell = PoolManager.UIPool.Spawn<UIMileCategoryCell>(Root)!;
            cell.Init(shelf);
            _shelves.Add(cell);
        }
        // Comes after the loop, since the note for an empty shop depends on the number of shelves.
        OnRefresh();
    }

    public override void OnRefresh()
    {
        // A shop type without a case throws here, so a new one needs its title, hint and mileage
        // added.
        var (title, hint, mileage) = Model.Param.type switch
        {
            MILE_SHOP_TYPE.PUB => ("LocalizeUIPub000009", "LocalizeTalent_TabHint", RESOURCE_TYPE.PUB_MILEAGE),
            MILE_SHOP_TYPE.CHARM => ("LocalizeUICharm000008", "LocalizeAbyss_MoonHint", RESOURCE_TYPE.CHARM_MILEAGE),
            var other => throw new ArgumentOutOfRangeException(nameof(UIPubMileShopPopupParam.type), other, "No mileage is spent there"),
        };
        var held = UserDataManager.User.GetResource(mileage);
        (TitleText.Key, HintText.Key, MileImg.Sprite) = (title, hint, TableAccess.GetResourceItemSprite(mileage));
        (MileFill.Value, MileText.Text) = (Math.Min(1, held / FullGauge), $"{held}");
        EmptyObj.SetActive(_shelves.Count == 0);
        _shelves.ForEach(static shelf => shelf.OnRefresh());
    }

    public override void OnClear()
    {
        // Stops the countdowns and returns the product cells before the shelves themselves go back
        // to the pool.
        _shelves.ForEach(static shelf => shelf.ClearCell());
        PoolManager.UIPool.DespawnEach(_shelves);
    }
}
