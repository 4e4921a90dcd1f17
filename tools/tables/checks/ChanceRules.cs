/*
 * Checks the rows of the wheel, the wool, the dice and the pets, mostly in EventGacha, where a
 * game is a category. Check joins the findings of the four methods; Count, Track and Targets hold
 * the rules that several games share. In these rows a weight of 0 marks a target, and an index
 * from 900 on marks the track, whose weights are thresholds.
 */
namespace Tovrin.TableTool;

/// <summary>The games of chance pick their rows by weight, grade and index, and a wrong row would spoil them in silence.</summary>
public sealed class ChanceRules(Book book)
{
    private const int Wool = 0, Wheel = 1, Dice = 5;
    private const int FirstOfTrack = 900;
    private const int Plates = 8, Balls = 10;

    /// <summary>
    /// TheWool demands that these, and no other prizes, are ETC items below LEGEND.
    /// </summary>
    private static readonly string[] Multipliers = ["Item009080", "Item009081", "Item009082"];

    public IEnumerable<Problem> Check() => [.. TheWheel(), .. TheWool(), .. TheDice(), .. ThePets()];

    private static bool IsTarget(Entry row) => row.Number("drawWeight") == 0;

    /// <summary>
    /// The fault is pinned to the first row, since a wrong count belongs to none in particular. A
    /// game without rows therefore reports nothing.
    /// </summary>
    private static IEnumerable<Problem> Count(List<Entry> all, Func<Entry, bool> isOne, int wanted, string what) =>
        all.Count(isOne) is var count && count != wanted ? all.Take(1).Select(row => row.Fault("category", $"the game needs {wanted} {what}, and has {count}")) : [];

    private static IEnumerable<Problem> Track(List<Entry> all, int[] indexes)
    {
        var track = all.FindAll(static row => row.Number("index") >= FirstOfTrack);
        // SequenceEqual compares order as well as content, so a missing, extra or misplaced row is
        // a fault. As in Count, a game without rows is passed over.
        if (all.Count > 0 && !track.Select(static row => (int)row.Number("index")).SequenceEqual(indexes))
            yield return all[0].Fault("index", $"the track of this game has the rows {string.Join(", ", indexes)}, in this order");
        // Equal thresholds are faults as well: 5, 10, 10 reports the third row.
        foreach (var (before, row) in track.Zip(track.Skip(1)))
            if (row.Number("drawWeight") <= before.Number("drawWeight")) yield return row.Fault("drawWeight", "the thresholds of a track must rise");
    }

    /// <summary>
    /// Finds other rows with a target's item. Two targets with the same item are reported twice,
    /// once for each of them.
    /// </summary>
    private static IEnumerable<Problem> Targets(List<Entry> all, IEnumerable<Entry> among) =>
        from target in all.Where(IsTarget)
        from other in among
        where other != target && other["rewardType"] == target["rewardType"]
        select other.Fault("rewardType", $"{target.Key} offers this item as a target, and a target's count is taken from the first row that names it");

    private List<Entry> Lots(int category) => [.. book["EventGacha"].Where(row => row.Number("category") == category)];

    private IEnumerable<Problem> TheWheel()
    {
        // Eight plates stand behind the counts: seven NORMAL and seven RARE rows of weight 1, and
        // eight UNIQUE ones. A UNIQUE row with rewardCount 3 needs an item whose image is
        // "times-3". The track runs from 900 to 919 without a gap.
        var rows = Lots(Wheel);
        return
        [
            .. Count(rows, static row => row["rewardGrade"] == "NORMAL" && row.Number("drawWeight") == 1, Plates - 1, "NORMAL rows of weight 1"),
            .. Count(rows, static row => row["rewardGrade"] == "RARE" && row.Number("drawWeight") == 1, Plates - 1, "RARE rows of weight 1"),
            .. Count(rows, static row => row["rewardGrade"] == "UNIQUE", Plates, "UNIQUE rows, the multipliers"),
            .. Count(rows, IsTarget, 4, "targets of weight 0"),
            .. rows.Where(static row => IsTarget(row) != (row["rewardGrade"] == "LEGEND")).Select(static row => row.Fault("rewardGrade", "the targets, and only they, are LEGEND and of weight 0")),
            .. rows.Where(static row => row.Number("index") >= FirstOfTrack && row["rewardGrade"] != "NORMAL").Select(static row => row.Fault("rewardGrade", "the track's rows are NORMAL")),
            .. rows.Where(row => row["rewardGrade"] == "UNIQUE" && book.Find("Item", row["rewardType"])?["image"] != $"times-{row["rewardCount"]}")
                .Select(static row => row.Fault("rewardType", "a multiplier's plate shows only its item's picture, which must be its number")),
            .. Targets(rows, rows),
            .. Track(rows, [.. Enumerable.Range(FirstOfTrack, 20)]),
        ];
    }

    private IEnumerable<Problem> TheWool()
    {
        var rows = Lots(Wool);
        // The wool's targets are compared with the whole sheet, not just with its own rows as on
        // the wheel, so the same item in another game is a fault too.
        foreach (var problem in Count(rows, IsTarget, 4, "targets of weight 0").Concat(Targets(rows, book["EventGacha"]))) yield return problem;
        if (rows.Count > 0 && rows.Count(static row => !IsTarget(row)) < Balls - 1) yield return rows[0].Fault("drawWeight", $"a basket needs {Balls - 1} rows with a weight");
        // The two sides must agree: an item of the list that is not ETC below LEGEND is a fault,
        // and so is such an item outside the list. Rewards without a row in Item are passed over.
        foreach (var row in rows)
            if (book.Find("Item", row["rewardType"]) is { } item && (item["itemType"] == "ETC" && item["itemGrade"] != "LEGEND") != Multipliers.Contains(item.Key))
                yield return row.Fault("rewardType", "the multipliers, and no other prize, are ETC items below LEGEND");
    }

    /// <summary>Only without 907, and without a row beyond 913, do a chair's card and its track agree.</summary>
    private IEnumerable<Problem> TheDice() => Track(Lots(Dice), [.. Enumerable.Range(FirstOfTrack, 14).Where(static index => index != 907)]);

    private IEnumerable<Problem> ThePets()
    {
        var pets = book["EventPet"].ToList();
        foreach (var pet in pets)
        {
            if (pet.Number("needEXP") < 1) yield return pet.Fault("needEXP", "a pet needs some experience to grow");
            if (pet.List("dungReward_DropItem").Length != pet.List("dungReward_Rate").Length) yield return pet.Fault("dungReward_Rate", "each drop table needs its weight");
            // The rates must add up to 1. The bound lies slightly lower because sums of fractions
            // are inexact: ten times 0.1 gives a little less than 1 in floating point.
            foreach (var column in (string[])["reward_DropItem", "dungReward_DropItem"])
                if (pet.List(column) is var tables && (tables.Length == 0 || tables.Any(key => book.Find("DropItem", key)?.Numbers("itemRates").Sum() < 0.99999)))
                    yield return pet.Fault(column, "a pet's drop tables must always yield");
        }
        // The position in the list is the grade less one: weights 0.7, 0.3, 0 need pets of grades
        // 1 and 2, but none of grade 3. Without pets there is nothing to compare.
        foreach (var egg in book["Define"].Where(row => pets.Count > 0 && row.Key.EndsWith("_EGG_RATE", StringComparison.Ordinal)))
            foreach (var (i, weight) in egg.Numbers("value").Index())
                if (weight > 0 && !pets.Exists(pet => pet.Number("grade") == i + 1)) yield return egg.Fault("value", $"no pet has grade {i + 1}");
    }
}
