/*
 * Imports hand-made sheets into a fresh TablePlace and checks how cells find their fields and how
 * a sheet that doesn't fit is refused. Sheet builds the schema objects directly, so no file or
 * JSON is involved, and the misfits are variations of the fitting set in Columns.
 */
namespace Tovrin.Tests;

public sealed class TableImportTests : GameTest
{
    private static readonly string[] Columns = ["key", "category", "index", "mapData"];

    private static SerializeTableSchema Sheet(string[] columns, params string[][] rows) => new()
    {
        sheetName = "Place",
        fieldInfos = [.. columns.Select(name => new FieldInfo(name, BasicFieldType.String))],
        rows = [.. rows.Select(cells => new SerializeTableSheetRow { datas = cells })],
    };

    [Fact]
    public void Cells_are_found_by_the_name_of_their_column_and_the_first_of_two_equal_keys_stays()
    {
        var table = new TablePlace();
        // Index stands before category here, so reading by position would swap 2 and 7. The second
        // B is dropped whole: nothing of "gone", 0, 0 may show.
        Assert.True(table.Import(Sheet(["key", "mapData", "index", "category"], ["B", "moss", "2", "7"], ["A", "fen", "3", "7"], ["B", "gone", "0", "0"])));
        Assert.Equal(["B", "A"], table.tableDatas.Keys);
        Assert.Equal((7, 2, "moss"), (table.GetData("B")!.category, table.GetData("B")!.index, table.GetData("B")!.mapData));
    }

    /// <summary>
    /// Text the log must contain, then columns and one row. The last case has four columns but
    /// three cells.
    /// </summary>
    public static TheoryData<string, string[], string[]> Misfits => new()
    {
        { "column colour", [.. Columns, "colour"], ["B", "1", "2", "moss", "red"] },
        { "column mapData", ["key", "category", "index", "map"], ["B", "1", "2", "moss"] },
        { "row 1 (B)", Columns, ["B", "1", "2"] },
    };

    [Theory, MemberData(nameof(Misfits))]
    public void A_sheet_that_does_not_fit_leaves_the_old_rows_and_says_why(string named, string[] columns, string[] row)
    {
        var table = new TablePlace();
        table.Import(Sheet(Columns, ["Old", "1", "1", "fen"]));
        Assert.False(table.Import(Sheet(columns, row)));
        Assert.Equal(["Old"], table.tableDatas.Keys);
        Assert.Contains(named, Assert.Single(Logged));
    }
}
