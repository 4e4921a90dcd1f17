namespace Tovrin;

/// <summary>One floor of a tower.</summary>
public partial class TableTowerData
{
    public List<TableMonsterGroupData?> TableMonsterGroupDatas { get; } = [];

    /// <summary>Of the heroes whom its tower admits; none for the tall one.</summary>
    public UNIT_ATTRIBUTE Attribute => (UNIT_ATTRIBUTE)(category - 1);

    public IEnumerable<RewardData> Rewards => RewardData.FromLists(rewardItems, rewardAmounts);

    public override void Initialize()
    {
        TableMonsterGroupDatas.Clear();
        TableMonsterGroupDatas.AddRange(monsterGroup.Select(TableAccess.GetTableMonsterGroupData));
    }

    /// <summary>Hands out what the floor is worth.</summary>
    public void GetReward()
    {
        for (var i = 0; i < rewardItems.Count; i++) UserDataManager.UserInventory.AddInventoryItem(rewardItems[i], 0, rewardAmounts[i], "TOWER");
    }
}
