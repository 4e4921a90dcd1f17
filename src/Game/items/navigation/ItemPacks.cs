/*
 * Works out how many whole packs fill a shortage and what they cost, then buys them through
 * ServerSave.Run, with IsAffordable passed along as its condition.
 */
namespace Tovrin;

/// <summary>As many packs of an item as cover what the player lacks.</summary>
public sealed record ItemPacks(TableItemNavigationData Row, int Packs)
{
    public int Count => Packs * Row.priceAmount;

    public int Cost => Packs * Row.price;

    public bool IsAffordable => UserDataManager.User.GetResource(Row.priceType) >= Cost;

    /// <summary>
    /// Needing 25 and holding 4, at 10 a pack, 21 / 10 rounds up to 3. Row.priceAmount must be at
    /// least 1.
    /// </summary>
    public static ItemPacks For(TableItemNavigationData row, int needAmount) =>
        new(row, (int)Math.Ceiling(Math.Max(needAmount - Logic_ItemNavigation.GetItemCount(row.itemKey), 0) / (double)row.priceAmount));

    public Task<bool> Buy() => ServerSave.Run("RESOURCE_NAVIGATION", () => IsAffordable, () =>
    {
        UserDataManager.UserInventory.AddInventoryItem(Row.itemKey, 0, Count, RSN_KEY.RECHARGE, sequence: true);
        UserDataManager.User.UseResource(Row.priceType, Cost, RSN_KEY.RECHARGE);
    });
}
