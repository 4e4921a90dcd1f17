namespace Tovrin.TableTool;

/// <summary>One language's file in content/languages: each line holds a key, the English that was translated, and the translation.</summary>
public sealed class Translation
{
    private readonly Dictionary<string, Line> _lines = [];

    /// <param name="Before">The translation of an English text that has changed since, kept as a help.</param>
    public sealed record Line(int Number, string English, string Text, string Before);

    public Translation(string folder)
    {
        (Column, File) = (Path.GetFileName(folder), Path.Combine(folder, "texts.tsv"));
        if (!System.IO.File.Exists(File)) return;
        foreach (var (i, cells) in SheetReader.Lines(File).Index().Skip(1))
            _lines[cells[0]] = new Line(i + 1, cells.ElementAtOrDefault(1) ?? "", cells.ElementAtOrDefault(2) ?? "", cells.ElementAtOrDefault(3) ?? "");
    }

    /// <summary>The column that it fills, which is also its folder's name.</summary>
    public string Column { get; }

    public string File { get; }

    public static string FolderIn(string content) => Path.Combine(content, "languages");

    public static List<Translation> All(string content) =>
        Directory.Exists(FolderIn(content)) ? [.. Directory.GetDirectories(FolderIn(content)).Order(StringComparer.Ordinal).Select(static folder => new Translation(folder))] : [];

    /// <summary>A fault in a text, at the line of the file that it comes from.</summary>
    public static Problem At(IEnumerable<Translation> translations, Sheet sheet, SheetRow row, string column, string fault) =>
        translations.FirstOrDefault(translation => translation.Column == column) is { } file && file.LineOf(row.Key) is { } line
            ? new Problem(file.File, line.Number, sheet.Name, row.Key, column, fault)
            : sheet.At(row, column, fault);

    public Line? LineOf(string key) => _lines.GetValueOrDefault(key);

    /// <summary>Null while there is none, or it translates an English text that no longer stands.</summary>
    public string? Of(string key, string english) => LineOf(key) is { Text.Length: > 0 } line && line.English == english ? line.Text : null;

    /// <summary>The rows that this file answers for: those with an English text, whose sheet doesn't give this language itself.</summary>
    public IEnumerable<(Sheet Sheet, SheetRow Row, string English)> Wanted(IEnumerable<Sheet> sheets) =>
        from sheet in sheets
        let english = sheet.ColumnOf("en")
        where english >= 0 && sheet.ColumnOf(Column) >= 0
        from row in sheet.Rows
        where row.Cells[english].Length > 0 && row.Cells[sheet.ColumnOf(Column)].Length == 0
        select (sheet, row, row.Cells[english]);

    /// <summary>Writes the file anew in the order of the sheets: new and changed texts get an empty translation, keys that are gone go. A language that the sheets give themselves has none.</summary>
    public void Refresh(IEnumerable<Sheet> sheets)
    {
        var lines = Wanted(sheets).Select(wanted =>
        {
            var (key, old) = (wanted.Row.Key, LineOf(wanted.Row.Key));
            string[] cells = Of(key, wanted.English) is { } text ? [key, wanted.English, text] : [key, wanted.English, "", old?.Text is { Length: > 0 } stale ? stale : old?.Before ?? ""];
            return string.Join('\t', cells.Select(SheetReader.Escape)).TrimEnd('\t') + "\n";
        }).ToList();
        if (lines.Count > 0) System.IO.File.WriteAllText(File, $"key\ten\t{Column}\tbefore\n" + string.Concat(lines));
    }
}
