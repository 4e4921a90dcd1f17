namespace Tovrin;

/// <summary>What the first victory over a boss of the field brings.</summary>
public partial class TableBKData
{
    public List<RewardData> RewardDatas { get; } = [];

    public override void Initialize()
    {
        RewardDatas.Clear();
        RewardDatas.AddRange(RewardData.FromLists(rewardKeyList, amountList));
    }
}
