namespace Tovrin;

/// <summary>What a place in a ranking brings.</summary>
public partial class TableRankRewardData
{
    public List<RewardData> RewardDatas { get; } = [];

    public override void Initialize()
    {
        RewardDatas.Clear();
        RewardDatas.AddRange(RewardData.FromLists(rewardKeys, rewardAmounts));
    }
}
