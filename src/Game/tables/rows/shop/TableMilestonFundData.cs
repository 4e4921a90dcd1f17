/*
 * Builds the step's single free reward and its list of premium rewards from the row's columns.
 */
namespace Tovrin;

/// <summary>One step of the milestone fund.</summary>
public partial class TableMilestonFundData
{
    public RewardData fReward { get; private set; } = new();

    public List<RewardData> pReward { get; private set; } = [];

    public override void Initialize()
    {
        fReward = new RewardData(freeReward, freeAmount);
        pReward = [.. RewardData.FromLists(premiumReward, premiumAmount)];
    }

    /// <summary>
    /// NORMAL ignores idx; any other grade reads pReward and gets null when idx is outside it.
    /// </summary>
    public RewardData? GetRewardData(REWARD_GRADE grade, int idx) => grade == REWARD_GRADE.NORMAL ? fReward : pReward.ElementAtOrDefault(idx);
}
