using System.Text;
using System.Text.Json;

namespace Tovrin;

/// <summary>Newer tables than the shipped ones: downloaded files replace rows for the rest of the run.</summary>
public static partial class UtilDunmere
{
    private const string TableFolder = "TableData";

    public static string GetConvertTableSchemaName(string sheetName) => "Table" + sheetName;

    public static string GetConvertTableItemName(string sheetName) => $"Table{sheetName}Data";

    /// <summary>Imports the downloaded sheets. A sheet that does not fit ends the import; whatever is wrong, the shipped rows stay.</summary>
    public static async Task ChangeData(int index)
    {
        var changed = new List<ITable>();
        foreach (var sheet in (await LoadTableCore())?.sheets ?? [])
        {
            var name = GetConvertTableSchemaName(sheet.sheetName);
            if (TableSource.Load($"{index}/{name}") is not { } table)
            {
                Log.Error(name + " is null");
                continue;
            }
            table.sheetName = GetConvertTableItemName(sheet.sheetName);
            if (!table.Import(sheet))
            {
                Log.Error(name + " is import fail!");
                break;
            }
            changed.Add(table);
        }
        // Tables that are in use already will not be loaded again: their new rows must find their fellows now.
        foreach (var table in changed.Where(static table => table.IsInUse)) table.InitializeRows();
        QuenrikContext.Initialize();
    }

    /// <summary>The downloaded tables, or null with a message.</summary>
    public static async Task<SerializeTable?> LoadTableCore()
    {
        var path = DataFolder.File(Path.Combine(TableFolder, "table.json"));
        if (!File.Exists(path))
        {
            Log.Error("Not Found File: " + path);
            return null;
        }
        var text = await File.ReadAllTextAsync(path);
        if (text.Length == 0)
        {
            Log.Error("Not Loaded: " + path);
            return null;
        }
        try
        {
            return JsonSerializer.Deserialize(text, TableJson.Default.SerializeTable);
        }
        catch (JsonException error)
        {
            Log.Error($"{path}: {error.Message}");
            return null;
        }
    }

    /// <summary>For developers: the folder "TableData_Init" as a packed file, in base64.</summary>
    public static string EncodeToBase64()
    {
        var zip = DataFolder.File("table.zip");
        File.Delete(zip);
        ZipHelper.Zip(zip, DataFolder.File("TableData_Init"));
        return Convert.ToBase64String(File.ReadAllBytes(zip));
    }

    public static string ByteToString(byte[] bytes) => Encoding.Default.GetString(bytes);

    public static byte[] StringToByte(string text) => Encoding.UTF8.GetBytes(text);
}
