using System.Globalization;
using System.Text.RegularExpressions;

namespace Tovrin.Engine;

/// <summary>Writes amounts as players read them: "48650" becomes "48,650". A text with words in it stays, as it may speak of a year.</summary>
public static partial class Amounts
{
    public static string Separate(string text) => LongNumber().IsMatch(text) && !Letter().IsMatch(text) ? LongNumber().Replace(text, static number => Separate(number.ValueSpan)) : text;

    private static string Separate(ReadOnlySpan<char> number) => long.Parse(number, CultureInfo.InvariantCulture).ToString("#,0", CultureInfo.InvariantCulture);

    /// <summary>Neither a fraction nor a day nor a part of a tag.</summary>
    [GeneratedRegex(@"(?<![0-9.,#=])[1-9][0-9]{3,17}(?![0-9]|-[0-9]|/[0-9]+/|[^<>]*>)")]
    private static partial Regex LongNumber();

    /// <summary>Outside of tags.</summary>
    [GeneratedRegex(@"\p{L}(?![^<>]*>)")]
    private static partial Regex Letter();
}
