/*
 * Holds single sheets against what the game expects of them, mostly without looking at other
 * sheets. Check runs all the rules at once and returns one list. Rules that judge a row by one
 * condition go through Broken, which turns the rows that meet it into faults; the others build
 * their own. Sprites come from the built content, everything else from the book.
 */
using System.Text.RegularExpressions;

namespace Tovrin.TableTool;

/// <summary>What the game takes for granted about single sheets, and would meet only as an odd fault far from its cause.</summary>
public sealed partial class SingleSheetRules(Book book, BuiltContent built)
{
    /// <summary>Settings that are read by position.</summary>
    private static readonly Dictionary<string, int> ValueCounts = new()
    {
        ["SAVE_RESOURCE_MAX"] = 3,
        ["RUINS_RESOURCE_VALUE"] = 2,
        ["ELITE_MONSTER_LEVEL"] = 4,
        ["DEFENCE_GRADE_BONUS"] = 5,
        ["ABYSS_DROP_ITEM_LEVEL"] = 2,
        ["BUILDING_RESOURCE_INIT"] = 4,
        ["GRADE_FIRST_RATE"] = 4,
        ["PUB_GRADE_WEIGHT"] = 4,
        ["PUB_GRADE_MIN"] = 4,
        ["PUB_GRADE_MAX"] = 4,
        ["PUB_MILEAGE_SUPER_RATE"] = 4,
        ["PUB_COST"] = 3,
        ["PUB_MILEAGE_ADD"] = 3,
        ["PUB_BONUS_MAX"] = 2,
    };

    /// <summary>
    /// Endings that a unit's prefab must have as sprites, next to its "_Icon".
    /// </summary>
    private static readonly string[] UnitPictures = ["_Idle_1", "_Img"];

    public IEnumerable<Problem> Check() => [.. Drops(), .. Texts(), .. Settings(), .. Units(), .. Sounds(), .. Bullets(), .. AbyssOptions(), .. BossHunts(), .. Events(), .. Products(), .. Guide()];

    /// <summary>The rates of a drop table are shares of 1, and no table may lead back to itself.</summary>
    private IEnumerable<Problem> Drops()
    {
        foreach (var table in book["DropItem"])
        {
            // The small margin lets through rounding in sums of fractions. A sum below 1 is
            // allowed.
            if (table.Numbers("itemRates").Sum() is > 1.00001 and var sum) yield return table.Fault("itemRates", $"the rates add up to {sum:0.###}, what lies above 1 never drops");
            if (LeadsTo(table, table.Key, [])) yield return table.Fault("itemKeys", "the table leads back to itself");
        }

        // Goes down through the tables that a table names; a name that is no row of DropItem ends
        // its path. The set lets each inner table be entered once, so a circle that does not pass
        // through the key still ends. If A names B, and B and C name each other, B and C are
        // reported but A is not.
        bool LeadsTo(Entry table, string key, HashSet<string> seen) => table.List("itemKeys")
            .Any(next => next == key || (book.Find("DropItem", next) is { } inner && seen.Add(next) && LeadsTo(inner, key, seen)));
    }

    /// <summary>Every language fills the same blanks.</summary>
    private IEnumerable<Problem> Texts()
    {
        foreach (var text in book["Localize"])
        {
            if (text["en"].Length == 0) yield return text.Fault("en", "the text is empty");
            // Every column after the first is taken for a language, so a column of another kind in
            // Localize would be checked as a text too.
            foreach (var language in text.Sheet.Columns.Skip(1).Select(static column => column.name))
                if (!Blanks(text[language]).SetEquals(Blanks(text["en"]))) yield return text.Fault(language, $"other blanks than in English: \"{text["en"]}\"");
        }

        // Compared as sets, blanks may change their order or be repeated: "{0} of {1}" agrees with
        // "{1}: {0}", but not with "{0}".
        static HashSet<string> Blanks(string text) => [.. Blank().Matches(text).Select(static blank => blank.Value)];
    }

    /// <summary>All pages of the guide count from its start: a goal that asks for no more than an earlier one of its kind is done before its page opens.</summary>
    private IEnumerable<Problem> Guide() =>
        from goals in book["GuideQst"].GroupBy(static goal => (goal["questType"], goal["questKey"]))
        from pair in goals.Zip(goals.Skip(1))
        where pair.Second.Number("questValue") <= pair.First.Number("questValue")
        select pair.Second.Fault("questValue", $"{pair.First.Key} asks for as much on an earlier page");

    /// <summary>
    /// A setting missing from Define is passed over; only a wrong number of values is reported.
    /// Other checks lean on these counts, such as the four elite bonuses that OutingRules picks by
    /// rank.
    /// </summary>
    private IEnumerable<Problem> Settings() =>
        from wanted in ValueCounts
        let setting = book.Find("Define_" + wanted.Key)
        where setting is not null && setting.List("value").Length != wanted.Value
        select setting.Fault("value", $"needs {wanted.Value} values");

    /// <summary>
    /// Only units whose icon was built are judged. With "Wolf_Icon" present, "Wolf_Idle_1" and
    /// "Wolf_Img" must be there too.
    /// </summary>
    private IEnumerable<Problem> Units() =>
        from unit in book["Unit"]
        from ending in UnitPictures
        where built.Sprites.Contains(unit["prefab"] + "_Icon") && !built.Sprites.Contains(unit["prefab"] + ending)
        select unit.Fault("prefab", $"there is no sprite \"{unit["prefab"] + ending}\"");

    /// <summary>
    /// The two tests must agree, so the rule works both ways: "bgm" in the name without the
    /// playType BGM is reported, and so is the reverse. The case of the letters counts.
    /// </summary>
    private IEnumerable<Problem> Sounds() => Broken("Sound", "name", "music, and nothing else, has \"bgm\" in its name",
        static sound => sound["name"].Contains("bgm", StringComparison.Ordinal) != (sound["playType"] == "BGM"));

    private IEnumerable<Problem> Bullets() => Broken("Bullet", "paramTypes", "a type stands twice",
        static bullet => bullet.List("paramTypes").Distinct().Count() < bullet.List("paramTypes").Length);

    /// <summary>
    /// Options of one category count as one kind. With max 3 and five options in two categories, 2
    /// is less than 3 and the row is reported; with only two options, of different categories, 2 is
    /// enough. A name without a row counts in the length but not among the kinds.
    /// </summary>
    private IEnumerable<Problem> AbyssOptions() => Broken("AbsOpt", "subOpts", "offers fewer kinds than can be drawn", options =>
        options.List("subOpts").Select(book.Find).OfType<Entry>().DistinctBy(static option => option["category"]).Count()
        < Math.Min(options.Number("max"), options.List("subOpts").Length));

    /// <summary>
    /// Six numbers make the three pairs whose order OutingRules checks. The 15 here must stay equal
    /// to its HuntLevels.
    /// </summary>
    private IEnumerable<Problem> BossHunts() =>
    [
        .. Broken("BossHuntDungeon", "displayItems", "needs 3 items", static hunt => hunt.List("displayItems").Length != 3),
        .. Enumerable.Range(1, 15).Select(static level => $"dropItem{level}Rate")
            .SelectMany(column => Broken("BossHuntDungeon", column, "needs 3 pairs of numbers", hunt => hunt.List(column).Length != 6)),
    ];

    private IEnumerable<Problem> Events() => Broken("EventInfo", "endTime", "an event with a personal window needs a start and an end, else it never ends",
        static info => info["limitType"] is "4" or "8" && (info.Number("startTime") <= 0 || info.Number("endTime") <= 0));

    /// <summary>
    /// Tries each shorter beginning of the key: with "Shop15" and "Shop150" in the sheet, the
    /// longer is reported. Find searches the whole book, so the sheets are compared to let a like
    /// key elsewhere pass.
    /// </summary>
    private IEnumerable<Problem> Products() => Broken("Shop", "key", "texts are searched for these keys, so none may be the beginning of another",
        product => Enumerable.Range(1, product.Key.Length - 1).Any(length => book.Find(product.Key[..length])?.Sheet == product.Sheet));

    /// <summary>
    /// The condition is true for a bad row, not for a good one.
    /// </summary>
    private IEnumerable<Problem> Broken(string sheet, string column, string text, Func<Entry, bool> isBroken) =>
        book[sheet].Where(isBroken).Select(entry => entry.Fault(column, text));

    /// <summary>
    /// Matches one digit between braces, so neither "{10}" nor a blank with a format, such as
    /// "{0:0}", is compared.
    /// </summary>
    [GeneratedRegex(@"\{\d\}")]
    private static partial Regex Blank();
}
