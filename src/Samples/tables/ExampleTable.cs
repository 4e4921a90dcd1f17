/*
 * Loads a table under the name of its type, keeps it, and finds its rows by key or by position.
 */
namespace Tovrin;

/// <summary>One table, loaded at its first use. While its file is missing, every use tries again.</summary>
internal sealed class ExampleTable<TTable, TRow> where TTable : ITable<TRow> where TRow : ITableData, new()
{
    private readonly Held<TTable?> _cache = new(static () => null);

    public TTable? Table
    {
        get
        {
            // The rows are initialized once, right after a successful load.
            if (_cache.Value is null) (_cache.Value = TableSource.Load<TTable>(typeof(TTable).Name))?.InitializeRows();
            return _cache.Value;
        }
    }

    public SerializableDictionary<string, TRow>? Rows => Table?.tableDatas;

    public TRow? Row(string key)
    {
        if (Rows is not { } rows) return null;
        // After a miss the row is null, and that is returned. A missing table returns null above
        // without this warning.
        if (!rows.TryGetValue(key, out var row)) Log.Warning($"Not Find {typeof(TRow).Name} // KeyName : {key}");
        return row;
    }

    public TRow? Row(int index)
    {
        // A position out of range gives null silently; only a missing table is logged.
        if (Rows is { } rows) return rows.Values.ElementAtOrDefault(index);
        Log.Error(typeof(TTable).Name + " Is Null");
        return null;
    }
}
