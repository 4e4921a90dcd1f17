/*
 * Walks the clock through offers that pay out over days or weeks and counts what arrives. NextDay
 * moves the clock and announces the new day itself, so a jump of several days is announced once.
 * Deliver hands over a product without the till, while the tests that go through a payment start
 * online and use Pay. Refused saves are rehearsed before the step that they should hit, and
 * success is set again afterwards.
 */
namespace Tovrin.Tests.Shop;

/// <summary>What is bought once and pays over days and weeks.</summary>
public class ShopCalendarTests : ShopTest
{
    private const long Day = 86400;

    private static long Now => APIManager.GetNowUnixTime();

    /// <summary>
    /// Counts by the beginning of the title, so letters whose titles differ only at the end count
    /// together.
    /// </summary>
    private static int Letters(string key) => UserDataManager.UserInventory.MailDatas.Count(mail => mail.Title.StartsWith(key, StringComparison.Ordinal));

    private static void NextDay(int days = 1)
    {
        SetClock(Now + (days * Day));
        UserDataManager.Instance.ChangeDay();
        Play(1);
    }

    [Fact]
    public void A_monthly_parcel_bought_twice_covers_sixty_days_with_one_letter_a_day()
    {
        Start();
        Deliver(ShopKeys.MonthlySale);
        Deliver(ShopKeys.Monthly);
        Play(1);
        var pass = Shop.GetMonthlyFeeData(ShopKeys.Monthly)!;
        // Both parcels run under the one key: 30 + 30 days less today's leave 59, and the two
        // purchases bring a single letter.
        Assert.Equal((59, 1), (pass.DaysLeft, Letters("MFP")));

        // It is paid for: a letter whose own save is refused stays.
        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.ApiFail);
        NextDay();
        Assert.Equal((true, 2), (pass.HasReceivedReward(), Letters("MFP")));
        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.Success);
        NextDay();
        Assert.Equal((true, 3), (pass.HasReceivedReward(), Letters("MFP")));
        // Two days have passed since 59 were left, so 57 remain. A jump of 58 goes beyond the end,
        // and the entry is gone.
        NextDay(58);
        Assert.Null(Shop.GetMonthlyFeeData(ShopKeys.Monthly));
    }

    [Fact]
    public void The_fighting_month_pays_each_day_and_only_for_modes_that_are_open()
    {
        Start(() => User.dfBtn = true);
        var (defence, raid) = (Held(ItemKeys.DefenceTicket), Held(ItemKeys.RaidTicket));
        Deliver(ShopKeys.BattlePrivilege);
        // Defence was opened at the start and its ticket arrives at once; the raid is not open,
        // and its count stays.
        Assert.Equal((1, defence + 1, raid), (Held("Item004001"), Held(ItemKeys.DefenceTicket), Held(ItemKeys.RaidTicket)));
        NextDay();
        Assert.Equal(2, Held("Item004001"));
        // The month is over by now, so the count may not reach three.
        NextDay(30);
        Assert.Equal(2, Held("Item004001"));
    }

    [Fact]
    public void Instalments_open_at_midnight_also_when_the_offer_ran_out_at_the_till()
    {
        StartOnline();
        Shop.StartDelayPackage(TableAccess.GetTableDPGData(Logic_NewbieShop.DelayPackageKey)!);
        var package = Logic_NewbieShop.DelayPackage!;
        package.PurchasePackage(null);
        // The offer ends between the start of the purchase and the payment, and the payment must
        // still count.
        Shop.CompleteDelayPackage(package);
        Pay();

        var midnight = APIManager.MidnightAfter(Now);
        // The three times are worked out once, before the loop moves the clock, so midnight means
        // the one after the purchase.
        foreach (var (index, opens) in new[] { (0, Now), (1, midnight), (2, midnight + Day) })
        {
            Assert.Same(package, Logic_NewbieShop.DelayPackage);
            SetClock(opens - 60);
            // A minute too early is refused; the first instalment has no earlier time to try.
            if (index > 0) Assert.False(Shop.CollectDelayProduct(package, index));
            SetClock(opens);
            Assert.True(Shop.CollectDelayProduct(package, index));
            Assert.False(Shop.CollectDelayProduct(package, index));
        }
        // The package stays until the third instalment is taken, and disappears with it.
        Assert.Null(Logic_NewbieShop.DelayPackage);
    }

    [Fact]
    public void The_pack_of_days_pays_for_the_days_gone_by_and_is_followed_by_the_next()
    {
        Start();
        NextDay(2);
        Deliver(Logic_7DP.NewbieSDPKey);
        // It was bought on the third day, so the paid rewards of days 1 to 3 can be fetched
        // together.
        Assert.Equal([1, 2, 3], Logic_7DP.Days().Where(day => Shop.sdpData.IsReceivableReward(REWARD_GRADE.PREMIUM, day.Key)).Select(day => day.index));
        NextDay(8);
        // Ten days after the start the next pack has taken over: it stands at its first day and is
        // not bought.
        Assert.Equal((10, Logic_7DP.SDPKey, 1, false), (Logic_7DP.Days().Count, Shop.sdpData.key, Shop.sdpData.GetLeftDay(), Shop.sdpData.isActive));
    }

    [Fact]
    public void Who_buys_a_whole_line_stays_at_its_top_until_he_skips_a_week()
    {
        Start();
        Deliver(ShopKeys.NewcomerPackage);
        Logic_Shop.AddTierPack();
        string Tier() => Logic_Shop.GetCurTierPack(TIER_PACK.HERO)!.Key;
        // Each purchase has to bring up the next pack of the line before the loop compares again.
        foreach (var key in Logic_Shop.packs[TIER_PACK.HERO])
        {
            Assert.Equal(key, Tier());
            Deliver(key);
        }
        // The line was bought to its end in this week, so it stays at the top. The next change
        // follows a week without a purchase, and the line falls back.
        Shop.ChangeWeek();
        Assert.Equal("Shop000084", Tier());
        Shop.ChangeWeek();
        Assert.Equal("Shop000081", Tier());
    }

    [Fact]
    public void A_bundle_opens_four_funds_a_refused_claim_changes_nothing_and_the_last_leads_to_step_two()
    {
        Start();
        var fund = UserDataManager.UserQuest.GetMileFund(GUIDE_QUEST.MONSTER)!;
        Deliver(Logic_MilestoneFund.FirstBundle);
        Assert.Equal(4, UserDataManager.UserQuest.fundDatas.Keys.Count(type => Logic_MilestoneFund.IsPurchasePackage(type, 1)));
        // The highest score that any row asks for makes all of its rewards claimable at once.
        fund.score = fund.Rows(GUIDE_QUEST.MONSTER).Max(row => row.requireExp);
        var (gleams, claims) = (Gleams, fund.Receivable(GUIDE_QUEST.MONSTER).ToList());
        (int, int, int, bool) State() => (fund.step, Letters("MileFund"), fund.rewards.Sum(grade => grade.Value.Count), Gleams > gleams);

        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.ApiFail);
        Wait(Logic_MilestoneFund.ClaimAsync(GUIDE_QUEST.MONSTER, claims, default));
        Play(3);
        Assert.Equal((1, 0, 0, false), State());
        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.Success);
        // Two claims for the same list run side by side, and only one may count: one letter and 16
        // rewards, not twice as many.
        Wait(Task.WhenAll(Logic_MilestoneFund.ClaimAsync(GUIDE_QUEST.MONSTER, claims, default), Logic_MilestoneFund.ClaimAsync(GUIDE_QUEST.MONSTER, claims, default)));
        Play(3);
        Assert.Equal((2, 1, 16, true), State());
    }
}
