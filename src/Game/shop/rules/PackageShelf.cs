namespace Tovrin;

/// <summary>Which offers a page of packages lists, and in which order.</summary>
public static class PackageShelf
{
    public enum SHOP_PACKAGE { DAILY, WEEKLY, MONTHLY, SKIN }

    public enum SHOP_LIMIT_PACKAGE { ONCE, LIMIT, GROWTH, HERO }

    private static UserShop Shop => UserDataManager.UserShop;

    private static IEnumerable<ProductData> Offers => Shop.ProductDatas.Values.Where(static offer => offer.TableShopData is not null);

    public static IEnumerable<ProductData> Of(SHOP_PACKAGE type, int category) => type switch
    {
        SHOP_PACKAGE.DAILY => Sorted(Renewed(category, PURCHASE_RESET_TYPE.DAILY)),
        SHOP_PACKAGE.MONTHLY => Sorted(Renewed(category, PURCHASE_RESET_TYPE.MONTHLY)),
        SHOP_PACKAGE.WEEKLY => Sorted(Logic_Shop.packs.Keys.Select(Logic_Shop.GetCurTierPack).OfType<ProductData>())
            .OrderByDescending(static offer => !IsEventWorld && Logic_Shop.packs[TIER_PACK.AD].Contains(offer.Key)),
        _ => [],
    };

    public static IEnumerable<ProductData> Of(SHOP_LIMIT_PACKAGE type, int category) => type switch
    {
        SHOP_LIMIT_PACKAGE.ONCE => Once(category),
        SHOP_LIMIT_PACKAGE.LIMIT => Offers.Where(static offer => (IsLimited(offer) && IsDisplay(offer, ShopCategory.Packages)) || IsDisplay(offer, ShopCategory.Level))
            .OrderByDescending(IsLimited).ThenBy(static offer => offer.TableShopData!.category).ThenBy(static offer => offer.Time),
        SHOP_LIMIT_PACKAGE.HERO => Offers.Where(static offer => IsDisplay(offer, ShopCategory.Hero)),
        _ => [],
    };

    /// <summary>The offers to which the popup of one leads, itself among them: those of its kind, and the shop's own packages from all its pages.</summary>
    public static List<ProductData> NeighboursOf(ProductData offer)
    {
        if (offer.TableShopData is not { LimitedShop: false } row || IsNoAds(offer)) return [];
        List<ProductData> all = row.category == ShopCategory.Packages ? [.. Packages().OrderBy(static other => other.Time)] : Shop.GetPackages(row.category);
        return all.Contains(offer) ? all : [];
    }

    /// <summary>Those that are paid at the till: for the others the popup has no button.</summary>
    private static IEnumerable<ProductData> Packages() => Once(ShopCategory.Packages)
        .Concat(Enum.GetValues<SHOP_PACKAGE>().SelectMany(static page => Of(page, ShopCategory.Packages)).Where(static offer => offer.IsAvailable()))
        .Where(static offer => !IsNoAds(offer) && offer.TableShopData is { priceType: CURRENCY_TYPE.CASH, IsPriced: true });

    private static bool IsNoAds(ProductData offer) => offer.Key is ShopKeys.NoAdsSale or ShopKeys.NoAds;

    private static bool IsEventWorld => UserDataManager.GetCurWorldType() == WORLD_TYPE.EVENT;

    private static bool IsLimited(ProductData offer) => offer.TableShopData!.LimitedShop;

    /// <summary>An event's packages end with the event and come back with it, so they are not of the kind that is never offered again.</summary>
    private static bool IsDisplay(ProductData offer, int category) => offer.TableShopData is { IsLevelUpPack: false } row && row.category == category && offer.IsAvailable()
        && (row.purchaseResetType == PURCHASE_RESET_TYPE.ETERNAL || (row.purchaseResetType == PURCHASE_RESET_TYPE.NONE && category > ShopCategory.Office));

    /// <summary>What is free is a thank-you to those who have paid.</summary>
    private static IEnumerable<ProductData> Renewed(int category, PURCHASE_RESET_TYPE period) => Offers.Where(offer =>
        offer.TableShopData is { } row && row.category == category && row.purchaseResetType == period && (row.priceType != CURRENCY_TYPE.FREE || UserDataManager.IsPurchaseUser));

    private static IEnumerable<ProductData> Sorted(IEnumerable<ProductData> offers) =>
        offers.OrderByDescending(static offer => !IsEventWorld && IsLimited(offer)).ThenBy(static offer => offer.TableShopData!.index);

    /// <summary>Of the two products that remove advertisements at most one is listed.</summary>
    private static IEnumerable<ProductData> Once(int category)
    {
        var noAds = Shop.AdSkip ? null : Logic_ADTicketPack.NoAdsProduct;
        var offers = Offers.Where(offer => IsDisplay(offer, category) && !IsLimited(offer) && (!IsNoAds(offer) || offer.Key == noAds));
        return noAds == ShopKeys.NoAdsSale ? offers.OrderBy(static offer => offer.Time > 0 ? offer.Time : long.MaxValue) : offers;
    }
}
