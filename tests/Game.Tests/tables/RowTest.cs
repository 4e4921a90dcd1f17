namespace Tovrin.Tests;

/// <summary>Tables with the few rows that a test is about, in place of the shipped ones.</summary>
public abstract class RowTest : GameTest
{
    /// <summary>A row is its key and "column=text" for every cell that matters.</summary>
    protected internal static void Rows(string sheet, params string[][] rows)
    {
        var type = typeof(TableAccess).Assembly.GetType($"Tovrin.BaseTable{sheet}Data")!;
        var columns = (IReadOnlyList<FieldInfo>)type.GetProperty("Columns")!.GetValue(null)!;
        Assert.True(TableSource.Load($"0/Table{sheet}")!.Import(new SerializeTableSchema
        {
            sheetName = sheet,
            fieldInfos = [new FieldInfo("key", BasicFieldType.String), .. columns],
            rows = [.. rows.Select(row => new SerializeTableSheetRow { datas = [row[0], .. columns.Select(column => Cell(row, column.name))] })],
        }));
        TableAccess.LinkAnew();
        foreach (var cell in rows.SelectMany(static row => row.Skip(1)))
            Assert.Contains(columns, column => cell.StartsWith(column.name + "=", StringComparison.Ordinal));
    }

    private static string Cell(string[] row, string column) => row.Skip(1).FirstOrDefault(cell => cell.StartsWith(column + "=", StringComparison.Ordinal))?[(column.Length + 1)..] ?? "";

    /// <summary>Every draw gives this share of its range.</summary>
    protected static void Draw(double share) => Chance.Source = new Fixed(share);

    private sealed class Fixed(double share) : Random
    {
        public override int Next(int minValue, int maxValue) => minValue + (int)Math.Min((maxValue - minValue) * share, maxValue - minValue - 1);

        public override long NextInt64(long maxValue) => (long)Math.Min(maxValue * share, maxValue - 1);
    }
}
