/*
 * Sells the abyss privilege and shows how long a running one still lasts. The param carries an
 * optional callback to the view, which looks the product up on entering, fills the fixed texts
 * once and leaves the changing parts to OnRefresh. OnRefresh serves both the routine started in
 * OnEnter and a finished purchase. The purchase and the closing report through the same callback.
 */
namespace Tovrin;

/// <summary>Sells the Underfloor's privilege, or says how long it still runs.</summary>
public class UIPackageAbyssPrivilegeParam : UIBasePopupParam<UIPackageAbyssPrivilegeParam>
{
    /// <summary>Hears a yes when it is bought, and a no when the popup closes.</summary>
    public Action<bool>? actionCallback { get; set; }

    public static UIPackageAbyssPrivilegeParam Create(Action<bool>? callBack)
    {
        var param = Create();
        param.actionCallback = callBack;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        actionCallback = null;
    }

    public override void Sample(SampleContent content)
    {
        ShopSamples.Offer(ShopKeys.AbyssPrivilege);
        if (content == SampleContent.Empty) UserDataManager.UserAbyss.privilege.OnActive();
    }
}

public class UIPackageAbyssPrivilegeModel : UIBasePopupModel<UIPackageAbyssPrivilegeParam>;

[OpenedBy(EventMessageKeys.OpenAbyssPrivilege)]
public class UIPackageAbyssPrivilegeState : UIBasePopupState<UIPackageAbyssPrivilegeModel, UIPackageAbyssPrivilegeView>;

public class UIPackageAbyssPrivilegeView : OfferPopupView<UIPackageAbyssPrivilegeModel>
{
    private Label TitleText = null!;
    private Picture CardImg = null!;
    private Label DescText = null!;
    private UIInventoryCell itemCell = null!;
    private Label txtLeftTime = null!;
    private SceneObject btnActive = null!;
    private Label txtPrice = null!;
    private ProductData? productData;
    private Action<bool>? _callback;

    private static AbyssPrivilege userPrivilege => UserDataManager.UserAbyss.privilege;

    public override void OnEnter(UIPackageAbyssPrivilegeModel model)
    {
        base.OnEnter(model);
        (productData, _callback) = (Shop.GetProductData(ShopKeys.AbyssPrivilege), model.Param.actionCallback);
        // A missing product, a missing table row and a row without a price all end here, before
        // the routine is started.
        if (productData?.TableShopData is not { IsPriced: true } row)
        {
            CloseSoon();
            return;
        }
        (TitleText.Text, DescText.Text, CardImg.Sprite, txtPrice.Text) = (row.Name, row.Description, ResourceManager.GetSprite(row.image), row.StorePrice);
        // The privilege can run out while the popup is open, so the button, the bonus cell and the
        // time are set again and again.
        StartRoutine(OfferTime.EverySecond(OnRefresh));
    }

    public override void OnRefresh()
    {
        var bonus = productData?.TableShopData?.Rewards.Find(static reward => reward.RewardID == ItemKeys.AbyssRecruitment);
        btnActive.SetActive(!userPrivilege.HasPrivilege());
        // Hidden while the privilege runs, and also when the rewards hold no AbyssRecruitment; the
        // cell is then not initialized either.
        itemCell.Object.SetActive(!userPrivilege.HasPrivilege() && bonus is not null);
        if (bonus is not null) itemCell.Initialize(bonus);
        txtLeftTime.Text = userPrivilege.GetLeftTimeText();
    }

    public void OnClickPurchase()
    {
        // Asked again at the click, because the button only follows the privilege at a refresh.
        if (userPrivilege.HasPrivilege()) return;
        Buy(productData, isBought =>
        {
            if (!isBought) return;
            _callback?.Invoke(true);
            OnRefresh();
        });
    }

    public override void OnExit()
    {
        base.OnExit();
        // Sent after a purchase too: a buyer's caller hears true and then false, so a false alone
        // doesn't mean that nothing was bought.
        _callback?.Invoke(false);
    }
}
