/*
 * Looks up the meaning of a column and checks the notes both ways: columns without a note, and
 * notes without a column. The file is read once on construction, and a missing file counts as
 * having no notes.
 */
namespace Tovrin.TableTool;

/// <summary>columns.tsv says in a line what each column means: "Sheet.column", or "*.column" for one that means the same in every sheet.</summary>
public sealed class ColumnNotes(string file)
{
    /// <summary>
    /// Lines are numbered before comments and empty lines are dropped, so a problem names the true
    /// line.
    /// </summary>
    private readonly List<(int Line, string Sheet, string Column, string Text)> _notes = !File.Exists(file) ? [] : [.. File.ReadLines(file)
        .Select(static (line, i) => (Cells: line.Split('\t'), Line: i + 1))
        .Where(static line => line.Cells is [[not '#', ..], ..])
        .Select(static line => (line.Line, line.Cells[0].Split('.')[0], line.Cells[0].Split('.')[^1], line.Cells.ElementAtOrDefault(1) ?? ""))];

    private ILookup<(string, string), string>? _texts;

    /// <summary>Empty when nobody has written it.</summary>
    public string Of(string sheet, string column)
    {
        _texts ??= _notes.ToLookup(static note => (note.Sheet, note.Column), static note => note.Text);
        // A sheet's own note goes before the one under "*", even when its text is empty.
        return _texts[(sheet, column)].Concat(_texts[("*", column)]).FirstOrDefault("");
    }

    public IEnumerable<Problem> Check(IReadOnlyCollection<Sheet> sheets)
    {
        // The key column comes first and needs no note.
        foreach (var sheet in sheets)
            foreach (var column in sheet.Columns.Skip(1).Where(column => Of(sheet.Name, column.name).Length == 0))
                yield return new Problem(sheet.File, 1, sheet.Name, "", column.name, $"{Path.GetFileName(file)} doesn't say what it means");
        foreach (var (line, sheet, column, _) in _notes.Where(static note => note.Sheet != "*"))
            if (sheets.All(known => known.Name != sheet || known.ColumnOf(column) < 0)) yield return new Problem(file, line, sheet, "", column, "there is no such column");
    }
}
