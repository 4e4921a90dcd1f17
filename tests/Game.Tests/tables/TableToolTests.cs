/*
 * Writes tab-separated sheets to a temporary folder, reads them with the table tool and checks the
 * rows, the generated code and the problems told. Read collects problems in the caller's list, so
 * a test expects it empty or holding exactly one entry. Code is compared as text, while written
 * data is read back through TableAccess. The alias keeps the tool's types apart from those of the
 * game where names meet.
 */
extern alias tool;
using tool::Tovrin.TableTool;

namespace Tovrin.Tests;

public sealed class TableToolTests : GameTest
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so each has a folder of its own, which
    /// Dispose deletes.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("tables").FullName;

    public override void Dispose()
    {
        Directory.Delete(_folder, recursive: true);
        base.Dispose();
    }

    /// <summary>
    /// File names are relative to "tables" and may hold a subfolder, as in "Place/fen.tsv". Output
    /// goes beside "tables" or to folders next to it, so it isn't read back as a sheet.
    /// </summary>
    private List<Sheet> Read(List<Problem> problems, params (string File, string Text)[] files)
    {
        foreach (var (file, text) in files)
        {
            var path = Path.Combine(_folder, "tables", file);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, text);
        }
        return new TableSet(Path.Combine(_folder, "tables"), "", WithAccess: true).Read(problems);
    }

    [Fact]
    public void Skipped_columns_and_marker_rows_stay_out_of_code_and_data()
    {
        var problems = new List<Problem>();
        // The unnamed fourth column and "old", marked DB_IGNORE above its name, drop out. Rows
        // marked DB_IGNORE or without a key drop out too, and Place2, which ends early, is no
        // fault. Place/fen.tsv joins the sheet Place with a column list of its own, and
        // IGNORE_Notes.tsv isn't read as a sheet.
        var sheet = Assert.Single(Read(problems, ("Place.tsv", """
            DB_IGNORE	about	this	sheet		here
            					DB_IGNORE
            DB_FIELD_NAMES	category	index		mapData	old
            DB_FIELD_TYPES	int	int		string	string
            DB_IGNORE	1	1	x	unused	y
            Place1	7	2	x	a\tb\\n	y
            	not	a	row
            Place2	8
            """), ("Place/fen.tsv", """
            DB_FIELD_NAMES	mapData
            DB_FIELD_TYPES	string
            Place3	fen
            """), ("IGNORE_Notes.tsv", "free text")));
        Assert.Empty(problems);

        var code = CodeGen.CodeGenBaseDBData("BaseTablePlaceData", sheet.Columns);
        // Positions count the kept columns: key 0, category 1, index 2, mapData 3, although
        // mapData is the fifth cell in the file.
        Assert.Contains("mapData = DBHelper.GetString(list[3], mapData);", code);
        Assert.DoesNotContain("old", code);

        new TableSet("", "", WithAccess: true).Write([sheet], new OutputFolder(Path.Combine(_folder, "code")), new OutputFolder(Path.Combine(_folder, "data")));
        // The code just written isn't compiled here. The data is read by the Place table built
        // into the game, so the columns above have to match that one.
        ContentRoots.Add(Path.Combine(_folder, "data"));
        Assert.Equal(["Place1", "Place2", "Place3"], TableAccess.GetTablePlaceDictionary()!.Keys);
        // In the file a backslash and t make a tab, and a doubled backslash makes one: a\tb\\n
        // comes out as a, tab, b, backslash, n.
        Assert.Equal((7, 2, "a\tb\\n"), (TableAccess.GetTablePlaceData("Place1")!.category, TableAccess.GetTablePlaceData("Place1")!.index, TableAccess.GetTablePlaceData("Place1")!.mapData));
        Assert.Equal("fen", TableAccess.GetTablePlaceData("Place3")!.mapData);
    }

    [Fact]
    public void A_set_with_a_prefix_gets_classes_and_keys_of_its_own()
    {
        var (set, problems) = (TableSet.Examples(Repository.PathOf("src")) with { WithAccess = true }, new List<Problem>());
        var sheets = set.Read(problems);
        Assert.Empty(problems);
        set.Write(sheets, new OutputFolder(_folder), new OutputFolder(_folder));

        // Cutting at the quotes leaves the value of each constant as the second piece.
        var keys = File.ReadAllLines(Path.Combine(_folder, "ExampleTableItemKeys.g.cs")).Where(line => line.Contains("const")).Select(line => line.Split('"')[1]).ToList();
        // The comparison below would also hold for two empty lists, so the count is fixed first.
        // It changes with the rows of the example sheets.
        Assert.Equal(277, keys.Count);
        Assert.Equal(sheets.SelectMany(sheet => sheet.Rows).Select(row => row.Key), keys);
        var shop = File.ReadAllText(Path.Combine(_folder, "TableExampleShop.g.cs"));
        Assert.Contains("class TableExampleShopData : BaseTableExampleShopData", shop);
        Assert.Contains("class ExampleTableAccess", shop);
        Assert.Contains("rewardKeyList = DBHelper.GetStringList(list[8], rewardKeyList);", shop);
        Assert.Contains("amountMaxList = DBHelper.GetFloatList(list[10], amountMaxList);", shop);
        Assert.Contains("rewardType = DBHelper.GetEnum(list[1], rewardType);", File.ReadAllText(Path.Combine(_folder, "TableExampleReward.g.cs")));
        // The key has position 0, so list[1] would be the first column after it.
        Assert.DoesNotContain("list[1]", File.ReadAllText(Path.Combine(_folder, "TableExampleParameter.g.cs")));
    }

    [Fact]
    public void Columns_of_sprites_and_sounds_get_their_readers()
    {
        var problems = new List<Problem>();
        // The prefix list_ picks the list reader. Neither call names the asset type; it follows
        // from the field given as second argument.
        var sheet = Assert.Single(Read(problems, ("X.tsv", "DB_FIELD_NAMES\ticon\tcalls\nDB_FIELD_TYPES\tTexture\tlist_SoundClip\nA\ti-coin\tSound/a,Sound/b")));
        Assert.Empty(problems);
        var code = CodeGen.CodeGenBaseDBData("BaseTableXData", sheet.Columns);
        Assert.Contains("icon = DBHelper.GetAssetObject(list[1], icon);", code);
        Assert.Contains("calls = DBHelper.GetAssetObjectList(list[2], calls);", code);
    }

    [Fact]
    public void A_key_in_two_sheets_is_told_with_both()
    {
        var problems = new List<Problem>();
        Read(problems, ("X.tsv", "DB_FIELD_NAMES\nDB_FIELD_TYPES\nTwin"), ("Y.tsv", "DB_FIELD_NAMES\nDB_FIELD_TYPES\nTwin"));
        // Told once, at the later sheet, with the earlier one named in the reason.
        Assert.Matches("sheet Y, row Twin.*sheet X too", Assert.Single(problems).ToString());
    }

    public static TheoryData<string, string, string> Faults => new()
    {
        { "int\nA\t1\nA\t2", "sheet X, row A, column key", "line 3" },
        { "int\nA b\t1", "row A b, column key", "no name" },
        { "number\nA\t1", "column c", "\"number\" is no type" },
        { "list2d_enum_GRADE_TYPE\nA\t1", "column c", "list of lists" },
        { "enum_GRADE\nA\tRARE", "column c", "no enumeration GRADE" },
        { "enum_GRADE_TYPE\nA\tBEST", "row A, column c", "\"BEST\" is no GRADE_TYPE" },
        { "enum_GRADE_TYPE\nA\t", "row A, column c", "empty" },
        { "float\nA\t1,5", "row A, column c", "\"1,5\" is no float" },
        { "list_int\nA\t1, 2", "row A, column c", "blanks" },
        { "int\nDB_IGNORED\t1", "row DB_IGNORED", "no marker" },
    };

    [Theory, MemberData(nameof(Faults))]
    public void A_fault_is_told_with_its_place(string typeAndRows, string place, string reason)
    {
        var problems = new List<Problem>();
        Read(problems, ("X.tsv", $"DB_FIELD_NAMES\tc\nDB_FIELD_TYPES\t{typeAndRows}"));
        // Single also demands that a bad type is told once for its column and not again for the
        // rows below it.
        var line = Assert.Single(problems).ToString();
        Assert.Contains(place, line);
        Assert.Contains(reason, line);
    }
}
