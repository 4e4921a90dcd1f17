/*
 * Connects the pass to the sheet BattlePass: the tier count and the rewards are looked up in the
 * table at each call, while the stars are kept here and go into the save.
 */
using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The pass of the sheet BattlePass. Nothing sells its premium track.</summary>
public class ExampleUserBattlePassData : ExampleUserBaseBattlePassData
{
    /// <summary>
    /// The attribute is needed because the serializer passes over private fields by default;
    /// without it the stars would not be saved.
    /// </summary>
    [JsonInclude] private int star;

    protected override int Star
    {
        get => star;
        set => star = value;
    }

    public override int GetBattlePassCount() => ExampleTableAccess.GetTableExampleBattlePass()?.Count ?? 0;

    /// <summary>
    /// The track that lags behind decides: 5 and 2 give 2.
    /// </summary>
    public override int GetRewardTireMinIndex() => Math.Min(rewardFreeTier, rewardPrimiumTier);

    public override bool IsPremiumIsPurchased() => false;

    public override UserBattlePassRewardInfo GetBattlePassRewardInfo(int num) => ExampleTableAccess.GetTableBattlePassDataWithNumber(num) is { } row
        ? new(row.freeRewardKey, row.freeAmount, row.premiumRewardKey, row.premiumAmount)
        : throw new ArgumentOutOfRangeException(nameof(num), num, "The sheet BattlePass has no such tier");
}
