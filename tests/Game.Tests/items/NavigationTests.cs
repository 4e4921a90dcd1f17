/*
 * Plays through the window that opens when something is missing, and checks what it says, what it
 * sells or trades, and where its ways lead. Most tests set a stock, ask for more than is there
 * through IsEnoughInventoryItem or CheckResource, and press a button in the popup that this opens.
 * Then they compare stocks and open popups. The calls to Play and Until let the game run on
 * between a press and its result.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin.Tests;

/// <summary>Where to get more, by mouse.</summary>
public sealed class NavigationTests : GoodsPlayTest
{
    private const string Odds = "Item004010";
    private const string Gleams = "Item002005";
    private const string BlankCard = "Item002039";

    private static bool IsOpen => OpenPopups.Any(OpenItemNaviPopup);

    [Fact]
    public void What_is_missing_is_bought_in_whole_packs_or_not_at_all()
    {
        StartSample();
        Hold(Odds, 7);
        Hold(Gleams, 100);
        // Asking is what opens the window: the call answers false and shows the list of ways for
        // what is missing.
        Assert.False(Bag.IsEnoughInventoryItem(Odds, 25));
        Assert.True(Shows("7 / 25"));

        RefuseSaves(true);
        PressInTurn("BuyBtn");
        Play(1);
        // A refused save must leave goods, price and window as they were, so that the player can
        // try again.
        Assert.Equal((7, 100, true), (Held(Odds), Held(Gleams), IsOpen));

        RefuseSaves(false);
        PressInTurn("BuyBtn");
        // 18 are missing and two packs bring 20, so 7 becomes 27 at twice the price of a pack, and
        // the window closes.
        Assert.Equal((27, 100 - (2 * TableAccess.GetTableItemNavigationData("ItemNavigation100")!.price), false), (Held(Odds), Held(Gleams), IsOpen));
    }

    /// <summary>
    /// The hero needs 30 cards, and the smaller of the blanks held and the cards lacking is moved.
    /// With 12 cards 18 are lacking, so 50 blanks give 18 and 5 give 5; with 40 cards nothing
    /// moves.
    /// </summary>
    [Theory]
    [InlineData(50, 12, 18)]
    [InlineData(5, 12, 5)]
    [InlineData(5, 40, 0)]
    public void Blank_cards_fill_up_what_a_hero_lacks(int blanks, int cards, int moved)
    {
        StartSample();
        Hold(BlankCard, blanks);
        UserDataManager.UserHero.SetHero(Wick, 3, cards);
        UIStateManager.Send(OpenItemNaviPopup, UIPopItemNavigationParam.Create("ItemNavigation025", 30, Wick));
        Play(0.5);
        // The need stops at 0, so a hero with 40 cards shows "5 / 0" and no negative number.
        Assert.True(Shows($"{blanks} / {Math.Max(30 - cards, 0)}"));
        PressInTurn("TradeBtn");
        Assert.Equal((blanks - moved, cards + moved), (Held(BlankCard), UserDataManager.UserHero.FindHero(Wick)!.Count));
    }

    [Fact]
    public void The_workbench_opens_from_its_level_and_takes_the_bags_place()
    {
        StartSample();
        // One level too low: the way answers with a toast and the window stays open.
        User.Level = 18;
        PressInTurn("Bag");
        Bag.IsEnoughInventoryItem("Item009013", 999);
        PressInTurn("Go");
        Assert.Equal(UtilDunmere.Localize("LocalizeItemSourceDesc103"), Toasts.Last());
        Assert.True(IsOpen);

        User.Level = 19;
        PressInTurn("Go");
        Assert.IsType<UICraftPopupState>(Eyes.Popup);
        // The bag and the window are closed and not just covered, which is why a single step back
        // leaves nothing open.
        Assert.False(OpenPopups.Any(OpenItemNaviPopup, OpenInventoryPopup));
        PressBack();
        Assert.False(OpenPopups.Any());
        Assert.False(ItemRoutes.Follow("craft"));
    }

    [Fact]
    public void Every_place_is_listed_for_an_item_and_its_way_opens_a_screen()
    {
        StartSample(static () =>
        {
            SampleGame.Load();
            User.Level = 60;
            // Opens the buttons beforehand, so that a way which stays shut isn't shut for want of
            // one of these.
            User.bhBtn = User.ddBtn = User.dfBtn = User.dBtn = User.rdBtn = User.gBtn = User.rnBtn = User.tBtn = User.spBtn = true;
        });
        // A place that no item lists could never be reached from the window, so each must turn up
        // in some row.
        var listed = TableAccess.RowsOf(TableAccess.GetTableItemNavigationDictionary()).SelectMany(static row => row.contents).ToHashSet();
        var places = TableAccess.RowsOf(TableAccess.GetTableItemNaviContentsDictionary()).ToList();
        Assert.All(places, place => Assert.Contains(place.Key, listed));
        var closed = new List<string>();
        foreach (var way in places.Select(static place => place.eventKey).Where(static key => key.Length > 0).Distinct())
        {
            if (!ItemRoutes.Follow(way)) closed.Add(way);
            else Until(static () => OpenPopups.Any(), $"{way} has opened a screen", 2);
            Play(0.3);
            // Clears the screen before the next way; otherwise its wait would be met by the popup
            // of the one before.
            UIStateManager.Send(RemoveAllPopup);
            Play(0.1);
        }
        // This player has neither the Cupboard nor the ship, and has never been Underfloor.
        Assert.All(closed, static way => Assert.Matches("^(DUNGEON|INFINITY|ABYSS)", way));
    }

    [Fact]
    public void The_ways_by_ship_say_once_it_sails_until_it_does()
    {
        StartSample();
        // The same player is asked without the ship and then with it, so the order of the two
        // rounds matters.
        foreach (var sails in new[] { false, true })
        {
            if (sails) UserDataManager.UserMainWorldBuilding.AddBuilding(BuildingKeys.Ship, 0);
            // No wallet can hold more than this, so the window opens in both rounds.
            User.CheckResource(RESOURCE_TYPE.ARTIFACT_NONE, int.MaxValue, openPopup: true);
            Play(0.3);
            Assert.Equal((!sails, true, true), (Shows("once it sails"), Shows("The errands pay"), Shows("Its guards")));
            UIPopItemNavigationView.Close();
        }
    }

    [Fact]
    public void The_shop_opens_over_the_list_of_ways()
    {
        StartSample();
        User.CheckResource(RESOURCE_TYPE.GOLD, 900_000_000, openPopup: true);
        Play(0.5);
        var name = UtilDunmere.Localize("LocalizeItemSourceName750014");
        // Finds the row by its shown name, and fails if there is none or more than one.
        Eyes.Popup!.OwnerView!.Object.GetAllBelow<ItemNaviContents>(alsoInactive: false).Single(row => row.Object.GetAllBelow<Label>().Exists(label => label.Text == name)).OnClick();
        Assert.Equal((true, true), (OpenPopups.Any(OpenShopPopup), IsOpen));
    }

    [Fact]
    public void A_screen_that_lies_beneath_is_not_opened_again()
    {
        StartSample();
        PressInTurn("Bag");
        Bag.IsEnoughInventoryItem("Item004011", 999);
        PressInTurn("Go");
        // One step back is enough, because the way returns to the bag beneath instead of laying a
        // second one over it.
        PressBack();
        Assert.False(OpenPopups.Any());
    }

    [Fact]
    public void A_way_to_a_screen_under_others_closes_those()
    {
        StartSample(static () =>
        {
            SampleGame.Load();
            User.rnBtn = true;
        });
        // The pub is opened over the ruins, and the missing charm leads back to the ruins, which
        // must then be on top.
        UIStateManager.Send(OpenRuinsPopup, UIRuinsPopupParam.Create(false));
        UIStateManager.Send(OpenPubPopup, UIPubPopupParam.Create(PubState.CHARM, ""));
        User.CheckResource(RESOURCE_TYPE.CHARM, 99, openPopup: true);
        PressInTurn("Go");
        Assert.IsType<UIRuinsPopupState>(Eyes.Popup);
    }

    [Fact]
    public void An_opened_box_closes_the_list_of_ways()
    {
        StartSample();
        Hold("Item750000", 1);
        Bag.IsEnoughInventoryItem("Item009063", 999);
        PressInTurn("TradeBtn");
        Popup<UIItemRandomPopupState>()!.View!.OnClickConfirm();
        // Opening the box meets the need, so the list of ways has to go together with the box's
        // own popup.
        Until(() => !OpenPopups.Any(OpenItemNaviPopup, OpenItemRandomPopup), "both are closed", 5);
        Assert.Equal(0, Held("Item750000"));
    }

    /// <summary>
    /// Paying brings 480 wax. A null answer steps back from the till and brings none.
    /// </summary>
    [Theory]
    [InlineData("Pay", 480)]
    [InlineData(null, 0)]
    public void The_offer_of_wax_goes_to_the_till_and_leaves_no_cover(string? answer, int wax)
    {
        StartInWorld();
        WaxOffer.Make();
        Bag.IsEnoughInventoryItem(Engraving.Wax, 100);
        PressInTurn("PackageBtn");
        Until(static () => Eyes.Named("Pay") is not null, "the till asks", 10);
        if (answer is null) PressBack();
        else PressInTurn(answer);
        // Waits for the list, the loading cover and the stock together, so a cover that stays
        // behind fails the test even when the wax is right.
        Until(() => !IsOpen && !UIManager.Instance.IsLoading && Held(Engraving.Wax) == wax, "it has answered", 10);
    }

    [Fact]
    public void The_Tab_has_every_ticket_on_its_shelves()
    {
        StartSample();
        Assert.True(ItemRoutes.Follow("MILEAGE_SHOP"));
        Play(1);
        var offered = UserDataManager.UserShop.ProductDatas.Values.Where(static offer => offer.IsAvailable() && offer.TableShopData!.priceType == CURRENCY_TYPE.PUB_MILEAGE);
        // The first set must lie within what is on offer; further goods on the shelves do no harm.
        Assert.Superset(new HashSet<string> { "Item009037", "Item009109", "Item009110", Engraving.Unpicker, "Item009405", ItemKeys.BagExpansion },
            offered.SelectMany(static offer => offer.TableShopData!.rewardKeyList).ToHashSet());
    }

    [Fact]
    public void Every_shortage_that_has_a_row_opens_it_and_it_fits_the_screen()
    {
        StartSample();
        foreach (var row in TableAccess.RowsOf(TableAccess.GetTableItemNavigationDictionary()))
        {
            var item = TableAccess.GetTableItemData(row.itemKey)!;
            // Resources and bag items are asked for through different calls, each with an amount
            // far beyond the stock, so that each row opens its window.
            if (item.itemType == ITEM_TYPE.RESOURCE) User.CheckResource(item.ResourceType, int.MaxValue, openPopup: true);
            else Bag.IsEnoughInventoryItem(item.Key, 999_999);
            Play(0.3);
            // A window that didn't open fails here on null, and one that is nearly empty or taller
            // than the screen fails on its height.
            Assert.InRange(Popup<UIPopItemNavigationState>()!.View!.InnerRect!.Layout!.CanvasBox.Height, 300, GameView.Height);
            UIPopItemNavigationView.Close();
        }
    }
}
