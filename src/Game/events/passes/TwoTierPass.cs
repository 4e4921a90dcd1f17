namespace Tovrin;

public enum PASS_TYPE
{
    NONE = -1,
    TOVNRIN,
    ABYSS,
    GROWTH,
}

/// <summary>A pass with a free reward and a bought one on each level: those of the season, of the Underfloor and of growth.</summary>
public abstract class TwoTierPass : Pass
{
    public const int Premium = 1;

    /// <summary>Its bought reward is too precious to wait for the next save.</summary>
    private const int TopLevel = 50;

    public sealed override int Tiers => 2;

    public sealed override int LevelCost => UtilDunmere.DefineOrMax("Define_PASS_LEVEL_UP_COST");

    /// <summary>The player may look at it here and now.</summary>
    public abstract bool IsShown { get; }

    public abstract bool IsBought { get; }

    public abstract string Product { get; }

    protected static UserShop Shop => UserDataManager.UserShop;

    protected abstract string Reason { get; }

    protected sealed override (string Reward, string LevelUp) Reasons => (Reason, Reason);

    protected abstract (List<int> Free, List<int> Premium) Taken { get; }

    public sealed override bool IsOwned(int tier) => tier != Premium || IsBought;

    public sealed override bool IsTaken(int tier, int level) => TakenOf(tier).Contains(level);

    public sealed override void Offer(int tier) => AskToBuy("LocalizeUISeasonPass000006", Product);

    protected sealed override void Take(int tier, int level) => TakenOf(tier).Add(level);

    protected sealed override void OnClaimed(int tier, int level)
    {
        LogManager.Send(LogData.Create("Log_SEASON_PASS")
            .Add(ParameterKey.ACHIVE_CAT, Reason)
            .Add(ParameterKey.TYPE, tier == Premium ? "PREMIUM" : "NORMAL")
            .Add(ParameterKey.ACHIVE_ID, level));
        if (tier == Premium && level == TopLevel) UtilDunmere.WaitSaveServerAsync("PassReward", 0.35f).Forget();
        UIStateManager.Send(EventMessageKeys.Update_SeasonPass);
    }

    private List<int> TakenOf(int tier) => tier == Premium ? Taken.Premium : Taken.Free;
}
