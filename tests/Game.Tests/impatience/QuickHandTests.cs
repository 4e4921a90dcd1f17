/*
 * Replays exact timings of hasty input on a sample game and checks which windows open or which
 * clicks count. Most tests start in town, act through the Hand or by direct calls, let the game
 * run for a moment with Play and then compare Windows with the expected list. Calls without a Play
 * between them fall into the same moment, which is the very case some tests need.
 */
namespace Tovrin.Tests.Impatience;

/// <summary>What the trial needs luck to find again.</summary>
public class QuickHandTests : PlayTest
{
    private static string[] Windows => [.. Screen.PopupFSM.CurrentStates.Select(static popup => popup.GetType().Name)];

    private static void StartInTown()
    {
        StartSample(static () => TravelExhibits.Traveller());
        Play(1);
    }

    [Fact]
    public void Of_two_buttons_pressed_within_one_punch_only_the_first_opens_its_window()
    {
        StartInTown();
        var (mail, options) = (Eyes.Named("Mail")!, Eyes.Named("Option")!);
        // Both clicks are called directly with no time between them, so the second arrives while
        // the first button is still busy and must be lost, not queued.
        mail.Click();
        options.Click();
        Play(0.5);
        Assert.Equal([nameof(UIMailPopupState)], Windows);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_press_works_although_the_camera_is_away_or_a_tooltip_is_open(bool isTooltip)
    {
        StartInTown();
        var mail = Eyes.Named("Mail")!;
        if (isTooltip) PopoverManager.Instance.OpenPopover<UIDefaultPopover>(null).PointAt(new Box(300, 900, 40, 40));
        else UIWorldMainView.Current!.UIMainQuest.HintMove(Party.Object.Position + new System.Numerics.Vector2(0, 6), true);
        Play(1.5);
        Hand.Click(mail.Object);
        Play(3);
        Assert.Equal([nameof(UIMailPopupState)], Windows);
        Assert.Null(PopoverManager.Instance.CurrentPopover);
        Assert.True(Party.Control);
    }

    [Fact]
    public void A_second_click_doesnt_press_what_has_just_appeared_there()
    {
        StartInTown();
        var clicks = new List<string>();
        var (old, fresh) = (AddButton("old"), AddButton("fresh"));
        fresh.Object.SetActive(false);
        old.Clicked += () => fresh.Object.SetActive(true);
        // Both buttons lie on the same spot. The first click shows "fresh" over "old", and the
        // second lands there after a wait of only 3, so it must count for neither. Half a second
        // later the same click reaches "fresh", which gives the list old, fresh.
        Hand.Click(old.Object).Wait(3).Click(old.Object);
        Play(0.5);
        Assert.Equal(["old"], clicks);
        Hand.Click(old.Object);
        Play(0.5);
        Assert.Equal(["old", "fresh"], clicks);

        Button AddButton(string name) => Add(name, () => clicks.Add(name));
    }

    [Fact]
    public void A_double_click_that_ends_a_show_buys_nothing()
    {
        StartInTown();
        var (isShown, bought) = (true, 0);
        var draw = Add("Draw", () => bought += isShown ? 0 : 1);
        var show = Shows.Begin();
        Tween.Wait(3, () =>
        {
            isShown = false;
            show.Dispose();
        });
        Play(0.5);
        Hand.Click(draw.Object).Wait(5).Click(draw.Object);
        Play(0.5);
        // Only about one second has passed of the tween's three, so isShown is false because the
        // first click cut the show short. The second click came after that and would have bought
        // something, hence the 0. The later single click proves that the button does work.
        Assert.Equal((false, 0), (isShown, bought));
        Hand.Click(draw.Object);
        Play(0.5);
        Assert.Equal(1, bought);
    }

    /// <summary>
    /// Every button gets the same place, so one added later covers the earlier ones. Clicked is
    /// assigned here, so further handlers have to be added afterwards.
    /// </summary>
    private static Button Add(string name, Action clicked)
    {
        var button = new SceneObject(name, UIManager.Instance.PopupCanvas).Add<Button>();
        button.Object.Add<TouchArea>().Layout.Place(300, 600, 100, 60);
        button.Clicked = clicked;
        return button;
    }

    [Fact]
    public void A_door_stays_shut_when_a_window_was_opened_on_the_way_there()
    {
        StartInTown();
        var yard = MapManager.Instance.BuildingActors.Find(static building => building.Key == BuildingKeys.Yard)!;
        RunningGame.MoveTo(yard.Object.Position - new System.Numerics.Vector2(0, 3));
        Play(0.5);
        Party.Move(yard);
        // Makes sure that he is under way; otherwise the door would stay shut for the wrong
        // reason.
        Assert.True(Party.IsMoving);
        UIStateManager.Send(EventMessageKeys.OpenMailPopup);
        Play(3);
        Assert.Equal([nameof(UIMailPopupState)], Windows);
    }

    [Fact]
    public void A_double_click_opens_the_pub_once_also_before_its_lesson()
    {
        StartSample();
        var offers = UIWorldMainView.Current!.Object.GetBelow<UIPackage>()!;
        offers.OnClickPub();
        offers.OnClickPub();
        Play(0.5);
        // Asks for exactly one pub window and lets other windows be open beside it, unlike the
        // comparisons with a whole list.
        Assert.Single(Windows, nameof(UIPubPopupState));
    }

    [Fact]
    public void The_portrait_above_a_question_opens_nothing_behind_it()
    {
        StartInTown();
        UIStateManager.Send(EventMessageKeys.OpenOptionPopup);
        UIStateManager.PauseGame();
        Play(0.5);
        UIWorldMainView.Current!.UITopTab.OnClickPortrait();
        Play(0.5);
        Assert.Equal([nameof(UIOptionPopupState), nameof(UIOkCancelPopupState)], Windows);
    }

    [Fact]
    public void Between_two_steps_of_a_lesson_the_blocker_stands_even_if_a_show_has_lowered_it()
    {
        StartInTown();
        UserDataManager.UserTutorial.ForceStartTutorial(nameof(TUTORIAL_CONDITION.TRAIN_BTN_FOCUS));
        Until(static () => Eyes.Popup is UIDialogPopupState { View.IsCloseLock: false }, "the first talk is told");
        UIManager.SetBlock(false);
        Eyes.Popup!.OwnerView!.OnCloseClick();
        // Checked without a Play after closing, so the blocker must be up at once and not a frame
        // later.
        Assert.True(UIManager.Instance.IsBlocked);
    }
}
