/*
 * Fills the cell of one pass from two table rows under the same key, its shop row and its MFPData
 * row, and hides the cell if the product or the second row is missing. Show has to run first,
 * because it stores the product that HasSaleProduct, Sold and OnClick read. While the first-time
 * offer holds, both the displayed price and the button go through Sold to the sale product.
 */
namespace Tovrin;

/// <summary>A monthly pass: what comes at once, what comes each day, and how long it still runs.</summary>
public sealed class UIShopMonthCell : Component
{
    private List<UIInventoryCell> invenCells = [];
    private Label txtName = null!;
    private Label txtDesc = null!;
    private Picture imgIcon = null!;
    private Label txtLeftTime = null!;
    private Label txtTotalValue = null!;
    private Label txtImmediatelyValue = null!;
    private Label txtPrice = null!;
    /// <summary>
    /// Holds the pass's own price, shown only while the sale is on; the price that is charged
    /// stands in txtPrice.
    /// </summary>
    private Label txtSalePrice = null!;
    private SceneObject objSale = null!;
    private SceneObject objActive = null!;
    private ProductData? _data;

    private static UserShop Shop => UserDataManager.UserShop;

    /// <summary>What the button buys.</summary>
    private ProductData? Sold => (HasSaleProduct() ? Shop.GetProductData(ShopKeys.MonthlySale) : null) ?? _data;

    /// <summary>The plain pass is cheaper the first time.</summary>
    public bool HasSaleProduct() => _data is { Key: ShopKeys.Monthly, Count: < 1 } && !Shop.PurchaseDatas.ContainsKey(ShopKeys.MonthlySale);

    public void Show(string key)
    {
        _data = Shop.GetProductData(key);
        var monthly = MFPData.RowOf(key);
        Object.SetActive(_data is not null && monthly is not null);
        if (_data?.TableShopData is not { } row || monthly is null) return;
        (txtName.Text, txtDesc.Text, imgIcon.Sprite) = (row.Name, row.Description, ResourceManager.GetSprite(row.image));
        (txtTotalValue.Text, txtImmediatelyValue.Text) = (UtilDunmere.IntToCommaString(monthly.totalValue), $"{row.amountMinList.FirstOrDefault()}");
        (txtPrice.Text, txtSalePrice.Text) = (Sold!.TableShopData!.StorePrice, row.StorePrice);
        objSale.SetActive(HasSaleProduct());
        txtSalePrice.Object.SetActive(HasSaleProduct());
        invenCells.Show(RewardData.FromLists(monthly.productKeys, monthly.countList));

        // No fee data gives -1, which means not running. Zero days left still counts as running,
        // so the active mark stays on and the text shows 0.
        var daysLeft = Shop.GetMonthlyFeeData(key)?.DaysLeft ?? -1;
        objActive.SetActive(daysLeft >= 0);
        txtLeftTime.Text = daysLeft >= 0 ? UtilDunmere.LocalizeFormat("LocalizeShopCommon000014", daysLeft) : UtilDunmere.Localize("LocalizeShopCommon000017");
    }

    public void OnClick() => Sold?.Purchase(static isBought =>
    {
        if (isBought) SoundManager.OnPlay("SOUND_ETC_0008");
    });
}
