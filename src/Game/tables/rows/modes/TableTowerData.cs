namespace Tovrin;

/// <summary>One floor of a tower.</summary>
public partial class TableTowerData
{
    public List<TableMonsterGroupData?> TableMonsterGroupDatas { get; } = [];

    public override void Initialize()
    {
        TableMonsterGroupDatas.Clear();
        TableMonsterGroupDatas.AddRange(monsterGroup.Select(TableAccess.GetTableMonsterGroupData));
    }

    /// <summary>Hands out what the floor is worth.</summary>
    public void GetReward()
    {
        for (var i = 0; i < rewardItems.Count; i++) UserDataManager.UserInventory.AddInventoryItem(rewardItems[i], 0, rewardAmounts[i], "TOWER", force: true);
    }
}
