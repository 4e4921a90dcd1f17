/*
 * Starts games whose shop is stocked and opens its pages for the gallery. The exhibits of single
 * pages go through Page, which starts the game with Regular, opens the shop or the newcomers'
 * shelf and moves to a frame and page. Offer and Steps deal with one product: they load the sample
 * game themselves, and so discard what was prepared before. ShopButtonTree and ShopOfAnEvent start
 * games with a setup of their own.
 */
namespace Tovrin;

/// <summary>Games in which the shop has something to show, and each of its pages for ./look.</summary>
internal static class ShopSamples
{
    private static UserShop Shop => UserDataManager.UserShop;

    /// <summary>The sample game, with this product on offer.</summary>
    public static string Offer(string key)
    {
        SampleGame.Load();
        Shop.AddProductData(key, save: false);
        return key;
    }

    public static StepUpData? Steps(string key)
    {
        SampleGame.Load();
        // A key without a row starts nothing, so the result is then whatever the shop already
        // holds under it.
        if (TableAccess.GetTableSUGData(key) is { } row) Shop.StartStepUp(row);
        return Shop.FindStepUpData(key);
    }

    /// <summary>A customer on his third day, to whom all pages are open.</summary>
    public static void Regular()
    {
        // Must stay first, as it loads the sample game that the rest adds to.
        Steps(Logic_ADTicketPack.StepsKey);
        var user = UserDataManager.User;
        user.dBtn = user.dfBtn = user.rnBtn = user.bhBtn = true;
        UserDataManager.UserBuilding.AddBuilding(BuildingKeys.Cupboard, 0);
        Shop.AddProducts("Shop710100", "Shop710110", "Shop240000");
        Shop.AddHeroStepUpData("SUG0100");
        if (TableAccess.GetTableDPGData(Logic_NewbieShop.DelayPackageKey) is { } instalments) Shop.StartDelayPackage(instalments);
        // Each is recorded as bought before its offer is taken out of the shop.
        foreach (var bought in (string[])[ShopKeys.Growth, ShopKeys.NewcomerPackage, "Shop031003"])
        {
            Shop.AddPurchase(bought, 1);
            Shop.RemoveProductData(bought, purchase: true);
        }
        Shop.OnPurchaseGUP(ShopKeys.Growth);
        Shop.OnPurchaseMFP(ShopKeys.PremiumMonthly);
        Shop.OnActivePrivilege(PRIVILEGE_TYPE.BATTLE);
        Shop.dailyBenefit.Purchase();
        // With the start two full days back, today is the third day.
        Shop.sdpData.startTime -= 2 * 86400;
        Shop.accAmount = 620;
    }

    [Exhibit]
    private static Task ShopOnce() => Page(false, 1, 0);

    [Exhibit]
    private static Task ShopLimited() => Page(false, 1, 1);

    [Exhibit]
    private static Task ShopHeroes() => Page(false, 1, 2);

    [Exhibit]
    private static Task ShopGrowth() => Page(false, 1, 3);

    [Exhibit]
    private static Task ShopDaily() => Page(false, 2, 0);

    [Exhibit]
    private static Task ShopWeekly() => Page(false, 2, 1);

    [Exhibit]
    private static Task ShopMonthly() => Page(false, 2, 2);

    [Exhibit]
    private static Task ShopSkins() => Page(false, 2, 3);

    [Exhibit]
    private static Task ShopGleams() => Page(false, 3, 0);

    [Exhibit]
    private static Task ShopKeysAndTickets() => Page(false, 3, 1);

    [Exhibit]
    private static Task ShopByPost() => Page(false, 4, 0);

    [Exhibit]
    private static Task ShelfInstalments() => Page(true, 0, 0);

    [Exhibit]
    private static Task ShelfFunds() => Page(true, 1, 0);

    [Exhibit]
    private static Task ShelfLevels() => Page(true, 2, 0);

    [Exhibit]
    private static Task ShelfDays() => Page(true, 3, 0);

    [Exhibit]
    private static Task ShelfPrivileges() => Page(true, 4, 0);

    /// <summary>
    /// Sends no message to open the shop, so the picture shows the game's own screen for this
    /// customer.
    /// </summary>
    [Exhibit]
    private static Task ShopButtons() => RunningGame.Start(Regular);

    [Exhibit]
    private static async Task ShopButtonTree()
    {
        await RunningGame.Start(static () =>
        {
            SampleGame.Load();
            // Adds the sites before play begins, so that the search below can find the actor of
            // one.
            foreach (var site in TableAccess.RowsOf(TableAccess.GetTableWorldBuildingDictionary()).Where(static site => site.Key.StartsWith("WorldBuilding0", StringComparison.Ordinal)))
                UserDataManager.UserBuilding.AddBuilding(site.Key, 0);
        });
        // Single throws unless exactly one site has category 40. The target lies one unit from
        // that site along the Y axis.
        RunningGame.MoveTo(MapManager.Instance.BaseBuildingActors.Single(static site => site.TableWorldBuildingData.category == 40).Object.Position - Vector2.UnitY);
        await Delay.Seconds(3);
    }

    [Exhibit]
    private static async Task ShopOfAnEvent()
    {
        // Used twice, so that the event travelled to and the event joined are chosen by the same
        // test.
        static bool Sells(TableEventInfoData row) => row.EventType == EVENT_TYPE.Roulette;
        await RunningGame.Start(static () =>
        {
            SampleGame.Load();
            UserDataManager.User.Level = 50;
            EventSamples.TravelTo(Sells);
        });
        Logic_Event.OnClickEventShop(EventSamples.Join(Sells).eventInfo!);
        await Delay.Seconds(1);
    }

    private static async Task Page(bool isShelf, int frame, int page)
    {
        await RunningGame.Start(Regular);
        // The popup is opened before the move is sent, since the move names a frame and page
        // within it: the weekly page is frame 2, page 1.
        UIStateManager.Send(EventMessageKeys.OpenShopPopup, isShelf ? UIShopPopupParam.CreateNewbieShop() : UIShopPopupParam.Create());
        UIStateManager.Send(EventMessageKeys.SHOP_MOVE_FRAME, frame, page, (int)RESOURCE_TYPE.DIA);
        await Delay.Seconds(1);
    }
}
