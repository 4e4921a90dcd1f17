/*
 * Checks the seasons of AbyssSchedule for gaps, and the dungeon groups for stages that stand
 * twice. Check groups the offers, lots and mimics by season, compares neighbouring seasons, then
 * looks at each season by itself and last at the groups. It is an iterator, so nothing runs until
 * the caller enumerates it.
 */
namespace Tovrin.TableTool;

/// <summary>Nobody tends the seasons of the abyss, so each must be whole, and be followed by the next.</summary>
public static class AbyssRules
{
    private const string Wish = "Item006003";

    /// <summary>From this index on the rows of a pool are its track.</summary>
    private const int TrackIndex = 900;

    public static IEnumerable<Problem> Check(Book book)
    {
        // A lookup gives an empty group for a season without rows, so the tests below report it
        // instead of throwing.
        var offers = book["AbyssScheduleReward"].ToLookup(static row => row["category"]);
        var lots = book["AbyssGacha"].ToLookup(static row => row["category"]);
        var mimics = book["AbyssMimic"].ToLookup(static row => row["abyssCategory"]);
        var seasons = book["AbyssSchedule"].ToList();
        // Neighbours are paired in the order of the sheet. The last season has no partner, so its
        // nextTarget is not compared.
        foreach (var (season, next) in seasons.Zip(seasons.Skip(1)))
        {
            if (season["nextTarget"] != next["eventCategory"]) yield return season.Fault("nextTarget", $"the next season is {next["eventCategory"]}");
            // The next season may start at the very moment of rewardTime, but not before.
            if (season.Number("rewardTime") > next.Number("startTime")) yield return season.Fault("rewardTime", $"{next.Key} begins before the ranks are counted");
        }
        foreach (var season in seasons)
        {
            var number = season["eventCategory"];
            // Holds startTime < endTime <= rewardTime: 10, 20, 20 passes, while 10, 10, 20 does
            // not.
            if (season.Number("endTime") <= season.Number("startTime") || season.Number("endTime") > season.Number("rewardTime"))
                yield return season.Fault("endTime", "it must lie between startTime and rewardTime");
            foreach (var tab in (int[])[0, 1])
            {
                if (!offers[number].Any(row => row.Number("sort") == tab)) yield return season.Fault("eventCategory", $"AbyssScheduleReward has no offer for its tab {tab}");
                if (!mimics[number].Any(row => row.Number("type") == tab)) yield return season.Fault("eventCategory", $"AbyssMimic has no row for its tab {tab}");
            }
            // The prize must be among the lots that are drawn; one that stands in the track, from
            // index 900 on, doesn't count.
            if (!lots[number].Any(static row => row["rewardType"] == Wish && row.Number("index") < TrackIndex)) yield return season.Fault("eventCategory", $"AbyssGacha has no lot with {Wish}");
            if (!lots[number].Any(static row => row.Number("index") >= TrackIndex)) yield return season.Fault("eventCategory", "AbyssGacha has no track for it");
        }
        // These five columns name stages with a fixed place, so finding one of them in group_list
        // would mean it stands there twice.
        foreach (var group in book["AbyssDungeonGroup"])
            foreach (var column in (string[])["difficult_low", "difficult_mid", "difficult_high", "bossKey", "tBossKey"])
                if (group.List("group_list").Contains(group[column])) yield return group.Fault(column, "a stage with a place of its own on the way must not stand in group_list");
    }
}
