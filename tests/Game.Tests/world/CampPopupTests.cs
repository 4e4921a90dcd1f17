/*
 * Tests the result popup after a camp and the offer of a better fire. ShowResult opens the popup
 * without playing a camp: it gives the party a find, sends the message and waits for the popup to
 * settle. Watch presses a button that starts an announcement and hears it to the end, after which
 * the reward can be checked.
 */
namespace Tovrin.Tests.World;

public class CampPopupTests : FieldTest
{
    private static UIBaseResultPopupView? Result => Popup<UIBaseResultPopupState>()?.View;

    private static void ShowResult(RESOURCE_TYPE type, int amount)
    {
        // The find has to be added before the popup is opened, since the result shows what the
        // party has gathered.
        Party.AddDropResource(type, amount, force: true);
        UIStateManager.Send(EventMessageKeys.OpenResultPopup, UIBaseResultPopupParam.Create(FIELD_TYPE.WORLD, 90, true, false, "").SetCampingRSN());
        Play(1.1);
    }

    private void Watch(string button)
    {
        Click(Eyes.Named(button)!.Object);
        HearAnnouncement();
    }

    [Fact]
    public void A_long_camp_shows_what_it_brought_and_closes_by_its_button()
    {
        GoAfield();
        UserDataManager.UserHero.InstantInVincibilityOn();
        GameStateManager.Send(EventMessageKeys.Enter_Camp);
        Play(62);
        Click(Eyes.Named("Exit")!.Object);
        Until(() => Result is not null, "the result shows", 3);
        Play(1);
        Assert.NotEmpty(Result!.Cells);
        Click(Eyes.Named("Done")!.Object);
        Assert.Null(Result);
    }

    /// <summary>
    /// Half the find is rounded to the nearest whole number, and a tie goes to the even one: 0.5
    /// gives 0, 2.5 gives 2 and 3.5 gives 4.
    /// </summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(5, 2)]
    [InlineData(7, 4)]
    public void An_announcement_gives_half_as_much_again_and_the_result_closes_by_itself(int gathered, int bonus)
    {
        ShowResult(RESOURCE_TYPE.STONE, gathered);
        // Read after the find itself has been added, so the difference at the end is the bonus
        // alone.
        var before = User.GetResource(RESOURCE_TYPE.STONE);
        Watch("Bonus");
        Assert.Contains(Result!.Cells[0].Object.GetAllBelow<Label>(), label => label.Text == $"{gathered + bonus}");
        Until(() => Result is null, "the result has closed");
        Assert.Equal(bonus, User.GetResource(RESOURCE_TYPE.STONE) - before);
    }

    [Fact]
    public void A_row_that_is_too_long_slides_to_its_end_and_the_wheel_moves_it_back()
    {
        Party.AddDropItem("Item001030", 1, force: true);
        for (var type = 1; type < 7; type++) Party.AddDropResource((RESOURCE_TYPE)type, 5, force: true);
        ShowResult(RESOURCE_TYPE.DIA, 10);
        var cells = Result!.Cells;
        Until(() => Seen().SequenceEqual(cells[^5..]), "the last finds show", 10);
        Play(2);
        // Two seconds later the row still rests at its end and hasn't started over.
        Assert.Equal(cells[^5..], Seen());

        Hand.MoveTo(cells[^3].Object).Turn(5);
        Play(1);
        // Five cells fit the window, and five notches of the wheel lead all the way back to the
        // first.
        Assert.Equal(cells[..5], Seen());

        List<UIInventoryCell> Seen()
        {
            var window = cells[0].Object.GetAbove<ScrollView>()!.Object.Layout!.CanvasBox;
            // Counts only cells that lie wholly within the window from left to right, with one
            // unit of tolerance for rounding.
            return cells.FindAll(cell => cell.Object.Layout!.CanvasBox is var box && box.X >= window.X - 1 && box.Right <= window.Right + 1);
        }
    }

    [Fact]
    public void Gleams_alone_earn_no_bonus()
    {
        ShowResult(RESOURCE_TYPE.DIA, 10);
        // Other finds bring up the bonus button; with gems as the only find it is missing.
        Assert.Null(Eyes.Named("Bonus"));
    }

    [Fact]
    public void The_good_fire_burns_from_now_whatever_was_left_of_it()
    {
        GoAfield();
        UserDataManager.UserHero.InstantInVincibilityOn();
        GameStateManager.Send(EventMessageKeys.Enter_Camp);
        Play(2);
        Click(Eyes.Named("UpgradeBtn")!.Object);
        Play(0.3);
        // Leaves 100 seconds of an earlier good fire. Were they added to the new time, about 1900
        // would remain instead of 1800.
        User.CampUpTime = APIManager.GetNowUnixTime() + 100;
        Watch("OkBtnObj");
        Until(() => Popup<UIPremiumCampPopupState>() is null, "the offer has closed");
        // One second is allowed to pass between the reward and the reading of the clock.
        Assert.InRange(User.CampUpTime - APIManager.GetNowUnixTime(), 1799, 1800);
        Play(0.5);
        Assert.NotNull(Eyes.Named("InfoBtn"));
    }
}
