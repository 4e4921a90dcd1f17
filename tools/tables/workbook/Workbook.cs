using MiniExcelLibs;
using MiniExcelLibs.OpenXml;

namespace Tovrin.TableTool;

/// <summary>
/// The text sheets as one workbook, for those who edit in a spreadsheet, and back again. The file Localize/heroes.tsv is the
/// worksheet "Localize.heroes". Runs and formulas stay as they are written. Below the heads of its columns stands what they mean.
/// </summary>
public static class Workbook
{
    public static void Export(TableSet set, string file)
    {
        var sheets = Files(set.Folder).ToDictionary(static name => name[..^4].Replace(Path.DirectorySeparatorChar, '.'), name => (object)RowsOf(WithNotes(SheetReader.Lines(Path.Combine(set.Folder, name)), column => set.Notes.Of(name.Split('.', Path.DirectorySeparatorChar)[0], column))));
        MiniExcel.SaveAs(file, sheets, printHeader: false, overwriteFile: true, configuration: new OpenXmlConfiguration { TableStyles = TableStyles.None, AutoFilter = false });
    }

    /// <summary>Takes the workbook's sheets over, all or none. Files that hold the same cells are not touched.</summary>
    /// <returns>The files that changed.</returns>
    public static List<string> Import(TableSet set, string file, List<Problem> problems, UpdateProgressAction? progress = null)
    {
        var book = new DBExcelDataHelper(file) { OnUpdateProgress = progress };
        var changed = new Dictionary<string, List<string[]>>();
        foreach (var (sheet, cells) in book.ProcessSheet())
        {
            var rows = cells.FindAll(static row => row.FirstOrDefault() != DBHelper.IgnoreToken);
            if (sheet.Split('.') is not { Length: <= 2 } names || !names.All(Keys.IsName)) problems.Add(new Problem(file, 1, sheet, "", "", "is no name for a table"));
            else if (Path.Combine(names) + ".tsv" is var name && !Holds(Path.Combine(set.Folder, name), rows)) changed[name] = rows;
        }
        if (problems.Count == 0) TryOut(set, changed, file, problems);
        if (problems.Count > 0) return [];
        foreach (var (name, rows) in changed) Write(Path.Combine(set.Folder, name), rows);
        return [.. changed.Keys];
    }

    /// <summary>Reads a copy of the sheets with the changes in it.</summary>
    private static void TryOut(TableSet set, Dictionary<string, List<string[]>> changed, string file, List<Problem> problems)
    {
        var copy = Directory.CreateTempSubdirectory("tables").FullName;
        try
        {
            foreach (var name in Files(set.Folder)) Write(Path.Combine(copy, name), SheetReader.Lines(Path.Combine(set.Folder, name)));
            foreach (var (name, rows) in changed) Write(Path.Combine(copy, name), rows);
            var found = new List<Problem>();
            (set with { Folder = copy }).Read(found);
            problems.AddRange(found.Select(problem => problem with { File = file }));
        }
        finally
        {
            Directory.Delete(copy, recursive: true);
        }
    }

    private static IEnumerable<string> Files(string folder) =>
        Directory.GetFiles(folder, "*.tsv", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(folder, file)).Order(StringComparer.Ordinal);

    /// <summary>The row is one that no reader of sheets minds, and <see cref="Import"/> leaves it out again.</summary>
    private static List<string[]> WithNotes(List<string[]> lines, Func<string, string> noteOf)
    {
        var heads = lines.Find(static line => line.FirstOrDefault() == DBHelper.FieldNameToken) ?? [];
        lines.Insert(lines.FindIndex(static line => line.FirstOrDefault() == DBHelper.FieldTypeToken) + 1, [DBHelper.IgnoreToken, .. heads.Skip(1).Select(noteOf)]);
        return lines;
    }

    private static List<Dictionary<string, object?>> RowsOf(List<string[]> lines)
    {
        var columns = Enumerable.Range(0, lines.Max(static line => line.Length));
        return lines.ConvertAll(line => columns.ToDictionary(static i => $"column {i}", i => (object?)line.ElementAtOrDefault(i)));
    }

    private static bool Holds(string file, List<string[]> rows) => File.Exists(file) && Filled(SheetReader.Lines(file)).SequenceEqual(Filled(rows));

    private static IEnumerable<string> Filled(List<string[]> rows) => rows.Select(static row => LineOf(row).TrimEnd('\t')).Where(static line => line.Length > 0);

    private static string LineOf(string[] row) => string.Join('\t', row.Select(SheetReader.Escape));

    private static void Write(string file, List<string[]> rows)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, string.Concat(rows.Select(static row => LineOf(row) + "\n")));
    }
}
