/*
 * Finds the shop's offer for a level of the office, shows it, and keeps offer and level for a
 * later click. Without such an offer the whole component is hidden.
 */
namespace Tovrin;

/// <summary>The package that each level of the office puts on sale.</summary>
public sealed class OfficePackage : Component
{
    private List<UIInventoryCell> packageRewardCells = [];
    private Picture imgIcon = null!;
    private Label txtPackageName = null!;
    private Label txtPackageValue = null!;
    private Label txtPurchase = null!;
    private Picture btnPurchase = null!;
    private ProductData? _offer;
    private int _level;

    private bool IsReached => Logic_Contribution.GetContributionLevel() >= _level;

    /// <param name="displayLevel">Level 0 shows the package of level 1.</param>
    public void Show(int displayLevel)
    {
        _level = Math.Max(displayLevel, 1);
        // The table counts from 0 and the levels from 1, so level 3 matches the office row with
        // index 2.
        _offer = UserDataManager.UserShop.ProductDatas.Values.FirstOrDefault(offer => offer.TableShopData is { category: ShopCategory.Office } row && row.index + 1 == _level);
        Object.SetActive(_offer is not null);
        if (_offer?.TableShopData is not { } package) return;
        (txtPackageName.Text, txtPackageValue.Text, imgIcon.Sprite) = (package.Name, ShopTexts.Worth(package.displayValue), ResourceManager.GetSprite(package.image));
        packageRewardCells.Show(package.Rewards);
        // The level is tested first, so a package out of reach names the level it needs, whether
        // or not the offer is available.
        txtPurchase.Text = !IsReached ? UtilDunmere.LocalizeFormat("LocalizePackageDesc000053", _level)
            : _offer.IsAvailable() ? package.StorePrice : UtilDunmere.Localize("LocalizeUIDimensionShop000004");
        btnPurchase.Sprite = ResourceManager.GetSprite(IsReached && _offer.IsAvailable() ? "button-yellow" : "button-grey");
    }

    public void OnPurchasePackage()
    {
        // Tested anew on the click, because a grey button changes only the picture.
        if (IsReached && _offer?.IsAvailable() == true) _offer.Purchase(null);
    }
}
