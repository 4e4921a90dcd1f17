namespace Tovrin;

/// <summary>What a whole group of guide quests brings.</summary>
public partial class TableGuideQstRwdData
{
    public List<RewardData> RewardDatas { get; } = [];

    public override void Initialize()
    {
        RewardDatas.Clear();
        RewardDatas.AddRange(RewardData.FromLists(rewardKeyList, amountList));
    }
}
