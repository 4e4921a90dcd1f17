namespace Tovrin;

/// <summary>What a score of the daily or weekly quests brings.</summary>
public partial class TableInstantQuest_RewardData
{
    public List<RewardData> RewardDatas { get; } = [];

    public override void Initialize()
    {
        RewardDatas.Clear();
        RewardDatas.AddRange(RewardData.FromLists(rewardKeyList, amountList));
        // Heroes and resources are given by their own names here.
        foreach (var reward in RewardDatas)
            if (reward.RewardType != REWARD_TYPE.ITEM) reward.RewardID = TableAccess.GetTableItemData(reward.RewardID)!.itemDetailKey;
    }
}
