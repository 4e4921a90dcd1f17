/*
 * Builds a pass level's rewards from its key and amount columns when Initialize runs.
 */
namespace Tovrin;

/// <summary>One level of a pass.</summary>
public partial class TablePassItemData
{
    public RewardData FreeRewardData { get; private set; } = new();

    public RewardData PremiumRewardData { get; private set; } = new();

    /// <summary>The rewards that there are: free, premium, gold, second gold.</summary>
    public List<RewardData> rewards { get; } = [];

    public override void Initialize()
    {
        FreeRewardData = new RewardData(freeReward, freeAmount);
        PremiumRewardData = new RewardData(premiumReward, premiumAmount);
        rewards.Clear();
        // Rewards without an ID are left out, so positions shift: with no premium reward, gold
        // stands at 1 instead of 2.
        rewards.AddRange(new[] { FreeRewardData, PremiumRewardData, new RewardData(goldReward, goldAmount), new RewardData(goldReward2, goldAmount2) }
            .Where(static reward => reward.RewardID.Length > 0));
    }

    /// <summary>
    /// Takes a position in the shortened list; one outside it throws.
    /// </summary>
    public RewardData GetRewardData(int idx) => rewards[idx];
}
