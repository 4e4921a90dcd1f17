/*
 * Works out tiers, season limits and claims from the stars and the highest claimed tier of each
 * track. Stars give the tier, while the season's elapsed days, or a purchase, set how high it may
 * rise. Claims only move the two marks, so questions about them are comparisons with a tier
 * counted from 1.
 */
namespace Tovrin;

public readonly record struct UserBattlePassRewardInfo(string freeRewardKey, float freeAmount, string premiumRewardKey, float premiumAmount);

/// <summary>The rules of a pass: stars make tiers, tiers open day by day, and each of two tracks is claimed in order.</summary>
public abstract class ExampleUserBaseBattlePassData
{
    public const int StarsOfATier = 10;

    private const int TiersOfADay = 2;

    /// <summary>The highest tier that was claimed; 0 = none.</summary>
    public int rewardFreeTier;

    public int rewardPrimiumTier;

    public int Tier => Math.Min((Star / StarsOfATier) + 1, MaxTier);

    /// <summary>
    /// Days drops the fraction, so a day just begun counts: with 27.5 of 30 days left, (30 - 27) *
    /// 2 = 6 tiers are open.
    /// </summary>
    public int MaxTier => IsPremiumIsPurchased() ? GetBattlePassCount() : ((int)SeasonDays - GetSeasonRemainTime().Days) * TiersOfADay;

    public int ViewTier => Tier + 1;

    public int ViewStar => Star < StarsFor(Tier) ? Star % StarsOfATier : Star - StarsFor(Tier);

    protected abstract int Star { get; set; }

    private static float SeasonDays => ExampleTableAccess.GetExampleDefineValue(ExampleTableItemKeys.DefineValue_SEASON_TOTAL_DAY);

    public static DateTime GetStartSeasonTime() => new(2021, 8, 27, 0, 0, 0, DateTimeKind.Local);

    public static TimeSpan GetSeasonRemainTime() => TimeSpan.FromDays(SeasonDays) - (SampleClock.Now - GetStartSeasonTime());

    public abstract int GetBattlePassCount();

    public abstract int GetRewardTireMinIndex();

    public abstract bool IsPremiumIsPurchased();

    /// <param name="num">Counts from 1.</param>
    public abstract UserBattlePassRewardInfo GetBattlePassRewardInfo(int num);

    public virtual void StartSeason() => rewardFreeTier = rewardPrimiumTier = Star = 0;

    /// <summary>All is worked out when it is asked for, so nothing goes stale.</summary>
    public virtual void ReflashBattlePass() { }

    /// <summary>
    /// Stars above the cap are lost: with MaxTier 6 it is 50, so 48 + 5 gives 50.
    /// </summary>
    public void AddStar(int count) => Star = Math.Min(Star + count, GetMaxStarCount());

    public int GetMaxStarCount() => StarsFor(MaxTier);

    public bool IsMaxStar() => Star >= GetMaxStarCount();

    public bool IsTotalMaxStar() => Star >= StarsFor(GetBattlePassCount());

    /// <summary>
    /// Counts each tier below as claimed too, so the caller must keep the order.
    /// </summary>
    public void SetRewardFree(int tier) => rewardFreeTier = tier;

    public void SetRewardPremium(int tier) => rewardPrimiumTier = tier;

    public bool IsCurrentTier(int tier) => tier == Tier;

    public bool IsRewardTier(int tier) => Tier >= tier;

    public bool IsOpenTier(int tier) => MaxTier >= tier;

    /// <summary>
    /// True while the tier is still unclaimed.
    /// </summary>
    public bool IsRewardFree(int tier) => rewardFreeTier < tier;

    public bool IsRewardPremium(int tier) => rewardPrimiumTier < tier;

    /// <summary>
    /// True when the tier before is still unclaimed; for tier 1 it asks about 0 and is false.
    /// </summary>
    public bool IsPrevRewardFree(int tier) => IsRewardFree(tier - 1);

    public bool IsPrevRewardPremium(int tier) => IsRewardPremium(tier - 1);

    public bool IsRewardedPremium(int tier) => !IsRewardPremium(tier);

    public bool IsRewardedMaxTier() => GetRewardTireMinIndex() >= GetBattlePassCount();

    /// <summary>
    /// If the free track stands at the minimum, its next tier is current; otherwise the premium
    /// track's next one is, and only when bought.
    /// </summary>
    public bool IsCurrentReward(int tier) =>
        GetRewardTireMinIndex() == rewardFreeTier ? tier == rewardFreeTier + 1 : IsPremiumIsPurchased() && tier == rewardPrimiumTier + 1;

    /// <summary>Whether a red dot is due; the example shows none.</summary>
    public virtual bool IsReward() => false;

    /// <summary>
    /// Stars at which a tier begins: tier 1 at 0, tier 3 at 20.
    /// </summary>
    private static int StarsFor(int tier) => (tier - 1) * StarsOfATier;
}
