/*
 * Checks that certain columns rise from row to row, that common fish hold enough of a group's
 * weight, and that the lumberjack's stage is high enough. Check gathers all of it into one list;
 * Rising and CommonShare do the comparing.
 */
namespace Tovrin.TableTool;

/// <summary>What the games of skill take for granted in their rows.</summary>
public static class ArcadeRules
{
    private const int RareGrade = 4, LeastStageLogs = 20, LastLot = 99;
    private const double LeastCommonShare = 0.8;

    /// <summary>
    /// Categories of FishGroup and of EventGacha. They are tested one by one, because the values
    /// may start afresh in the next category.
    /// </summary>
    private static readonly int[] Waters = [1, 2], Draws = [2, 3, 4];

    public static IEnumerable<Problem> Check(Book book) =>
    [
        .. Waters.SelectMany(water => Rising(book["FishGroup"].Where(row => row.Number("category") == water), "minDepth")),
        .. Draws.SelectMany(draw => Rising(book["EventGacha"].Where(row => row.Number("category") == draw && row.Number("index") > LastLot), "drawWeight")),
        .. Rising(book["CoReward"].Where(static row => row.Number("category") == 0), "score"),
        .. book["FishGroup"].Where(row => CommonShare(book, row) < LeastCommonShare)
            .Select(static row => row.Fault("fishRateList", "every rare fish calls another: grades 1 to 3 need at least 80% of the weight")),
        .. book["Define"].Where(static row => row.Key == "Define_LUMBERJACK_STAGE_WEIGHT" && row.Number("value") < LeastStageLogs)
            .Select(static row => row.Fault("value", $"a stage is at least as high as the {LeastStageLogs} logs that are seen")),
    ];

    /// <summary>
    /// Rows are compared in the order of the sheet, and equal values are faults too: 10, 20, 20
    /// reports the third row and names the second.
    /// </summary>
    private static IEnumerable<Problem> Rising(IEnumerable<Entry> rows, string column) => rows.Zip(rows.Skip(1))
        .Where(pair => pair.Second.Number(column) <= pair.First.Number(column)).Select(pair => pair.Second.Fault(column, $"it must be higher than that of {pair.First.Key}"));

    private static double CommonShare(Book book, Entry group)
    {
        // Fish and weights belong together by position in their two lists.
        var lots = group.List("fishList").Zip(group.List("fishRateList").Select(int.Parse)).ToList();
        // Weights 70, 15 and 15 with one rare fish of 15 give 85 / 100 = 0.85, which passes. A
        // fish without a row compares as null, which is not below RareGrade, so its weight doesn't
        // count as common.
        return lots.Where(lot => book.Find("Fish", lot.First)?.Number("fishGrade") < RareGrade).Sum(static lot => lot.Second) / (double)lots.Sum(static lot => lot.Second);
    }
}
