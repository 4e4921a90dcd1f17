/*
 * Moves rows of table LimitedShop in and out of ProductDatas. InitLimitedShop goes through the
 * whole table and judges each row by the player's present state, while CheckAddLimitedShop reacts
 * to one event and takes only rows whose event and parameter match exactly. Both add through
 * AddLimitedProduct with save off and then save once. A row whose start and end are both 0 has no
 * window and is not withdrawn here.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin;

/// <summary>What table LimitedShop offers: on a condition, and most of it only for a time.</summary>
public partial class UserShop
{
    private const int GrownHeroLevel = 29;

    private static IEnumerable<TableLimitedShopData> LimitedRows => TableAccess.RowsOf(TableAccess.GetTableLimitedShopDictionary());

    /// <summary>Offers what has become due, and withdraws what has had its time.</summary>
    public void InitLimitedShop()
    {
        if (UserDataManager.User.IsPrologue()) return;
        var now = APIManager.GetNowUnixTime();
        foreach (var row in LimitedRows)
        {
            CheckRemoveProductData(row);
            // With start 1000 and end 2000, an ordinary row is offered from 1001 to 1999. At 2000
            // an existing offer still stands, and at 2001 CheckRemoveProductData withdraws it.
            // Rows shown ahead skip only the test of the start.
            var isInTime = !HasWindow(row) || (now < row.endTime && (IsShownAhead(row) || now > row.startTime));
            if (isInTime && IsReached(row)) AddLimitedProduct(row.productKey, row, force: !HasWindow(row) || IsShownAhead(row), save: false);
        }
        UserDataManager.Instance.OnSaveData(UserDataType.SHOP);
    }

    /// <returns>The product that wants a popup, or the empty text.</returns>
    public string CheckAddLimitedShop(string displayEvent, string param)
    {
        var (popup, now) = ("", APIManager.GetNowUnixTime());
        foreach (var row in LimitedRows.Where(row => row.displayEvent == displayEvent && row.displayParam == param))
        {
            if (!HasWindow(row) || (IsShownAhead(row) && now <= row.endTime)) AddLimitedProduct(row.productKey, row, force: true, save: false);
            else if (row.startTime <= now && now <= row.endTime && TableAccess.GetTableShopData(row.productKey) is { } product)
            {
                // A purchaseCount of 0 means no limit here; a product that has reached its limit
                // brings no popup either.
                if (product.purchaseCount != 0 && PurchaseDatas.GetValueOrDefault(product.Key) >= product.purchaseCount) continue;
                // Set before the product is added, so one already on offer is returned too. If
                // several rows match, the last popup wins.
                if (product.isPopup) popup = product.Key;
                AddLimitedProduct(product.Key, row, force: false, save: false);
            }
        }
        UserDataManager.Instance.OnSaveData(UserDataType.SHOP);
        return popup;
    }

    /// <param name="force">Also when it is sold out for good.</param>
    public void AddLimitedProduct(string key, TableLimitedShopData row, bool force, bool save)
    {
        if (ProductDatas.ContainsKey(key) || TableAccess.GetTableShopData(key) is not { } product) return;
        // Only products that don't reset by period can be sold out for good, and only with an
        // entry in PurchaseDatas. Withdrawing an offer leaves such an entry, with 0 added to its
        // count.
        var isSoldOut = product.purchaseResetType is PURCHASE_RESET_TYPE.NONE or PURCHASE_RESET_TYPE.ETERNAL
            && PurchaseDatas.TryGetValue(key, out var bought) && bought >= product.purchaseCount;
        // Force overrides only the sold-out test: a product for a hero the player already has
        // stays out regardless.
        if ((isSoldOut && !force) || (product.displayEvent == HERO_X && UserDataManager.UserHero.FindHero(product.displayParam) is not null)) return;
        ProductDatas[key] = new ProductData(key, 0, row.endTime, null);
        if (save) UserDataManager.Instance.OnSaveData(UserDataType.SHOP);
    }

    public void CheckRemoveProductData(TableLimitedShopData row)
    {
        var now = APIManager.GetNowUnixTime();
        // Also withdraws an ordinary row whose start still lies ahead.
        if (HasWindow(row) && !(row.endTime >= now && (IsShownAhead(row) || row.startTime < now))) RemoveProductData(row.productKey, purchase: false);
    }

    private static bool HasWindow(TableLimitedShopData row) => row.startTime != 0 || row.endTime != 0;

    /// <summary>The mileage shops list their goods before they can be had.</summary>
    private static bool IsShownAhead(TableLimitedShopData row) => Enum.IsDefined((MILE_SHOP_TYPE)row.category);

    /// <summary>
    /// Levels are minimums, so a row for level 10 is also reached at 12; a parameter that isn't a
    /// number counts as 0. A missing hero fails the HeroLv test, since null &gt;= 29 is false.
    /// Events not listed set no condition.
    /// </summary>
    private bool IsReached(TableLimitedShopData row) => row.displayEvent switch
    {
        SHOP_LEVEL => UserDataManager.User.Level >= (int.TryParse(row.displayParam, out var level) ? level : 0),
        SHOP_HERO => UserDataManager.UserHero.FindHero(row.displayParam) is not null,
        SHOP_HERO_30 => UserDataManager.UserHero.FindHero(row.displayParam)?.HeroLv >= GrownHeroLevel,
        SHOP_BUILD => UserDataManager.UserData.userBuilding.IsBuild(row.displayParam) || UserDataManager.UserInfinityWorldBuilding?.IsBuild(row.displayParam) == true,
        SHOP_PACKAGE => PurchaseDatas.ContainsKey(row.displayParam),
        SHOP_WORLD => TableAccess.GetTableWorldData(row.displayParam) is { } world && UserDataManager.User.InfinityLv.ContainsKey(world.CcType),
        _ => true,
    };
}
