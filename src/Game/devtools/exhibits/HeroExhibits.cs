/*
 * Opens hero, training, bonfire and pub screens over the running game and presses on to states
 * that need a click. Open loads the sample save, lets the exhibit change it, starts the game,
 * sends the message and returns the popup's view, which some exhibits cast to call its handlers.
 * Press and Later work the buttons through their focus keys, so they need the screen to be open.
 * Parts alone does without the running game and stacks pooled cells on the canvas.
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
        // The button is looked up when the time comes, not now. The task ends at once, so the
        // click falls 1.25 seconds after it.
        Later(1.25, () => UIFocusKey.Find("FOCUS_HERO_LEVELUP")!.UIButtonBase!.Clicked!());
    }

    [Exhibit]
    private static Task Contract() => OpenLent("Unit000003");

    [Exhibit]
    private static Task Rank() => OpenLent("Unit000580");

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
        // Runs after the sample save is loaded, so these values replace its own and the training
        // stands at its very first step.
        await Open(EventMessageKeys.OpenTrainingPopup, static () => (UserDataManager.User.TrainingLevel, UserDataManager.User.Level, UserDataManager.User.Exp) = (0, 1, 0));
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
        // With the half second inside Press, the picture comes about 4.3 seconds after the pick.
        await Delay.Seconds(3.8);
    }

    [Exhibit]
    private static async Task PubCurtain()
    {
        await Open(EventMessageKeys.OpenPubPopup);
        // Calls the handler directly instead of through Press, so no half second passes and the
        // curtain is caught as it starts.
        UIFocusKey.Find("FOCUS_PUB_RESET")!.UIButtonBase!.Clicked!();
    }

    /// <summary>Cells and figures that other screens borrow.</summary>
    [Exhibit]
    private static void Parts()
    {
        SampleGame.Load();
        var column = new SceneObject("Column", UIManager.Instance.PopupCanvas).Add<Layout>().Object.Add<Stack>();
        (column.Gap, column.Across, column.Object.Layout!.Width) = (16, Side.Middle, 632);
        var wick = TableAccess.GetTableUnitData(UserHero.FirstHero)!;
        var skills = TableAccess.GetTableUnitSkillDataByCategory(wick.category);

        var pick = Cell<UIHeroRecCell>();
        pick.Init("Unit000571", isDisplayRune: true);
        pick.SetRecCheck(true);
        Cell<UIHeroImage>().Initialize("Unit000002");
        Cell<UISkinCell>().Initialize(wick, null, "", "", null);
        var unlock = Cell<UISkillUnlockCell>();
        unlock.Object.Layout!.Width = 600;
        // Needs a hero with at least two skills: the cell is set up for the second and then given
        // the first one's description.
        unlock.Initialize(skills[1].Key);
        unlock.SetDesc(skills[0]);
        new SceneObject("Preview", column.Object).Add<PreviewView>().Layout.Place(0, 0, 632, 500);
        PreviewStage.Instance.SinglePreview.CreateMultipleUnit([wick.Key, "Unit000201"]);

        // Each cell goes under the same stack, so the order of these calls is the order on the
        // screen from top to bottom.
        T Cell<T>() where T : Component => PoolManager.UIPool.Spawn<T>(column.Object)!;
    }

    private static async Task<UIBasePopupView> Open(string message, Action? prepare = null)
    {
        await RunningGame.Start(() =>
        {
            SampleGame.Load();
            HeroSamples.SkipLessons();
            // Runs last, so what an exhibit prepares wins over the sample save and the skipped
            // lessons.
            prepare?.Invoke();
        });

        // Until the toasts of the arrival have gone.
        await Delay.Seconds(6);
        UIStateManager.Send(message);
        await Delay.Seconds(1.3);
        // The popup is read from the current state after 1.3 seconds, so the message must have
        // opened one by then. Callers that cast the view rely on the message to bring that very
        // type.
        return UIStateManager.Instance.GetCurState()!.CurPopup!.OwnerView!;
    }

    /// <summary>The page of a hero whose level comes from elsewhere.</summary>
    private static async Task OpenLent(string hero)
    {
        await Open(EventMessageKeys.OpenHeroManagementPopup, static () =>
        {
            EventSamples.Passes(isBought: true);
            // Open has skipped the lessons already, but before Passes changed the save, so it is
            // done again here.
            HeroSamples.SkipLessons();
            UserDataManager.UserHero.SetHero("Unit000580", 2, 5);
        });
        UIHeroInformationPopupParam.Open(hero, ManagementParent.Management);
        await Delay.Seconds(1);
    }

    private static Task Press(string key, string? detail = null)
    {
        // The detail tells apart buttons that share a key, such as the cells of the roster, where
        // it is the hero's key.
        UIFocusKey.Find(key, detail)!.UIButtonBase!.Click();
        return Delay.Seconds(0.5);
    }

    private static void Later(double seconds, Action action) => UtilDunmere.WaitSecond(action, (float)seconds);
}
