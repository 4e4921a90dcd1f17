namespace Tovrin;

/// <summary>Something that an event's shop or a day of attendance gives.</summary>
public partial class TableEventRewardData
{
    public void GetReward(string rsn, bool seq, bool show, int cnt) =>
        UserDataManager.UserInventory.AddInventoryItem(rewardType, 0, cnt * rewardCount, rsn, seq, show: show);

    /// <summary>Takes one reward back, when saving it has failed.</summary>
    public void OnRollback() => Logic_Inventory.RollbackUserItem(rewardType, rewardCount);
}
