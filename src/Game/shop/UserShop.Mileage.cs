namespace Tovrin;

/// <summary>What is sold for mileage.</summary>
public partial class UserShop
{
    /// <summary>Offers what table LimitedShop lists for the mileage shops, also ahead of its time, and withdraws what has had it.</summary>
    public void InitLimitedShop()
    {
        var now = APIManager.GetNowUnixTime();
        foreach (var row in TableAccess.RowsOf(TableAccess.GetTableLimitedShopDictionary()).Where(static row => Enum.IsDefined((MILE_SHOP_TYPE)row.category)))
        {
            if (row.endTime != 0 && row.endTime < now) RemoveProductData(row.productKey, purchase: false);
            else if (TableAccess.GetTableShopData(row.productKey) is not null) ProductDatas.TryAdd(row.productKey, new ProductData(row.productKey, 0, row.endTime, null));
        }
    }
}
