/*
 * Plays the tutorial lessons and the popups that serve them: dialogs, the focus that points at a
 * button, and the presentation of a newly unlocked button. StartFirstLesson sets the first lesson
 * going and ReadDialog taps one line away once it may be closed, so a test walks a lesson by
 * calling them in turn. ReadDialog also acts as a check, since it fails when no dialog turns up.
 * Several tests end by asking that no lesson is playing and that the interface is no longer
 * blocked, because a stuck lesson would lock the player out.
 */
namespace Tovrin.Tests;

public class LessonTests : PlayTest
{
    private static UserTutorial Lessons => UserDataManager.UserTutorial;

    private static UIWorldMainView Hud => UIManager.Instance.MainView;

    [Fact]
    public void A_lesson_that_was_cut_short_is_not_saved_and_starts_again()
    {
        StartInWorld();
        StartFirstLesson();
        ReadDialog();
        // One line read brings the lesson to step 4, well short of its end, so the restart cuts it
        // off midway.
        Assert.Equal(4, Lessons.CurrentTutorialData!.step);

        Restart();
        // Progress within a lesson must not survive; the two dialogs and the quest box are then
        // gone through from the start.
        Assert.False(Lessons.IsComplete(TUTORIAL_CONDITION.GAME_START));
        StartFirstLesson();
        ReadDialog();
        ReadDialog();
        Play(1);
        Click(Hud.UIMainQuest.Object);
        Assert.False(Lessons.IsPlaying() || UIManager.Instance.IsBlocked);

        // The second restart shows that completion was saved and not just held in memory.
        Restart();
        Assert.True(Lessons.IsComplete(TUTORIAL_CONDITION.GAME_START));
    }

    [Fact]
    public void The_focus_takes_no_tap_while_it_closes_in_and_then_presses_its_button_once()
    {
        StartSample();
        var (button, presses) = (Hud.UIRightTab.MailBtn, 0);
        button.Show(true);
        // The button's own action is replaced by a counter, so a press opens nothing that could
        // disturb the popup check.
        button.Clicked = () => presses++;
        UIStateManager.Send(EventMessageKeys.OpenFocusPopup, UIFocusPopupParam.Create(button));
        // No time has passed since the popup was sent for, so this click meets the focus while it
        // is still closing in.
        Click(button.Object);
        Assert.Equal(0, presses);

        Play(0.3);
        Click(button.Object);
        Assert.Equal(1, presses);
        Assert.Null(Popup<UIFocusPopupState>());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_focus_that_loses_its_button_or_is_taken_away_lets_the_lesson_end(bool losesButton)
    {
        StartSample(static () => SampleGame.NewPlayer());
        StartFirstLesson();
        ReadDialog();
        ReadDialog();
        // The focus must be up before it is disturbed, or neither case would test its loss.
        Until(() => Popup<UIFocusPopupState>() != null, "the quest box is pointed at");
        if (losesButton) Hud.UIMainQuest.Object.SetActive(false);
        else UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        Play(0.5);
        Assert.True(Lessons.IsComplete(TUTORIAL_CONDITION.GAME_START));
        Assert.False(UIManager.Instance.IsBlocked);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_button_that_was_never_pressed_is_not_waited_for(bool isMissing)
    {
        StartSample(static () => TravelExhibits.Traveller());
        Play(15);
        // One case hides the button before the lesson asks for it; the other leaves it there and
        // takes the focus away. Both must reach the third dialog, which ReadDialog would wait for
        // in vain if the lesson still hung on the button.
        Hud.UIRightTab.MapBtn.Show(!isMissing);
        Lessons.ForceStartTutorial(nameof(TUTORIAL_CONDITION.ABYSS));
        ReadDialog();
        ReadDialog();
        if (!isMissing)
        {
            Until(() => Popup<UIFocusPopupState>() != null, "the map is pointed at");
            UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        }
        ReadDialog();
        Assert.False(Lessons.IsPlaying() || UIManager.Instance.IsBlocked);
    }

    [Fact]
    public void A_lesson_without_a_first_step_ends_at_once()
    {
        StartSample(static () => SampleGame.NewPlayer());
        // The group stays in the table but has no steps. Completion is checked with no Play
        // between, so it has to happen within CheckTutorial itself.
        TableAccess.GetTableTutorialGroupData("TutorialGroup0005")!.tutorials.Clear();
        Lessons.CheckTutorial(TUTORIAL_CONDITION.GAME_START);
        Assert.True(Lessons.IsComplete(TUTORIAL_CONDITION.GAME_START));
        Assert.False(Lessons.IsPlaying() || UIManager.Instance.IsBlocked);
    }

    [Fact]
    public void A_button_goes_back_to_its_bar_when_its_presentation_is_taken_away()
    {
        StartSample();
        var button = Hud.UIBottomTab.ReturnBtn.Object;
        // Parent, sibling index and box together describe the place in the bar; the parent alone
        // would not notice a button put back at the wrong end.
        var (bar, index, box) = (button.Parent, button.SiblingIndex, button.Layout!.CanvasBox);
        UIStateManager.Send(EventMessageKeys.OpenBtnAnimPopup, UIBtnAnimPopupParam.Create(button, "Home"));
        Play(1);
        // The presentation moves the button itself to another parent, so removing the popup has to
        // return it.
        Assert.NotEqual(bar, button.Parent);

        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        Play(0.1);
        Assert.Equal((bar, index, box), (button.Parent, button.SiblingIndex, button.Layout.CanvasBox));
    }

    [Fact]
    public void A_new_button_waits_until_the_open_popup_is_closed_and_takes_no_press()
    {
        StartSample();
        Wait(User.InitTutorial());
        // The town's name has been read.
        Play(5);
        UIStateManager.Send(EventMessageKeys.OpenMailPopup);
        // The unlock comes while the mail is open, so the presentation has to wait for the popup
        // to close.
        User.rBtn = true;
        User.CheckLockBtn();
        Play(1);
        Assert.False(UIBtnAnimPopupState.IsShown);

        PressBack();
        // Eight presses 0.8 seconds apart cover 6.4 seconds without a presentation, yet it must
        // come within 3 seconds once they stop. A player who is busy pressing is therefore not
        // interrupted.
        for (var press = 0; press < 8; press++)
        {
            Play(0.8);
            Hand.Click(new Vector2(8, 1000));
            Assert.False(UIBtnAnimPopupState.IsShown);
        }
        Until(static () => UIBtnAnimPopupState.IsShown, "the button is presented", 3);
    }

    [Fact]
    public void The_list_shows_the_outing_that_it_lights()
    {
        StartSample(static () =>
        {
            ModeExhibits.Load();
            User.Level = 300;
            User.tBtn = User.atBtn = User.dBtn = User.gBtn = User.dfBtn = User.rdBtn = User.rnBtn = true;
            // The other flags count as unlocked already, which leaves the boss hunt as the one to
            // be lit.
            User.bhBtn = false;
        });
        Until(static () => Screen.IsOpen(EventMessageKeys.OpenFocusBoxPopup) && Screen.IsOpen(EventMessageKeys.OpenChallengePopup), "the last outing is lit");
        var list = Popup<UIChallengePopupState>()!.View!;
        var seen = list.Object.GetBelow<ScrollView>()!.Object.Layout!;
        // This comes before any ScrollTo here, so the list must have scrolled to the lit entry by
        // itself.
        AssertSeen(EventMessageKeys.FOCUS_BOSSHUNT);
        foreach (var outing in Challenge.All)
        {
            list.ScrollTo(outing.FocusKey);
            AssertSeen(outing.FocusKey);
        }

        void AssertSeen(string key)
        {
            var door = UIFocusKey.Find(EventMessageKeys.FOCUS_CHALLENGE, key)!.Object.Layout!.CanvasBox;
            // The door must lie wholly inside the visible window, with one unit of tolerance at
            // both ends. For a window from 200 to 1000 and a door 150 high, Y may run from 199 to
            // 851.
            Assert.InRange(door.Y, seen.CanvasBox.Y - 1, seen.CanvasBox.Bottom + 1 - door.Height);
        }
    }

    [Fact]
    public void The_party_button_does_not_block_the_dialog_of_a_lesson_that_began_during_its_presentation()
    {
        StartSample(static () => SampleGame.NewPlayer());
        // The presentation is opened first, so the lesson's dialog has to make its way past it.
        UIStateManager.Send(EventMessageKeys.OpenBtnAnimPopup, UIBtnAnimPopupParam.Create(Hud.UIBottomTab.BonfireRect, "Party"));
        StartFirstLesson();
        Play(5);
        ReadDialog();
        Assert.Equal(4, Lessons.CurrentTutorialData!.step);
    }

    [Fact]
    public void One_mode_unlocks_in_a_run_and_starts_with_exactly_its_ticket()
    {
        StartSample();
        Wait(User.InitTutorial());
        User.Level = 300;
        (User.tBtn, User.dBtn, User.gBtn, User.dfBtn, User.TwLv) = (true, false, false, false, 0);
        // Three tickets are added beforehand, yet exactly one must remain after the unlocks, so
        // old stock may not add to the ticket a mode starts with.
        UserDataManager.UserInventory.AddInventoryItem("Item009029", 0, 3, RSN_KEY.CHEAT);

        // The expected flags build up: each InitTutorial turns on one more, in this order,
        // although the level would allow them together.
        foreach (var unlocked in ((bool, bool, bool)[])[(true, false, false), (true, true, false), (true, true, true)])
        {
            Wait(User.InitTutorial());
            Assert.Equal(unlocked, (User.dBtn, User.gBtn, User.dfBtn));
            Assert.True(Screen.IsOpen(EventMessageKeys.OpenChallengePopup));
            // The list is closed between runs, so the next IsOpen check sees a fresh opening.
            UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        }
        Assert.Equal(1, Logic_ItemNavigation.GetItemCount("Item009029"));
    }

    private static void StartFirstLesson()
    {
        Lessons.CheckTutorial(TUTORIAL_CONDITION.GAME_START);
        // The message is sent after CheckTutorial, when the lesson is there to receive it.
        UIStateManager.Send(EventMessageKeys.WAIT_FADE);
    }

    private void ReadDialog()
    {
        // A missing popup or view does not match the pattern either, so the wait covers both the
        // opening of the dialog and the release of its close lock.
        Until(() => Popup<UIDialogPopupState>() is { View.IsCloseLock: false }, "a line has been said");
        Play(0.3);
        Hand.Tap(Key.Enter);
        // The tap needs a moment to act, or the next call could find the same dialog still open.
        Play(0.2);
    }
}
