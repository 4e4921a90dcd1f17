using System.Globalization;
using MiniExcelLibs;

namespace Tovrin.TableTool;

/// <summary>Reads the sheets of a workbook as rows of texts.</summary>
public sealed class DBExcelDataHelper(string filePath)
{
    public List<string> GetSheetNames() => MiniExcel.GetSheetNames(filePath).FindAll(SheetReader.IsTable);

    /// <summary>All rows from column A to the last used one, equally long; null without such a sheet.</summary>
    public List<string[]>? GetFields(string name) => !MiniExcel.GetSheetNames(filePath).Contains(name) ? null
        : [.. MiniExcel.Query(filePath, sheetName: name).Cast<IDictionary<string, object?>>().Select(static row => row.Values.Select(TextOf).ToArray())];

    public int? GetFieldNameRowForSheet(string name) => GetRowForSheet(name, DBHelper.FieldNameToken);

    public int? GetFieldTypeRowForSheet(string name) => GetRowForSheet(name, DBHelper.FieldTypeToken);

    /// <summary>The first row, from 0, that begins with this marker, however it is spelt.</summary>
    public int? GetRowForSheet(string name, string token) =>
        GetFields(name)?.FindIndex(row => row is [{ Length: > 0 } first, ..] && first.Trim().Equals(token, StringComparison.OrdinalIgnoreCase)) is >= 0 and var found ? found : null;

    /// <summary>The value, not what the spreadsheet shows of it: "1,234" would read as 0.</summary>
    private static string TextOf(object? cell) => cell is bool yes ? (yes ? "1" : "0") : Convert.ToString(cell, CultureInfo.InvariantCulture) ?? "";
}
