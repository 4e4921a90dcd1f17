/*
 * Turns a progress event into shop offers and opens at most one popup for them. Offer goes through
 * limited packs, shop products, step-up packs and delayed packs in that order, and each source
 * registers its own offer. The first that has something to show fills the show delegate, which
 * runs only after all have been handled.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin;

/// <summary>What the shop offers when the player reaches something: a level, a building, a world, a hero, a mode.</summary>
public static class DisplayOffers
{
    /// <summary>
    /// Once the shop holds product data of this category, OfferProduct adds no further ruins offer.
    /// </summary>
    private const int RuinsCategory = 19;

    public static bool IsDisplayEvent(string message) =>
        message is SHOP_WORLD or SHOP_LEVEL or SHOP_BUILD or SHOP_HERO or SHOP_HERO_30 or SHOP_PACKAGE or SHOP_DIMENSION or SHOP_DEFENCE or SHOP_RAID or SHOP_RUINS;

    /// <summary>False in the prologue, where nothing is offered.</summary>
    public static bool Offer(string displayEvent, string param)
    {
        if (UserDataManager.User.IsPrologue()) return false;
        var shop = UserDataManager.UserShop;
        // Of all that one event offers, only the first shows itself.
        Func<Task>? show = shop.CheckAddLimitedShop(displayEvent, param) is { Length: > 0 } limited ? () => OfferPopups.CorWaitPack(limited) : null;
        foreach (var row in TableAccess.RowsOf(TableAccess.GetTableShopDictionary()).Where(row => row.displayEvent == displayEvent && row.displayParam == param))
            if (OfferProduct(shop, row) && row.isPopup) show ??= () => OfferPopups.CorWaitPack(row.Key);

        if (Array.Find(Logic_ADTicketPack.ALIVE_SUG_PACKS, row => row.displayEvent == displayEvent && row.displayParam == param) is { } steps)
        {
            if (displayEvent == SHOP_WORLD && shop.PurchaseDatas.ContainsKey(steps.Key)) return false;
            // StartStepUp is reached only without AdSkip, and the time is stamped only when it
            // reports a start.
            if (!shop.AdSkip && shop.StartStepUp(steps))
            {
                shop.stepUpTime = APIManager.GetNowUnixTime();
                APIManager.Instance.OnStartReOrder();
                show ??= () => OfferPopups.CorWaitStepUpPack(steps);
            }
        }
        if (TableAccess.GetTableDPGDictionary()?.Find(row => row.displayEvent == displayEvent && row.displayParam == param) is { } delayed && shop.StartDelayPackage(delayed))
            show ??= () => OfferPopups.CorWaitDelayPack(delayed);

        show?.Invoke().Forget();
        UIWorldMainView.Current?.UIResource.UIPackage.OnEnter();
        UIStateManager.Send(New_Package);
        return true;
    }

    /// <summary>
    /// False means the row was not added. A dimension, defence or raid product sets
    /// InstantPackagePop only the first time, when it is neither offered nor bought; later calls
    /// still add it.
    /// </summary>
    private static bool OfferProduct(UserShop shop, TableShopData row)
    {
        var (isOffered, isBought) = (shop.ProductDatas.ContainsKey(row.Key), shop.PurchaseDatas.ContainsKey(row.Key));
        switch (row.displayEvent)
        {
            case SHOP_WORLD when isBought:
            case SHOP_RUINS when shop.GetProductData(RuinsCategory) is not null:
                return false;
            case SHOP_DIMENSION or SHOP_DEFENCE or SHOP_RAID when !isOffered && !isBought:
            case SHOP_RUINS when !isOffered:
                HeroManager.Instance.InstantPackagePop = true;
                break;
        }
        shop.AddProductData(row.Key, true);
        return true;
    }
}
