/*
 * Builds the title, summary line and prize rows that tell a player the chances of a draw. Of picks
 * one builder by the kind of draw; the builder reads the game's tables, filters and sorts the
 * entries, and makes a Row of each. ByWeight then turns raw weights into percentages, except for
 * charms, whose shares start from percentages in the defines. The order a builder gives its rows
 * is the order in which UIRatePopupView lists them. Nothing is kept between calls, so a sheet
 * tells what the tables held when it was built.
 */
using System.Globalization;

namespace Tovrin;

/// <summary>The chances of one draw, from the same tables that the draw uses.</summary>
public sealed partial record RateSheet(string Title, string Summary, IReadOnlyList<RateSheet.Row> Rows)
{
    /// <summary>From here on the rows of an event's draw are rewards for persistence, not lots.</summary>
    private const int FirstMilestoneIndex = 100;

    /// <summary>
    /// Multiplies the count of the roulette's first row only; it has no part in the chance.
    /// </summary>
    private const int MainPrizeFactor = 5;

    /// <param name="Key">Of a keepsake, an item, an option or a row of the Underfloor's draw, by the kind of draw; of a text for a heading.</param>
    /// <param name="Rate">In percent.</param>
    /// <param name="Count">How many the winner gets.</param>
    public readonly record struct Row(string Key, float Rate, int Count);

    /// <summary>
    /// The key counts only for the mimic and the roulette, the category only for the two events.
    /// Any other type, GIVEN among them, gets a sheet without rows, which the popup shows as empty.
    /// </summary>
    public static RateSheet Of(RATE_TYPE type, string rewardKey, int category) => type switch
    {
        RATE_TYPE.CHARM => Charms(),
        RATE_TYPE.ABYSS_PUB => AbyssPub(),
        RATE_TYPE.MIMIC => Mimic(rewardKey),
        RATE_TYPE.EVENT_LUMBERJACK => Lumberjack(category),
        RATE_TYPE.EVENT_ROULETTE => Roulette(category, rewardKey),
        _ => new RateSheet("", "", []),
    };

    private static RateSheet Charms()
    {
        // Both values are taken as percentages just as they stand: they go into the summary
        // unscaled, and the rows share them out.
        var (unique, legend) = (UtilDunmere.Define("Define_PUB_CHARM_WEIGHT"), UtilDunmere.Define("Define_PUB_CHARM_WEIGHT", 1));
        var charms = TableAccess.RowsOf(TableAccess.GetTableCharmDictionary()).Where(row => row.available && row.drawWeight >= 1).ToList();
        // A charm gets its grade's percentage times its part of the weights within that grade.
        // With 90 for the unique grade and two unique charms of weight 30 and 10, they get 67.5
        // and 22.5. Rows are sorted by raw weight across both grades, so the rates themselves need
        // not fall from row to row.
        var rows = charms.OrderByDescending(row => row.drawWeight)
            .Select(row => new Row(row.Key, (row.gradeType == GRADE_TYPE.LEGEND ? legend : unique) * row.drawWeight / charms.Where(other => other.gradeType == row.gradeType).Sum(static other => other.drawWeight), 0));
        var summary = $"{Line("LocalizeUIGrade000002", ColorSet.UniqueTextColor, unique)} \n {Line("LocalizeUIGrade000003", ColorSet.LegendTextColor, legend)}";
        return new RateSheet(ChancesOf(Text("LocalizeUICharm000000")), summary, [.. rows]);
    }

    private static RateSheet AbyssPub()
    {
        // The order by index matters beyond the display: the summary below names the first row as
        // the best prize, so the lowest index has to be that prize.
        var rows = ByWeight([.. Logic_PubAbyss.GetRandItemList().OrderBy(row => row.index).Select(row => new Row(row.Key, Logic_PubAbyss.WeightOf(row), row.rewardCount))]);
        var summary = "";
        // A row's key has to be converted before it names an item. Without rows, or without such
        // an item, the summary stays empty and the popup hides its line.
        if (rows.Count > 0 && TableAccess.GetTableItemData(Logic_PubAbyss.GetConvertRewardItemKey(rows[0].Key)) is { } best)
            summary = $"{UtilDunmere.AddColor(Text(best.name), ColorSet.LegendTextColor)} {Percent(rows[0].Rate)}";
        return new RateSheet(ChancesOf(Text("LocalizeUIAbyssPub000003")), summary, rows);
    }

    private static RateSheet Mimic(string dropTable)
    {
        // An unknown drop table gives no rows instead of failing. Known ones are listed from the
        // rarest drop to the commonest.
        var drops = TableAccess.GetTableDropItemData(dropTable)?.DropItemDatas ?? [];
        var rows = ByWeight([.. drops.OrderBy(drop => drop.Rate).Select(drop => new Row(drop.Key, drop.Rate, drop.Count))]);
        return new RateSheet(ChancesOf(Text("LocalizeUIBag000002")), "", rows);
    }

    private static RateSheet Lumberjack(int category)
    {
        // Filtered before the weights are summed, so the percentages add up to 100 over the lots
        // that are listed, and milestone rewards take no share.
        var lots = EventLots(category).Where(row => row.index < FirstMilestoneIndex && row.drawWeight >= 1).OrderByDescending(row => row.drawWeight).ToList();
        var rows = ByWeight(lots.ConvertAll(row => new Row(row.rewardType, row.drawWeight, row.rewardCount)));
        // Pairs rows with lots by position, since a Row doesn't carry the grade. This holds only
        // while both lists keep the same order and length, so sort or filter the lots before the
        // rows are made, not after.
        var legendRate = rows.Where((_, i) => lots[i].rewardGrade == GRADE_TYPE.LEGEND).Sum(row => row.Rate);
        var title = UtilDunmere.LocalizeFormat("LocalizeSeasonEventUiInfo58", Text("LocalizeUICharm000000"));
        return new RateSheet(title, Line("LocalizeUIGrade000003", ColorSet.LegendTextColor, legendRate), rows);
    }

    private static RateSheet Roulette(int category, string mainPrize)
    {
        // The chosen main prize goes first and the rare lots follow. Take(1) keeps a prize that is
        // listed twice from taking two places.
        var lots = EventLots(category).Where(row => row.rewardGrade == GRADE_TYPE.LEGEND && mainPrize.Length > 0 && row.rewardType == mainPrize).Take(1)
            .Concat(EventLots(category).Where(row => row.rewardGrade == GRADE_TYPE.RARE));
        // Each lot weighs 1, whatever its drawWeight: one main prize and four rare lots get 20
        // percent each. The factor goes by position, so a main prize with a count of 2 is listed
        // first with 10.
        var rows = ByWeight([.. lots.Select((row, i) => new Row(row.rewardType, 1, row.rewardCount * (i == 0 ? MainPrizeFactor : 1)))]);
        var title = $"{Text("LocalizeSeasonEventUiInfo67")} {Text("LocalizeSeasonEventUiInfo58")}";
        return new RateSheet(title, Text("LocalizeChance_ServedRates"), rows);
    }

    /// <summary>
    /// Evaluated anew at each enumeration, so the roulette, which calls it twice, goes through the
    /// table twice.
    /// </summary>
    private static IEnumerable<TableEventGachaData> EventLots(int category) =>
        TableAccess.RowsOf(TableAccess.GetTableEventGachaDictionary()).Where(row => row.category == category);

    /// <summary>Turns weights into percentages.</summary>
    private static List<Row> ByWeight(List<Row> weighted)
    {
        // Rate holds a weight on the way in and a percentage on the way out: weights 1 and 3
        // become 25 and 75. A sum of zero gives 0 for each row instead of a division by zero, and
        // UIRateCell leaves such a rate blank.
        var sum = weighted.Sum(row => row.Rate);
        return weighted.ConvertAll(row => row with { Rate = sum > 0 ? row.Rate / sum * 100 : 0 });
    }

    private static string Line(string nameKey, Color color, float rate) => $" {ChancesOf(UtilDunmere.AddColor(Text(nameKey), color))} : {Percent(rate)}";

    private static string ChancesOf(string what) => UtilDunmere.LocalizeFormat("LocalizeSeasonEventDropRateAD000001", what);

    /// <summary>
    /// Up to seven significant digits without trailing zeros, and a decimal point in any language:
    /// 12.5 becomes "12.5%".
    /// </summary>
    private static string Percent(float rate) => rate.ToString("G7", CultureInfo.InvariantCulture) + "%";

    private static string Text(string key) => UtilDunmere.Localize(key);
}
