namespace Tovrin;

/// <summary>What a place in a ranking brings.</summary>
public partial class TableRankRewardData
{
    /// <summary>The categories of the weekly rankings.</summary>
    public const int Dimension = 0, Defence = 1, Raid = 2;

    public List<RewardData> RewardDatas { get; } = [];

    public string RangeText => maxRank == 0 ? $"{Place(minRank)}~" : minRank == 0 || minRank == maxRank ? Place(maxRank) : $"{Place(minRank)}~{Place(maxRank)}";

    /// <summary>A highest rank of 0 is an open end.</summary>
    public bool Holds(int rank) => rank >= minRank && (maxRank == 0 || rank <= maxRank);

    /// <summary>In the raid the first reward grows with the league's level, and others wait for one.</summary>
    public IEnumerable<(RewardData Reward, bool IsLocked)> AtRaidLevel(int level) => RewardDatas.Select((reward, index) => (
        new RewardData(reward.RewardID, reward.RewardAmount * (index == 0 ? Math.Max(1, level) : 1)),
        unlockRwd.Zip(unlockLv).Any(unlock => unlock.First == reward.RewardID && unlock.Second > level)));

    public override void Initialize()
    {
        RewardDatas.Clear();
        RewardDatas.AddRange(RewardData.FromLists(rewardKeys, rewardAmounts));
    }

    private static string Place(int rank) => UtilDunmere.LocalizeFormat("LocalizeUIRank000004", rank);
}
