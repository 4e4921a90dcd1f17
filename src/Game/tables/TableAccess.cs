namespace Tovrin;

/// <summary>
/// Where the game reads its tables. A table loads when it is first asked for; then every row initialises once. The
/// members of each table are generated; a table that is missing gives null, and so does a missing key.
/// </summary>
public static partial class TableAccess
{
    private static readonly Held<Tables> Cache = new(static () => new Tables());

    /// <summary>The loaded tables and what is derived from them.</summary>
    private sealed partial class Tables;

    /// <summary>All rows of a table, none when it is missing.</summary>
    internal static IEnumerable<T> RowsOf<T>(SerializableDictionary<string, T>? table) => table is null ? [] : table.Values;

    /// <summary>Rows have been replaced: at its next use every table links its rows again, and every index is built again.</summary>
    internal static void LinkAnew() => Cache.Value = new Tables();

    /// <summary>Fills a cache slot when it is empty or belongs to another table set than the current one.</summary>
    private static T? Get<T>(ref T? slot, int tIndex) where T : ITable
    {
        if (slot is not null && slot.tableIndex == FirebaseManager.Instance.TableIndex) return slot;
        return Fill(ref slot, $"{tIndex}/{typeof(T).Name}");
    }

    private static T? Fill<T>(ref T? slot, string path) where T : ITable
    {
        // Rows that initialise may ask for their own table, so it stands in its slot before they do.
        slot = TableSource.Load<T>(path);
        slot?.InitializeRows();
        return slot;
    }
}
