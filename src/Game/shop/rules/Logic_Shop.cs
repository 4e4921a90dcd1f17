/*
 * Holds the shop's gates and its weekly lines of packs. AddTierPack puts the packs of the lines
 * open to this player on offer, GetCurTierPack picks the one pack of a line to show now from the
 * week's purchases, and HasNote looks for something free. The gates read the live user and shop
 * data, so their answers change as the player buys, builds and levels up.
 */
using System.Collections.Immutable;

namespace Tovrin;

/// <summary>When the shop opens, and which tier of each weekly line it sells.</summary>
public static class Logic_Shop
{
    /// <summary>From this category on, a product is sold outside the shop.</summary>
    private const int FirstForeignCategory = 800;

    /// <summary>
    /// Order counts: the number of packs bought from a line is the index of the next one, and the
    /// last entry is where the line ends.
    /// </summary>
    public static readonly ImmutableSortedDictionary<TIER_PACK, ImmutableArray<string>> packs = new Dictionary<TIER_PACK, ImmutableArray<string>>
    {
        [TIER_PACK.DIMENTION] = ["Shop000073", "Shop000074", "Shop000075", "Shop000076"],
        [TIER_PACK.DEFENCE] = ["Shop000077", "Shop000078", "Shop000079", "Shop000080"],
        [TIER_PACK.HERO] = ["Shop000081", "Shop000082", "Shop000083", "Shop000084"],
        [TIER_PACK.ACIENT] = ["Shop000085", "Shop000086", "Shop000087", "Shop000088"],
        [TIER_PACK.BOSS] = ["Shop000089", "Shop000090", "Shop000091", "Shop000092"],
        [TIER_PACK.AD] = ["Shop000072", "Shop000096"],
    }.ToImmutableSortedDictionary();

    private static readonly string[] Retired = ["Shop000007", "Shop000008", "Shop000012", "Shop000013", "Shop000047"];

    /// <summary>The cupboards stand in the town, so their keys are of use.</summary>
    public static bool SellsMaps => UserDataManager.UserData.userBuilding.IsBuild(BuildingKeys.Cupboard);

    public static bool SellsBossHuntTickets => User.Level >= UtilDunmere.DefineInt("Define_BOSSHUNT_OPEN_LEVEL");

    private static User User => UserDataManager.User;

    private static UserShop Shop => UserDataManager.UserShop;

    public static bool IsOpen() => QuestEx.IsUnlocked("Define_UNLOCK_SHOP");

    public static bool IsAddTierPack(TIER_PACK pack) => pack switch
    {
        TIER_PACK.DIMENTION => User.dBtn,
        TIER_PACK.DEFENCE => User.dfBtn,
        TIER_PACK.ACIENT => User.rnBtn,
        TIER_PACK.BOSS => User.bhBtn,
        TIER_PACK.HERO => Shop.PurchaseDatas.ContainsKey(ShopKeys.NewcomerPackage),
        TIER_PACK.AD => !Shop.AdSkip,
        _ => true,
    };

    public static void AddTierPack()
    {
        foreach (var key in Retired) Shop.RemoveProductData(key, purchase: false);
        // Whole lines are added, not just the current tier, because GetCurTierPack looks its pick
        // up among the shop's products.
        Shop.AddProducts(packs.Where(static line => IsAddTierPack(line.Key)).SelectMany(static line => line.Value));
    }

    public static ProductData? GetCurTierPack(TIER_PACK type)
    {
        if (type == TIER_PACK.AD && Shop.AdSkip) return null;
        var (line, progress) = (packs[type], Shop.tierPack.GetValueOrDefault(type));
        // With two HERO packs bought the index is 2, Shop000083; with all four, Min(4, 3) keeps
        // the last, Shop000084. No progress counts as 0, and hasLastPack goes straight to the end
        // of the line.
        return Shop.GetProductData(progress is { hasLastPack: true } ? line[^1] : line[Math.Min(progress?.purchasedTierPack.Count ?? 0, line.Length - 1)]);
    }

    /// <summary>Whether something in the shop can be had without paying.</summary>
    public static bool HasNote() => Shop.HasReceiveableGUP() || Shop.HasBenefitReward() || Shop.ProductDatas.Values.Any(IsGiftInSight);

    /// <summary>The item that stands for a hero's cards.</summary>
    public static TableItemData? CardsOf(string heroKey) =>
        TableAccess.GetTableItemDictionary()?.Find(item => item.itemType == ITEM_TYPE.HERO && item.itemDetailKey == heroKey);

    /// <summary>
    /// A listed key counts only while its own condition holds, so the note does not point to a gift
    /// whose block is still closed. Keys not listed count whenever they are gifts.
    /// </summary>
    private static bool IsGiftInSight(ProductData offer) =>
        offer is { IsGift: true, TableShopData.category: < FirstForeignCategory and not ShopCategory.Benefit } && offer.Key switch
        {
            "Shop040002" => false,
            "Shop040000" => SellsMaps,
            "Shop060000" => User.dBtn,
            "Shop070000" => User.dfBtn,
            "Shop070004" => SellsBossHuntTickets,
            "Shop070006" => Logic_Abyss.IsEnterAbyss(),
            "Shop000031" => UserDataManager.IsPurchaseUser,
            _ => true,
        };
}
