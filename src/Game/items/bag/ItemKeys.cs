/*
 * Holds the item table keys that other code compares against by name, so a rule for one item does
 * not repeat its raw key. The single keys are constants because they are used as patterns, as in
 * the ticket names of ItemLog and the coupon case of the bag popup, and a pattern accepts no
 * run-time value.
 */
namespace Tovrin;

/// <summary>The items that have rules of their own.</summary>
public static class ItemKeys
{
    public const string Gold = "Item002003";
    public const string Gleams = "Item002005";
    /// <summary>
    /// Not to be confused with DimensionStone below: this key stands for a wallet resource in
    /// GetItemKey, while the other is a ticket that ItemLog names RIFT_RUNE.
    /// </summary>
    public const string DimensionalStone = "Item002007";
    public const string DimensionBonusDrop = "Item002010";
    public const string RedStone = "Item002006";
    public const string CountedByShop = "Item002038";
    public const string AbyssRecruitment = "Item002044";
    public const string PubReset = "Item009013";
    public const string DimensionReset = "Item009014";
    public const string DimensionStone = "Item009015";
    public const string NoAds = "Item009018";
    public const string GoldDungeonTicket = "Item009028";
    public const string DefenceTicket = "Item009029";
    public const string PassExperience = "Item009031";
    public const string PremiumPass = "Item009032";
    public const string EventEnergy = "Item009033";
    public const string RaidTicket = "Item009035";
    public const string AbyssPassExperience = "Item009067";
    public const string PremiumAbyssPass = "Item009068";
    public const string AbyssPrivilege = "Item009072";
    public const string BagExpansion = "Item009073";
    public const string AbyssBagExpansion = "Item009074";
    public const string OrbTicket = "Item009083";
    public const string RouletteTicket = "Item009087";
    public const string AdTicket = "Item009104";
    public const string Coupon = "Item009106";
    public const string AdsPrivilege = "Item009107";
    public const string BattlePrivilege = "Item009108";

    /// <summary>What drops in the Underfloor, and lasts for one season.</summary>
    public static IReadOnlyList<string> AbyssSeasonGoods { get; } = ["Item009069", "Item009070", "Item009071"];

    /// <summary>
    /// The keys are not in numeric order, so sorting them would change which item an index picks.
    /// </summary>
    public static IReadOnlyList<string> EventPassExperience { get; } = ["Item009098", "Item009095", "Item009100"];
}
