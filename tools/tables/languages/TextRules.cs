using System.Text;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Tovrin.TableTool;

/// <summary>What a text must be in every language: the same placeholders and tags as in English, in letters that the game's fonts have.</summary>
public static partial class TextRules
{
    /// <summary>They take no room, or end a line.</summary>
    private const string Unseen = "\n\r\t\u200B\u200D\uFE0F";

    public static IEnumerable<Problem> Check(IReadOnlyList<Sheet> sheets, IReadOnlyList<Translation> translations, BuiltContent built)
    {
        var fonts = built.FontFiles.Select(static file => SKTypeface.FromFile(file).ToFont()).ToList();
        Dictionary<Rune, bool> known = [];
        bool IsMissing(Rune letter) => !(known.TryGetValue(letter, out var has) ? has : known[letter] = Unseen.Contains($"{letter}") || fonts.Exists(font => font.ContainsGlyph(letter.Value)));

        foreach (var sheet in sheets.Where(static sheet => sheet.ColumnOf("en") >= 0))
            foreach (var row in sheet.Rows)
            {
                var english = row.Cells[sheet.ColumnOf("en")];
                foreach (var (column, text) in sheet.Columns.Select(static column => column.name).Zip(row.Cells).Skip(1).Where(cell => cell.First == "en" || cell.Second != english))
                {
                    var fault = MarksOf(text) != MarksOf(english) ? $"its placeholders and tags are \"{MarksOf(text)}\", the English ones \"{MarksOf(english)}\""
                        : string.Concat(text.EnumerateRunes().Where(IsMissing).Distinct()) is { Length: > 0 } letters ? $"no font has \"{letters}\"" : null;
                    if (fault is not null) yield return Translation.At(translations, sheet, row, column, fault);
                }
            }
    }

    /// <summary>No faults, for they show in English meanwhile: a line for each text that a language lacks, or whose English has changed.</summary>
    public static IEnumerable<string> Waiting(IReadOnlyList<Sheet> unfilled, IReadOnlyList<Translation> translations) =>
        from translation in translations
        from wanted in translation.Wanted(unfilled)
        where translation.Of(wanted.Row.Key, wanted.English) is null
        let line = translation.LineOf(wanted.Row.Key)
        group translation.Column by $"{wanted.Row.Key} {(line is null or { Text: "", Before: "" } ? "is not translated" : "has changed since it was translated")}" into columns
        select $"{columns.Key}: {string.Join(' ', columns)}";

    /// <summary>A language may put them in another order, and use a placeholder twice.</summary>
    private static string MarksOf(string text) =>
        string.Join(' ', Placeholder().Matches(text).Select(static mark => mark.Value).Distinct().Concat(Tag().Matches(text).Select(static mark => mark.Value)).Order(StringComparer.Ordinal));

    [GeneratedRegex(@"\{[^{}]*\}|[{}]")]
    private static partial Regex Placeholder();

    [GeneratedRegex(@"</?(?:color|size|b|u|link|sprite)\b[^>]*>")]
    private static partial Regex Tag();
}
