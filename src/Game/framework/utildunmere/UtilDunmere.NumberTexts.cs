using System.Globalization;

namespace Tovrin;

public static partial class UtilDunmere
{
    /// <summary>1234567 is "1,234,567".</summary>
    public static string IntToCommaString(long num) => num.ToString("#,0", CultureInfo.InvariantCulture);

    /// <summary>999 is "999", 1999 is "1.9K", then "M" and "B": the tenths are cut off, never rounded up.</summary>
    public static string IntToHighstring(long num)
    {
        return num switch
        {
            > 999_999_999 => Short(1_000_000_000, "B"),
            > 999_999 => Short(1_000_000, "M"),
            > 999 => Short(1_000, "K"),
            _ => num.ToString(CultureInfo.InvariantCulture),
        };

        string Short(long unit, string letter) => string.Create(CultureInfo.InvariantCulture, $"{num / unit}.{num % unit / (unit / 10)}{letter}");
    }

    public static string StringWithCommas<T>(IEnumerable<T> items) => string.Join(",", items);

    public static string CoinFormat(decimal value) => $"{value:#,###,###,##0}";
}
