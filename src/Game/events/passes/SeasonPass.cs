namespace Tovrin;

/// <summary>The pass of the calendar's turn, which the chests of the boards raise.</summary>
public sealed class SeasonPass : TwoTierPass
{
    private const int LastUpgradeLevel = 48;

    public override TablePassGroupData? Group => Shop.CurrentPassData;

    public override int Level => Shop.PassLv;

    public override int Exp => Shop.PassExp;

    public override long SecondsLeft => Group?.endTime - APIManager.GetNowUnixTime() ?? 0;

    public override bool IsShown => IsOpen && Group is not null;

    /// <summary>Passes have been introduced to the player, and he is not at the garden party.</summary>
    public static bool IsOpen => UserDataManager.User.spBtn && UserDataManager.GetCurWorldType() != WORLD_TYPE.EVENT;

    public override bool IsBought => Shop.CurrentPassActive;

    public override string Product => Shop.PassProduct;

    public bool CanUpgrade => IsBought && Level <= LastUpgradeLevel && !Shop.PassUp;

    /// <summary>Less than half of the season is left, and enough levels: whoever buys now may want a head start.</summary>
    public bool IsLate => Level <= LastUpgradeLevel && (Group is not { } season || SecondsLeft * 2 < season.endTime - season.startTime);

    /// <summary>All bought rewards, one entry for each item.</summary>
    public IEnumerable<RewardData> PremiumSum =>
        Rows.GroupBy(static row => row.premiumReward).Select(static same => new RewardData(same.Key, same.Sum(static row => row.premiumAmount)));

    protected override string Reason => RSN_KEY.SEASON_PASS;

    protected override (List<int> Free, List<int> Premium) Taken => (Shop.FreePassRewards, Shop.PremiumPassRewards);

    protected override void AddExp(int exp) => Shop.AddPassExp(exp);
}
