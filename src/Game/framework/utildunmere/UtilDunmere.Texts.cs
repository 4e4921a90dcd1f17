using System.Globalization;

namespace Tovrin;

public static partial class UtilDunmere
{
    /// <summary>The text of a key in the player's language.</summary>
    public static string Localize(string key) => LocalizeManager.Localize(key);

    public static string LocalizeFormat(string key, params object[] values) => Format(Localize(key), values);

    /// <summary>A text with a broken placeholder, as a translation may have it, shows as it is.</summary>
    public static string Format(string format, params object[] values)
    {
        try
        {
            return string.Format(CultureInfo.InvariantCulture, format, Array.ConvertAll(values, static value => value switch { int number => new Amount(number), long number => new Amount(number), _ => value }));
        }
        catch (FormatException)
        {
            Log.Error($"Text with a broken placeholder: {format}");
            return format;
        }
    }

    public static string StringAppend(params string[] contents) => string.Concat(contents);

    /// <summary>"RRGGBBAA".</summary>
    public static string ToHex(Color color) => color.ToHex() + ((int)MathF.Round(Math.Clamp(color.A, 0, 1) * 255)).ToString("X2", CultureInfo.InvariantCulture);

    public static string AddColor(string text, Color color) => $"<color=#{ToHex(color)}>{text}</color>";

    public static string SetUnderLine(string text) => $"<u>{text}</u>";

    /// <summary>A text that can be tapped, underlined and in the colour of links. The tap reports the key.</summary>
    public static string SetLinkHighlight(string text, string key) => AddColor(SetUnderLine($"<link={key}>{text}</link>"), ColorSet.Link);

    /// <summary>The names of the three who speak without being heroes.</summary>
    public static string GetNPCString(string str) => str switch
    {
        ConstValue.NPC_1 => Localize("LocalizeNPCNAME000001"),
        ConstValue.NPC_2 => Localize("LocalizeNPCNAME000002"),
        ConstValue.NPC_3 => Localize("LocalizeNPCNAME000003"),
        _ => "",
    };

    /// <summary>A whole number that brings its separators into a sentence which doesn't ask for a form of its own.</summary>
    private readonly record struct Amount(long Value) : IFormattable
    {
        public string ToString(string? format, IFormatProvider? provider) => Value.ToString(string.IsNullOrEmpty(format) ? "#,0" : format, provider);
    }
}
