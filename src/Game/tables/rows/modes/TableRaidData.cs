namespace Tovrin;

/// <summary>A phase of the fight at closing time.</summary>
public partial class TableRaidData
{
    public List<RewardData> RewardDatas { get; } = [];

    public override void Initialize()
    {
        RewardDatas.Clear();
        RewardDatas.AddRange(RewardData.FromLists(rewards, rewardValues));
    }
}
