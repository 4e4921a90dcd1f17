/*
 * Turns a key into text in two steps: find the key's row in a table, then take the column of
 * QuenrikContext.SystemLanguage. The two implementations differ in their table and in the
 * languages it has columns for. QuenrikContext reaches them through its user contexts. The game's
 * column choice is public, so that a row can also be read in a language other than the current
 * one.
 */
namespace Tovrin;

/// <summary>Gives the text of a key in the current language.</summary>
public interface ILocalize
{
    string Localize(string key);
}

/// <summary>The game's texts.</summary>
public sealed class DNLocalize : ILocalize
{
    /// <summary>
    /// An unknown key gives a visible text with the key in it, not null or an empty string, so
    /// callers can't detect a miss by testing for emptiness.
    /// </summary>
    public string Localize(string key) =>
        TableAccess.GetTableLocalizeData(key) is { } row ? Cell(row, QuenrikContext.SystemLanguage) : "Not Find : " + key;

    /// <summary>An empty cell stays empty.</summary>
    public static string Cell(TableLocalizeData row, SystemLanguage language) => language switch
    {
        SystemLanguage.Korean => row.ko,
        SystemLanguage.Japanese => row.jp,
        SystemLanguage.ChineseTraditional => row.tw,
        SystemLanguage.Portuguese => row.pt,
        SystemLanguage.German => row.de,
        SystemLanguage.Spanish => row.es,
        SystemLanguage.French => row.fr,
        SystemLanguage.Thai => row.ti,
        SystemLanguage.Turkish => row.tr,
        SystemLanguage.Vietnamese => row.vn,
        SystemLanguage.Russian => row.ru,
        _ => row.en,
    };
}

/// <summary>The framework's own texts.</summary>
public sealed class QuenrikLocalize : ILocalize
{
    public string Localize(string key) =>
        QuenrikTableAccess.GetTableQuenrikLocalizationData(key) is { } row ? Cell(row, QuenrikContext.SystemLanguage) : "Not Find : " + key;

    /// <summary>
    /// Thai, Turkish and Vietnamese have no case here, so framework texts appear in English while
    /// the game's are in the player's language.
    /// </summary>
    private static string Cell(TableQuenrikLocalizationData row, SystemLanguage language) => language switch
    {
        SystemLanguage.Korean => row.ko,
        SystemLanguage.Japanese => row.jp,
        SystemLanguage.ChineseTraditional => row.tw,
        SystemLanguage.Portuguese => row.pt,
        SystemLanguage.German => row.de,
        SystemLanguage.Spanish => row.es,
        SystemLanguage.French => row.fr,
        SystemLanguage.Russian => row.ru,
        _ => row.en,
    };
}
