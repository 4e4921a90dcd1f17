namespace Tovrin;

/// <summary>A guide quest.</summary>
public partial class TableGuideQstData
{
    public List<RewardData> RewardDatas { get; } = [];

    /// <summary>The level or the world that some goals name in place of a key.</summary>
    public int KeyNumber => int.TryParse(questKey, out var number) ? number : 0;

    public override void Initialize()
    {
        RewardDatas.Clear();
        RewardDatas.AddRange(RewardData.FromLists(rewardKeyList, amountList));
    }
}
