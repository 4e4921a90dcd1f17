using System.Globalization;

namespace Tovrin;

/// <summary>What all of the shop's screens write in the same way.</summary>
public static class ShopTexts
{
    /// <summary>"×3 the value".</summary>
    public static string Worth(float times) => string.Create(CultureInfo.InvariantCulture, $"×{times:0.#} {UtilDunmere.Localize("LocalizeShopCommon000005")}");

    /// <summary>"400%".</summary>
    public static string Share(float percent) => $"{UtilDunmere.ToIntRound(percent)}%";

    /// <summary>For a button that has no icon of its own.</summary>
    public static string Price(TableShopData row) => row.priceType switch
    {
        CURRENCY_TYPE.FREE or CURRENCY_TYPE.ADS => UtilDunmere.Localize("LocalizeShopCommon000000"),
        CURRENCY_TYPE.CASH => row.StorePrice,
        _ => Prices.Text(ProductData.CurrencyOf(row.priceType), row.Price),
    };

    /// <summary>Empty for a product that the table or the store lacks.</summary>
    public static string StorePrice(string? productKey) => TableAccess.GetTableShopData(productKey)?.StorePrice ?? "";
}
