/*
 * Replays each chapter's steps against its map and reports a step that waits for more than the
 * earlier ones can bring. Chapter loads the map, picks the chapter's rows of StoryTrigger and
 * hands both to Steps, which walks them in order with running totals. SewingBox is a separate
 * comparison of Define rows with dungeon rows. Findings come back as Problem values.
 */
using System.Text.Json;

namespace Tovrin.TableTool;

/// <summary>A chapter must never wait for something that cannot come; and what the Attic and the Sewing Box take for granted.</summary>
public sealed class StoryRules(Book book, BuiltContent built)
{
    /// <summary>The run hands the player control just after the first step has begun.</summary>
    private const double FirstWait = 0.2;

    /// <summary>
    /// Counted in entries of the tutorials lists, added up over the chapter's steps.
    /// </summary>
    private const int LeastLines = 15;

    /// <summary>
    /// For these step types detailKey must be the key of a row in the given sheet. Steps looks up
    /// no row for a type that is missing here.
    /// </summary>
    private static readonly Dictionary<string, string> SheetOfKey = new()
    {
        ["DIALOG"] = "DialogGroup",
        ["DROP_ITEM"] = "Item",
        ["ADD_PASSIVE"] = "UpgradeStat",
        ["CREATE_BULDING"] = "WorldBuilding",
        ["ADD_HERO"] = "Unit",
        ["OPEN_POP_ADDHERO"] = "Unit",
    };

    public IEnumerable<Problem> Check() => [.. book["StoryDungeon"].SelectMany(Chapter), .. SewingBox()];

    private IEnumerable<Problem> Chapter(Entry chapter)
    {
        // Without a map the steps can't be judged, so this is then the chapter's only problem.
        if (built.MapFile(chapter["mapData"], "StoryDungeon") is not { } file) return [chapter.Fault("mapData", "there is no such map")];
        var steps = book["StoryTrigger"].Where(step => step["category"] == chapter["category"]).ToList();
        var problems = Steps(steps, JsonSerializer.Deserialize<Map>(File.ReadAllBytes(file))!).ToList();
        if (book.Find($"LocalizeStory_Title{chapter["category"]}") is null) problems.Add(chapter.Fault("category", "Localize has no title for it"));
        // A chapter without steps passes here, but its sum of 0 lines fails the next check.
        if (steps is [var first, ..] && first.Number("waitTime") < FirstWait) problems.Add(first.Fault("waitTime", $"a first step waits at least {FirstWait} s"));
        // A step whose detailKey is no DialogGroup adds 0. Dialogs of 8 and 6 lines make 14, one
        // too few.
        if (steps.Sum(step => book.Find("DialogGroup", step["detailKey"])?.List("tutorials").Length ?? 0) < LeastLines)
            problems.Add(chapter.Fault("category", $"a chapter has at least {LeastLines} lines"));
        return problems;
    }

    private IEnumerable<Problem> Steps(List<Entry> steps, Map map)
    {
        // These totals run from the chapter's start and only grow: a kill step is compared with
        // the beasts called so far, and nothing is taken off for earlier kills.
        var (beasts, finds, sites) = (0.0, 0, new HashSet<string>());
        foreach (var step in steps)
        {
            var (type, key, count) = (step["type"], step["detailKey"], step.Number("dValue1"));
            var called = map.Spawners.FindAll(spawner => spawner.EventKey.Contains(key, StringComparison.Ordinal));
            // A count of 0 still calls once. With count 2 and two groups of 3 and 4 monsters,
            // beasts grows by 14.
            if (type == "SPAWN_MONSTER")
                beasts += Math.Max(1, count) * called.SelectMany(static spawner => spawner.SpawnerDatas).Sum(group => book.Find("MonsterGroup", group.key)?.List("monsterList").Length ?? 0);
            if (type == "SPAWN_RESOURCE") finds += called.Sum(static spawner => spawner.MaxCount);
            // The site is noted even if its row is missing, so that fault is told here and not
            // again at COMPLETE_BULDING.
            if (type == "CREATE_BULDING") sites.Add(key);
            // The first arm that fits wins, so a step gives one fault at most, and a missing row
            // comes before the rest.
            var fault = type switch
            {
                _ when SheetOfKey.TryGetValue(type, out var sheet) && book.Find(sheet, key) is null => $"sheet {sheet} has no row \"{key}\"",
                "SPAWN_MONSTER" or "SPAWN_RESOURCE" when called.Count == 0 => "no spawner of the map has this event key",
                "KILL_MONSTER" when count > beasts => $"only {beasts} beasts have been called",
                "GET_RESOURCE" when count > finds => $"only {finds} have been grown",
                "COMPLETE_BULDING" when !sites.Contains(key) => "no step has made this site",
                "FOOT_SWITCH" when !map.FootSwitch.Exists(flag => step.Key.Contains(flag.detail3Key, StringComparison.Ordinal)) => "no foot switch of the map names a part of its key",
                _ => null,
            };
            if (fault is not null) yield return step.Fault("detailKey", fault);
        }
    }

    private IEnumerable<Problem> SewingBox()
    {
        // Rooms count from 0 to bossDist: a bossDist of 9 needs 10 levels. A missing Define row is
        // passed over, while a missing dungeon row gives null, which equals no length and so is
        // reported.
        foreach (var (name, key) in new[] { ("EASY", "Dungeon907000"), ("NORMAL", "Dungeon907001"), ("HARD", "Dungeon907002") })
            if (book.Find($"Define_RUNE_LEVEL_{name}") is { } levels && levels.List("value").Length != book.Find(key)?.Number("bossDist") + 1)
                yield return levels.Fault("value", $"needs a level for each room of {key}");
    }

    /// <summary>
    /// The serializer matches these names to the map's JSON by exact case, so renaming a parameter
    /// here or in the records below breaks the reading.
    /// </summary>
    private sealed record Map(List<Spawner> Spawners, List<Switch> FootSwitch);

    private sealed record Spawner(string EventKey, int MaxCount, List<Group> SpawnerDatas);

    private sealed record Group(string key);

    private sealed record Switch(string detail3Key);
}
