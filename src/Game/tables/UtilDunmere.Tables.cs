using System.Text;
using System.Text.Json;

namespace Tovrin;

/// <summary>Newer tables than the shipped ones: downloaded files replace rows for the rest of the run.</summary>
public static partial class UtilDunmere
{
    private static string DownloadedTables => DataFolder.File(Path.Combine("TableData", "table.json"));

    public static string GetConvertTableSchemaName(string sheetName) => "Table" + sheetName;

    public static string GetConvertTableItemName(string sheetName) => $"Table{sheetName}Data";

    /// <summary>Imports the downloaded sheets. A sheet that does not fit ends the import; whatever is wrong, the shipped rows stay.</summary>
    public static async Task ChangeData(int index)
    {
        Trace("@@@@@ Before Data");
        if (await LoadTableCore() is not { } download) return;
        var changed = new Dictionary<ITable, Action>();
        try
        {
            ImportSheets(download, index, changed);
            TableAccess.LinkAnew();
            // A row that can't find its fellows shows it now, while the former rows can still come back.
            foreach (var table in changed.Keys) table.InitializeRows();
            foreach (var drops in changed.Keys.OfType<TableDropItem>()) RefuseRings(drops.tableDatas);
        }
        catch (Exception error)
        {
            Log.Error($"{DownloadedTables} is not used, the shipped rows stay: {error.Message}");
            foreach (var putBack in changed.Values) putBack();
            TableAccess.LinkAnew();
        }
        QuenrikContext.Initialize();
        Phrases.Changed();
        Trace("@@@@@ Change Data");
    }

    /// <summary>Shows in the log whether downloaded texts have taken effect.</summary>
    private static void Trace(string moment)
    {
        const string Watched = "LocalizeUIHeroName000027";
        if (TableAccess.GetTableLocalizeData(Watched) is { } row) Log.Info($"{moment}\n{Localize(Watched)}\n{row.tw}");
    }

    /// <summary>A draw from drop tables that name each other would never end.</summary>
    private static void RefuseRings(Dictionary<string, TableDropItemData> rows)
    {
        Dictionary<string, bool> isSound = [];
        foreach (var key in rows.Keys) Follow(key);

        void Follow(string key)
        {
            if (!rows.TryGetValue(key, out var row) || isSound.GetValueOrDefault(key)) return;
            if (!isSound.TryAdd(key, false)) throw new InvalidDataException($"the drop table {key} leads back to itself");
            row.itemKeys.ForEach(Follow);
            isSound[key] = true;
        }
    }

    /// <param name="changed">Gets each table that is touched, with the way back to its former rows.</param>
    private static void ImportSheets(SerializeTable download, int index, Dictionary<ITable, Action> changed)
    {
        foreach (var sheet in download.sheets)
        {
            var name = GetConvertTableSchemaName(sheet.sheetName);
            if (TableSource.Load($"{index}/{name}") is not { } table)
            {
                Log.Error(name + " is null");
                continue;
            }
            table.sheetName = GetConvertTableItemName(sheet.sheetName);
            changed.TryAdd(table, table.RememberRows());
            if (table.Import(sheet)) continue;
            Log.Error($"{name} is import fail! ({DownloadedTables})");
            return;
        }
    }

    /// <summary>The downloaded tables, or null with a message.</summary>
    public static async Task<SerializeTable?> LoadTableCore()
    {
        var path = DownloadedTables;
        if (!File.Exists(path))
        {
            Log.Error("Not Found File: " + path);
            return null;
        }
        using var hold = Clock.Hold();
        try
        {
            var text = await File.ReadAllTextAsync(path).AfterThisCall();
            if (text.Length > 0) return JsonSerializer.Deserialize(text, TableJson.Default.SerializeTable);
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path}: {error.Message}");
            return null;
        }
        Log.Error("Not Loaded: " + path);
        return null;
    }

    /// <summary>For developers: the folder "TableData_Init" as a packed file, in base64.</summary>
    public static string EncodeToBase64()
    {
        var zip = DataFolder.File("table.zip");
        File.Delete(zip);
        File.Delete(DataFolder.File("TableData_Init/.DS_Store"));
        ZipHelper.Zip(zip, DataFolder.File("TableData_Init"));
        return Convert.ToBase64String(File.ReadAllBytes(zip));
    }

    public static string ByteToString(byte[] bytes) => Encoding.Default.GetString(bytes);

    public static byte[] StringToByte(string text) => Encoding.UTF8.GetBytes(text);
}
