/*
 * Keeps in gupDatas, for each bought pack, the keys of the steps already collected, so an entry
 * means bought even while it is empty. AddGUPData turns a granted item into its shop key and opens
 * the pack, and the queries compare that entry with the table's steps. ClaimGUPAsync hands
 * ShopClaim.Run the check, the grant and the unmarking of one step.
 */
namespace Tovrin;

/// <summary>The growth packs: bought once, and collected level by level.</summary>
public partial class UserShop
{
    public const string GUP_KEY = "Item009040";
    public const string GUP_KEY2 = "Item009047";

    public static List<TableGUPData> StepsOfGUP(string key) => TableAccess.GetTableShopData(key) is { } pack
        ? [.. TableAccess.RowsOf(TableAccess.GetTableGUPDictionary()).Where(step => step.category == pack.index)]
        : [];

    /// <returns>Whether the item stands for a growth pack.</returns>
    public bool AddGUPData(string itemKey)
    {
        if (itemKey is not (GUP_KEY or GUP_KEY2) || TableAccess.GetTableItemData(itemKey) is not { } item) return false;
        OnPurchaseGUP(item.itemDetailKey);
        return true;
    }

    public void OnPurchaseGUP(string key)
    {
        // TryAdd leaves an owned pack and its collected steps alone. The undo is noted only for a
        // new entry, so it can't remove one that was there before.
        if (gupDatas.TryAdd(key, [])) SaveJournal.Note((gupDatas, key), 1, _ => gupDatas.Remove(key));
    }

    public bool HasGUP(string key) => gupDatas.ContainsKey(key);

    public bool IsReceivedGUPReward(string key, string step) => gupDatas.GetValueOrDefault(key)?.Contains(step) == true;

    public bool IsReceivableGUP(string key, TableGUPData step) => HasGUP(key) && !IsReceivedGUPReward(key, step.Key) && step.IsCompleteable();

    public bool HasReceiveableGUP(string key) => !IsComplete(key) && StepsOfGUP(key).Exists(step => IsReceivableGUP(key, step));

    public bool HasReceiveableGUP() => gupDatas.Keys.Any(HasReceiveableGUP);

    /// <summary>
    /// For a pack that wasn't bought, null &gt;= a number is false; a bought one for which no steps
    /// are found counts as complete, 0 &gt;= 0.
    /// </summary>
    public bool IsComplete(string key) => gupDatas.GetValueOrDefault(key)?.Count >= StepsOfGUP(key).Count;

    public void OnReceiveGUP(string key, string step) => gupDatas.GetValueOrDefault(key)?.Add(step);

    public void OnRemoveGUP(string key, string step) => gupDatas.GetValueOrDefault(key)?.Remove(step);

    public Task<bool> ClaimGUPAsync(string key, TableGUPData step) => ShopClaim.Run(
        "GUP_RECEIVE",
        () => IsReceivableGUP(key, step),
        () =>
        {
            // Once the step is marked, IsReceivableGUP answers false for it.
            OnReceiveGUP(key, step.Key);
            foreach (var reward in RewardData.FromLists(step.rewardKeyList, step.amountList))
                UserDataManager.UserInventory.AddInventoryItem(reward.RewardID, 0, reward.RewardAmount, RSN_KEY.GUP, sequence: true);
        },
        () => OnRemoveGUP(key, step.Key));
}
