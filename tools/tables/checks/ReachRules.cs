using System.Text.RegularExpressions;

namespace Tovrin.TableTool;

/// <summary>Nothing is shipped that no player can come across: every item and currency has a source and a use.</summary>
/// <param name="source">The game's code. What it names, it gives and takes by itself.</param>
public sealed partial class ReachRules(Book book, BuiltContent built, string source)
{
    /// <summary>So begins the note of an item that is only a picture, and never held.</summary>
    private const string OnlyShown = "only ";

    /// <summary>The worldBit of the heroes that the Underfloor's draw offers.</summary>
    private const string Underfloor = "4096";

    /// <summary>Their rows come into play only when another row, a map or the code names them.</summary>
    private static readonly string[] Stores = ["Item", "DropItem", "EX_Item", "MapItem", "Equip", "ItemNavigation", "Unit", "UnitStat", "MonsterGroup"];

    /// <summary>The columns that name what is paid.</summary>
    private static readonly string[] Prices =
    [
        "Growth.requiredResource", "GlobalUpgrade.needResource", "BuildingUpgrade.upgradeResource", "WorldBuilding.needResources", "Equip.rfItems",
        "Equip.oprItems", "Craft.itemKeys", "Artifacts.needResource", "Artifacts.drawResource", "Potential.reqItem1", "Potential.reqItem2",
        "Potential.reqItem3", "Shop.priceType", "EventReward.costType", "AbyssScheduleReward.costType", "DungeonSweep.itemKey", "EventPreset.engItem",
    ];

    private IEnumerable<Entry> Rows => book.Sheets.SelectMany(sheet => book[sheet.Name]);

    public IEnumerable<Problem> Check()
    {
        var code = Words(Directory.EnumerateFiles(source, "*.cs", SearchOption.AllDirectories).Where(static file => !Aside().IsMatch(file)));
        var given = Given([.. code, .. Words(built.LevelFiles), .. book["Unit"].Where(static unit => unit["worldBit"] == Underfloor).Select(static hero => hero.Key)]);
        var paid = Prices.Select(static price => price.Split('.')).SelectMany(price => book[price[0]].SelectMany(row => row.List(price[1])))
            .SelectMany(name => (string[])[name, book.Find("Item", name)?["itemDetailKey"] ?? ""]).Concat(code).Concat(book["Define"].SelectMany(static row => row.List("strVal"))).ToHashSet();

        foreach (var item in book["Item"].Where(static item => !item.Row.Note.StartsWith(OnlyShown, StringComparison.Ordinal)))
        {
            // A currency or a hero has several faces, one for each size of gift.
            var name = item["itemType"] is "RESOURCE" or "HERO" or "CHARM" ? item["itemDetailKey"] : item.Key;
            if (!given.Contains(name)) yield return item.Fault("itemType", $"nothing gives {name}");
            else if (item["itemType"] is "RESOURCE" or "ETC" && !paid.Contains(name) && !paid.Contains(item.Key)) yield return item.Fault("itemType", $"nothing takes {name}");
        }
        foreach (var filler in Rows.Where(static entry => entry.Row.IsFiller)) yield return filler.Fault("note", "a filler is not shipped");
    }

    private static HashSet<string> Words(IEnumerable<string> files) =>
        [.. files.SelectMany(static file => Named().Matches(File.ReadAllText(file))).Select(static match => match.Groups["name"].Value)];

    /// <summary>All that is named by these and by the rows outside the stores, and so on; a price or a preview gives nothing.</summary>
    private HashSet<string> Given(IEnumerable<string> roots)
    {
        var (given, open) = (new HashSet<string>(), new Stack<string>(roots.Concat(Rows.Where(static row => !Stores.Contains(row.Sheet.Name)).Select(static row => row.Key))));
        while (open.TryPop(out var name))
        {
            if (!given.Add(name) || book.Find(name) is not { } row) continue;
            var columns = row.Sheet.Columns.Select(static column => column.name)
                .Where(column => !column.Contains("display", StringComparison.OrdinalIgnoreCase) && !Prices.Contains($"{row.Sheet.Name}.{column}"));
            foreach (var next in columns.SelectMany(row.List).Where(next => !given.Contains(next))) open.Push(next);
        }
        return given;
    }

    [GeneratedRegex(@"""(?<name>[A-Za-z_]+\d{3,})""|RESOURCE_TYPE\.(?<name>\w+)")]
    private static partial Regex Named();

    [GeneratedRegex(@"[/\\](obj|bin|devtools)[/\\]")]
    private static partial Regex Aside();
}
