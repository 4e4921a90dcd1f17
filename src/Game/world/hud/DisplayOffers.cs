using static Tovrin.EventMessageKeys;

namespace Tovrin;

/// <summary>What the shop offers when the player reaches something: a level, a building, a world, a hero, a mode.</summary>
public static class DisplayOffers
{
    private const int RuinsCategory = 19;

    public static bool IsDisplayEvent(string message) =>
        message is SHOP_WORLD or SHOP_LEVEL or SHOP_BUILD or SHOP_HERO or SHOP_HERO_30 or SHOP_PACKAGE or SHOP_DIMENSION or SHOP_DEFENCE or SHOP_RAID or SHOP_RUINS;

    /// <summary>False in the prologue, where nothing is offered.</summary>
    public static bool Offer(string displayEvent, string param)
    {
        if (UserDataManager.User.IsPrologue()) return false;
        var shop = UserDataManager.UserShop;
        foreach (var row in TableAccess.GetTableShopDictionary()?.Values.Where(row => row.displayEvent == displayEvent && row.displayParam == param) ?? [])
            OfferProduct(shop, row);

        UIWorldMainView.Current?.UIResource.UIPackage.OnEnter();
        UIStateManager.Send(New_Package);
        return true;
    }

    private static void OfferProduct(UserShop shop, TableShopData row)
    {
        var (isOffered, isBought) = (shop.ProductDatas.ContainsKey(row.Key), shop.PurchaseDatas.ContainsKey(row.Key));
        switch (row.displayEvent)
        {
            case SHOP_WORLD when isBought:
            case SHOP_RUINS when shop.GetProductData(RuinsCategory) is not null:
                return;
            case SHOP_DIMENSION or SHOP_DEFENCE or SHOP_RAID when !isOffered && !isBought:
            case SHOP_RUINS when !isOffered:
                HeroManager.Instance.InstantPackagePop = true;
                break;
        }
        shop.AddProductData(row.Key, true);
    }
}
