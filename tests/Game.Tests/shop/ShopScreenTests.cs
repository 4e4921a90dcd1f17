/*
 * Plays the shop through its screens: it presses buttons by name, reads which cells are visible,
 * and compares the player's goods afterwards. Most tests prepare offers while the game starts,
 * then send a message or press a button to open a popup. Purchases go through the till with Pay in
 * the games that start online. Play and Until give the screens time between a press and a check,
 * since popups and purchases need frames to finish.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin.Tests.Shop;

public class ShopScreenTests : ShopTest
{
    /// <summary>
    /// Reads the keys of the cells of one kind that are active at this moment, so hidden pages do
    /// not count. The shop has to be open.
    /// </summary>
    private static List<string> Shown<TCell>() where TCell : UIBaseCell =>
        [.. Popup<UIShopPopupState>()!.View!.Object.GetAllBelow<TCell>(alsoInactive: false).Select(cell => cell.Key)];

    /// <summary>
    /// The last pack costs 50 gleams, so 49 are one too few.
    /// </summary>
    [Theory]
    [InlineData(50, true)]
    [InlineData(49, false)]
    public void Gold_is_given_away_first_and_then_sold_to_who_has_the_gleams(int gleams, bool isSold)
    {
        Start(() => Deliver(ShopKeys.AdsPrivilege));
        User.GetResourceData(RESOURCE_TYPE.DIA).value = gleams;
        var gold = User.GetResource(RESOURCE_TYPE.GOLD);
        PressInTurn("Shop", "Goods");
        foreach (var key in (string[])["Shop020000", "Shop020001", "Shop020001", "Shop020001", "Shop020002"])
        {
            // Exactly one gold offer is visible at a time, and the loop follows their order: the
            // first once, the second three times, then the one for gleams.
            Assert.Equal([key], Shown<UIProductCell>().Where(shown => shown.StartsWith("Shop02")));
            ClickBuy(key);
            Play(1);
        }
        if (isSold) PressInTurn("OkBtn");
        Assert.Null(Popup<UIOkCancelPopupState>());
        // The four gifts make 7000 gold. The paid pack adds 6000 and takes all 50 gleams, or, with
        // 49, leaves both as they were.
        Assert.Equal(isSold ? (13000, 0) : (7000, gleams), (User.GetResource(RESOURCE_TYPE.GOLD) - gold, Gleams));
    }

    [Fact]
    public void A_level_s_offer_waits_for_an_open_window_and_never_returns_after_its_time()
    {
        Start();
        PressInTurn("Shop");
        // Sent while the shop is open: the offer may not cover it, and appears only after the shop
        // is closed.
        UIStateManager.Send(SHOP_LEVEL, "15");
        Play(2);
        Assert.Null(Popup<UIPackagePopupState>());
        PressBack();
        Until(() => Popup<UIPackagePopupState>() is not null, "the offer opens", 3);
        Play(1);
        PressBack();
        // Closing the popup does not end the offer; it remains as a button until its time is up.
        Until(() => Eyes.Named("LevelOffer") is not null, "its button stands", 3);

        SetClock(Shop.GetPackages(ShopCategory.Level).Single().Time + 1);
        Play(3);
        // The same level is reported again after the offer has ended, and must not bring it back.
        UIStateManager.Send(SHOP_LEVEL, "15");
        Play(2);
        Assert.Empty(Shop.GetPackages(ShopCategory.Level));
        Assert.True(Eyes.Named("LevelOffer") is null && Popup<UIPackagePopupState>() is null);
    }

    [Fact]
    public void A_hero_s_steps_bring_his_cards_and_the_bonus_once_however_fast_the_popup_is_closed()
    {
        StartOnline(() => Shop.AddHeroStepUpData("SUG0100"));
        var (steps, bonus) = (Shop.FindHeroStepUpData("SUG0100")!.StepUpData, TableAccess.GetTableSUGData("SUG0100")!.image);
        PressInTurn("HeroOffer");
        Assert.Equal(6, Eyes.Buttons.Count(button => button.Name == "Step"));
        PressInTurn("Step");
        // The first press is carried out without a till.
        Assert.Equal(1, steps.Step);
        PressBack();

        // Jumps ahead to the step that has to be paid, instead of buying all those between.
        steps.Step = 6;
        PressInTurn("HeroOffer", "Step");
        Until(() => Eyes.Named("Pay") is not null, "the till asks");
        Play(0.5);
        Hand.Click(Eyes.Named("Pay")!.Object);
        Until(() => steps.IsBought, "the last step is bought");
        // Closes the popup as soon as the purchase is noted, before the screen has played out. The
        // bonus must neither be lost nor come twice.
        UIStateManager.Send(RemoveTypePopup, typeof(UIPopHeroPackageState));
        Play(5);
        Assert.Equal((1, 0), (Held(bonus), Shop.heroStepUpDatas.Count));
        Assert.NotNull(UserDataManager.UserHero.FindHero("Unit000570"));
    }

    /// <summary>
    /// The offer of quiet still comes when it was shown 20 times before, and from 21 on no longer.
    /// </summary>
    [Theory]
    [InlineData(20, true)]
    [InlineData(21, false)]
    public void After_a_notice_quiet_is_offered_and_the_owed_spin_starts_once(int offersSoFar, bool isOffered)
    {
        StartOnline(() => (Shop.adRemovePopupCnt, Shop.watchAD) = (offersSoFar, true));
        UIStateManager.Send(OpenTreasureRoulettePopup);
        PressInTurn("Spin");
        Play(4);
        PressInTurn("Swap");
        HearAnnouncement();
        Play(1);
        Assert.Equal(isOffered, Popup<UIRemoveAdsPopupState>() is not null);
        if (isOffered)
        {
            PressInTurn("BuyQuiet");
            Pay();
        }
        Play(6);
        // Whoever bought quiet skips the announcements from here on; in both cases no popup may be
        // left in the way of the spin.
        Assert.Equal((isOffered, true), (Shop.AdSkip, Popup<UIRemoveAdsPopupState>() is null));
        // Two more swaps follow the first. Only the player without quiet has to hear an
        // announcement, and after the third swap the button is gone.
        for (var swaps = 1; swaps < 3; swaps++)
        {
            PressInTurn("Swap");
            if (!isOffered) HearAnnouncement();
            Play(5);
        }
        Assert.Null(Eyes.Named("Swap"));
    }

    [Fact]
    public void A_hero_of_the_player_s_choice_is_asked_for_before_the_till_and_arrives()
    {
        const string Invitation = "Shop710151";
        StartOnline(() => Shop.AddProductData(Invitation, save: false));
        PressInTurn("Shop", "Parcels", "Monthly");
        ClickBuy(Invitation);
        var question = Popup<UIHeroSelectPopupState>();
        // The question comes before the till: no purchase may be under way yet, so closing it
        // costs nothing.
        Assert.True(question is not null && !IAPManager.Instance.IsPurchasing);
        PressBack();

        var hero = TableAccess.GetTableUnitDictionary()!.Find(unit => unit.gradeType == GRADE_TYPE.UNIQUE && Logic_Shop.CardsOf(unit.Key) is not null)!.Key;
        // Stores the choice directly, as if it had been made in the popup, so the next click leads
        // straight to the till.
        Shop.GetProductData(Invitation)!.DK = hero;
        ClickBuy(Invitation);
        Pay();
        // Looks into the server's save, not just the game's memory.
        Assert.NotNull(OnServer().userHero.FindHero(hero));
    }

    [Fact]
    public void The_newcomer_s_coupon_is_traded_for_the_good_monthly_parcel()
    {
        StartOnline();
        UIStateManager.Send(OpenInventoryPopup);
        Play(1);
        Click(Eyes.Buttons.First(button => button.Get<UIInventoryCell>()?.Key == ItemKeys.Coupon).Object);
        PressInTurn("OkBtn");
        Pay();
        // The parcel counts today as its first day, which leaves 29 of 30.
        Assert.Equal((0, 29), (Held(ItemKeys.Coupon), Shop.GetMonthlyFeeData(ShopKeys.PremiumMonthly)!.DaysLeft));
    }

    [Fact]
    public void One_of_the_three_ticket_packs_ends_their_offer()
    {
        StartOnline(() => Shop.StartStepUp(TableAccess.GetTableSUGData(Logic_ADTicketPack.ThreePackKey)!));
        PressInTurn("StepOffer", "BuyAll");
        Pay();
        Play(2);
        // One purchase hands over the tickets, removes the offer and closes its popup.
        Assert.True(Held(ItemKeys.AdTicket) > 0 && Shop.StepUpDatas.Count == 0 && Popup<UIPopADTicket3PackageState>() is null);
        Assert.Null(Eyes.Named("StepOffer"));
    }

    [Fact]
    public void The_ticket_steps_come_a_second_time_and_then_lead_to_the_three_packs()
    {
        var row = TableAccess.GetTableSUGData(Logic_ADTicketPack.StepsKey)!;
        Start(() => User.Level = int.Parse(row.displayParam));
        UIStateManager.Send(SHOP_LEVEL, row.displayParam);
        Shop.AddPurchase(ShopKeys.AdTickets, 1);
        // The times are functions because each becomes known only in its own round: the end of the
        // first ladder, a day after stepUpTime, and the end of the second ladder.
        foreach (var until in (Func<long>[])[() => Shop.StepUpDatas.Single().Time, () => Shop.stepUpTime + 86400, () => Shop.StepUpDatas.Single().Time])
        {
            Settle();
            // One second past the limit, so the comparison does not depend on whether the limit
            // itself still counts.
            SetClock(until() + 1);
            Play(3);
        }
        Settle();
        Logic_ADTicketPack.AddAdTicketPack3();
        Until(() => Popup<UIPopADTicket3PackageState>() is not null, "the three packs are offered", 5);
    }

    [Fact]
    public void The_plain_ladder_moves_up_with_each_step_and_ends_with_the_last()
    {
        Start(() => Shop.StartStepUp(TableAccess.GetTableSUGData(Logic_ADTicketPack.StepsKey)!));
        var steps = Shop.StepUpDatas.Single();
        // Puts the ladder on its last step but one, so that one press leaves only the final step.
        steps.Step = steps.ProductDatas.Count - 2;
        UIStateManager.Send(OpenStepUpPopup, UIStepupPopupParam.Create(steps.Key, Shop));
        PressInTurn("Step");
        Play(1);
        // One button remains after the press: the ladder has moved up and has not ended yet.
        Assert.Equal((6, 1), (Held(ItemKeys.AdTicket), Eyes.Buttons.Count(button => button.Name == "Step")));
        steps.Current!.Deliver();
        UIStateManager.Send(P_SU_C, true);
        Play(1);
        // The key is kept among the expired ladders, and the popup closes by itself after the last
        // step.
        Assert.True(Popup<UIStepupPopupState>() is null && Shop.ExpireStepUpDatas.Contains(steps.Key));
    }

    [Fact]
    public void A_player_at_rest_is_shown_the_offer_that_ends_first_and_then_left_in_peace()
    {
        Start(() => Shop.AddProducts("Shop710110", "Shop710100"));
        // Not awaited here, because the task ends only when the player has closed the popup.
        var shown = OfferPopups.SequencePopupProcess();
        Play(1);
        // The offer that was added second comes first, so the order of adding does not decide.
        Assert.Equal(("Shop710100", false), (Popup<UIPackagePopupState>()!.Model!.Param.Key, shown.IsCompleted));
        PressBack();
        Wait(shown);
        // Nobody closes anything during this second call. It can end only if no offer is shown
        // again.
        Wait(OfferPopups.SequencePopupProcess());
    }

    [Fact]
    public void From_a_sites_parcel_arrows_lead_to_the_shops_others_and_back()
    {
        const string Site = "Shop710131";
        Start(static () => Shop.AddProducts(Site, "Shop710141", "Shop710150"));
        UIStateManager.Send(OpenPackagePopup, UIPackagePopupParam.Create(Site, null));
        var seen = new List<string>();
        do
        {
            PressInTurn("Next");
            Play(1.5); // an offer whose time is up would go by itself
            seen.Add(Popup<UIPackagePopupState>()!.View!.productData!.Key);
        }
        while (seen[^1] != Site && seen.Count < 40);
        Assert.True(seen.Count > 1 && seen[^1] == Site && !seen.Contains(ShopKeys.NoAds) && !seen.Contains(ShopKeys.NoAdsSale));
        foreach (var period in (PURCHASE_RESET_TYPE[])[PURCHASE_RESET_TYPE.DAILY, PURCHASE_RESET_TYPE.MONTHLY])
            Assert.Contains(seen, key => TableAccess.GetTableShopData(key)!.purchaseResetType == period);
    }

    [Fact]
    public void The_button_tree_is_planted_when_its_parcel_is_paid()
    {
        Start();
        Deliver("Shop710131");
        Play(3);
        Assert.True(UserDataManager.UserBuilding.IsBuild("WorldBuilding710000"));
    }

    [Fact]
    public void Everything_that_the_shop_has_on_its_shelves_stands_on_one_of_its_pages()
    {
        StartSample(ShopSamples.Regular);
        Play(15);
        // Reports each level from 1 to 59, so that the offers tied to a level are on the shelves
        // too.
        for (var level = 1; level < 60; level++) DisplayOffers.Offer(SHOP_LEVEL, $"{level}");
        var seen = new HashSet<string>();
        foreach (var param in (Func<UIShopPopupParam>[])[UIShopPopupParam.Create, UIShopPopupParam.CreateNewbieShop])
        {
            UIStateManager.Send(RemoveAllPopup);
            UIStateManager.Send(OpenShopPopup, param());
            for (var page = 0; page < 25; page++)
            {
                // Splits one counter into tab and page: 7 is tab 1, page 2, and 25 rounds cover
                // five tabs of five pages.
                Popup<UIShopPopupState>()!.View!.OnMoveTab(page / 5, page % 5);
                seen.UnionWith(Shown<UIBaseCell>());
            }
        }
        int[] shelved = [ShopCategory.Packages, ShopCategory.Gleams, ShopCategory.Stores, ShopCategory.Maps, ShopCategory.DimensionStones, ShopCategory.AdTickets, ShopCategory.Level];
        // Later packs of a line show up only after the ones before them are bought, so they are
        // not expected on a page.
        var laterTiers = Logic_Shop.packs.Values.SelectMany(line => line.Skip(1));
        var due = Shop.ProductDatas.Values.Where(offer => shelved.Contains(offer.TableShopData!.category) && offer.IsAvailable()).Select(offer => offer.Key);
        // Lists what is available but was seen nowhere. The sequences are evaluated only here,
        // after all pages have been visited.
        Assert.Empty(due.Except(seen).Except([ShopKeys.OfferWall, ShopKeys.NoAds, .. laterTiers]));
    }

    [Fact]
    public void The_machine_player_takes_every_gift_and_pays_for_nothing()
    {
        StartSample(ShopSamples.Regular);
        var bought = Shop.PurchaseDatas.Count;
        DoChore<ShopChore>();
        DoChore<WelcomeShelfChore>();
        DoChore<FreeStepChore>();
        Assert.Equal((false, false, false), (Logic_Shop.HasNote(), Logic_NewbieShop.IsNewbieShopNote(), Shop.dailyBenefit.HasReward()));
        // Both ladders have moved by their free step, and the number of purchases is the same as
        // before the chores.
        Assert.Equal((1, 1, bought), (Shop.heroStepUpDatas.Single().StepUpData.Step, Shop.StepUpDatas.Single().Step, Shop.PurchaseDatas.Count));
    }
}
