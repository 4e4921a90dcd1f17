/*
 * Keys that the code compares with a product's own key; ProductEffects starts privileges, passes
 * and growth packs by them.
 */
namespace Tovrin;

/// <summary>The products that have rules of their own.</summary>
public static class ShopKeys
{
    public const string NoAdsSale = "Shop000005";
    public const string NoAds = "Shop000006";
    public const string NewcomerPackage = "Shop000009";
    public const string OfferWall = "Shop010006";
    public const string Monthly = "Shop140000";
    public const string PremiumMonthly = "Shop140001";
    /// <summary>
    /// Starts the same pass as Monthly.
    /// </summary>
    public const string MonthlySale = "Shop140003";
    /// <summary>
    /// Starts the PremiumMonthly pass, and the coupon item is taken from the inventory.
    /// </summary>
    public const string MonthlyCoupon = "Shop140004";
    public const string Growth = "Shop150000";
    public const string SecondGrowth = "Shop150001";
    public const string AdTickets = "Shop260000";
    public const string AbyssPrivilege = "Shop1010000";
    public const string AdsPrivilege = "Shop1010001";
    public const string BattlePrivilege = "Shop1010002";
}
