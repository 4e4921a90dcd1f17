/*
 * Turns colour texts into colours by two separate routes. HexToColor takes several notations and
 * answers a text that it can't read with an error line and black, while ToHexColor goes through
 * HexStringToUInt32, which throws at a character that is no hex digit. The palette is filled once,
 * when the class is initialised, and GetColor picks from it by remainder.
 */
using System.Globalization;

namespace Tovrin;

public static partial class UtilDunmere
{
    private const int PaletteSize = 30;

    private static readonly Color[] Colors = MakePalette();

    /// <summary>Reads "RRGGBB", "RRGGBBAA", their forms with "#", the short "#RGB" and "#RGBA", or the name of a colour.</summary>
    public static Color HexToColor(string hex)
    {
        var text = hex.Length is 6 or 8 ? "#" + hex : hex;
        // Doubles the digits of the short form: "#1AF" becomes "#11AAFF".
        if (text.Length is 4 or 5 && text[0] == '#') text = "#" + string.Concat(text[1..].Select(digit => new string(digit, 2)));
        if (text.StartsWith('#') && Color.TryParse(text, out var color)) return color;
        // ToArgb holds the alpha in its top byte; the mask drops it, because Color.Rgb takes the
        // alpha separately, from 0 to 1.
        if (System.Drawing.Color.FromName(text) is { IsKnownColor: true } named) return Color.Rgb((uint)named.ToArgb() & 0xFFFFFF, named.A / 255f);
        Log.Error("Invalid hex color code.");
        return Color.Black;
    }

    /// <summary>The digits as RGBA; six of them mean an opaque colour.</summary>
    public static uint HexStringToUInt32(string hex)
    {
        uint value = 0;
        foreach (var digit in hex)
        {
            if (digit == '#') continue;
            if (!char.IsAsciiHexDigit(digit)) throw new FormatException($"Invalid hex char '{digit}'");
            value = (value << 4) + uint.Parse([digit], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture);
        }
        // "#FF8000" gives 0xFF8000FF; the length of 7 counts the "#".
        return hex.Length is 6 or 7 ? (value << 8) + 255 : value;
    }

    public static Color ToHexColor(string? str)
    {
        if (string.IsNullOrEmpty(str)) return Color.White;
        var value = HexStringToUInt32(str);
        // The upper 24 bits are the colour and the lowest byte is the alpha: "FF800080" gives
        // FF8000 at 128 / 255, about 0.5.
        return Color.Rgb(value >> 8, (value & 255) / 255f);
    }

    public static Color SetAlpha(Color color, float alpha) => color.Faded(alpha);

    /// <summary>A colour to tell things apart while developing.</summary>
    public static Color GetColor(int index) => Colors[index % PaletteSize];

    private static Color[] MakePalette()
    {
        var palette = new Color[PaletteSize];
        Span<float> parts = [1, 1, 1];
        for (var i = 0; i < PaletteSize; i++)
        {
            // The lowered parts carry over to the next entry: (0.7, 1, 1), then (0.7, 0.7, 1),
            // then (0.7, 0.7, 0.7).
            parts[i % 3] -= 0.3f;
            palette[i] = new(parts[0], parts[1], parts[2], 0.95f);
        }
        return palette;
    }
}
