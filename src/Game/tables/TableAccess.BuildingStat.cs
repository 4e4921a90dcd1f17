/*
 * Keeps the building table in a slot of the shared cache, filled on first request, and looks up
 * its rows by key.
 */
namespace Tovrin;

/// <summary>The table of building values lies outside the table sets.</summary>
public static partial class TableAccess
{
    private sealed partial class Tables
    {
        public TableBuildingStat? tableTableBuildingStat;
    }

    public static TableBuildingStat? GetTableBuildingStat()
    {
        // A reference to the field itself, so that Fill can write to the cache and not to a local
        // copy.
        ref var slot = ref Cache.Value.tableTableBuildingStat;
        return slot ?? Fill(ref slot, nameof(TableBuildingStat));
    }

    public static SerializableDictionary<string, TableBuildingStatData>? GetTableBuildingStatDictionary() => GetTableBuildingStat()?.tableDatas;

    public static TableBuildingStatData? GetTableBuildingStatData(string key)
    {
        // A missing table gives null silently here; only an unknown key is warned about.
        if (GetTableBuildingStatDictionary() is not { } rows) return null;
        if (rows.TryGetValue(key, out var row)) return row;
        Log.Warning($"Not Find TableBuildingStatData // KeyName : {key}");
        return null;
    }
}
