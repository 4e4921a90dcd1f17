namespace Tovrin;

/// <summary>Each is the category of its products in table Shop.</summary>
public enum MILE_SHOP_TYPE
{
    PUB = 8,
    CHARM = 16,
}

/// <summary>The products of a mileage shop that come and go together.</summary>
/// <param name="Kind"><c>NONE</c> stay, <c>MONTHLY</c> are filled up each month, <c>ETERNAL</c> have their time once.</param>
/// <param name="OpensAt">0 when it is open.</param>
public sealed record MileShelf(PURCHASE_RESET_TYPE Kind, List<ProductData> Products, long OpensAt)
{
    private const long Monthly = -1, Standing = -2;

    /// <summary>All shelves of a shop; those that are open only for a while come first.</summary>
    public static List<MileShelf> Of(MILE_SHOP_TYPE shop)
    {
        var now = APIManager.GetNowUnixTime();
        var offers = UserDataManager.UserShop.ProductDatas.Values.Where(offer => offer.TableShopData?.category == (int)shop)
            .OrderBy(offer => shop == MILE_SHOP_TYPE.CHARM ? 0 : offer.Time).ThenBy(static offer => offer.TableShopData!.index);

        var shelves = new List<MileShelf>();
        foreach (var group in offers.GroupBy(GroupOf))
        {
            if (TermsOf(group.First()) is not { } terms || (terms.endTime != 0 && terms.endTime < now)) continue;
            var opensAt = group.Key >= 0 && terms.startTime > now ? terms.startTime : 0;
            shelves.Add(new MileShelf(GetPurType(group.Key), [.. group.OrderBy(static offer => offer.TableShopData!.index)], opensAt));
        }
        return [.. shelves.OrderByDescending(static shelf => shelf is { Kind: PURCHASE_RESET_TYPE.ETERNAL, OpensAt: 0 })];
    }

    /// <summary>When it opens, is filled up or goes; 0 for never.</summary>
    public long NextChange(long now)
    {
        if (OpensAt > 0) return OpensAt;
        if (Kind != PURCHASE_RESET_TYPE.MONTHLY) return Kind == PURCHASE_RESET_TYPE.ETERNAL ? Products[0].Time : 0;
        var today = DateTimeOffset.FromUnixTimeSeconds(now);
        return new DateTimeOffset(today.Year, today.Month, 1, 0, 0, 0, TimeSpan.Zero).AddMonths(1).ToUnixTimeSeconds();
    }

    private static PURCHASE_RESET_TYPE GetPurType(long group) => group switch
    {
        Monthly => PURCHASE_RESET_TYPE.MONTHLY,
        Standing => PURCHASE_RESET_TYPE.NONE,
        _ => PURCHASE_RESET_TYPE.ETERNAL,
    };

    private static long GroupOf(ProductData offer) => offer.TableShopData!.purchaseResetType switch
    {
        PURCHASE_RESET_TYPE.MONTHLY => Monthly,
        PURCHASE_RESET_TYPE.NONE when TermsOf(offer) is not null => Standing,
        _ => offer.Time,
    };

    private static TableLimitedShopData? TermsOf(ProductData offer) => TableAccess.GetTableLimitedShopDictionary()?.Find(row => row.productKey == offer.Key);
}
