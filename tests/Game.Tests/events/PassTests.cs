/*
 * Checks the season pass, the growth pass and the event pass: experience and levels, rewards,
 * purchases and what happens when a season ends. Experience is added straight to the shop or event
 * data, and a pass object then reads its level and rewards from there. Purchases run either
 * through the pass object and Deliver, or through the popups up to the till, where Pay completes
 * them. The clock decides whether an offer is still valid, so tests move it before the step under
 * test.
 */
namespace Tovrin.Tests;

public class PassTests : EventTest
{
    private static UserShop Shop => UserDataManager.UserShop;

    [Fact]
    public void The_first_chest_reveals_the_button_and_each_reward_is_taken_once()
    {
        StartSample(static () =>
        {
            SampleGame.Load();
            User.spBtn = false;
        });
        Calm();
        Assert.Null(Eyes.Named("Pass"));
        Shop.AddPassExp(160);
        User.CheckLockBtnCoHandle();
        Calm();
        var (pass, gleams) = (new SeasonPass(), Gleams);
        DoChore<PassChore>();
        Assert.Equal([1, 2, 3], Shop.FreePassRewards.Order());
        // The tuple is evaluated from left to right, so the second claim runs before Gleams is
        // read. It must return false and leave the reward of the first claim as the only gain.
        Assert.Equal((false, gleams + pass.Rows[0].freeAmount), (pass.Claim(pass.Rows[0], 0, default), Gleams));
        Assert.False(pass.HasReward);
    }

    [Fact]
    public void A_bought_level_keeps_the_experience_and_costs_nothing_once_the_season_is_over()
    {
        SampleGame.Load();
        var pass = new SeasonPass();
        Shop.AddPassExp(30);
        // The wallet holds the price of two levels. The first purchase takes one price and keeps
        // the 30 experience; the second, a second after the end, must leave the other untouched.
        User.GetResourceData(RESOURCE_TYPE.DIA).value = 2 * pass.LevelCost;
        var (offered, level) = (pass.Group!, pass.Level);
        pass.BuyLevel(offered);
        Assert.Equal((level + 1, 30, pass.LevelCost), (pass.Level, pass.Exp, Gleams));
        Now = offered.endTime + 1;
        pass.BuyLevel(offered);
        Assert.Equal(pass.LevelCost, Gleams);
    }

    [Fact]
    public void After_the_calendars_last_turn_the_growth_pass_stays_and_begins_anew_each_month()
    {
        SampleGame.Load();
        User.spBtn = true;
        // The clock goes a day past the last end in the table, where no season pass is left to
        // show. The growth pass then counts down to the end of a month, hence at most 31 days.
        Now = TableAccess.RowsOf(TableAccess.GetTablePassGroupDictionary()).Max(static row => row.endTime) + 86400;
        Shop.CheckSeasonPass();
        var pass = new GrowthPass();
        Assert.Equal((false, true), (new SeasonPass().IsShown, pass.IsShown));
        Assert.InRange(pass.SecondsLeft, 1, 31 * 86400);
        Shop.gPassData.AddPassExp(1000);
        Assert.True(pass.Level > 1);
        Shop.ChangeMonth();
        Assert.Equal(1, pass.Level);
    }

    [Fact]
    public void An_event_pass_climbs_sells_gold_only_after_silver_and_opens_at_its_highest_reward()
    {
        var record = StartIn(static row => row.HasFlag(EVENT_ELEMENT_FLAG.EVENT_PASS));
        var pass = new EventPass(record);
        var (second, third) = (pass.Rows[1].requireExp, pass.Rows[2].requireExp);
        // The pass starts at level 1, and each row's requireExp is the price of reaching it. If
        // the second and third rows asked for 100 and 150, 251 would give level 3 with 1 left
        // over.
        record.passData!.AddExp(second + third + 1, true);
        Assert.Equal((3, 1), (pass.Level, pass.Exp));

        // Gold is refused with a toast and no popup while silver has not been bought.
        pass.Offer((int)EVENT_PASS_TYPE.GOLD);
        Assert.Equal((1, null), (TimesToasted("LocalizeFishingUI000024"), Eyes.Popup));
        record.passData.AddExp(pass.Next!.requireExp, true);
        // Levels 1 and 3 are claimed, which leaves 2 and 4 open; the pass must open at the higher
        // one.
        foreach (var level in (int[])[1, 3]) pass.Claim(pass.Rows[level - 1], 0, default);
        Assert.Equal(4, pass.FocusLevel);

        Shop.GetProductData(record.passData.silverShopKey)!.Deliver();
        Assert.Equal(EVENT_PASS_TYPE.GOLD, pass.OnSale);
        // After the event has ended and been removed, joining again must give a pass without
        // silver, and the silver product must be on sale once more.
        record.EndSeason();
        Events.RemoveEventData(record.eventKey!);
        var again = EventSamples.Join(static row => row.HasFlag(EVENT_ELEMENT_FLAG.EVENT_PASS)).passData!;
        Assert.Equal((false, true), (again.HasActivePass(EVENT_PASS_TYPE.SILVER), Shop.GetProductData(again.silverShopKey)!.IsAvailable()));
    }

    [Fact]
    public void A_pass_that_ends_while_it_lies_on_the_counter_is_not_paid_for()
    {
        StartInWorld(static () => User.Level = 30);
        var record = EventSamples.Join(static row => row.HasFlag(EVENT_ELEMENT_FLAG.EVENT_PASS));
        Now = record.eventInfo!.startTime + Day;
        Calm();
        new EventPass(record).Offer((int)EVENT_PASS_TYPE.SILVER);
        Until(static () => Popup<UIOkCancelPopupState>()?.View is not null, "he is asked");
        Popup<UIOkCancelPopupState>()!.View!.OnClickConfirm();
        Until(static () => Eyes.Named("Pay") is not null, "the till is open");
        // The event ends while the till is open, and OnRefresh removes it before Pay is pressed.
        // The purchase must then close without an order and with a toast.
        Now = record.eventInfo.EndTime + 1;
        Events.OnRefresh();
        Assert.False(Events.IsAliveEvent(record.eventKey!));
        PressInTurn("Pay");
        Until(static () => !IAPManager.Instance.IsPurchasing, "the till is closed");
        Assert.Empty(OrderBook.Of(APIManager.Instance.UserID ?? ""));
        Assert.Contains(Toasts, static toast => toast.Contains(UtilDunmere.Localize("LocalizeShop_TillOver"), StringComparison.Ordinal));
    }

    [Fact]
    public void Early_in_a_season_the_button_buys_at_once()
    {
        StartInWorld(static () => User.spBtn = true);
        DoChore<PassBuyingChore>();
        Assert.True(Shop.CurrentPassActive);
    }

    [Fact]
    public void The_machine_player_looks_at_the_late_offer_and_buys_nothing()
    {
        // The clock moves before the game starts, so that the season is already in its late phase
        // when the pass is first looked at.
        Time.Skip(TimeSpan.FromDays(10));
        StartInWorld(static () => User.spBtn = true);
        Calm();
        DoChore<PassChore>();
        Assert.Equal((true, false), (new SeasonPass().IsLate, Shop.CurrentPassActive));
    }

    [Fact]
    public void Late_in_a_season_it_offers_the_bundle_and_the_pass_starts_though_its_popups_are_gone()
    {
        Time.Skip(TimeSpan.FromDays(10));
        StartInWorld(static () => User.spBtn = true);
        Calm();
        PressInTurn("Pass", "Buy", "Plain");
        Until(static () => Eyes.Named("Pay") is not null, "the till is open");
        // Both pass popups are closed while the till is still open, which shows that the pass
        // becomes active without them.
        WorldBehind.CloseIfOpen(EventMessageKeys.OpenPassBuyPopup);
        WorldBehind.CloseIfOpen(EventMessageKeys.OpenSeasonPassPopup);
        PressInTurn("Pay");
        Until(static () => Shop.CurrentPassActive, "the pass is his");
    }
}
