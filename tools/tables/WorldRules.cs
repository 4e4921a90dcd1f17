/*
 * Compares the sheets with the json maps on disk and follows the main quests from first to last.
 * Check goes through the World rows first and hands each map found to Map, which notes where the
 * buildings stand; Quests then measures its hints against those places, so it has to come after
 * the maps. Faults come back as Problem values for the caller to report, but json of another shape
 * than expected, or a number that doesn't parse, throws.
 */
using System.Globalization;
using System.Text.Json;

namespace Tovrin.TableTool;

/// <summary>What must hold between the sheets and the maps: whatever a map names has a row, and the main quests can be done.</summary>
public sealed class WorldRules(IReadOnlyList<Sheet> sheets, IReadOnlyList<string> roots)
{
    private const string FirstQuest = "Quest000000";

    /// <summary>
    /// ToDictionary throws if two sheets share a name, so names must be unique.
    /// </summary>
    private readonly Dictionary<string, Sheet> _byName = sheets.ToDictionary(static sheet => sheet.Name);

    public IEnumerable<Problem> Check()
    {
        var places = new Dictionary<string, (double X, double Y)>();
        var problems = new List<Problem>();
        foreach (var world in _byName["World"].Rows.Where(static row => !row.IsFiller))
        {
            var name = Cell("World", world, "mapName");
            // The first root that holds the file wins, so the order of the roots matters. Maps of
            // other worlds get a dictionary that is thrown away, because quests may count on
            // places of world 1 alone. AddRange also drains the lazy Map here, which is what fills
            // places before Quests looks at them.
            if (roots.Select(root => Path.Combine(root, "Data/World", name + ".json")).FirstOrDefault(File.Exists) is { } file) problems.AddRange(Map(file, Cell("World", world, "world") == "1" ? places : []));
            else problems.Add(_byName["World"].At(world, "mapName", $"there is no map \"{name}\""));
        }
        problems.AddRange(Quests(places));
        return problems;
    }

    private IEnumerable<Problem> Map(string file, Dictionary<string, (double X, double Y)> places)
    {
        using var map = JsonDocument.Parse(File.ReadAllText(file));
        var kinds = _byName["Building"].Rows.Select(row => Cell("Building", row, "category")).ToHashSet();
        foreach (var building in map.RootElement.GetProperty("Buildings").EnumerateArray())
        {
            var key = building.GetProperty("key").GetString()!;
            var at = building.GetProperty("pos");
            places[key] = (at.GetProperty("x").GetDouble(), at.GetProperty("y").GetDouble());
            // A site's category carries the kind of its building in the last two digits: 203 % 100
            // gives "3", which must be a category of Building.
            if (Row("WorldBuilding", key) is not { } row) yield return new Problem(file, 1, "WorldBuilding", key, "", "the map has a building without a row");
            else if (!kinds.Contains((int.Parse(Cell("WorldBuilding", row, "category"), CultureInfo.InvariantCulture) % 100).ToString(CultureInfo.InvariantCulture)))
                yield return _byName["WorldBuilding"].At(row, "category", "no row of Building has this kind, so the site would vanish once it is paid");
        }

        // A resource has no key of its own on the map: the spawner's key is compared with
        // resourceType, and its level, as text, with level. Units and monster groups are looked up
        // by key, whatever the level.
        var resources = _byName["Resource"].Rows.Select(row => (Cell("Resource", row, "resourceType"), Cell("Resource", row, "level"))).ToHashSet();
        var wanted = map.RootElement.GetProperty("Spawners").EnumerateArray().SelectMany(static spawner => spawner.GetProperty("SpawnerDatas").EnumerateArray())
            .Select(static actor => (Key: actor.GetProperty("key").GetString()!, Level: actor.GetProperty("level").GetInt32().ToString(CultureInfo.InvariantCulture))).Distinct();
        foreach (var (key, level) in wanted)
            if (Row("Unit", key) is null && Row("MonsterGroup", key) is null && !resources.Contains((key, level)))
                yield return new Problem(file, 1, "Unit", key, "", $"the map has something without a row (level {level})");
    }

    /// <summary>The main quests lead on to the last one, and what they ask to be built has its place in the first world.</summary>
    private IEnumerable<Problem> Quests(Dictionary<string, (double X, double Y)> places)
    {
        var sheet = _byName["Quest"];
        var seen = new HashSet<string>();
        // An empty nextKey, or one without a row, makes Row return null and ends the loop, which
        // leads to the problem after it.
        for (var row = Row("Quest", FirstQuest); row is not null; row = Row("Quest", Cell("Quest", row, "nextKey")))
        {
            // Without this, quests that lead back to an earlier one would keep the loop running
            // for ever.
            if (!seen.Add(row.Key))
            {
                yield return sheet.At(row, "nextKey", "the main quests lead back to this one");
                yield break;
            }
            var (type, key) = (Cell("Quest", row, "questType"), Cell("Quest", row, "questKey"));
            // The one good end of the chain: leaving here skips the problem reported below the
            // loop.
            if (type == "ETC") yield break;
            if (type == "MONSTER" && Row("Unit", key) is null) yield return sheet.At(row, "questKey", $"there is no Unit \"{key}\"");
            if (type != "BUILD") continue;
            // The distances along x and y are added: a hint that is off by 1 and 2 makes 3 and
            // passes, one off by 2 and 2 makes 4 and is reported.
            if (!places.TryGetValue(key, out var place)) yield return sheet.At(row, "questKey", $"the first world has no place for {key}");
            else if (Math.Abs(Number(row, "hintPosX") - place.X) + Math.Abs(Number(row, "hintPosY") - place.Y) > 3)
                yield return sheet.At(row, "hintPosX", FormattableString.Invariant($"the hint leads elsewhere, {key} stands at {place.X}, {place.Y}"));
        }
        // FirstQuest is named when even that quest has no row and nothing was seen.
        yield return new Problem(sheet.File, 1, "Quest", seen.LastOrDefault(FirstQuest), "nextKey", "the main quests end without a quest of type ETC");
    }

    private double Number(SheetRow row, string column) => double.Parse(Cell("Quest", row, column), CultureInfo.InvariantCulture);

    private string Cell(string sheet, SheetRow row, string column) => row.Cells[_byName[sheet].ColumnOf(column)];

    private SheetRow? Row(string sheet, string key) => key.Length == 0 ? null : _byName[sheet].Rows.Find(row => row.Key == key);
}
