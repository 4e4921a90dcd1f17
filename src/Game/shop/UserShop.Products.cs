namespace Tovrin;

/// <summary>What is on offer.</summary>
public partial class UserShop
{
    private const string VeteranPackage = "Shop000012";
    private const int VeteranLevel = 44;

    private static readonly int[] StandingCategories = [1, 2, 3, 4, 5, 6, 7, 9, 14, 20, 26, 30, 31, 32, 99, 100, 101, 700];
    private static readonly string[] StandingProducts = [ShopKeys.NoAdsSale, "Shop000000", "Shop000003", "Shop000004"];

    public ProductData? GetProductData(string key) => ProductDatas.GetValueOrDefault(key);

    public ProductData? GetProductData(int category) => ProductDatas.Values.FirstOrDefault(offer => offer.TableShopData?.category == category);

    /// <summary>Offers a product, unless it is for one time only and has had its time.</summary>
    public void AddProductData(string key, bool save)
    {
        if (ProductDatas.ContainsKey(key) || TableAccess.GetTableShopData(key) is not { } row) return;
        if (row.purchaseResetType == PURCHASE_RESET_TYPE.ETERNAL && PurchaseDatas.ContainsKey(key)) return;
        var end = row.purchaseTimeMinite == 0 ? 0 : APIManager.GetNowUnixTime() + (row.purchaseTimeMinite * 60L);
        ProductDatas[key] = new ProductData(key, 0, end, null);
        if (save) UserDataManager.Instance.OnSaveData(UserDataType.SHOP);
    }

    /// <summary>Offers several products, with one save if any was new.</summary>
    public void AddProducts(params IEnumerable<string> keys)
    {
        var before = ProductDatas.Count;
        foreach (var key in keys) AddProductData(key, save: false);
        if (ProductDatas.Count > before) UserDataManager.Instance.OnSaveData(UserDataType.SHOP);
    }

    /// <summary>The packages of a category, the one that ends first in front. Level-up packs are not among them.</summary>
    public List<ProductData> GetPackages(int category) =>
        [.. ProductDatas.Values.Where(offer => offer.TableShopData is { IsLevelUpPack: false } row && row.category == category).OrderBy(static offer => offer.Time)];

    /// <summary>Withdraws an offer.</summary>
    /// <param name="purchase">It was bought.</param>
    public void RemoveProductData(string key, bool purchase)
    {
        if (key == ShopKeys.NoAdsSale || !ProductDatas.Remove(key)) return;
        if (!purchase) AddPurchase(key, 0);
    }

    public void RemoveProductData(ProductData productData, bool purchase) => RemoveProductData(productData.Key, purchase);

    /// <summary>The offer's time is up.</summary>
    public void Retire(ProductData offer)
    {
        RemoveProductData(offer, purchase: false);
        UIStateManager.Send(EventMessageKeys.Retire_Package, offer.Key);
    }

    /// <summary>Drops what the table no longer knows, and offers what always stands on the shelves.</summary>
    public void InitShopProduct()
    {
        foreach (var gone in ProductDatas.Keys.Where(static key => TableAccess.GetTableShopData(key) is null).ToList()) ProductDatas.Remove(gone);
        var standing = TableAccess.RowsOf(TableAccess.GetTableShopDictionary()).Where(static row => StandingCategories.Contains(row.category));
        foreach (var key in standing.Select(static row => row.Key).Concat(StandingProducts)) AddProductData(key, save: false);
    }

    /// <summary>Asks the main screen to offer a game without advertisements.</summary>
    /// <param name="isResale">The offer starts anew, also when it has run out.</param>
    public void OnDisplayADSkipPopup(bool isResale)
    {
        if (AdSkip || (!isResale && GetProductData(ShopKeys.NoAdsSale)?.IsAvailable() != true)) return;
        if (isResale)
        {
            ProductDatas.Remove(ShopKeys.NoAdsSale);
            AddProductData(ShopKeys.NoAdsSale, save: true);
        }
        UIStateManager.Send(EventMessageKeys.SHOP_RESERVATION_POPUP, ShopKeys.NoAdsSale);
    }

    private void OfferVeteranPackage()
    {
        var newcomerIsOver = !ProductDatas.ContainsKey(ShopKeys.NewcomerPackage) || PurchaseDatas.ContainsKey(ShopKeys.NewcomerPackage);
        if (newcomerIsOver && !PurchaseDatas.ContainsKey(VeteranPackage) && UserDataManager.User?.Level >= VeteranLevel)
            AddProductData(VeteranPackage, save: true);
    }

    private void ResetProducts(PURCHASE_RESET_TYPE period)
    {
        foreach (var offer in ProductDatas.Values) offer.ResetEvent(period);
    }
}
