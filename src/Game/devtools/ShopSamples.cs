namespace Tovrin;

/// <summary>Games in which the shop has something to show.</summary>
internal static class ShopSamples
{
    /// <summary>The sample game, with this product on offer.</summary>
    public static string Offer(string key)
    {
        SampleGame.Load();
        UserDataManager.UserShop.AddProductData(key, save: false);
        return key;
    }
}
