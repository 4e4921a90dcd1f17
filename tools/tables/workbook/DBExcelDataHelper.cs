using System.Globalization;
using MiniExcelLibs;

namespace Tovrin.TableTool;

public delegate void UpdateProgressAction(string title, string message, float progress);

/// <summary>Reads the sheets of a workbook as rows of texts.</summary>
public sealed class DBExcelDataHelper
{
    private readonly string _file;

    /// <param name="useNewWorkbook">Puts a workbook without tables in the file's place.</param>
    public DBExcelDataHelper(string filePath, bool useNewWorkbook = false)
    {
        _file = filePath;
        // The format wants at least one sheet.
        if (useNewWorkbook) MiniExcel.SaveAs(filePath, Array.Empty<Dictionary<string, object>>(), sheetName: Reference.SheetIgnoreToken2, overwriteFile: true);
    }

    public UpdateProgressAction? OnUpdateProgress { get; set; }

    /// <summary>Reads one table after the other, and tells how far it is.</summary>
    public IEnumerable<(string Name, List<string[]> Rows)> ProcessSheet()
    {
        var names = GetSheetNames();
        foreach (var (done, name) in names.Index())
        {
            yield return (name, GetSheetData(name)!);
            OnUpdateProgress?.Invoke("Reading", name, (done + 1f) / names.Count);
        }
    }

    public List<string> GetSheetNames() => MiniExcel.GetSheetNames(_file).FindAll(SheetReader.IsTable);

    /// <summary>All rows from column A to the last used one, equally long; null without such a sheet.</summary>
    public List<string[]>? GetSheetData(string name) => !MiniExcel.GetSheetNames(_file).Contains(name) ? null
        : [.. MiniExcel.Query(_file, sheetName: name).Cast<IDictionary<string, object?>>().Select(static row => row.Values.Select(TextOf).ToArray())];

    /// <summary>The rows by their number from 0, as <see cref="DBHelper.CreateFieldInfos"/> takes them.</summary>
    public static Dictionary<int, string[]> GetFields(IEnumerable<string[]> cells) => cells.Index().ToDictionary();

    public int? GetFieldNameRowForSheet(string name) => GetRowForSheet(name, DBHelper.FieldNameToken);

    public int? GetFieldTypeRowForSheet(string name) => GetRowForSheet(name, DBHelper.FieldTypeToken);

    /// <summary>The first row, from 0, that begins with this marker, however it is spelt.</summary>
    public int? GetRowForSheet(string name, string token) =>
        GetSheetData(name)?.FindIndex(row => row is [{ Length: > 0 } first, ..] && first.Trim().Equals(token, StringComparison.OrdinalIgnoreCase)) is >= 0 and var found ? found : null;

    /// <summary>The value, not what the spreadsheet shows of it: "1,234" would read as 0.</summary>
    private static string TextOf(object? cell) => cell is bool yes ? (yes ? "1" : "0") : Convert.ToString(cell, CultureInfo.InvariantCulture) ?? "";
}
