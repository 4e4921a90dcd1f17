/*
 * Ties shop products to the passes they start. IsPassOver tells whether a pass product has nothing
 * left to run, and StartPass switches on what a product covers. Both go by the product's shop key:
 * season, Abyss and event passes, with growth handled only in StartPass.
 */
namespace Tovrin;

/// <summary>What the passes' products start.</summary>
public static partial class ProductEffects
{
    /// <summary>
    /// Shop990001 and Shop990004 stand in both lists, so either one activates the season pass and
    /// sets PassUp as well.
    /// </summary>
    private static readonly string[] SeasonPasses = ["Shop990000", "Shop990001", "Shop990003", "Shop990004"];
    private static readonly string[] SeasonUpgrades = ["Shop990001", "Shop990002", "Shop990004", "Shop990005"];

    /// <summary>A pass may end while it lies on the counter. It must not be paid for then, since it would start nothing.</summary>
    public static bool IsPassOver(string productId)
    {
        if (IAPManager.GetTableShopData(productId)?.Key is not { } key) return false;
        // SecondsLeft is 0 without a current season, so the pass then counts as over.
        if (SeasonPasses.Contains(key) || SeasonUpgrades.Contains(key)) return new SeasonPass().SecondsLeft <= 0;
        if (key == AbyssPassData.PassProduct) return new AbyssPass().SecondsLeft <= 0;
        // A key in no pass row gives false; an event pass is over unless a running record with
        // time left carries it.
        return TableAccess.RowsOf(TableAccess.GetTablePassGroupDictionary()).Any(pass => pass.silverPassKey == key || pass.goldPassKey == key)
            && !UserDataManager.UserEvent.Running.Any(record => record.GetLeftSeasonTime() > 0 && record.passData is { } pass && (pass.silverShopKey == key || pass.goldShopKey == key));
    }

    [ProductEffect]
    private static void StartPass(ProductData product)
    {
        var key = product.Key;
        if (SeasonUpgrades.Contains(key)) Shop.PassUp = true;
        if (SeasonPasses.Contains(key)) Shop.PassActive(true);
        else if (key == GrowthPassData.PASS_SHOP_KEY) Shop.gPassData.PassActive(true);
        else if (key == AbyssPassData.PassProduct) UserDataManager.UserAbyss.passData.PassActive(true);
        foreach (var pass in UserDataManager.UserEvent.Running.Select(static record => record.passData).OfType<EventPassData>())
        {
            if (key == pass.silverShopKey) pass.ActivePass(EVENT_PASS_TYPE.SILVER);
            if (key == pass.goldShopKey) pass.ActivePass(EVENT_PASS_TYPE.GOLD);
        }
    }
}
