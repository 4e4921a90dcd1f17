/*
 * Shows the shop and newcomers' shop buttons and answers their clicks. SetShopBtn picks the
 * picture for the current world and shows each button only while its shop is open.
 */
namespace Tovrin;

/// <summary>The shop's buttons, and its offers.</summary>
public partial class UIPackage
{
    private List<UIPackageBtn> packageBtns = [];
    private Picture ShopImg = null!;

    public HudButton ShopBtn { get; set; } = null!;

    public HudButton newbieShopBtn { get; set; } = null!;

    public SceneObject ShopNote { get; set; } = null!;

    public SceneObject newbieShopNote { get; set; } = null!;

    private static bool IsEventWorld => UserDataManager.GetCurWorldType() == WORLD_TYPE.EVENT;

    public void SetShopBtn()
    {
        ShopImg.Sprite = ResourceManager.GetSprite(IsEventWorld ? "ui_590" : "ui_049");
        // In an event's world every refresh raises the shop's note, and a click on the shop lowers
        // it again.
        if (IsEventWorld) UIStateManager.Send(EventMessageKeys.Update_Shop_Note, true);
        ShopBtn.Show(Logic_Shop.IsOpen());
        newbieShopBtn.Show(Logic_NewbieShop.IsOpen());
    }

    public void UpdatePackage() => packageBtns.ForEach(static button => button.OnEnter());

    public void OnClickShop()
    {
        // Comes first, so that a click refused because of the camp leaves the note as it was.
        if (HeroManager.IsHeldByCamp()) return;
        if (IsEventWorld) UIStateManager.Send(EventMessageKeys.Update_Shop_Note, false);
        ShopBtn.Open();
    }

    public void OnClickNewbieShop()
    {
        if (HeroManager.IsHeldByCamp()) return;
        UIStateManager.Send(EventMessageKeys.OpenShopPopup, UIShopPopupParam.CreateNewbieShop());
        HudLog.Touched(ParameterValue.NEWBIE_SHOP);
    }
}
