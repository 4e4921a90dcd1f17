/*
 * Turns tab-separated files into sheets. ReadFolder reads each main file with Read and lets Join
 * append the rows from the folder of the same name. Read works in stages, first the marker rows,
 * then the columns, then the rows, and returns null as soon as a stage has found problems.
 * Everything wrong is collected in Problems over the life of the reader, and a sheet that fails is
 * left out of the result, so a caller has to look at both.
 */
namespace Tovrin.TableTool;

/// <summary>
/// Reads the sheets of a folder: Item.tsv is the sheet Item. Rows of a large sheet may lie in further files,
/// Localize/heroes.tsv; those need only the columns that they fill. They follow in the order of their names.
/// </summary>
public sealed class SheetReader
{
    /// <summary>
    /// The order matters: Read demands the first two markers, while the third may be absent.
    /// </summary>
    private static readonly string[] Markers = [DBHelper.FieldNameToken, DBHelper.FieldTypeToken, DBHelper.IgnoreToken];

    public List<Problem> Problems { get; } = [];

    public static bool IsTable(string sheetName) =>
        !sheetName.Contains(Reference.SheetIgnoreToken, StringComparison.Ordinal) && !sheetName.Contains(Reference.SheetIgnoreToken2, StringComparison.Ordinal);

    public List<Sheet> ReadFolder(string folder)
    {
        var sheets = new List<Sheet>();
        foreach (var file in FilesOf(folder))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            // A name that is no table is passed over before its file is opened, and its folder of
            // further rows is not read either.
            if (!IsTable(name) || Read(name, file) is not { } sheet) continue;
            var parts = Path.Combine(folder, name);
            foreach (var part in Directory.Exists(parts) ? FilesOf(parts) : []) Join(sheet, part);
            sheets.Add(sheet);
        }
        foreach (var stray in Directory.GetDirectories(folder).Where(part => !File.Exists(part + ".tsv")))
            Problems.Add(new Problem(stray, 1, Path.GetFileName(stray), "", "", "a folder of rows needs a sheet of the same name beside it"));
        return sheets;
    }

    /// <summary>One file as a sheet; null when its header does not read.</summary>
    public Sheet? Read(string sheetName, string file) => Read(sheetName, file, Lines(file));

    /// <summary>
    /// Splits before unescaping, so that a tab written as \t stays inside its cell.
    /// </summary>
    public static List<string[]> Lines(string file) => [.. File.ReadAllLines(file).Select(static line => line.Split('\t').Select(Unescape).ToArray())];

    /// <summary>The cells of all rows, from the first column on.</summary>
    public Sheet? Read(string sheetName, string file, IReadOnlyList<string[]> lines)
    {
        // Problems may already hold entries from other files; only those added from here on make
        // this file fail.
        var found = Problems.Count;
        for (var i = 0; i < lines.Count; i++)
        {
            var first = lines[i].FirstOrDefault("");
            // Catches a mistyped marker, also in lower case or behind spaces, which would
            // otherwise be read as a row with that key.
            if (!Markers.Contains(first) && first.TrimStart().StartsWith("DB_", StringComparison.OrdinalIgnoreCase))
                Report(i, first, $"is no marker; {string.Join(", ", Markers)} are");
        }
        foreach (var marker in Markers[..2])
            if (lines.All(line => line.FirstOrDefault() != marker)) Report(0, "", $"the row {marker} is missing");
        if (Problems.Count > found) return null;

        var infos = DBHelper.CreateFieldInfos(DBExcelDataHelper.GetFields(lines));
        var types = lines.Select(static (line, i) => (line, i)).First(static row => row.line.FirstOrDefault() == DBHelper.FieldTypeToken);
        // The pair's key is the column's place in the file. It is kept because skipped and
        // nameless columns leave gaps.
        var kept = infos.Where(static pair => pair.Value is { skip: false, name.Length: > 0 }).ToList();
        foreach (var (number, column) in kept)
        {
            if (column.isCustom || column.type == BasicFieldType.Undefined)
                Report(types.i, "", $"\"{types.line.ElementAtOrDefault(number)}\" is no type", column.name);
            if (column.type == BasicFieldType.Enum && column.is2DList) Report(types.i, "", "a list of lists cannot hold an enumeration", column.name);
            if (column.type == BasicFieldType.Enum && Cells.EnumerationOf(column) is null) Report(types.i, "", $"there is no enumeration {column.enumName}", column.name);
        }
        // ColumnOf finds only the first column of a name, so a second one could not be reached.
        foreach (var twice in kept.GroupBy(static pair => pair.Value.name).Where(static group => group.Count() > 1))
            Report(0, "", "two columns have this name", twice.Key);
        if (Problems.Count > found) return null;

        // Searched in the raw row of names and not among the kept columns, so the note is found
        // even when its column is skipped.
        var notes = Array.IndexOf(lines.First(static line => line.FirstOrDefault() == DBHelper.FieldNameToken), "note");
        var rows = new List<SheetRow>();
        for (var i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            if (line.Length == 0 || line[0].Length == 0 || Markers.Contains(line[0])) continue;
            // Short lines are filled up with empty cells, so every row has as many cells as the
            // sheet has columns.
            rows.Add(new SheetRow(file, i + 1, [.. kept.Select(pair => line.ElementAtOrDefault(pair.Key) ?? "")]) { Note = notes < 0 ? "" : line.ElementAtOrDefault(notes) ?? "" });
        }
        return new Sheet(sheetName, file, [.. kept.Select(static pair => pair.Value)], rows);

        void Report(int line, string row, string text, string column = "") =>
            Problems.Add(new Problem(file, line + 1, sheetName, row, column, text));
    }

    /// <summary>
    /// Read applies to a further file too, so it needs its own rows of names and types. One unknown
    /// column rejects all its rows.
    /// </summary>
    private void Join(Sheet sheet, string file)
    {
        if (Read(sheet.Name, file) is not { } part) return;
        var strange = part.Columns.Find(column => sheet.ColumnOf(column.name) < 0);
        if (strange is not null)
        {
            Problems.Add(new Problem(file, 1, sheet.Name, "", strange.name, $"{Path.GetFileName(sheet.File)} has no such column"));
            return;
        }
        // Cells are found by the sheet's column order, so the rows are rearranged to it. For a
        // sheet with key, en, de and a part with key, de the places are 0, -1, 1, and en stays
        // empty. File, line and note still point to the part.
        var places = sheet.Columns.ConvertAll(column => part.ColumnOf(column.name));
        sheet.Rows.AddRange(part.Rows.Select(row => row with { Cells = [.. places.Select(place => place < 0 ? "" : row.Cells[place])] }));
    }

    /// <summary>Cells write a tab as \t, a line break as \n and a backslash as \\.</summary>
    public static string Unescape(string cell)
    {
        if (!cell.Contains('\\')) return cell;
        var text = new System.Text.StringBuilder(cell.Length);
        for (var i = 0; i < cell.Length; i++)
        {
            // The blank stands for the end of the cell, so a single backslash there is kept as it
            // is.
            var next = i + 1 < cell.Length ? cell[i + 1] : ' ';
            if (cell[i] != '\\' || next is not ('t' or 'n' or 'r' or '\\'))
            {
                text.Append(cell[i]);
                continue;
            }
            text.Append(next switch { 't' => '\t', 'n' => '\n', 'r' => '\r', _ => '\\' });
            // Skips the second character of the pair. Without this, two backslashes and an n would
            // end as a backslash and a line break instead of a backslash and an n.
            i++;
        }
        return text.ToString();
    }

    /// <summary>
    /// Backslashes come first; later they would also double those just written for tabs and line
    /// breaks, and Unescape would not give the cell back.
    /// </summary>
    public static string Escape(string cell) => cell
        .Replace("\\", "\\\\", StringComparison.Ordinal).Replace("\t", "\\t", StringComparison.Ordinal)
        .Replace("\n", "\\n", StringComparison.Ordinal).Replace("\r", "\\r", StringComparison.Ordinal);

    /// <summary>
    /// Ordinal order keeps sheets and rows in the same sequence whatever the file system or
    /// culture.
    /// </summary>
    private static IEnumerable<string> FilesOf(string folder) => Directory.GetFiles(folder, "*.tsv").Order(StringComparer.Ordinal);
}
