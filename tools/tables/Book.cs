/*
 * Looks up sheets by name and rows by key, and hands out a row as an Entry that reads its cells by
 * column name. Both indexes are built once from the given sheets, so rows added to a sheet later
 * are not found.
 */
using System.Globalization;

namespace Tovrin.TableTool;

/// <summary>All sheets, for whoever looks from one into another.</summary>
public sealed class Book(IReadOnlyList<Sheet> sheets)
{
    private readonly Dictionary<string, Sheet> _byName = sheets.ToDictionary(static sheet => sheet.Name);
    /// <summary>
    /// One index serves all sheets, so a key may occur only once among them; a second one makes
    /// ToDictionary throw.
    /// </summary>
    private readonly Dictionary<string, Entry> _byKey = sheets.SelectMany(static sheet => sheet.Rows.Select(row => new Entry(sheet, row))).ToDictionary(static entry => entry.Key);

    public IReadOnlyList<Sheet> Sheets => sheets;

    public Sheet? SheetNamed(string name) => _byName.GetValueOrDefault(name);

    public IEnumerable<Entry> this[string sheet] => _byName[sheet].Rows.Select(row => _byKey[row.Key]);

    /// <summary>Keys are of one kind in all sheets.</summary>
    public Entry? Find(string key) => _byKey.GetValueOrDefault(key);

    public Entry? Find(string sheet, string key) => Find(key) is { } entry && entry.Sheet.Name == sheet ? entry : null;
}

/// <summary>A row whose cells are read by the names of their columns.</summary>
public sealed record Entry(Sheet Sheet, SheetRow Row)
{
    public string Key => Row.Key;

    public string this[string column] => Row.Cells[Sheet.ColumnOf(column)];

    public string[] List(string column) => this[column].Split(',', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// An empty cell gives 0 and "3,5" gives 3, though every part must still parse as a number.
    /// </summary>
    public double Number(string column) => Numbers(column).FirstOrDefault();

    public double[] Numbers(string column) => [.. List(column).Select(static text => double.Parse(text, CultureInfo.InvariantCulture))];

    public Problem Fault(string column, string text) => Sheet.At(Row, column, text);
}
