namespace Tovrin;

/// <summary>What a score of a collection brings.</summary>
public partial class TableCoRewardData
{
    public List<RewardData> rDatas { get; private set; } = [];

    public override void Initialize() => rDatas = [.. RewardData.FromLists(rewardKeyList, amountList)];
}
