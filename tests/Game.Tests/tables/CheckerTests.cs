/*
 * Damages a private copy of the content sheets and prefabs, then expects the table checker to name
 * the damage. The constructor makes the copy, Set or a plain text replacement spoils it, Problems
 * runs the checker over it and Dispose removes it. xUnit creates an instance for each test, so
 * faults do not leak from one test to the next. The first test runs the checker on an untouched
 * copy, and the others depend on its silence there. The last two send sheets out to a workbook and
 * back.
 */
extern alias tool;
using tool::Tovrin.TableTool;

namespace Tovrin.Tests;

/// <summary>The checker and the workbook, on a copy of the shipped sheets.</summary>
public sealed class CheckerTests : IDisposable
{
    /// <summary>
    /// The directory has a unique name, so tests that run side by side do not write into each
    /// other's sheets.
    /// </summary>
    private readonly string _copy = Directory.CreateTempSubdirectory("tables").FullName;

    public CheckerTests()
    {
        var content = Repository.PathOf("content");
        var prefabs = Directory.GetFiles(Path.Combine(content, "Prefab"), "*.xml", SearchOption.AllDirectories);
        foreach (var file in Directory.GetFiles(content, "*.tsv", SearchOption.AllDirectories).Concat(prefabs))
        {
            // The path below content is kept, so Prefab/a/b.xml ends up as Prefab/a/b.xml in the
            // copy and the checker finds the folders it expects.
            var path = Path.Combine(_copy, Path.GetRelativePath(content, file));
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.Copy(file, path);
        }
    }

    /// <summary>
    /// The set is built again at each use and so reflects files that a test has just changed.
    /// </summary>
    private TableSet Tables => TableSet.All(_copy)[0];

    /// <summary>
    /// The directory is not empty, so it must be deleted recursively; workbooks written into it go
    /// as well.
    /// </summary>
    public void Dispose() => Directory.Delete(_copy, recursive: true);

    /// <summary>
    /// Only the sheets and prefabs come from the copy. The sources and the content index are the
    /// real ones, so a renamed field in the game can also change what is reported here.
    /// </summary>
    private List<string> Problems() => Checks.Run(_copy, Repository.PathOf("src"), Path.Combine(AppContext.BaseDirectory, "content.index")).ConvertAll(problem => problem.ToString());

    /// <summary>
    /// The name may hold a folder: "EventGacha/wheel" gives wheel.tsv inside EventGacha.
    /// </summary>
    private string FileOf(string sheet) => Path.Combine(Tables.Folder, sheet + ".tsv");

    /// <summary>Adds a copy of the sheet's first row under a new key, or changes the row that has it.</summary>
    private void Set(string sheet, string key, string column, string value)
    {
        var lines = File.ReadAllLines(FileOf(sheet)).Select(line => line.Split('\t').ToList()).ToList();
        if (lines.Find(line => line[0] == key) is not { } row) lines.Add(row = [key, .. lines[2].Skip(1)]);
        while (row.Count < lines[0].Count) row.Add("");
        // Short rows have been padded to the width of the header, so the cell exists even when the
        // row ended early. A column name that is not in the header gives index -1 and throws.
        row[lines[0].IndexOf(column)] = value;
        File.WriteAllLines(FileOf(sheet), lines.Select(line => string.Join('\t', line)));
    }

    [Fact]
    public void The_shipped_content_is_sound()
    {
        // The problems are joined into the failure message, so one run shows the complete list.
        if (Problems() is [_, ..] problems) Assert.Fail(string.Join('\n', problems));
    }

    [Fact]
    public void A_column_that_nobody_explains_is_found()
    {
        var file = Path.Combine(_copy, "columns.tsv");
        File.WriteAllLines(file, File.ReadLines(file).Where(static line => !line.StartsWith("Skill.isConst", StringComparison.Ordinal)).Append("Skill.isCosnt\tIt happens where it was aimed."));
        // One misspelling must be told twice: isConst is left without an explanation, and isCosnt
        // explains a column that does not exist.
        Assert.Equal(2, Problems().Count(static problem => problem.Contains("column isConst:") || problem.Contains("column isCosnt:")));
    }

    [Fact]
    public void A_bonus_that_no_row_gives_any_more_is_found()
    {
        // The bonus is given in two files, and both must lose it before no row gives it. The tabs
        // keep the match to whole cells, so 0.05 inside a longer number stays as it is.
        foreach (var file in (string[])["Unit", "Unit/underfloor"]) File.WriteAllText(FileOf(file), File.ReadAllText(FileOf(file)).Replace("\t0.05\t", "\t0\t"));
        Assert.Contains(Problems(), static problem => problem.Contains("sheet Unit, column dimensionBonus: the game reads it"));
    }

    [Fact]
    public void A_mistyped_text_key_in_a_prefab_is_found()
    {
        File.WriteAllLines(Path.Combine(_copy, "Prefab/Typo.xml"), ["<Label key=\"LocalizeUIButon000001\"/>", "<Label key=\"QuenrikLocalization_Tost_1\"/>"]);
        // The two keys follow different naming patterns, and both must be recognised as text keys
        // for the count to reach 2.
        Assert.Equal(2, Problems().Count(problem => problem.Contains("Typo.xml(")));
    }

    [Fact]
    public void A_text_that_strays_from_its_glossary_its_marks_or_its_speaker_is_found()
    {
        Set("Localize", "LocalizeUITower000004", "ko", "높은 양초");
        Set("Localize", "LocalizeUIDieTalk000001", "ko", "\"불\" 옆에 있을게요.");
        Set("Localize", "LocalizeUIDieTalk000002", "jp", "スープ: 残して");
        // The line itself stays as it was; only its speaker changes, so its manner no longer suits
        // the one who says it.
        Set("Dialog", "Dialog000003", "curSpeaker", "Unit000003");
        Set("Localize", "LocalizeStrayPortrait", "ko", "지면 간대요.");
        File.WriteAllText(Path.Combine(_copy, "Prefab/Stray.xml"), "<KeeperLine keeper=\"Hero_Crock_Img\" key=\"LocalizeStrayPortrait\"/>");
        // This row is new, so its other columns are copies of the sheet's first row and only the
        // Korean text is its own.
        Set("Localize", "LocalizeStrayAside", "ko", "싫어.");
        // The same dialog row now carries two faults, its old line and this one, and both must be
        // reported.
        Set("Dialog", "Dialog000003", "sTalkLocal", "LocalizeStrayAside");
        Set("Localize", "LocalizeStrayComma", "en", "{0} leads now.");
        Set("Localize", "LocalizeStrayComma", "ko", "{0}, 앞장서요.");
        Set("Localize", "LocalizeItemName999999", "en", "Quiet, Please");
        Set("Localize", "LocalizeItemName999999", "ko", "쉿");
        Set("Localize", "LocalizeUIDieTalk000003", "jp", "スープ ");
        Set("Localize", "LocalizeUIDieTalk000003", "ko", "1,5초만요.");
        Set("InstantQuest", "InstantQuest000004", "desc", "LocalizeBoardGoal_BOSS");
        // The value 1 goes with the new description, and the checker must notice that the text is
        // not worded for a single one.
        Set("InstantQuest", "InstantQuest000004", "questValue", "1");

        // The checker runs once for the whole batch. This works because nearly all the expected
        // messages name their own row.
        var problems = Problems();
        foreach (var told in new[]
        {
            "UITower000004, column ko: \"Tall Candle\"", "DieTalk000001, column ko: has straight", "DieTalk000002, column jp: its colon", "DieTalk000003, column jp: begins or ends", "DieTalk000003, column ko: \"1,5\" is", "Story_Line000003, column ko: Parcel is",
            "StrayPortrait, column ko: Crock is", "StrayAside, column ko: Parcel is", "StrayComma, column ko: its comma", "ItemName999999, column ko: \"Quiet, Please\" is", "is not worded for one",
        })
            Assert.Contains(problems, problem => problem.Contains(told));
    }

    [Fact]
    public void A_step_that_would_hold_a_chapter_up_for_ever_is_found()
    {
        (string Key, string Column, string Value, string Told)[] faults =
        [
            ("StoryTrigger000007", "dValue1", "99", "beasts have been called"),
            ("StoryTrigger000010", "detailKey", "WorldBuilding005000", "no step has made this site"),
            ("StoryTrigger000016", "detailKey", "nowhere", "no spawner of the map"),
            ("StoryTrigger000019", "type", "FOOT_SWITCH", "no foot switch of the map"),
        ];
        // The four faults sit in different steps, so one cannot hide another. In the first, the
        // step asks for 99, more than the beasts that have been called by then.
        foreach (var (key, column, value, _) in faults) Set("StoryTrigger", key, column, value);
        var problems = Problems();
        // Key and message must appear in the same problem, so a complaint about one step cannot
        // stand in for another.
        Assert.All(faults, fault => Assert.Contains(problems, problem => problem.Contains(fault.Key) && problem.Contains(fault.Told)));
    }

    [Fact]
    public void A_row_that_would_spoil_a_game_of_chance_is_found()
    {
        (string File, string Old, string New, string Told)[] faults =
        [
            ("EventGacha/wheel", "Item002003\tNORMAL\t200\t1", "Item002003\tNORMAL\t200\t2", "needs 7 NORMAL rows"),
            ("EventGacha/wheel", "Item002037\tRARE", "Item002028\tRARE", "offers this item as a target"),
            ("EventGacha/wool", "Item002007", "Item009087", "ETC items below LEGEND"),
            ("EventGacha/dice", "\t10\t35", "\t10\t15", "must rise"),
            ("EventGacha/dice", "\t908\t", "\t907\t", "in this order"),
            ("DropItem/chance", "0.5,0.25,0.125,0.125", "0.4,0.25,0.125,0.125", "must always yield"),
        ];
        // The file is read again for each fault, since wheel and dice are changed twice and the
        // second edit must keep the first. An old text that is no longer in the sheet changes
        // nothing, and the test then fails for want of the problem; these strings must follow the
        // shipped sheets. The last one lowers the chances from 1 to 0.9, so a draw could yield
        // nothing.
        foreach (var (file, old, changed, _) in faults) File.WriteAllText(FileOf(file), File.ReadAllText(FileOf(file)).Replace(old, changed));
        var problems = Problems();
        Assert.All(faults, fault => Assert.Contains(problems, problem => problem.Contains(fault.Told)));
    }

    [Fact]
    public void A_level_that_pays_for_itself_and_a_goal_that_is_done_before_its_page_opens_are_found()
    {
        // With a level costing 300, the pass gives back enough to buy further levels, which the
        // checker reports as a circle.
        Set("Define", "Define_PASS_LEVEL_UP_COST", "value", "300");
        // The goal of 285 is one that the player has already reached through an earlier page.
        Set("GuideQst", "GuideQst014003", "questValue", "285");
        var problems = Problems();
        Assert.Contains(problems, static problem => problem.Contains("PassItem72026") && problem.Contains("a circle"));
        Assert.Contains(problems, static problem => problem.Contains("GuideQst014003") && problem.Contains("earlier page"));
    }

    [Fact]
    public void A_circle_that_gains_and_a_bundle_at_a_wrong_price_are_found()
    {
        var lots = FileOf("EventGacha/fishing");
        // A single prize is exchanged, which is enough for the game to return more than it takes.
        File.WriteAllText(lots, File.ReadAllText(lots).Replace("Item002037\tNORMAL", "Item009079\tNORMAL", StringComparison.Ordinal));
        Set("Shop/shop", "Shop040001", "price", "200");
        var problems = Problems();
        Assert.Contains(problems, static problem => problem.Contains("EventGacha003000") && problem.Contains("a circle"));
        // The message has to carry the computed ratio, so the price is shown to be really compared
        // and not just noticed as changed.
        Assert.Contains(problems, static problem => problem.Contains("Shop040001") && problem.Contains("0.45 times"));
    }

    [Fact]
    public void One_fault_of_each_kind_is_found_in_its_cell()
    {
        (string Sheet, string Key, string Column, string Value, string Told)[] faults =
        [
            ("Unit", "Unit000002", "statKey", "UnitStat999", "there is no UnitStat"),
            ("Unit", "Unit000003", "name", "LocalizeNothing", "there is no Localize"),
            ("Resource", "Resource_TREE_1", "idleImg", "palm", "there is no sprite"),
            ("Sound", "SFX_0000", "name", "trombone", "there is no sound"),
            ("WorldBuilding", "WorldBuilding001000", "needAmount", "1,2,3,4", "has 4 entries"),
            ("WorldBuilding", "WorldBuilding002000", "category", "77", "no row of Building"),
            ("WorldBuilding", "WorldBuilding000004", "addStorageAmount", "50,50,60", "makes room for 1260 MEAT"),
            ("DropItem", "DropItemRich", "itemRates", "0.7,0.7", "add up to 1.4"),
            ("DropItem", "DropItemRound", "itemKeys", "DropItemRound", "leads back to itself"),
            ("Define", "Define_ELITE_MONSTER_LEVEL", "value", "1,2", "needs 4 values"),
            ("Quest", "Quest000017", "hintPosX", "500", "the hint leads elsewhere"),
            ("Quest", "Quest000018", "questKey", "Unit000204", "lives in the first world"),
            ("Quest", "Quest000060", "nextKey", "Quest000050", "end or turn back"),
            ("UnitStat", "UnitStat201000", "note", "filler", "the first hour leads to this filler"),
        ];
        // A key that the sheet does not have is added as a copy of its first row, so a fault may
        // sit in a changed row or in a new one. Some are sums, such as 0.7 and 0.7 giving 1.4;
        // DropItemRound names itself, and the checker has to report that without following it
        // round for ever.
        foreach (var (sheet, key, column, value, _) in faults) Set(sheet, key, column, value);
        var problems = Problems();
        // Text, sheet and column must agree in one problem. The row's key is not compared here.
        Assert.All(faults, fault => Assert.Contains(problems, line => line.Contains(fault.Told) && line.Contains($"sheet {fault.Sheet}") && line.Contains($"column {fault.Column}")));
    }

    [Fact]
    public void What_no_player_could_come_across_or_use_is_found()
    {
        // The row is found by its key and a tab, so a longer key with the same beginning does not
        // match, and Single fails if the key is missing or doubled. Appending relies on the sheet
        // ending with a line break, or the twin would run on from the last row.
        void Twin(string sheet, string key, string twin) =>
            File.AppendAllLines(FileOf(sheet), [File.ReadAllLines(FileOf(sheet)).Single(line => line.StartsWith($"{key}\t", StringComparison.Ordinal)).Replace($"{key}\t", $"{twin}\t")]);
        Twin("Item/gear", "Item004011", "Item004098");
        Twin("Item/gear", "Item004011", "Item004099");
        // The craft makes Item004099 obtainable, so its only fault is that nothing takes it.
        // Item004098 is left with no source at all.
        Set("Craft", "Craft000000", "itemKey", "Item004099");
        Twin("Unit", "Unit000201", "Unit000999");
        Set("Town", "Town000001", "note", "filler");
        var problems = Problems();
        (string Key, string Told)[] faults = [("Item004098", "nothing gives"), ("Item004099", "nothing takes"), ("Unit000999", "brings this beast"), ("Town000001", "not shipped")];
        // The copies are valid rows in themselves, so the checker has to follow the links between
        // sheets to see that they lead nowhere.
        Assert.All(faults, fault => Assert.Contains(problems, problem => problem.Contains(fault.Key) && problem.Contains(fault.Told)));
    }

    [Fact]
    public void Faults_in_the_calendar_are_found()
    {
        (string Sheet, string Old, string New, string Told)[] faults =
        [
            ("EventInfo", "=12000 + n", "=11000 + n", "share ranking and board"),
            ("EventInfo", "Item720002", "Item720000", "has the same eventAsset"),
            ("PassGroup", "(n + 1) * turn", "(n + 1) * turn - 1", "a season's pass begins when"),
            ("EventReward", "\t21\tDAILY", "\t20\tDAILY", "one DAILY row"),
            ("RankReward", "\t51\t0\t", "\t51\t99\t", "the last band"),
        ];
        foreach (var (sheet, old, wrong, _) in faults)
        {
            // These sheets are folders with an events.tsv inside, so FileOf with the bare sheet
            // name would give a different path.
            var file = Path.Combine(Tables.Folder, sheet, "events.tsv");
            // Several cells hold formulas in n and turn, so one replacement can shift a whole
            // series of events: with 11000 in place of 12000, the numbers run into those of
            // another series.
            File.WriteAllText(file, File.ReadAllText(file).Replace(old, wrong));
        }
        var problems = Problems();
        Assert.All(faults, fault => Assert.Contains(problems, line => line.Contains(fault.Told)));
    }

    [Fact]
    public void A_workbook_comes_back_with_what_was_edited_and_nothing_else()
    {
        var (book, before) = (Path.Combine(_copy, "tables.xlsx"), File.ReadAllText(FileOf("Town")));
        // The string is verbatim, so the cell holds a backslash and an n, not a line break. The
        // comma in 1,234 and the zeros of 007 are the sort of thing a spreadsheet may reformat.
        Set("Town", "Town000001", "note", @"two\nlines, 1,234 and 007");
        var edited = File.ReadAllText(FileOf("Town"));
        Workbook.Export(Tables, book);
        // The sheet goes back to its old text after the export, so the edit exists only in the
        // workbook and the import has to bring it in.
        File.WriteAllText(FileOf("Town"), before);

        List<Problem> problems = [];
        // The result names the sheets that were rewritten; Town alone shows that the others came
        // through the workbook unchanged.
        Assert.Equal(["Town.tsv"], Workbook.Import(Tables, book, problems));
        Assert.Equal(1, new DBExcelDataHelper(book).GetFieldTypeRowForSheet("Town"));
        // The whole file is compared, so even a change of spacing or row order in the round trip
        // would fail.
        Assert.Equal(edited, File.ReadAllText(FileOf("Town")));
    }

    [Fact]
    public void A_workbook_with_one_bad_cell_changes_no_sheet()
    {
        var (book, town, world) = (Path.Combine(_copy, "tables.xlsx"), File.ReadAllText(FileOf("Town")), File.ReadAllText(FileOf("World")));
        // This edit is valid and is there to be held back: the bad cell in the other sheet must
        // stop it too.
        Set("Town", "Town000001", "power", "5");
        Set("World", "World001", "limitLv", "many");
        Workbook.Export(Tables, book);
        // Both sheets are restored after the export, so anything new in them later could only have
        // come from the import.
        File.WriteAllText(FileOf("Town"), town);
        File.WriteAllText(FileOf("World"), world);

        List<Problem> problems = [];
        Assert.Empty(Workbook.Import(Tables, book, problems));
        // There must be exactly one problem, and it has to lead to the cell by workbook, sheet,
        // row and column.
        Assert.Matches(@"tables\.xlsx.*sheet World, row World001, column limitLv", Assert.Single(problems).ToString());
        // Town still has its old text, so the import writes nothing until the whole workbook has
        // been read without a problem.
        Assert.Equal(town, File.ReadAllText(FileOf("Town")));
    }
}
