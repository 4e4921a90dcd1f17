namespace Tovrin;

/// <summary>Shows the player where a missing item can be found.</summary>
public static class Logic_ItemNavigation
{
    /// <summary>What the player holds of an item, in the wallet or in the bag.</summary>
    public static int GetItemCount(string key) => TableAccess.GetTableItemData(key) switch
    {
        null => 0,
        { itemType: ITEM_TYPE.RESOURCE } row => UserDataManager.User.GetResource(row.ResourceType),
        _ => UserDataManager.UserInventory.GetInventoryItemCount(key),
    };

    public static void SetInvenCellAndCount(UIInventoryCell cell, string key, int count)
    {
        cell.Initialize(key);
        cell.SetCount(count);
    }

    public static void SetInvenCellNonDisplayCount(UIInventoryCell cell, string key) => SetInvenCellAndCount(cell, key, -1);

    /// <summary>Does nothing for an item that has no row in table ItemNavigation.</summary>
    public static void Open(string key, int needed)
    {
        if (TableAccess.GetTableItemNavigationDictionary()?.Find(row => row.itemKey == key) is { } row) Shortage.ShowSources(row, needed);
    }
}
