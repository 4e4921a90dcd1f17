/*
 * Draws what the expanded sheets and the numbers of balance.tsv amount to, as one complete svg.
 * Draw stacks three charts computed from the book and, if there is a played month, that month's
 * charts and a list of what opened on which day. The values come from Column and from rows looked
 * up in the book, and Chart does the drawing.
 */
namespace Tovrin.TableTool;

/// <summary>What the sheets make of balance.tsv, as one picture: whoever turns a number sees what it does.</summary>
/// <param name="month">Is drawn below, where one was played.</param>
public sealed class Curves(Book book, IReadOnlyDictionary<string, double> balance, PlayedMonth? month = null)
{
    /// <summary>
    /// Levels 0 to 60, so that the last label on the axis, which stands at steps of ten, falls on
    /// the right edge.
    /// </summary>
    private const int Levels = 61;
    private const int LineHeight = 18;

    public string Draw()
    {
        Chart[] charts = [Time(), Power(), Income(), .. month?.Charts ?? []];
        var (top, lines) = (charts.Length * Chart.Height, month?.Openings.Prepend("What opened when").ToList() ?? []);
        var drawn = charts.Select(static (chart, i) => $"""<g transform="translate(0 {i * Chart.Height})">{chart.Draw()}</g>""")
            .Concat(lines.Select((line, i) => $"""<text x="90" y="{top + ((i + 1) * LineHeight)}" font-weight="{(i == 0 ? "bold" : "normal")}">{line}</text>"""));
        // One line more than there are lines of text is left as a margin: three charts without a
        // month give 3 * 360 + 18 = 1098.
        return $"""
            <svg xmlns="http://www.w3.org/2000/svg" width="{Chart.Width}" height="{top + ((lines.Count + 1) * LineHeight)}" font-family="sans-serif" font-size="13">
            <rect width="100%" height="100%" fill="white"/>
            {string.Join('\n', drawn)}
            </svg>
            """;
    }

    private Chart Time()
    {
        // Index 0 is the first level, hence level + 1: the experience of a kill is taken to grow
        // in step with the level. With 10 kills a minute and 5 for a monster, index 1 earns 100 a
        // minute, so a needExp of 300 takes 3 minutes.
        var minutes = Column("UserLevel", "needExp").Select((exp, level) => exp / (balance["kills_a_minute"] * balance["monster_exp"] * (level + 1))).ToList();
        return new Chart("Minutes to a player level", ("for this level", minutes), ("in all", [.. minutes.Select((_, level) => minutes.Take(level + 1).Sum())]));
    }

    private Chart Power()
    {
        // The unit's row holds no stats itself; its statKey leads to the row that does.
        var hero = book.Find(book.Find("Unit000001")!["statKey"])!;
        // Growth is linear, and level 0 shows the bare starting value.
        List<double> Grown(string start, string step) => [.. Enumerable.Range(0, Levels).Select(level => hero.Number(start) + (hero.Number(step) * level))];
        return new Chart("The first hero, untrained, and a beast of the same level (world 1 ends near 40)",
            ("beast's health", Column("BaseStat", "hp")), ("hero's damage", Grown("damage", "growthDamage")),
            ("hero's health", Grown("hp", "growthHp")), ("beast's damage", Column("BaseStat", "damage")));
    }

    private Chart Income() => new("Gold: a hero's level, and an hour away on that floor of the Tall Candle",
        ("cost of the level", Column("Growth", "resourceAmount")),
        ("an hour away", [.. book["IdleReward"].Take(Levels).Select(static floor => floor.Number("rewardAmount"))]));

    /// <summary>
    /// Rows of other categories would continue the curve with a second series, so category 0 alone
    /// is taken, in the order of the sheet.
    /// </summary>
    private List<double> Column(string sheet, string column) => [.. book[sheet].Where(static row => row["category"] == "0").Take(Levels).Select(row => row.Number(column))];
}
