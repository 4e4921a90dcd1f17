/*
 * Runs four groups of checks over the book and joins their problems into one list: wave times and
 * levels, raid phases, hunt levels with their drop ranges, and ranking places. The groups share
 * only constants, so their order decides nothing but the order of the reports.
 */
namespace Tovrin.TableTool;

/// <summary>What Full House, Closing Time, Late Checkout and the weekly rankings take for granted.</summary>
public static class OutingRules
{
    private const int HuntLevels = 15, RaidPhases = 3;
    /// <summary>
    /// The position here picks the bonus from Define_ELITE_MONSTER_LEVEL, so the order must match
    /// that setting's values.
    /// </summary>
    private static readonly string[] Ranks = ["ELITE_1", "ELITE_2", "ELITE_3", "BOSS"];
    private static readonly string[] WeeklyRankings = ["0", "1", "2"];

    public static IEnumerable<Problem> Check(Book book) => [.. Waves(book), .. Raids(book), .. Hunts(book), .. Places(book)];

    private static IEnumerable<Problem> Waves(Book book)
    {
        var levels = book["Defence"].Select(static wave => wave.Number("monsterLv")).ToHashSet();
        var bonus = book.Find("Define_ELITE_MONSTER_LEVEL")?.Numbers("value") ?? [];
        foreach (var stage in book["DefenceGroup"])
        {
            // Starts below 0 so that a first wave at time 0 passes. Times 0, 30, 30 fault the
            // third wave.
            var before = -1.0;
            foreach (var wave in book["Defence"].Where(wave => wave["category"] == stage["category"]).OrderBy(static wave => wave.Number("wave")))
            {
                if (wave.Number("appearTime") <= before || wave.Number("appearTime") >= stage.Number("limitTime"))
                    yield return wave.Fault("appearTime", $"must lie after the wave before it, and before the limitTime of {stage.Key}");
                before = wave.Number("appearTime");
                // An elite value outside Ranks has index -1, for which ElementAtOrDefault gives a
                // bonus of 0. A BOSS wave of level 20 with a bonus of 5 needs a wave of monsterLv
                // 25, in whatever stage.
                if (!levels.Contains(wave.Number("monsterLv") + bonus.ElementAtOrDefault(Array.IndexOf(Ranks, wave["elite"]))))
                    yield return wave.Fault("monsterLv", "with its elite bonus it is no wave's level, so the kill gives no experience");
            }
        }
    }

    private static IEnumerable<Problem> Raids(Book book)
    {
        foreach (var raid in book["Raid"])
        {
            if (raid.List("contribution").Length != raid.List("rewards").Length) yield return raid.Fault("rewards", "needs one for each threshold");
            // The named row serves only to find the category that Boss shares. With no such boss
            // the length below is null, which differs from 3, so the raid is reported.
            var boss = book["Boss"].FirstOrDefault(row => row["category"] == book.Find(raid["boss"])?["category"]);
            if (raid.List("phTime").Length + 1 != RaidPhases || boss?.List("phaseSkills").Length != RaidPhases)
                yield return raid.Fault("phTime", "two parties need two timed phases, and a boss with three skill groups");
        }
    }

    private static IEnumerable<Problem> Hunts(Book book)
    {
        foreach (var hunt in book["BossHuntDungeon"])
        {
            if (hunt.List("levelBaseStat").Length != HuntLevels) yield return hunt.Fault("levelBaseStat", $"needs {HuntLevels} levels");
            // The numbers are read in pairs: 0, 5 passes and 5, 5 fails. A last number without a
            // partner is compared with itself, and so fails too.
            foreach (var column in Enumerable.Range(1, HuntLevels).Select(static level => $"dropItem{level}Rate"))
                if (hunt.Numbers(column).Chunk(2).Any(static range => range[0] >= range[^1])) yield return hunt.Fault(column, "the second of a pair is never reached, so it must be the larger");
        }
    }

    /// <summary>Every place is paid: each range begins where the one before it ends, and the last is open.</summary>
    private static IEnumerable<Problem> Places(Book book)
    {
        foreach (var rows in WeeklyRankings.Select(category => book["RankReward"].Where(row => row["category"] == category).ToList()))
        {
            var next = 1.0;
            foreach (var row in rows)
            {
                // A minRank of 0 counts as 1. Ranges 0 to 1, 2 to 10 and 11 to 0 pass, in the
                // order in which the book gives the rows.
                if (Math.Max(1, row.Number("minRank")) != next) yield return row.Fault("minRank", $"place {next} comes next");
                next = row.Number("maxRank") + 1;
            }
            if (rows is [.., var last] && last.Number("maxRank") != 0) yield return last.Fault("maxRank", "the last range must be open: 0");
        }
    }
}
