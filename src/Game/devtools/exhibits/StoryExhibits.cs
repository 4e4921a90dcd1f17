/*
 * Plays story chapters at speed until a wanted moment is on screen. An exhibit names a chapter and
 * a test for its moment; Show starts the game, begins the chapter and polls that test. While it
 * fails, Hurry clicks through dialogue or pursues the chapter's goal, and once it holds nothing is
 * pushed further.
 */
namespace Tovrin;

/// <summary>A scene from each chapter.</summary>
internal static class StoryExhibits
{
    [Exhibit]
    private static Task StoryYard() => Show(0, 2);

    [Exhibit]
    private static Task StoryHarbour() => Show(1, 5);

    [Exhibit]
    private static Task StoryMoor() => Show(2, 3);

    [Exhibit]
    private static Task StoryAttic() => Show(3, 3);

    [Exhibit]
    private static Task StoryPorch() => Show(4, 4);

    [Exhibit]
    private static Task StorySewing() => Show(5, 3);

    [Exhibit]
    private static Task StoryKitchen() => Show(6, 3);

    [Exhibit]
    private static Task StoryDoor() => Show(7, 4);

    [Exhibit]
    private static Task StoryEnding() => Show(7, 6);

    [Exhibit]
    private static Task StoryErrand() => Show(1, static () => StorySubState.Running?.Errand?.type == PROCESS_TYPE.COMPLETE_BULDING, walksUp: true);

    /// <summary>Does at once whatever the story waits for.</summary>
    private static void Hurry()
    {
        // An open dialogue goes first. Otherwise the goal is pursued only while the player has
        // control; with neither, the next poll tries again.
        if (Eyes.Popup?.OwnerView is UIPopStoryDialogPopupView talk) talk.OnClickBtn();
        else if (HeroManager.Instance.Control) Reach(StorySubState.Running?.FindGoal());
    }

    private static void Reach(Component? goal)
    {
        switch (goal)
        {
            case BaseBuildingActor site:
                HeroManager.Instance.OnBuildingUI(site);
                break;
            case Actor beastOrTree:
                beastOrTree.Fell();
                break;
            case FootSwitch footSwitch:
                RunningGame.MoveTo(footSwitch.Object.Position);
                break;
        }
    }

    /// <summary>
    /// The chapter is zero-based, as it also indexes Chapters: chapter 1, talk 5 waits for
    /// DialogGroup001005.
    /// </summary>
    private static Task Show(int chapter, int talk) =>
        Show(chapter, () => Eyes.Popup?.OwnerView is UIPopStoryDialogPopupView view && view.Model.Param.dKey == $"DialogGroup{chapter:000}{talk:000}");

    private static async Task Show(int chapter, Func<bool> isReached, bool walksUp = false)
    {
        await RunningGame.Start(ModeExhibits.Load);
        StorySubState.Begin(UIPopStoryDungeonView.Chapters[chapter]);
        await Delay.Until(() =>
        {
            // Tested before hurrying, or the next click would dismiss the very talk that is
            // wanted.
            if (isReached()) return true;
            Hurry();
            return false;
        });
        if (walksUp) RunningGame.MoveTo(StorySubState.Running!.FindGoal()!.Object.Position - new Vector2(1, 3));
        await Delay.Seconds(1.5);
    }
}
