/*
 * Sends a table.json through UtilDunmere.ChangeData and compares what TableAccess answers before
 * and after it. Import writes the file and steps frames until the change is over; Sheet, Row and
 * World build the content from the game's own column lists. The cases run from sheets that are
 * taken, through one that fails alone, to downloads that are taken back as a whole. Two further
 * tests look at the packing of table files and at cells that name assets.
 */
using System.IO.Compression;
using System.Text.Json;

namespace Tovrin.Tests;

public sealed class TablePatchTests : GameTest
{
    /// <summary>
    /// The change goes on only while frames are stepped, so awaiting it without the loop would hang
    /// or miss it. GetResult then rethrows what failed inside, which would otherwise pass unseen.
    /// </summary>
    private static void Import(string text)
    {
        var path = DataFolder.File(Path.Combine("TableData", "table.json"));
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        var import = UtilDunmere.ChangeData(0);
        while (!import.IsCompleted) Frame.Step();
        import.GetAwaiter().GetResult();
    }

    /// <summary>
    /// Property names are those of the JSON, so renaming one changes the file. The key isn't among
    /// the columns handed in and is put in front here, so each row has to start with its key.
    /// </summary>
    private static object Sheet(string name, IReadOnlyList<FieldInfo> columns, params string[][] rows) => new
    {
        sheetName = name,
        fieldInfos = columns.Select(static column => new { column.name, type = (int)column.type }).Prepend(new { name = "key", type = 8 }),
        rows = rows.Select(static datas => new { datas }),
    };

    /// <summary>
    /// One named cell gets the text and the others stay empty. A name that matches no column fills
    /// nothing and raises no error, so spell it as the column does.
    /// </summary>
    private static string[] Row(IReadOnlyList<FieldInfo> columns, string key, string filled, string text) =>
        [key, .. columns.Select(column => column.name == filled ? text : "")];

    private static string[] World(string key, int world) => Row(BaseTableWorldData.Columns, key, "world", $"{world}");

    [Fact]
    public void A_stray_file_of_the_desktop_is_not_packed()
    {
        var folder = Directory.CreateDirectory(DataFolder.File("TableData_Init")).FullName;
        foreach (var name in (string[])["table.json", ".DS_Store"]) File.WriteAllText(Path.Combine(folder, name), "{}");
        // The packed text is a zip in Base64. Name is the entry's file name without its folder, so
        // the layout inside the archive may change without breaking this.
        using var zip = new ZipArchive(new MemoryStream(Convert.FromBase64String(UtilDunmere.EncodeToBase64())));
        Assert.Equal("table.json", Assert.Single(zip.Entries).Name);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Newer_rows_answer_initialised_whether_the_table_was_read_before_or_not(bool before)
    {
        // With true the table has been asked for before the newer rows arrive, with false the
        // import comes first. Both have to end with the same rows.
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
        // World902 alone is left: the sheet replaces the rows instead of joining them, and the
        // second World sheet adds nothing. The Place sheet between them fails with a log line and
        // doesn't undo World.
        Assert.Equal(["World902"], TableAccess.GetTableWorldDictionary()!.Keys);
        // Row filled just the key and the world cell, so FROZEN can't have come from a cell text
        // of its own. It shows that the new row was initialised after it was read.
        Assert.Equal(CC_TYPE.FROZEN, TableAccess.GetTableWorldData("World902")!.CcType);
        Assert.Contains(Logged, static line => line.Contains("TablePlace is import fail!"));
    }

    [Fact]
    public void A_sheet_without_our_own_columns_is_taken_and_so_are_those_after_it()
    {
        const string Camp = "Town000002", Title = "LocalizeUICommon000008";
        // The bgm is noted before the import because the sheet gives none: the row must take the
        // new name and keep its old music.
        var (music, published) = (TableAccess.GetTableTownData(Camp)!.bgm, BaseTableTownData.Columns.Where(static column => !column.isOwn).ToList());
        var version = Phrases.Version;
        string[] pass = ["category", "startTime", "endTime", "pRewards", "seasonHero", "nextHero", "silverPassKey", "goldPassKey", "passNameKey", "imgExp"];
        // Single throws when a name is missing or doubled, so a renamed column shows up here and
        // not as a puzzling import failure.
        var season = pass.Select(static name => BaseTablePassGroupData.Columns.Single(column => column.name == name)).ToList();
        Import(JsonSerializer.Serialize(new
        {
            sheets = new[] { Sheet("PassGroup", season, Row(season, "PassGroup700", "category", "7")), Sheet("Town", published, Row(published, Camp, "name", "Elsewhere")), Sheet("Localize", BaseTableLocalizeData.Columns, Row(BaseTableLocalizeData.Columns, Title, "en", "Newer")) },
        }));
        Assert.Equal(("Elsewhere", music), (TableAccess.GetTableTownData(Camp)!.name, TableAccess.GetTableTownData(Camp)!.bgm));
        Assert.Equal((7, "Newer"), (TableAccess.GetTablePassGroupData("PassGroup700")!.category, Phrases.Of(Title)));
        // New texts have to raise the version as well as answer through Phrases.Of.
        Assert.True(Phrases.Version > version);
    }

    [Fact]
    public void Rows_of_other_tables_find_the_newer_ones()
    {
        // Asked before the import, so that the stat row already belongs to the shipped unit of
        // category 1. Afterwards the same stat key must lead to Newer, not to the unit it knew
        // before.
        var stats = TableAccess.GetCategoryUnit(1)!.TableUnitStatData!;
        Import(JsonSerializer.Serialize(new { sheets = new[] { Sheet("Unit", BaseTableUnitData.Columns, Row(BaseTableUnitData.Columns, "Newer", "category", "1")) } }));
        Assert.Equal("Newer", TableAccess.GetCategoryUnit(1)!.Key);
        Assert.Equal("Newer", TableAccess.GetTableUnitStatData(stats.Key)!.TableUnitData!.Key);
    }

    /// <summary>
    /// The first text breaks off inside the JSON. The other two are valid JSON with nulls where a
    /// sheet or its lists belong, so a failure after parsing must leave the tables alone too.
    /// </summary>
    [Theory]
    [InlineData("""{ "sheets": [ { "sheetName": "Unit", """)]
    [InlineData("""{ "sheets": [ null ] }""")]
    [InlineData("""{ "sheets": [ { "sheetName": "Unit", "fieldInfos": null, "rows": null } ] }""")]
    public void A_broken_download_changes_nothing(string text)
    {
        var shipped = TableAccess.GetTableUnitDictionary()!.Count;
        Import(text);
        Assert.Equal(shipped, TableAccess.GetTableUnitDictionary()!.Count);
        Assert.Contains(Logged, static line => line.Contains("table.json"));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_row_that_fits_but_cannot_initialise_takes_the_whole_download_back(bool wasRead)
    {
        if (wasRead) Assert.NotNull(TableAccess.GetTableBulletDictionary());
        // Dud has the right columns, and paramTypes is filled while its other cells are empty. It
        // passes as a sheet and fails when the row is initialised. World stands before it and is
        // sound, yet goes back as well.
        var bullets = Sheet("Bullet", BaseTableBulletData.Columns, Row(BaseTableBulletData.Columns, "Dud", "paramTypes", "CHAIN_COUNT"));
        Import(JsonSerializer.Serialize(new { sheets = new[] { Sheet("World", BaseTableWorldData.Columns, World("Nowhere", 1)), bullets } }));
        Assert.Null(TableAccess.GetTableWorldData("Nowhere"));
        Assert.Null(TableAccess.GetTableBulletData("Dud"));
        // Rows with parameters show that the bullets are back in their initialised state, not
        // merely present.
        Assert.Contains(TableAccess.GetTableBulletDictionary()!.Values, static row => row.Parameters.Count > 0);
        Assert.Contains(Logged, static line => line.Contains("table.json") && line.Contains("Bullet Dud, paramTypes"));
    }

    [Fact]
    public void Drop_tables_that_name_each_other_are_taken_back()
    {
        var columns = BaseTableDropItemData.Columns;
        // Ping names Pong and Pong names Ping, so following the keys would never end. Rates and
        // counts are filled with 1.
        string[] Drop(string key, string next) => [key, .. columns.Select(column => column.name switch { "itemKeys" => next, "itemRates" or "itemCount" => "1", _ => "" })];
        var shipped = TableAccess.GetTableDropItemDictionary()!.Count;

        Import(JsonSerializer.Serialize(new { sheets = new[] { Sheet("DropItem", columns, Drop("Ping", "Pong"), Drop("Pong", "Ping")) } }));

        Assert.Equal(shipped, TableAccess.GetTableDropItemDictionary()!.Count);
        Assert.Contains(Logged, static line => line.StartsWith("Error", StringComparison.Ordinal) && line.Contains("Ping"));
    }

    [Fact]
    public void Cells_may_name_sprites_and_sounds()
    {
        var (coin, sound) = (Assets.Load<Sprite>("i-coin"), Assets.LoadAll<AudioClip>("Sound/").First(clip => !clip.Name.Contains("bgm")));
        // Same asks for the identical object, not an equal one. Without a name the second argument
        // is handed back.
        Assert.Same(coin, DBHelper.GetAssetObject<Sprite>("i-coin", null));
        Assert.Same(coin, DBHelper.GetAssetObject("", coin));
        // A sound that isn't found keeps its place as null, so the positions in the list still
        // match those in the cell.
        Assert.Equal([sound, null], DBHelper.GetAssetObjectList<AudioClip>($"Sound/{sound.Name},Sound/none", []));
    }
}
