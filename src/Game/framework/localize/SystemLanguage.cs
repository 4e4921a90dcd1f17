using System.Globalization;

namespace Tovrin;

/// <summary>Languages by the numbers that saves keep. Those without a column in a table of texts read English.</summary>
public enum SystemLanguage
{
    Chinese = 6,
    English = 10,
    French = 14,
    German = 15,
    Japanese = 22,
    Korean = 23,
    Portuguese = 28,
    Russian = 30,
    Spanish = 34,
    Thai = 36,
    Turkish = 37,
    Vietnamese = 39,
    ChineseSimplified = 40,
    ChineseTraditional = 41,
}

public static class SystemLanguages
{
    public static IReadOnlyList<string> Codes { get; } = ["en", "ko", "ja", "zh-TW", "pt", "de", "es", "fr", "th", "tr", "vi", "ru"];

    // Not that of the installation: Windows names its regional format there, which may be another country's.
    private static readonly Held<SystemLanguage> Device = new(() => Of(CultureInfo.CurrentUICulture));

    /// <summary>The language of the player's computer, unless the command line names another.</summary>
    public static SystemLanguage OfDevice
    {
        get => Device.Value;
        set => Device.Value = value;
    }

    /// <summary>The tag by which fonts and pages are chosen; English for one that the game doesn't speak.</summary>
    public static string Code(this SystemLanguage language) => Codes.FirstOrDefault(code => Of(CultureInfo.GetCultureInfo(code)) == language)?.ToLowerInvariant() ?? "en";

    public static SystemLanguage Of(CultureInfo culture) => culture.TwoLetterISOLanguageName switch
    {
        "ko" => SystemLanguage.Korean,
        "ja" => SystemLanguage.Japanese,
        "zh" => culture.Name.Contains("Hant") || culture.Name is "zh-TW" or "zh-HK" or "zh-MO" ? SystemLanguage.ChineseTraditional : SystemLanguage.ChineseSimplified,
        "pt" => SystemLanguage.Portuguese,
        "de" => SystemLanguage.German,
        "es" => SystemLanguage.Spanish,
        "fr" => SystemLanguage.French,
        "th" => SystemLanguage.Thai,
        "tr" => SystemLanguage.Turkish,
        "vi" => SystemLanguage.Vietnamese,
        "ru" => SystemLanguage.Russian,
        _ => SystemLanguage.English,
    };
}
