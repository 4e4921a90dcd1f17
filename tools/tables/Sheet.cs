namespace Tovrin.TableTool;

/// <summary>One row of a sheet with the place it came from.</summary>
public sealed record SheetRow(string File, int Line, string[] Cells)
{
    public string Key => Cells[0];

    /// <summary>What the column "note" says. The game never sees it.</summary>
    public string Note { get; init; } = "";

    /// <summary>Stands in only so that a key exists; nothing in the first hour may lead to it.</summary>
    public bool IsFiller => Note.StartsWith("filler", StringComparison.Ordinal);
}

/// <summary>One table: its columns (the first is the key) and its rows, without skipped columns and marker rows.</summary>
public sealed class Sheet(string name, string file, List<FieldInfo> columns, List<SheetRow> rows)
{
    public string Name { get; } = name;

    public string File { get; } = file;

    public List<FieldInfo> Columns { get; } = columns;

    public List<SheetRow> Rows { get; } = rows;

    public int ColumnOf(string column) => Columns.FindIndex(info => info.name == column);

    public Problem At(SheetRow row, string column, string text) => new(row.File, row.Line, Name, row.Key, column, text);

    public SerializeTableSchema ToSchema() => new()
    {
        sheetName = Name,
        fieldInfos = Columns,
        rows = [.. Rows.Select(static row => new SerializeTableSheetRow { datas = row.Cells })],
    };
}
