namespace Tovrin;

/// <summary>What a missing amount of a resource costs at the rates of the Define table.</summary>
/// <param name="Amount">What is bought: the need, rounded up to whole gleams.</param>
/// <param name="Currency">What it is paid with.</param>
/// <param name="Price">May be more than any wallet holds.</param>
public readonly record struct ResourceOffer(long Amount, RESOURCE_TYPE Currency, long Price)
{
    private const string GleamRates = "Define_DIA_RESOURCE_CHANGE";

    public bool IsAffordable => Price <= int.MaxValue && Amount <= int.MaxValue && UserDataManager.User.CheckResource(Currency, (int)Price);

    /// <summary>Null for what can't be bought.</summary>
    public static ResourceOffer? For(RESOURCE_TYPE type, int need) => type switch
    {
        RESOURCE_TYPE.MEAT => ManyForAGleam(need, Rate(GleamRates, 0)),
        RESOURCE_TYPE.TREE => ManyForAGleam(need, Rate(GleamRates, 1)),
        RESOURCE_TYPE.STONE => ManyForAGleam(need, Rate(GleamRates, 2)),
        RESOURCE_TYPE.GOLD or RESOURCE_TYPE.RUINS => ManyForAGleam(need, Rate(GleamRates, 3)),
        RESOURCE_TYPE.GOLD_BAR => ManyForAGleam(need, Rate("Define_CONTRIBUTION_BUY_GOLD_BAR_RATIO")),
        >= RESOURCE_TYPE.ARTIFACT_NONE and <= RESOURCE_TYPE.ARTIFACT_BLEEDING => Apiece(need, RESOURCE_TYPE.GOLD, Rate("Define_GOLD_TO_FRAGMENTS_RATE")),
        RESOURCE_TYPE.ABYSS_GACHA => Apiece(need, RESOURCE_TYPE.DIA, Rate("Define_DIA_ABYSS_GACHA_CHANGE")),
        _ => null,
    };

    private static long Rate(string key, int index = 0) => UtilDunmere.ToIntRound(TableAccess.GetTableDefineData(key)?.value.ElementAtOrDefault(index) ?? 0);

    private static ResourceOffer? ManyForAGleam(long need, long rate)
    {
        if (rate <= 0) return null;
        var gleams = (need + rate - 1) / rate;
        return new ResourceOffer(gleams * rate, RESOURCE_TYPE.DIA, gleams);
    }

    private static ResourceOffer? Apiece(long need, RESOURCE_TYPE currency, long rate) => rate <= 0 ? null : new ResourceOffer(need, currency, need * rate);
}
