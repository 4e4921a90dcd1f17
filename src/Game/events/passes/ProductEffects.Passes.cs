namespace Tovrin;

/// <summary>What the passes' products start.</summary>
public static partial class ProductEffects
{
    private static readonly string[] SeasonPasses = ["Shop990000", "Shop990001", "Shop990003", "Shop990004"];
    private static readonly string[] SeasonUpgrades = ["Shop990001", "Shop990002", "Shop990004", "Shop990005"];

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
