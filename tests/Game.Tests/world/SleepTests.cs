/*
 * Tests the sleep mode: when it begins, what ends it, what its view shows and from which level it
 * is open. Night is the sleeping view or null, AssertAwake compares the four outward signs of
 * sleep together, and Slide pushes the slider that wakes the game. Waiting is measured against
 * Logic_SleepMode.sleepModeTime, so the tests follow a change of that time.
 */
namespace Tovrin.Tests.World;

public sealed class SleepTests : PlayTest
{
    private static UISleepModeView? Night => Popup<UISleepModeState>()?.View;

    /// <summary>
    /// Awake means no sleep popup, a drawing camera, running sound and a redraw interval of 1.
    /// Asleep, all four must have turned, with an interval of 3.
    /// </summary>
    private static void AssertAwake(bool isAwake) =>
        Assert.Equal((isAwake, isAwake, isAwake, isAwake ? 1 : 3), (Night is null, WorldCamera.Main!.Draws, !AudioDevice.IsPaused, Redraw.Interval));

    [Fact]
    public void An_untouched_game_sleeps_until_the_slider_is_pushed_to_its_end()
    {
        StartSample(() => TravelExhibits.Traveller());
        Click(Eyes.Named("Option")!.Object);
        Click(Util.FindChild(Screen.CurPopup!.OwnerView!.Object, "SleepToggle")!);
        PressBack();
        var wait = Logic_SleepMode.sleepModeTime;
        Play(wait - 5);
        // The key comes 5 s before sleep and starts the count again. After another wait less 5 s
        // the game is still awake, and 6 s later, at wait plus 1, it sleeps.
        Hand.Tap(Key.W);
        Play(wait - 5);
        AssertAwake(true);
        Play(6);
        PressBack();
        AssertAwake(false);

        var slider = Night!.Object.GetBelow<Slider>()!;
        // A push to 0.85 is not enough and the slider runs back to 0, while 0.901 wakes the game.
        // The point of release therefore lies between the two.
        Slide(slider, 0.85f);
        Assert.Equal(0, slider.Value);
        AssertAwake(false);
        Slide(slider, 0.901f);
        AssertAwake(true);
        // Waking must leave the count running, or the game would not fall asleep a second time.
        Assert.True(Logic_SleepMode.IsRunSleepModeCo());

        Play(wait + 1);
        AssertAwake(false);
        Hand.Tap(Key.Space);
        Play(1);
        AssertAwake(true);
    }

    [Fact]
    public void A_lesson_sleeps_through_its_talk_but_not_under_its_finger()
    {
        StartSample(() => TravelExhibits.Traveller());
        Play(15);
        var lessons = UserDataManager.UserTutorial;
        lessons.ForceStartTutorial(nameof(TUTORIAL_CONDITION.EQUIP_BTN_FOCUS));
        // It waits for a player who is there, and has nothing else on the screen.
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        Play(0.5);
        Hand.Tap(Key.W);
        Until(() => Popup<UIDialogPopupState>() is not null, "the talk begins", 5);
        UserDataManager.UserOption.IsSleep = true;
        Play(Logic_SleepMode.sleepModeTime + 2);
        Slide(Night!.Object.GetBelow<Slider>()!, 0.95f);
        AssertAwake(true);
        // Pushing the slider over the talk must not have moved the lesson on.
        Assert.Equal(0, lessons.CurrentTutorialData!.step);

        // This click takes the lesson from its talk to the focus box. The wait after it is as long
        // as the one that brought sleep before.
        Hand.Click(new Vector2(8, 1000));
        Play(Logic_SleepMode.sleepModeTime + 2);
        Assert.IsType<UIFocusPopupState>(Screen.CurPopup);
        AssertAwake(true);
    }

    [Fact]
    public void The_night_shows_battery_and_party_and_leaves_nothing_behind_when_it_is_removed()
    {
        StartSample(() => TravelExhibits.Traveller());
        Until(MapManager.Instance.IsActiveBonfire, "the party rests");
        Battery? battery = null;
        // The function reads the variable at each call, so the battery assigned further down is
        // found without another Take. Until then it gives null and the text stays hidden.
        Battery.Take(() => battery);
        UIStateManager.Send(EventMessageKeys.OpenPopSleepMode);
        Assert.Equal((false, SLEEPMODE_STATE.TOWN), (Night!.txtBattery.IsActive, Night.state));

        battery = new Battery(0.15f, false);
        RunningGame.MoveTo(new Vector2(116, 2));
        // Gives the open view time to take up the new battery and the new place of the party.
        Play(1.1);
        Assert.Equal(("15%", new Color(1, 0, 0), false, SLEEPMODE_STATE.BATTLE), (Night.txtBattery.Text, Night.imgBatteryFill.Color, Night.imgCharge.IsActive, Night.state));

        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        AssertAwake(true);
    }

    [Fact]
    public void It_unlocks_with_the_level_that_the_player_reads()
    {
        SampleGame.NewPlayer();
        // The stored level is one below the level that is read: with unlockLv at 10, a stored 8 is
        // locked and 9 is open.
        User.Level = Logic_SleepMode.unlockLv - 2;
        Assert.False(Logic_SleepMode.IsUnlockLv());
        User.Level++;
        // Must follow the change of level, before the question is put again.
        Logic_SleepMode.SetDirty();
        Assert.True(Logic_SleepMode.IsUnlockLv());
    }

    /// <summary>
    /// Drags along the middle of the slider from its left edge to the given share of its width:
    /// 0.85 of a width of 400 ends 340 from the edge. The time after it lets the release take
    /// effect.
    /// </summary>
    private void Slide(Slider slider, float to)
    {
        var way = slider.Object.Layout!.CanvasBox;
        Hand.Drag(new Vector2(way.X, way.Middle.Y), new Vector2(way.X + (way.Width * to), way.Middle.Y));
        Play(0.8);
    }
}
