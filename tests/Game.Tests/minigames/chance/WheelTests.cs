/*
 * Drives the roulette popup with simulated keys, clicks and passing time, then compares tickets,
 * prizes and the record's counters with what a spin must cost and grant. Most tests start from
 * Sit, which deals 300 gold tickets and 1 plain one and keeps lucky spins out of the way, so gold
 * is expected at 300 less the bets. Refuse makes saves fail until Refuse(false) lets them through.
 * Choice and bet are static in RouletteTable, so a test sets them before it opens the view.
 */
using Tovrin.Server;

namespace Tovrin.Tests;

public sealed class WheelTests() : ChanceTest(EVENT_TYPE.Roulette)
{
    private const string Gold = Logic_Roulette.goldTicketKey, Plain = Logic_Roulette.normalTicketKey;

    /// <summary>A target of count 2.</summary>
    private const string Target = "Item002008";

    private (int Spins, int Lucky, int Ads) Counters => (Record.Counter("GachaCount"), Record.Counter("Lucky"), Record.Counter("ADS"));

    [Fact]
    public void The_machine_player_turns_the_stand_until_his_tickets_are_gone()
    {
        Join((Gold, 4), (Plain, 1));
        Record.SetCounter("Lucky", 41);
        DoChore<WheelChore>();
        Assert.Equal(0, Held(Gold));
        Assert.True(Record.Counter("AccReward") > 0);
    }

    [Fact]
    public void A_click_stops_the_wheel()
    {
        var view = Sit(bet: 10);
        PressInTurn("GoldSpin");
        EndsByClick(() => !view.IsBusy);
    }

    [Fact]
    public void Keys_alone_choose_the_prize_and_spin()
    {
        Join((Gold, 1));
        RouletteTable.userselectKey = "";
        var view = Open<UIPopRouletteView>();
        // Counted after the view is open, so a toast between here and the check comes from the
        // keys.
        var told = Toasts.Count();
        foreach (var key in new[] { Key.Enter, Key.Right, Key.Right, Key.Enter })
        {
            Hand.Tap(key);
            Play(0.6);
        }
        var offers = TableAccess.RowsOf(TableAccess.GetTableEventGachaDictionary()).Where(static row => row.drawWeight == 0 && row.category == RouletteTable.Category);
        // Choosing must leave the ticket unspent; Space below is what spends it.
        Assert.Equal((offers.ElementAt(1).rewardType, 1, view), (RouletteTable.userselectKey, Held(Gold), Eyes.Popup?.OwnerView));
        Assert.Equal(told, Toasts.Count());
        Hand.Tap(Key.Space);
        Play(0.3);
        Assert.Equal(0, Held(Gold));
    }

    [Fact]
    public void A_gold_spin_pays_by_bet_and_multiplier_and_a_refused_one_never_happened()
    {
        Sit(bet: 10);
        // A spin has its prize and multiplier before it is saved, so spins are drawn until one
        // fits. First stops at the match and throws if 999 draws bring none.
        var spin = Enumerable.Range(0, 999).Select(_ => new RouletteSpin(Record, RouletteType.Gold)).First(spin => spin is { Prize.RewardID: ItemKeys.Gleams, Multiplier: 3 });
        var (before, gleams) = (Goods(), Held(ItemKeys.Gleams));
        Refuse();
        Wait(spin.Save());
        // Zero counters also show that the spins drawn and thrown away above left no trace.
        Assert.Equal((before, (0, 0, 0)), (Goods(), Counters));
        Refuse(false);
        Wait(spin.Save());
        // The bet of 10 leaves 290 tickets; 20 gleams times 3 make 60. The first counter grows by
        // the bet, the second by one for the spin.
        Assert.Equal((290, gleams + 60, (10, 1, 0)), (Held(Gold), Held(ItemKeys.Gleams), Counters));
    }

    [Fact]
    public void The_bet_follows_keys_and_wheel_but_rests_during_a_late_save()
    {
        var view = Sit(bet: 1);
        // From 1 the bet goes to 2 by key, to 3 and 4 by the mouse wheel and back to 3 by key. The
        // target's count of 2 then shows as 6, and as 30 on the lucky wheel.
        Hand.Tap(Key.Up).MoveTo(view.trRoulette.Object).Turn(1).Turn(1).Tap(Key.Down);
        Play(0.3);
        Assert.Equal("6", view.trRoulette.slots[0].txtAmount!.Text);
        Assert.Equal(30, RouletteTable.Prizes(lucky: true)[0].rewardCount);

        // The delay keeps the save pending while Up is pressed; a bet of 4 afterwards would mean
        // that the key got through.
        Server.Faults.Next(new Fault { Path = "/api/player", Method = "PATCH", Delay = 200 });
        Hand.Tap(Key.Space).Wait(10).Tap(Key.Up);
        Play(0.3);
        Until(() => !view.IsBusy, "the wheel rests");
        Assert.Equal((3, 297, 3), (RouletteTable.Bet, Held(Gold), Counters.Spins));
    }

    [Fact]
    public void The_plate_under_the_spoon_is_always_what_was_granted()
    {
        var view = Sit(bet: 1);
        Refuse(false);
        var plates = RouletteTable.Prizes(lucky: false);
        for (var spin = 0; spin < 200; spin++)
        {
            var before = plates.ConvertAll(plate => Held(plate.key));
            view.StartRoulette(1);
            // Read before time passes, so the prize must be granted when the turn starts, not when
            // the wheel rests.
            var gains = plates.Select((plate, i) => Held(plate.key) - before[i]).ToList();
            Until(() => !view.IsBusy, "the wheel rests");
            var (plate, times) = (Topmost(view.trRoulette), Topmost(view.trRouletteWeight));
            // A plate of 20 under a multiplier of 3 must give 60 at its own index and 0 elsewhere.
            // This needs a different key on each plate.
            Assert.Equal(plates.Select((one, i) => i == plate ? one.rewardCount * RouletteTable.Multipliers[times].rewardCount : 0), gains);
        }

        static int Topmost(RouletteWheel wheel) => wheel.slots.IndexOf(wheel.slots.MinBy(slot => slot.Object.Position.Y)!);
    }

    [Fact]
    public void The_good_china_comes_after_a_long_wait_and_offers_one_more_turn_for_gleams()
    {
        var view = Sit(bet: 2);
        // Sit's 900 and 999 are replaced by values below the counter of 41, which makes the roll
        // succeed although the chance is pinned to 0.
        SetDefine("Define_ROULETTE_LUCKY_CORRECTION_VALUE", 20, 40);
        Record.SetCounter("Lucky", 41);
        Assert.All(Enumerable.Range(0, 500), _ => Assert.True(RouletteSpin.RollLucky(Record)));
        Serve("GoldSpin");
        // A lucky spin sets the second counter back from 41 to 0.
        Assert.Equal((298, (2, 0, 0)), (Held(Gold), Counters));

        User.GetResourceData(RESOURCE_TYPE.DIA).value = 1500;
        var before = Goods();
        Refuse();
        Serve("Retry");
        Assert.Equal(before, Goods());
        Refuse(false);
        Serve("Retry");
        // The turn is paid in gleams but may win some back, so the check is a range: a net loss of
        // 4 to 20.
        Assert.InRange(Held(ItemKeys.Gleams), 1480, 1496);
        Assert.Equal((298, 4), (Held(Gold), Counters.Spins));
        Assert.Null(Eyes.Named("Retry"));
        Assert.NotNull(Eyes.Named("GoldSpin"));

        void Serve(string button)
        {
            PressInTurn(button, "Cloche");
            Until(() => !view.IsBusy, "the wheel rests");
            WorldBehind.CloseIfOpen(EventMessageKeys.OpenCompensationPopup);
            Play(0.3);
        }
    }

    [Fact]
    public void Only_an_announcement_earns_a_free_turn()
    {
        var view = Sit(bet: 1);
        // Closing the window without having heard an announcement must not start the wheel.
        UIStateManager.Send(EventMessageKeys.CloseRemoveAdsPopup);
        Assert.False(view.IsBusy);
        // The tenth free turn is the last: at 10 the button is gone. Free turns leave the other
        // two counters alone.
        Record.SetCounter("ADS", 9);
        PressInTurn("FreeSpin");
        HearAnnouncement();
        Play(1);
        WorldBehind.CloseIfOpen(EventMessageKeys.OpenRemoveAdsPopup);
        Play(6);
        Assert.Equal((300, (0, 0, 10)), (Held(Gold), Counters));
        Assert.Null(Eyes.Named("FreeSpin"));
    }

    [Fact]
    public void A_spin_that_is_cut_short_stands()
    {
        Sit(bet: 1);
        PressInTurn("PlainSpin");
        Interrupt();
        Assert.Equal((0, 1), (Held(Plain), Counters.Spins));
    }

    [Fact]
    public void Any_events_end_closes_it() => CheckEnd<UIPopRouletteView>(closesWithOthers: true, Gold, Plain);

    /// <summary>
    /// The defines must be set before the view opens. Chance 0 and a correction from 900 keep even
    /// 200 spins in a row from turning lucky.
    /// </summary>
    private UIPopRouletteView Sit(int bet)
    {
        Join((Gold, 300), (Plain, 1));
        SetDefine("Define_ROULETTE_LUCKY_CHANCE", 0);
        SetDefine("Define_ROULETTE_LUCKY_CORRECTION_VALUE", 900, 999);
        (RouletteTable.userselectKey, RouletteTable.Bet) = (Target, bet);
        return Open<UIPopRouletteView>();
    }
}
