namespace Tovrin;

/// <summary>A table of game data, loaded once and kept for the rest of the run.</summary>
public abstract class ITable
{
    public string sheetName = "";

    /// <summary>The number of the table set that this table belongs to.</summary>
    public int tableIndex;

    public abstract int Count { get; }

    public abstract IEnumerator<string> GetKeysEnumerator();

    public abstract ITableData? GetITableData(string key);

    /// <summary>Replaces all rows by those of a sheet. A sheet that does not fit changes nothing and gives false.</summary>
    public abstract bool Import(SerializeTableSchema schema);

    /// <summary>Lets every row find its fellows in other tables, in the order of the rows.</summary>
    internal abstract void InitializeRows();

    /// <returns>Brings back the rows that the table has now.</returns>
    internal abstract Action RememberRows();
}

public abstract class ITable<T> : ITable where T : ITableData, new()
{
    /// <summary>The rows by key, in the order of the sheet.</summary>
    public abstract SerializableDictionary<string, T> tableDatas { get; }

    public override int Count => tableDatas.Count;

    /// <summary>The columns after the key, in the order in which a row reads its cells.</summary>
    protected abstract IReadOnlyList<FieldInfo> RowColumns { get; }

    public override IEnumerator<string> GetKeysEnumerator() => tableDatas.Keys.GetEnumerator();

    public override ITableData? GetITableData(string key) => GetData(key);

    public T? GetData(string key) => tableDatas.GetValueOrDefault(key);

    /// <summary>Field names carry an underscore that column names do not have.</summary>
    public static string RemoveUnderBarToken(string fieldName) => fieldName.StartsWith('_') ? fieldName[1..] : fieldName;

    public override bool Import(SerializeTableSchema schema)
    {
        if (ReadRows(schema) is not { } rows) return false;
        tableDatas.Clear();
        foreach (var row in rows) tableDatas.TryAdd(row.Key, row);
        return true;
    }

    internal override Action RememberRows()
    {
        var rows = new Dictionary<string, T>(tableDatas);
        return () => tableDatas.CopyFrom(rows);
    }

    /// <summary>All rows of the sheet as new objects, or null with a message that names what does not fit.</summary>
    private List<T>? ReadRows(SerializeTableSchema schema)
    {
        var columns = RowColumns;
        if (CellOfColumn(schema) is not { } cellOfColumn) return null;
        var rows = new List<T>(schema.rows.Count);
        for (var i = 0; i < schema.rows.Count; i++)
        {
            var cells = schema.rows[i]?.datas;
            if (cells is null || cells.Length != schema.fieldInfos.Count)
                return Refuse(schema, $"row {i + 1} ({cells?.FirstOrDefault() ?? "no key"}) has {cells?.Length ?? 0} cells, {schema.fieldInfos.Count} are needed");
            var ordered = new object[columns.Count + 1];
            ordered[0] = cells[0];
            for (var j = 0; j < columns.Count; j++) ordered[j + 1] = cellOfColumn[j] < 0 ? null! : cells[cellOfColumn[j]];
            var row = new T();
            row.SetData(ordered);
            if (cellOfColumn.Contains(-1) && GetData(cells[0]) is { } former) row.KeepOwn(former);
            rows.Add(row);
        }
        return rows;
    }

    private int[]? CellOfColumn(SerializeTableSchema schema)
    {
        var columns = RowColumns;
        var cells = new int[columns.Count];
        for (var j = 0; j < cells.Length; j++)
        {
            cells[j] = schema.fieldInfos.FindIndex(column => column?.name == columns[j].name);
            if (cells[j] >= 0 || columns[j].isOwn) continue;
            Refuse(schema, $"column {columns[j].name} is missing");
            return null;
        }
        if (schema.fieldInfos.Count == cells.Count(static cell => cell >= 0) + 1) return cells;
        var strange = schema.fieldInfos.Skip(1).FirstOrDefault(column => columns.All(own => own.name != column?.name));
        Refuse(schema, $"column {strange?.name ?? "?"} is not one of the table's");
        return null;
    }

    private static List<T>? Refuse(SerializeTableSchema schema, string reason)
    {
        Log.Error($"Sheet {schema.sheetName}: {reason}; the old rows stay");
        return null;
    }
}
