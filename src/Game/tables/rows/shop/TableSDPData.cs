/*
 * Turns the day's free and premium columns into two reward lists.
 */
namespace Tovrin;

/// <summary>One day of the seven-day pack.</summary>
public partial class TableSDPData
{
    public List<RewardData> rd { get; } = [];

    public List<RewardData> pd { get; } = [];

    public override void Initialize()
    {
        rd.Clear();
        rd.AddRange(RewardData.FromLists(freeReward, freeAmount));
        pd.Clear();
        pd.AddRange(RewardData.FromLists(premiumReward, premiumAmount));
    }

    /// <summary>
    /// Hands out the row's own list, so a caller's change to it stays; any grade but PREMIUM gets
    /// the free one.
    /// </summary>
    public List<RewardData> GetReward(REWARD_GRADE type) => type == REWARD_GRADE.PREMIUM ? pd : rd;
}
