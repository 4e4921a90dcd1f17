/*
 * Compares the worlds that are no filler with their map files. Check reads each map into a small
 * Map record, looks up its buildings and actors in the book, and for world 1 also walks the chain
 * of main quests. Meanwhile it gathers the keys found in worlds 0 and 1; after the loop, the links
 * that start from them must reach no filler row.
 */
using System.Text.Json;

namespace Tovrin.TableTool;

/// <summary>What must hold between the sheets and the maps: whatever a map names has a row, the main quests can be done, and the first hour meets no filler.</summary>
public sealed class WorldRules(Book book, BuiltContent built, Links links)
{
    /// <summary>
    /// Both the start of the quest walk and the first seed of the first hour. Quests takes it for
    /// granted that this row exists.
    /// </summary>
    private const string FirstQuest = "Quest000000";

    private sealed record Map(string File, Dictionary<string, (double X, double Y)> Sites, List<(string Key, int Level)> Actors);

    public IEnumerable<Problem> Check()
    {
        var (problems, firstHour) = (new List<Problem>(), new List<string> { FirstQuest });
        foreach (var world in book["World"].Where(static world => !world.Row.IsFiller))
        {
            if (built.MapFile(world["mapName"]) is not { } file)
            {
                // A world without a map is reported once and adds nothing to the first hour.
                problems.Add(world.Fault("mapName", $"there is no map \"{world["mapName"]}\""));
                continue;
            }
            var map = Read(file);
            problems.AddRange([.. Sites(map), .. Actors(map)]);
            if (world["world"] == "1") problems.AddRange(Quests(map));
            if (world["world"] is "0" or "1") firstHour.AddRange([.. map.Sites.Keys, .. map.Actors.Select(static actor => actor.Key)]);
        }
        // A key without a row gives null, which OfType drops, so the link search starts from real
        // entries only.
        var met = links.ReachedFrom(firstHour.Select(book.Find).OfType<Entry>());
        return [.. problems, .. met.Where(static entry => entry.Row.IsFiller).Select(static entry => entry.Fault("note", "the first hour leads to this filler"))];
    }

    /// <summary>
    /// Throws if a property is missing, or if two buildings of one map share a key, because the
    /// sites become a dictionary.
    /// </summary>
    private static Map Read(string file)
    {
        using var level = JsonDocument.Parse(File.ReadAllBytes(file));
        var sites = level.RootElement.GetProperty("Buildings").EnumerateArray()
            .ToDictionary(KeyOf, static site => (site.GetProperty("pos").GetProperty("x").GetDouble(), site.GetProperty("pos").GetProperty("y").GetDouble()));
        var actors = level.RootElement.GetProperty("Spawners").EnumerateArray().SelectMany(static spawner => spawner.GetProperty("SpawnerDatas").EnumerateArray());
        // Distinct works on key and level together: the same actor in ten spawners is checked
        // once, but at levels 3 and 4 it is checked twice.
        return new Map(file, sites, [.. actors.Select(static actor => (KeyOf(actor), actor.GetProperty("level").GetInt32())).Distinct()]);

        static string KeyOf(JsonElement record) => record.GetProperty("key").GetString()!;
    }

    private IEnumerable<Problem> Sites(Map map)
    {
        // Only the last two digits of a site's category name its kind: 203 needs a Building row of
        // category 3.
        foreach (var key in map.Sites.Keys)
            if (book.Find("WorldBuilding", key) is not { } site) yield return new Problem(map.File, 1, "WorldBuilding", key, "", "the map has a building without a row");
            else if (book["Building"].All(kind => kind.Number("category") != site.Number("category") % 100))
                yield return site.Fault("category", "no row of Building has this kind, so the site would vanish once it is paid");
    }

    /// <summary>
    /// A unit or monster group passes by its key alone, whereas a resource needs a row with both
    /// the same type and the same level.
    /// </summary>
    private IEnumerable<Problem> Actors(Map map) =>
        from actor in map.Actors
        where book.Find(actor.Key)?.Sheet.Name is not ("Unit" or "MonsterGroup")
        where !book["Resource"].Any(resource => resource["resourceType"] == actor.Key && resource.Number("level") == actor.Level)
        select new Problem(map.File, 1, "Unit", actor.Key, "", $"the map has something without a row (level {actor.Level})");

    /// <summary>The main quests lead on to the last one, past those that open something, and what they ask for is in the first world.</summary>
    private IEnumerable<Problem> Quests(Map map)
    {
        var (passed, quest) = (new HashSet<string>(), book.Find(FirstQuest)!);
        // Add returns false for a quest already seen, which ends a circle. A nextKey without a row
        // keeps the same quest, so the next Add ends the loop as well. The ETC quest gets into
        // passed before its type is tested, but its goal isn't checked.
        for (; passed.Add(quest.Key) && quest["questType"] != "ETC"; quest = book.Find("Quest", quest["nextKey"]) ?? quest)
            if (Goal(quest, map) is { } problem) yield return problem;
        if (quest["questType"] != "ETC") yield return quest.Fault("nextKey", "the main quests end or turn back here, without a quest of type ETC");

        // The first strVal of each setting is the key of a quest that opens something. The
        // settings themselves must exist.
        string[] opening = ["Define_FAME_BUILDING_QUEST_CONDI", "Define_ABYSS_OPEN_LEVEL", "Define_UNLOCK_SHOP", "Define_UNLOCK_CALENDAR", "Define_UNLOCK_GUIDEQUEST_QUEST"];
        // What the walk has passed is taken away, and Except also drops doubles, so a key is
        // reported once, at the quest where the walk stopped.
        foreach (var key in opening.Select(setting => book.Find(setting)!.List("strVal")[0]).Concat(["Quest000007", "Quest000065"]).Except(passed))
            yield return quest.Fault("nextKey", $"the main quests never pass {key}, which the game waits for");
    }

    /// <summary>
    /// Null means nothing to object to, which holds for quest types other than MONSTER and BUILD,
    /// and for a MONSTER quest without a key.
    /// </summary>
    private static Problem? Goal(Entry quest, Map map)
    {
        var key = quest["questKey"];
        if (quest["questType"] == "MONSTER" && key.Length > 0 && !map.Actors.Exists(actor => actor.Key == key)) return quest.Fault("questKey", $"no {key} lives in the first world");
        if (quest["questType"] != "BUILD") return null;
        if (!map.Sites.TryGetValue(key, out var place)) return quest.Fault("questKey", $"the first world has no place for {key}");
        // The distances along x and y are added. For a site at 10, 5 a hint at 12, 6 is 3 away and
        // passes; 12, 7 is 4 away and fails.
        return Math.Abs(quest.Number("hintPosX") - place.X) + Math.Abs(quest.Number("hintPosY") - place.Y) > 3
            ? quest.Fault("hintPosX", $"the hint leads elsewhere, {key} stands at {place.X}, {place.Y}")
            : null;
    }
}
