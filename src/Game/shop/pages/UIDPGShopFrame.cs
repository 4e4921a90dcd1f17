/*
 * Shows the newcomers' package in its sheet while Logic_NewbieShop has one, and opens its popup
 * from the picture.
 */
namespace Tovrin;

/// <summary>The newcomers' package that comes in instalments.</summary>
public sealed class UIDPGShopFrame : UIShopSubFrameBase
{
    private DelayPackageSheet Sheet = null!;
    private Label TitleText = null!;

    public override bool HasProduct() => Logic_NewbieShop.DelayPackage is not null;

    public override bool CheckNote() => Logic_NewbieShop.IsDPGNote();

    public override void OnRefresh()
    {
        if (Logic_NewbieShop.DelayPackage is not { TableDpgData: { } row } package) return;
        TitleText.Key = row.title;
        // The action captures nothing and works by message, so it refreshes the shop without
        // holding on to this frame.
        Sheet.Show(package, static () => UIStateManager.Send(EventMessageKeys.OnRefreshShop));
    }

    public void OnClickPicture() => UIStateManager.Send(EventMessageKeys.OpenDelayPackagePopup, UIDelayPackagePopupParam.Create(Logic_NewbieShop.DelayPackageKey));
}
