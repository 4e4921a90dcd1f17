/*
 * Checks rules that span cells, rows and sheets: links to other names, lists of equal length, drop
 * tables and blanks in translated texts. Check runs the four groups one after another and gathers
 * their problems in one list. They read cells through the column positions of each sheet, so the
 * sheets must already have been read without problems. A sheet or column that a rule names in code
 * must exist, or the lookup throws.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Tovrin.TableTool;

/// <summary>What must hold among the sheets, beyond each cell by itself.</summary>
public sealed partial class ContentRules(IReadOnlyList<Sheet> sheets, string content, IReadOnlySet<string> sprites)
{
    /// <summary>Columns whose lists belong together, entry by entry.</summary>
    private static readonly string[][] Parallel =
    [
        ["DropItem", "itemKeys", "itemRates", "itemCount"],
        ["SkillCondition", "conditionTypes", "conditionCompares", "conditionValues"],
        ["Bullet", "paramTypes", "paramValues"],
        ["Option", "Options", "oWeights", "oPower"],
        ["Craft", "itemKeys", "itemCount"],
        ["Equip", "dropItems", "dropValues"], ["Equip", "rfItems", "rfValues", "rfAdds"], ["Equip", "oprItems", "oprValues"],
        ["WorldBuilding", "needResources", "needAmount"], ["WorldBuilding", "addStorageType", "addStorageAmount"],
        ["WorldBuilding", "buildRewardType", "buildRewardID", "buildRewardAmount"],
        ["GlobalUpgrade", "needResource", "needValue"],
        ["IdleReward", "rewardItem", "rewardAmount"], ["IdleReward", "rareRewardItem", "rareRewardAmount", "rareRewardTime"],
        ["Tower", "rewardItems", "rewardAmounts"], ["StoryDungeon", "reward", "rewardCount"],
        ["BossHuntDungeon", "IncDamageByTime", "IncDamgeRateTime", "IncScaleByTime"],
        ["Shop", "rewardKeyList", "amountMinList", "amountMaxList"], ["SDP", "freeReward", "freeAmount"], ["SDP", "premiumReward", "premiumAmount"],
        ["MilestonFund", "premiumReward", "premiumAmount"], ["FishGroup", "fishList", "fishRateList"],
        ["GuideQst", "rewardKeyList", "amountList"], ["GuideQstRwd", "rewardKeyList", "amountList"], ["InstantQuest_Reward", "rewardKeyList", "amountList"],
        ["BK", "rewardKeyList", "amountList"], ["Raid", "rewards", "rewardValues"], ["RankReward", "rewardKeys", "rewardAmounts"],
        ["Unit", "prevColor", "newColor", "colorTolerance"], ["Dialog", "sTalkHero", "sTalkLocal"],
    ];

    private readonly Dictionary<string, Sheet> _byName = sheets.ToDictionary(static sheet => sheet.Name);
    /// <summary>
    /// Links test many names against the same sheet, so the keys are kept as sets.
    /// </summary>
    private readonly Dictionary<string, HashSet<string>> _keys = sheets.ToDictionary(static sheet => sheet.Name, static sheet => sheet.Rows.Select(static row => row.Key).ToHashSet());

    public IEnumerable<Problem> Check() => [.. Links(), .. ParallelLists(), .. Drops(), .. Placeholders()];

    /// <summary>links.tsv says which columns name something else. An empty cell names nothing.</summary>
    private IEnumerable<Problem> Links()
    {
        foreach (var line in File.ReadLines(Path.Combine(content, "links.tsv")).Where(static line => !line.StartsWith('#')))
        {
            // "Shop.rewardKeyList", a tab and "Unit|Equip" give the sheet Shop, the column
            // rewardKeyList and two targets, of which one has to know the name.
            var (sheetName, column, targets) = (line.Split('.')[0], line.Split('.', '\t')[1], line.Split('\t')[1].Split('|'));
            // ColumnOf gives -1 for an unknown column and 0 for the key; neither is accepted as
            // the source of a link.
            if (!_byName.TryGetValue(sheetName, out var sheet) || sheet.ColumnOf(column) is not (> 0 and var place))
            {
                yield return new Problem(Path.Combine(content, "links.tsv"), 1, sheetName, "", column, "there is no such column");
                continue;
            }
            // Only a list column is split at commas; any other cell is one name, commas included.
            foreach (var row in sheet.Rows)
                foreach (var name in sheet.Columns[place].isList ? row.Cells[place].Split(',') : [row.Cells[place]])
                    if (name.Length > 0 && !targets.Any(target => Exists(target, sheetName, name))) yield return sheet.At(row, column, $"there is no {string.Join(" or ", targets)} \"{name}\"");
        }
    }

    /// <summary>
    /// A target is "sprite", "grade" or else the name of a sheet, which must exist. With no sprites
    /// given, every picture name passes. A Unit named "Fox" needs the picture "Fox_Icon", and a
    /// grade is compared after "_HAS" is taken out.
    /// </summary>
    private bool Exists(string target, string sheet, string name) => target switch
    {
        "sprite" => sprites.Count == 0 || sprites.Contains(sheet == "Unit" ? name + "_Icon" : name),
        "grade" => Enum.IsDefined(typeof(GRADE_TYPE), name.Replace("_HAS", "", StringComparison.Ordinal)),
        _ => _keys[target].Contains(name),
    };

    private IEnumerable<Problem> ParallelLists()
    {
        foreach (var lists in Parallel)
        {
            var sheet = _byName[lists[0]];
            foreach (var row in sheet.Rows)
            {
                // The first column of a group sets the length for the others. With itemKeys "a,b"
                // and itemRates "0.5" the problem is told at itemRates: 1 entry against 2. Empty
                // entries are not counted.
                var lengths = lists.Skip(1).Select(column => (column, Count: List(sheet, row, column).Length)).ToList();
                // When all lengths agree, Find returns a default tuple whose column is null, and
                // the pattern fails. Otherwise only the first differing column of the row is told.
                if (lengths.Find(list => list.Count != lengths[0].Count) is { column: { } odd } other)
                    yield return sheet.At(row, odd, $"has {other.Count} entries, {lengths[0].column} has {lengths[0].Count}");
            }
        }
    }

    /// <summary>The rates of a drop table are shares of 1, and no table may lead back to itself.</summary>
    private IEnumerable<Problem> Drops()
    {
        var sheet = _byName["DropItem"];
        // Grouping keeps a repeated key from throwing here; the first row with that key is the one
        // followed.
        var byKey = sheet.Rows.GroupBy(static row => row.Key).ToDictionary(static rows => rows.Key, static rows => rows.First());
        foreach (var row in sheet.Rows)
        {
            var sum = List(sheet, row, "itemRates").Sum(static rate => double.TryParse(rate, CultureInfo.InvariantCulture, out var value) ? value : 0);
            // The small margin lets through sums that rounding lifts just above 1.
            if (sum > 1.00001) yield return sheet.At(row, "itemRates", FormattableString.Invariant($"the rates add up to {sum:0.###}, what lies above 1 never drops"));
            if (LeadsTo(row, row.Key, [])) yield return sheet.At(row, "itemKeys", "the table leads back to itself");
        }

        // Follows the item keys that are themselves drop tables. If A holds B and B holds A, the
        // search from A enters B, finds A and returns true. The seen set ends loops that don't
        // contain the starting key: with A to B, B to C and C to B, the problem is told for B and
        // C, not for A.
        bool LeadsTo(SheetRow row, string key, HashSet<string> seen) => List(sheet, row, "itemKeys")
            .Any(next => next == key || (byKey.TryGetValue(next, out var inner) && seen.Add(next) && LeadsTo(inner, key, seen)));
    }

    /// <summary>Every language fills the same blanks.</summary>
    private IEnumerable<Problem> Placeholders()
    {
        var sheet = _byName["Localize"];
        var english = sheet.ColumnOf("en");
        foreach (var row in sheet.Rows)
        {
            if (row.Cells[english].Length == 0) yield return sheet.At(row, "en", "the text is empty");
            // Starts behind the key. Blanks are compared as sets, so a language may change their
            // order or repeat one, but may neither lack nor add one.
            for (var i = 1; i < row.Cells.Length; i++)
                if (!Blanks(row.Cells[i]).SetEquals(Blanks(row.Cells[english]))) yield return sheet.At(row, sheet.Columns[i].name, $"other blanks than in English: \"{row.Cells[english]}\"");
        }

        static HashSet<string> Blanks(string text) => [.. Blank().Matches(text).Select(static blank => blank.Value)];
    }

    /// <summary>
    /// Drops empty entries, so an empty cell is a list of length 0 and not one empty name.
    /// </summary>
    private static string[] List(Sheet sheet, SheetRow row, string column) => row.Cells[sheet.ColumnOf(column)].Split(',', StringSplitOptions.RemoveEmptyEntries);

    [GeneratedRegex(@"\{\d\}")]
    private static partial Regex Blank();
}
