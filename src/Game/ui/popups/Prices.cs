namespace Tovrin;

/// <summary>How prices are written on buttons.</summary>
public static class Prices
{
    /// <summary>The currency's icon, then the amount.</summary>
    public static string Text(RESOURCE_TYPE currency, long amount) => $"{UtilDunmere.GetKeyword(currency)} {amount}";

    /// <summary>Behind an amount that the player doesn't have.</summary>
    public const string Cross = "<sprite=lacking>";

    public static Color ColorOf(bool isAffordable) => isAffordable ? Color.White : ColorSet.Lacking;
}
