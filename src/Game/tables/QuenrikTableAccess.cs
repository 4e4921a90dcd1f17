/*
 * Loads the localization table on first use, keeps it, and finds its rows by key or by position.
 * Both lookups go through GetTableQuenrikLocalization and give null when there is no table or no
 * such row.
 */
namespace Tovrin;

/// <summary>The framework's own texts. Their table lies outside the table sets.</summary>
public static class QuenrikTableAccess
{
    /// <summary>
    /// Null until a load succeeds, so after a failed one the next call tries again.
    /// </summary>
    private static readonly Held<TableQuenrikLocalization?> Cache = new(() => null);

    public static TableQuenrikLocalization? GetTableQuenrikLocalization()
    {
        if (Cache.Value != null) return Cache.Value;
        // Stored before the rows are initialized, so a row that asks for this table meanwhile gets
        // it instead of loading it again.
        Cache.Value = TableSource.Load<TableQuenrikLocalization>(nameof(TableQuenrikLocalization));
        Cache.Value?.InitializeRows();
        return Cache.Value;
    }

    public static SerializableDictionary<string, TableQuenrikLocalizationData>? GetTableQuenrikLocalizationDictionary() =>
        GetTableQuenrikLocalization()?.tableDatas;

    public static TableQuenrikLocalizationData? GetTableQuenrikLocalizationData(string key)
    {
        if (GetTableQuenrikLocalizationDictionary() is not { } rows) return null;
        if (rows.TryGetValue(key, out var row)) return row;
        Log.Warning("Not Find TableQuenrikLocalizationData // KeyName : " + key);
        return null;
    }

    /// <summary>The row at a position of the table.</summary>
    public static TableQuenrikLocalizationData? GetTableQuenrikLocalizationData(int index)
    {
        // A position outside the table gives null without a message; only a missing table is
        // logged.
        if (GetTableQuenrikLocalizationDictionary() is { } rows) return index >= 0 ? rows.Values.ElementAtOrDefault(index) : null;
        Log.Error("TableQuenrikLocalization Is Null");
        return null;
    }
}
