/*
 * Checks the boss hunts in three ways: the bookkeeping of a win by calling Count.Win directly, a
 * whole fight with its drops and the popup that follows, and the sweep made by the machine player.
 * Each spends one ticket, so the ticket count is compared with the one taken beforehand.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin.Tests.Modes;

public class LateCheckoutTests : ModeTest
{
    private static BossHunt Count => BossHunt.Of(BOSSHUNT_ATTRIBUTE.NONE);

    /// <summary>
    /// The level follows a win only when it equals the highest cleared: 3 and 3 become 4 and 4,
    /// while 2 and 5 stay. At 14 the level stops, though the cleared one still reaches 15.
    /// </summary>
    [Theory]
    [InlineData(14, 14, 14, 15)]
    [InlineData(14, 15, 14, 15)]
    [InlineData(3, 3, 4, 4)]
    [InlineData(2, 5, 2, 5)]
    public void A_win_takes_a_bill_and_opens_the_level_above_the_highest(int level, int cleared, int levelAfter, int clearedAfter)
    {
        OutingExhibits.Load();
        (User.nBhLv, User.nBhMaxLv, var tickets) = (level, cleared, BossHunt.Tickets);
        Count.Win();
        Assert.Equal((levelAfter, clearedAfter, tickets - 1), (Count.Level, Count.Cleared, BossHunt.Tickets));
    }

    [Theory]
    [InlineData(0, OpenBossHuntPopup)]
    [InlineData(4, OpenBossHuntListPopup)]
    public void The_guest_leaves_his_things_and_home_is_at_the_door_of_the_day(int daysFromWednesday, string door)
    {
        StartOutings();
        // The sample's day is a Wednesday, when home leads to the bleeding hunt itself; four days
        // later it leads to the list.
        APIManager.ServerClock!.Adjust(SampleGame.Now + (daysFromWednesday * 86400));
        Play(15);
        UIStateManager.Send(RemoveAllPopup);
        var (patch, tickets) = (Count.Row.displayItems[0], BossHunt.Tickets);
        var had = Bag.GetInventoryItemCount(patch);
        Wait(OutingExhibits.Enter(FIELD_TYPE.BOSSHUNT));
        Assert.True(Shows("Count Eiderdown"));
        ModeExhibits.BeatAll();
        UntilOpen(OpenResultPopup);
        Assert.InRange(Bag.GetInventoryItemCount(patch) - had, Count.Row.dropItem1Rate[0], Count.Row.dropItem1Rate[1]);
        Assert.Equal(tickets - 1, BossHunt.Tickets);
        Press("Done");
        UntilOpen(door);
        Assert.Equal(daysFromWednesday == 0 ? BOSSHUNT_ATTRIBUTE.BLEED : null, Popup<UIBossHuntPopupState>()?.View!.Hunt.Kind);
        AssertQuiet();
    }

    [Fact]
    public void The_machine_player_is_shown_out_and_sweeps_the_level_below()
    {
        StartOutings();
        (User.bBhLv, User.bBhMaxLv) = (12, 13);
        Play(15);
        var tickets = BossHunt.Tickets;
        DoChore<LateCheckoutChore>();
        // A sweep costs its ticket but must move neither the chosen level nor the highest.
        Assert.Equal((12, 13, tickets - 1), (User.bBhLv, User.bBhMaxLv, BossHunt.Tickets));
        Assert.Contains("BOSSHUNT_SKIP", UserDataAPIManager.Instance.RehearsedTriggers);
        Assert.False(Party.IsReadyDungeon);
    }
}
