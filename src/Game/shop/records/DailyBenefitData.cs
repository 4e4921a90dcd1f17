using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>A gift for each day with a purchase.</summary>
public partial class DailyBenefitData
{
    private const int Gifts = 20;
    private const string Rewards = "Define_DAILLYLUCK_MAIL_REWARD_LIST";

    /// <summary>0: nothing bought today; 1: the gift waits; -1: it was taken.</summary>
    [JsonPropertyName("DPT")] public int dailyBenefitState { get; set; }

    /// <summary>Gifts taken so far.</summary>
    public int cnt { get; set; }

    public void ChangeDay() => dailyBenefitState = 0;

    public void Purchase()
    {
        if (cnt < Gifts && dailyBenefitState == 0) dailyBenefitState = 1;
    }

    public bool IsDisplay() => dailyBenefitState >= 0 && cnt < Gifts;

    public bool HasReward() => IsDisplay() && dailyBenefitState > 0;

    /// <summary>The first gift is one of its own.</summary>
    public RewardData GetRewardData()
    {
        var which = Math.Min(cnt, 1);
        return new RewardData(TableAccess.GetTableDefineData(Rewards)?.strVal.ElementAtOrDefault(which) ?? "", UtilDunmere.DefineInt(Rewards, which));
    }

    public void OnReceiveReward() => (cnt, dailyBenefitState) = (cnt + 1, -1);

    /// <param name="place">From where its icons fly.</param>
    public Task<bool> ClaimAsync(Vector2 place)
    {
        var before = (cnt, dailyBenefitState);
        return ShopClaim.Run("SHOP_DAILY_REWARD", HasReward, () =>
        {
            UtilDunmere.GetReward(GetRewardData(), place, RSN_KEY.SHOP_DAILY_REWARD);
            OnReceiveReward();
        }, () => (cnt, dailyBenefitState) = before);
    }
}
