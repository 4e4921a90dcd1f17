/*
 * Holds an item key that With sets and AddItem reads; the item is granted only if the save is
 * loaded and the item table knows the key.
 */
using static Tovrin.Workshop.CheatBase;

namespace Tovrin.Workshop;

/// <summary>Gives the player one of an item.</summary>
public sealed class AddItemEditor : Component
{
    public string key { get; private set; } = "Item000000";

    public AddItemEditor With(string item)
    {
        key = item;
        return this;
    }

    public void AddItem()
    {
        if (NeedsSave() && Needs(TableAccess.GetTableItemData(key) is not null, $"There is no item \"{key}\""))
            UserDataManager.UserInventory.AddInventoryItem(key, 0, 1, CheatSystem.Reason);
    }
}
