namespace Tovrin;

/// <summary>A kind of treasure box, with what is in it and what an advert adds.</summary>
public partial class TableTreasureBoxData
{
    public TableDropItemData? defaultDropItem { get; private set; }

    public TableDropItemData? adDropItem { get; private set; }

    public RewardData? defaultReward { get; private set; }

    public RewardData? adReward { get; private set; }

    public override void Initialize()
    {
        defaultDropItem = TableAccess.GetTableDropItemData(rewardKey);
        adDropItem = TableAccess.GetTableDropItemData(bonusKey);
    }

    /// <summary>Fills the box anew. It is never empty: at worst there is some gold in it.</summary>
    public void SetReward()
    {
        defaultReward = Draw(defaultDropItem, 10);
        adReward = Draw(adDropItem, 50);
    }

    private static RewardData? Draw(TableDropItemData? table, int gold)
    {
        if (table is null) return null;
        return table.RandomItem() is { ItemData: { } item } drop
            ? item.itemType switch
            {
                ITEM_TYPE.RESOURCE => new RewardData(REWARD_TYPE.RESOURCE, item.itemDetailKey, drop.Count),
                ITEM_TYPE.HERO => new RewardData(REWARD_TYPE.HERO, item.itemDetailKey, drop.Count),
                _ => new RewardData(REWARD_TYPE.ITEM, drop.Key, drop.Count),
            }
            : new RewardData(REWARD_TYPE.RESOURCE, nameof(RESOURCE_TYPE.GOLD), gold);
    }
}
