/*
 * Finds the item row for a resource name and takes the picture and the translated name from it.
 */
namespace Tovrin;

/// <summary>A resource of the wallet has the name and the picture of the first item that stands for it.</summary>
public static partial class TableAccess
{
    private sealed partial class Tables
    {
        /// <summary>
        /// Lives in the cache beside the tables, and holds only names that were found.
        /// </summary>
        public readonly Dictionary<string, TableItemData> dicResourcesItem = [];
    }

    public static TableItemData? GetResourceItemData(string resourceName)
    {
        var found = Cache.Value.dicResourcesItem;
        if (found.TryGetValue(resourceName, out var known)) return known;
        // Walks the items in table order, so the first match wins. A name without a match is not
        // remembered and is searched for again each time.
        var row = GetTableItemDictionary()?.Find(row => row.itemDetailKey == resourceName);
        if (row is not null) found[resourceName] = row;
        return row;
    }

    /// <summary>
    /// The enum member's name must equal the item's itemDetailKey.
    /// </summary>
    public static Sprite? GetResourceItemSprite(RESOURCE_TYPE resourceName) => GetResourceItemSprite(resourceName.ToString());

    public static Sprite? GetResourceItemSprite(string resourceName) => ResourceManager.GetSprite(GetResourceItemData(resourceName)?.image);

    public static string GetResourceItemName(RESOURCE_TYPE resourceName) => GetResourceItemName(resourceName.ToString());

    public static string GetResourceItemName(string resourceName) => GetResourceItemData(resourceName) is { } row ? UtilDunmere.Localize(row.name) : "";
}
