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
        mail.Click();
        options.Click();
        Play(0.5);
        Assert.Equal([nameof(UIMailPopupState)], Windows);
    }

    [Fact]
    public void A_door_stays_shut_when_a_window_was_opened_on_the_way_there()
    {
        StartInTown();
        var yard = MapManager.Instance.BuildingActors.Find(static building => building.Key == BuildingKeys.Yard)!;
        RunningGame.MoveTo(yard.Object.Position - new System.Numerics.Vector2(0, 3));
        Play(0.5);
        Party.Move(yard);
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
        Assert.True(UIManager.Instance.IsBlocked);
    }
}
