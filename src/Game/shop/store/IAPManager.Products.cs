/*
 * Finds what was sold under a store's product id, and hands it over when no screen waits for the
 * order. A shop product is found in two steps: the id leads to a row of table InApp, and that
 * row's Key to the Shop row. Delay packages and skins are found the other way round, by turning
 * each row's iapKey into a store id and comparing.
 */
namespace Tovrin;

/// <summary>What stands behind a store's product: a row of table Shop, a delay package or a skin.</summary>
public sealed partial class IAPManager
{
    /// <summary>Empty without a row in table InApp.</summary>
    public static string StoreIdOf(string? inappKey) => string.IsNullOrEmpty(inappKey) ? "" : TableAccess.GetTableInAppData(inappKey)?.id ?? "";

    public static string PriceOf(string? inappKey) => Instance.GetProductsLocalizedPriceName(StoreIdOf(inappKey));

    public static TableInAppData? GetTableInAppData(string productId) => TableAccess.GetTableInAppDictionary()?.Find(row => row.id == productId);

    public static TableShopData? GetTableShopData(string productId) => GetTableInAppData(productId) is { } inappData ? GetTableShopData(inappData) : null;

    public static TableShopData? GetTableShopData(TableInAppData inappData) => TableAccess.GetTableShopDictionary()?.Find(row => row.inappKey == inappData.Key);

    /// <summary>
    /// A Shop row is enough; otherwise the id itself must contain "skin" or "delay" in lower case,
    /// and no table is asked. "hero_skin_1" passes, while "hero_Skin_1" needs a Shop row.
    /// </summary>
    public static bool CheckEnableGiveReward(string productId) =>
        GetTableShopData(productId) is not null || productId.Contains("skin", StringComparison.Ordinal) || productId.Contains("delay", StringComparison.Ordinal);

    /// <summary>As the player reads it.</summary>
    public static string NameOf(string productId) =>
        GetTableShopData(productId)?.Name ?? UtilDunmere.Localize(DelayPackageOf(productId)?.title ?? SkinOf(productId)?.name ?? "LocalizeShop_Till");

    private static TableDPGData? DelayPackageOf(string productId) => TableAccess.GetTableDPGDictionary()?.Find(row => StoreIdOf(row.iapKey) == productId);

    private static TableUnitSkinData? SkinOf(string productId) => TableAccess.GetTableUnitSkinDictionary()?.Find(row => StoreIdOf(row.iapKey) == productId);

    /// <summary>For an order that no screen waits for.</summary>
    private static void DeliverLate(string productId)
    {
        var shop = UserDataManager.UserShop;
        if (GetTableShopData(productId) is { } row)
        {
            // Not saved here: CheckAndGrantAsync saves the goods together with the order's mark
            // when the whole step is done.
            shop.AddProductData(row.Key, save: false);
            (shop.GetProductData(row.Key) ?? new ProductData(row.Key, 0, 0, null)).Deliver();
        }
        else
        {
            // The delay package is looked up first, so a skin counts only when no package has this
            // id.
            if (DelayPackageOf(productId) is { } package) shop.OnDelayPackagePaid(package.Key);
            else if (SkinOf(productId) is { } skin) UserDataManager.UserSkin.AddSkin(skin.Key, RSN_KEY.SHOP_SKIN);
            UIStateManager.Send(EventMessageKeys.NEWBIE_SHOP_NOTE_UPDATE, false);
        }
        Toast.Cheer("LocalizeShop_LateOrder", NameOf(productId));
    }
}
