/*
 * Fills both pass cells inside the callback given to Tick, while the note depends on the normal
 * cell and a stored preference alone.
 */
namespace Tovrin;

/// <summary>The two monthly passes.</summary>
public sealed class UIShopMonthPackageSubFrame : UIShopSubFrameBase
{
    private UIShopMonthCell normal = null!;
    private UIShopMonthCell premium = null!;

    public override void OnRefresh() => Tick(() =>
    {
        normal.Show(ShopKeys.Monthly);
        premium.Show(ShopKeys.PremiumMonthly);
    });

    public override bool CheckNote() => normal.HasSaleProduct() && PlayerPrefsManager.MonthlyNote;
}
