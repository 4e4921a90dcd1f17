namespace Tovrin;

/// <summary>A guide quest.</summary>
public partial class TableGuideQstData
{
    public List<RewardData> RewardDatas { get; } = [];

    public override void Initialize()
    {
        RewardDatas.Clear();
        RewardDatas.AddRange(RewardData.FromLists(rewardKeyList, amountList));
    }
}
