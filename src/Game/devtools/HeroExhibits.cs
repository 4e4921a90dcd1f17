/*
 * Shows hero, party, training and pub popups over a freshly started sample game. Open starts the
 * game, sends the message that opens a popup and returns its view once it has had time to appear;
 * Press then clicks a button found by its focus key. An exhibit must await Open before it presses
 * anything, as the buttons are looked up among what is on screen.
 */
namespace Tovrin;

/// <summary>The hero screens over the running game, and the moments that only show after a click.</summary>
internal static class HeroExhibits
{
    [Exhibit]
    private static Task Roster() => Open(EventMessageKeys.OpenHeroManagementPopup);

    [Exhibit]
    private static async Task LevelUp()
    {
        await Open(EventMessageKeys.OpenHeroManagementPopup);
        await Press("FOCUS_HERO_CELL", "Unit000503");
        // Not awaited: the exhibit ends first and the click comes 1.25 seconds later, so its
        // effect is seen from the start. The button is looked up only then.
        Later(1.25, () => UIFocusKey.Find("FOCUS_HERO_LEVELUP")!.UIButtonBase!.Clicked!());
    }

    [Exhibit]
    private static async Task Condition()
    {
        await Open(EventMessageKeys.OpenHeroManagementPopup);
        await Press("FOCUS_HERO_CELL", "Unit000571");
        PopoverManager.Instance.OpenPopover<UICCDetailPopover>(TableAccess.GetTableCCData("CC_BURN")).PointAt(new Box(300, 800, 0, 20));
    }

    [Exhibit]
    private static async Task Party()
    {
        await Open(EventMessageKeys.OpenBonfirePopup);
        await Press("FOCUS_HERO_CELL", "Unit000003");
    }

    [Exhibit]
    private static async Task Leader() => ((UIBonfirePopupView_Normal)await Open(EventMessageKeys.OpenBonfirePopup)).OnClickLeaderIcon();

    [Exhibit]
    private static async Task FirstStep()
    {
        await Open(EventMessageKeys.OpenTrainingPopup, static () => (UserDataManager.User.TrainingLevel, UserDataManager.User.Level) = (0, 3));
        await Press("FOCUS_TRAINING_STEP");
    }

    [Exhibit]
    private static async Task TrainAll() =>
        ((UITrainingPopupView)await Open(EventMessageKeys.OpenTrainingPopup, static () => UserDataManager.User.TrainingLevel = 10_024)).OnClickAllTraining();

    [Exhibit]
    private static Task Pub() => Open(EventMessageKeys.OpenPubPopup);

    [Exhibit]
    private static async Task PubPick()
    {
        await Open(EventMessageKeys.OpenPubPopup);
        await Press("FOCUS_PUB_PICK");
        // On top of the half second in Press, so the pick has run for about 4.3 seconds.
        await Delay.Seconds(3.8);
    }

    [Exhibit]
    private static async Task PubCurtain()
    {
        await Open(EventMessageKeys.OpenPubPopup);
        UIFocusKey.Find("FOCUS_PUB_RESET")!.UIButtonBase!.Clicked!();
    }

    /// <summary>
    /// prepare runs last within the save, after the sample game is loaded, so its values stand when
    /// the world and the popup read them. If no popup is open after the 1.3 seconds, this throws.
    /// </summary>
    private static async Task<UIBasePopupView> Open(string message, Action? prepare = null)
    {
        await RunningGame.Start(() =>
        {
            SampleGame.Load();
            HeroSamples.SkipLessons();
            prepare?.Invoke();
        });
        UIStateManager.Send(message);
        await Delay.Seconds(1.3);
        return UIStateManager.Instance.GetCurState()!.CurPopup!.OwnerView!;
    }

    /// <summary>
    /// The detail tells apart buttons that share a key, such as the hero cells. A key that isn't
    /// found throws.
    /// </summary>
    private static Task Press(string key, string? detail = null)
    {
        UIFocusKey.Find(key, detail)!.UIButtonBase!.Click();
        return Delay.Seconds(0.5);
    }

    private static void Later(double seconds, Action action) => UtilDunmere.WaitSecond(action, (float)seconds);
}
