namespace Tovrin.TableTool;

/// <summary>Whoever is short of a price is shown where to get more. Without a row in ItemNavigation he would be refused in silence.</summary>
public static class PriceRules
{
    /// <summary>The columns that name what is paid: items, or resources of the wallet.</summary>
    private static readonly (string Sheet, string Column)[] Prices =
    [
        ("Growth", "requiredResource"), ("GlobalUpgrade", "needResource"), ("BuildingUpgrade", "upgradeResource"), ("WorldBuilding", "needResources"),
        ("Equip", "rfItems"), ("Craft", "itemKeys"), ("Artifacts", "needResource"), ("Artifacts", "drawResource"),
        ("Potential", "reqItem1"), ("Potential", "reqItem2"), ("Potential", "reqItem3"),
    ];

    /// <summary>Gleams lead to the shop.</summary>
    private static readonly string[] WithoutSources = ["NONE", "DIA"];

    public static IEnumerable<Problem> Check(Book book)
    {
        var items = book["ItemNavigation"].Select(row => book.Find("Item", row["itemKey"])).OfType<Entry>().ToList();
        var known = items.Select(static item => item.Key).Concat(items.Select(static item => item["itemDetailKey"])).Concat(WithoutSources).ToHashSet();
        foreach (var (sheet, column) in Prices)
            foreach (var (row, paid) in book[sheet].SelectMany(row => row.List(column).Select(paid => (row, paid))).DistinctBy(static price => price.paid))
                if (!known.Contains(paid) && book.Find("Shop", paid) is null) yield return row.Fault(column, $"no row of ItemNavigation says where to get {paid}");
        foreach (var row in book["ItemNavigation"].Where(static row => row.List("contents").Length == 0)) yield return row.Fault("contents", "the row leads nowhere");
    }
}
