/*
 * Plays the gold mode through its buttons and compares gold, tickets and level in memory with
 * those in the save. Enter builds on Open: it chooses a level, seats a party and waits until the
 * run has begun, then hands back the gold from before the run beside the box's amount, so that a
 * test can add the two. The sweep needs only Open, as it is pressed without a run.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin.Tests.Modes;

public class HonestyBoxTests : ModeTest
{
    private static int Tickets => Bag.GetInventoryItemCount(GoldSystem.Ticket);

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_an_emptied_box_pays_and_takes_the_ticket(bool isEmptied)
    {
        var (gold, held) = Enter();
        Play(2);
        var tickets = Tickets;
        if (!isEmptied) WipeParty();
        UntilOpen(OpenResultPopup, 70);
        // Read before Done is pressed, so the outcome must be in the save while the result is
        // still on show.
        var (user, bag) = (InTheFile().user, InTheFile().userInventory);
        Assert.Equal(isEmptied ? (gold + held, tickets - 1, 2) : (gold, tickets, 1), (user.GetResource(RESOURCE_TYPE.GOLD), bag.GetInventoryItemCount(GoldSystem.Ticket), user.gMaxLv));
        Press("Done");
        UntilHome();
        Assert.Equal(isEmptied ? (gold + held, tickets - 1, 2, 2) : (gold, tickets, 1, 1), (Gold, Tickets, User.gLv, User.gMaxLv));
    }

    [Fact]
    public void Who_closes_the_window_as_the_box_falls_has_emptied_it()
    {
        var (gold, held) = Enter();
        Until(static () => Modes.CurrentMapData!.MapClear, "the box has fallen", 70);
        // Nobody waits for the result popup here, so the gold has to reach the save on the way
        // out.
        HostApplication.Quit();
        Until(static () => HostApplication.IsQuitting, "the game has ended", 10);
        Assert.Equal(gold + held, InTheFile().user.GetResource(RESOURCE_TYPE.GOLD));
    }

    [Theory]
    [InlineData(SavePatchResultType.Success)]
    [InlineData(SavePatchResultType.ApiFail)]
    public void A_sweep_stands_or_falls_with_its_save(SavePatchResultType answer)
    {
        Open(best: 2);
        var (gold, stands) = (Gold, answer == SavePatchResultType.Success);
        UserDataAPIManager.Instance.Rehearse(answer);
        Press("Sweep");
        Play(3);
        // Open gives one ticket: 0 means it was spent, 1 that a failed save has cost nothing.
        Assert.Equal(stands ? (gold + HonestyBox.Gold, 0, true) : (gold, 1, false), (Gold, Tickets, Screen.IsOpen(OpenResultPopup)));
    }

    /// <returns>What the player holds, and the box.</returns>
    private (int Gold, int Held) Enter()
    {
        Open(best: 1);
        Press("Higher");
        var gold = (Gold, HonestyBox.Gold);
        Press("Enter");
        UntilOpen(OpenBonfirePopup);
        Press("Strongest");
        Play(2);
        Press("Start");
        Until(() => IsRunning, "the run has begun");
        return gold;
    }

    private void Open(int best = 0)
    {
        Start();
        User.gMaxLv = best;
        Bag.AddInventoryItem(GoldSystem.Ticket, 0, 1, null);
        Press("Challenge");
        Press("Box");
    }
}
