/*
 * Checks that the names in WorldBuilding lead to something real, that no two secrets or cupboards
 * share an index, and that each monster of sheet Unit can be met. The first looks names up in the
 * Book, the built sprites or the prefab folder, depending on the building's category. The last
 * gathers all keys named in level files, code and sheets, and reports the monsters that are not
 * among them.
 */
using System.Text.RegularExpressions;

namespace Tovrin.TableTool;

/// <summary>What stands and lives in the field: a building's columns mean what its kind makes of them, and every beast is met somewhere.</summary>
public sealed partial class FieldRules(Book book, BuiltContent built, string source, string prefabs)
{
    private const int Repeatable = 15, Cupboard = 19, GoodCupboard = 20, Secret = 30, Visitor = 97;

    /// <summary>They speak of beasts, but bring none.</summary>
    private static readonly string[] OnlyMention = ["Unit", "UnitStat", "MonsterGroup", "Localize", "BK", "Quest", "GuideQst", "RaceEvent", "Tutorial", "Dialog", "World"];

    public IEnumerable<Problem> Check() => [.. book["WorldBuilding"].SelectMany(Building), .. SharedIndexes(), .. UnmetBeasts()];

    private IEnumerable<Problem> Building(Entry row)
    {
        // Only the last two digits choose the kind: 119 is read like 19, a Cupboard, whose town is
        // a Dungeon. SharedIndexes compares the full number instead.
        var (town, figure) = (row.Number("category") % 100) switch
        {
            Secret => ("sprite", "sprite"),
            Cupboard or GoodCupboard => ("Dungeon", "Unit"),
            Repeatable or Visitor => ("Town", "template"),
            _ => ("Town", "Unit"),
        };
        // An empty column is allowed; only a name that is given must exist.
        foreach (var (column, kind) in ((string, string)[])[("town", town), ("heroKey", figure)])
            if (row[column] is { Length: > 0 } name && !Exists(kind, name)) yield return row.Fault(column, $"there is no {kind} \"{name}\"");
    }

    /// <summary>
    /// Where the prefab folder is missing, templates can't be looked up and pass unchecked.
    /// </summary>
    private bool Exists(string kind, string name) => kind switch
    {
        "sprite" => built.Sprites.Contains(name),
        "template" => !Directory.Exists(prefabs) || Directory.EnumerateFiles(prefabs, name + ".xml", SearchOption.AllDirectories).Any(),
        _ => book.Find(kind, name) is not null,
    };

    /// <summary>The save knows secrets and field Cupboards by their index alone.</summary>
    private IEnumerable<Problem> SharedIndexes() =>
        from row in book["WorldBuilding"]
        where row.Number("category") is Secret or Cupboard or GoodCupboard
        group row by (row.Number("category") == Secret, row["index"]) into alike
        from row in alike.Skip(1)
        select row.Fault("index", $"{alike.First().Key} has it too, so one visit would finish both");

    private IEnumerable<Problem> UnmetBeasts()
    {
        var code = Directory.EnumerateFiles(source, "*.cs", SearchOption.AllDirectories).Where(static file => !file.Split(Path.DirectorySeparatorChar).Any(static part => part is "obj" or "devtools"));
        // From files only quoted keys count, from sheets every part of a cell between commas,
        // except in each row's first cell.
        var named = built.LevelFiles.Concat(code).SelectMany(static file => Key().Matches(File.ReadAllText(file)).Select(static match => match.Value))
            .Concat(book.Sheets.Where(static sheet => !OnlyMention.Contains(sheet.Name)).SelectMany(static sheet => sheet.Rows).SelectMany(static row => row.Cells.Skip(1))
                .SelectMany(static cell => cell.Split(',')))
            .ToHashSet();
        // MonsterGroup itself is among the sheets that only mention beasts, so a group's members
        // count only here, and only if something else names the group. The set must be filled
        // before this.
        named.UnionWith([.. book["MonsterGroup"].Where(group => named.Contains(group.Key)).SelectMany(static group => group.List("monsterList"))]);
        return book["Unit"].Where(unit => unit["prefab"].StartsWith("Monster_", StringComparison.Ordinal) && !named.Contains(unit.Key) && !named.Contains(unit["statKey"]))
            .Select(static unit => unit.Fault("prefab", "no map, group in use or mode brings this beast"));
    }

    /// <summary>
    /// The quotes must stand right around the key but are not part of the match. "Unit000123" is
    /// found, while five digits or a longer name are not.
    /// </summary>
    [GeneratedRegex(@"(?<="")(?:Unit|MonsterGroup)\d{6,}(?="")")]
    private static partial Regex Key();
}
