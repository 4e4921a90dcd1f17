using System.Text.Json;

namespace Tovrin.Tests;

public sealed class TablePatchTests : GameTest
{
    public TablePatchTests() => DataFolder.Path = Directory.CreateTempSubdirectory("tables").FullName;

    public override void Dispose()
    {
        Directory.Delete(DataFolder.Path, recursive: true);
        base.Dispose();
    }

    private static void Import(string text)
    {
        var path = DataFolder.File(Path.Combine("TableData", "table.json"));
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        var import = UtilDunmere.ChangeData(0);
        while (!import.IsCompleted) Frame.Step();
        import.GetAwaiter().GetResult();
    }

    private static object Sheet(string name, IReadOnlyList<FieldInfo> columns, params string[][] rows) => new
    {
        sheetName = name,
        fieldInfos = columns.Select(static column => new { column.name, type = (int)column.type }).Prepend(new { name = "key", type = 8 }),
        rows = rows.Select(static datas => new { datas }),
    };

    private static string[] World(string key, int world) =>
        [key, .. BaseTableWorldData.Columns.Select(column => column.name == "world" ? $"{world}" : "")];

    [Theory, InlineData(true), InlineData(false)]
    public void Newer_rows_answer_initialised_whether_the_table_was_read_before_or_not(bool before)
    {
        if (before) Assert.NotNull(TableAccess.GetTableWorldDictionary());
        Import(JsonSerializer.Serialize(new
        {
            sheets = new[]
            {
                Sheet("World", BaseTableWorldData.Columns, World("World902", 902)),
                Sheet("Place", [new FieldInfo("colour", BasicFieldType.String)], ["Place1", "red"]),
                Sheet("World", BaseTableWorldData.Columns, World("World901", 901)),
            },
        }));
        Assert.Equal(["World902"], TableAccess.GetTableWorldDictionary()!.Keys);
        Assert.Equal(CC_TYPE.FROZEN, TableAccess.GetTableWorldData("World902")!.CcType);
        Assert.Contains(Logged, static line => line.Contains("TablePlace is import fail!"));
    }

    [Fact]
    public void A_broken_download_changes_nothing()
    {
        var shipped = TableAccess.GetTableUnitDictionary()!.Count;
        Import("{ \"sheets\": [ { \"sheetName\": \"Unit\", ");
        Assert.Equal(shipped, TableAccess.GetTableUnitDictionary()!.Count);
        Assert.Contains(Logged, static line => line.Contains("table.json"));
    }
}
