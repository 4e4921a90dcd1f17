namespace Tovrin;

/// <summary>What a player sees who can't pay.</summary>
internal static class Shortage
{
    public static void Toast() => UIManager.ShowToast(UtilDunmere.Localize("LocalizeUIToast000000"));

    public static void OfferShop() => Toast();

    /// <summary>Shows where the resource comes from; false when no row tells.</summary>
    public static bool ShowSources(RESOURCE_TYPE type, int amount) => false;
}
