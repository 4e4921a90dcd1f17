namespace Tovrin;

/// <summary>Products of the limited shop, and the levels of a pass.</summary>
public static partial class TableAccess
{
    private sealed partial class Tables
    {
        public readonly HashSet<string> _tableLimitedShopProductKeySet = [];
        public readonly Dictionary<int, List<TablePassItemData>> _categoryPassItemDictionary = [];
    }

    public static bool IsTableLimitedShopProductKey(string productKey)
    {
        var keys = Cache.Value._tableLimitedShopProductKeySet;
        if (keys.Count == 0)
            foreach (var row in RowsOf(GetTableLimitedShopDictionary()))
                if (row.productKey.Length > 0) keys.Add(row.productKey);
        return keys.Contains(productKey);
    }

    /// <summary>The levels of a pass season. The list is the facade's own: the season sorts it.</summary>
    public static List<TablePassItemData> GetCategoryPassItem(int category)
    {
        var byCategory = Cache.Value._categoryPassItemDictionary;
        if (byCategory.Count == 0)
        {
            foreach (var row in RowsOf(GetTablePassItemDictionary()))
            {
                if (!byCategory.TryGetValue(row.category, out var rows)) byCategory[row.category] = rows = [];
                rows.Add(row);
            }
        }
        return byCategory.GetValueOrDefault(category) ?? [];
    }
}
