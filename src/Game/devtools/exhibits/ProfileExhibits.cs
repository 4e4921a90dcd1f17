/*
 * Opens the portrait and advancement popups over a running game with the usual heroes. Start waits
 * nine seconds so that the popups don't meet the opening scenes.
 */
namespace Tovrin;

/// <summary>The profile's choices and a hero's advancement, in the running game.</summary>
internal static class ProfileExhibits
{
    [Exhibit]
    private static async Task ProfileFaces()
    {
        await Start();
        // The portraits are granted before the popup opens, so it finds them among the owned ones.
        foreach (var title in (string[])["Portrait00001", "Portrait00030", "Portrait00032"]) UserDataManager.User.portrait.AddPortrait(title, true);
        UIStateManager.Send(EventMessageKeys.OpenPortraitPopup);
        UIManager.Instance.PopupCanvas.GetBelow<UIPortraitPopupView>()!.OnClickFrame();
        await Delay.Seconds(1);
    }

    [Exhibit]
    private static async Task ProfileTitles()
    {
        await ProfileFaces();
        // ProfileFaces leaves the popup open, and its Choice is set by the number of the enum
        // value, so the enum's order must match the entries.
        UIManager.Instance.PopupCanvas.GetBelow<Choice>()!.Chosen = (int)UIPortraitTitleFrame.STATE.TITLE;
    }

    [Exhibit]
    private static async Task ProfileAdvancement()
    {
        await Start();
        UIStateManager.Send(EventMessageKeys.OpenAdvancementPopup, UIAdvancementupPopupParam.Create(UserHero.FirstHero, 4, 9));
        await Delay.Seconds(5);
    }

    private static async Task Start()
    {
        await RunningGame.Start(static () => HeroSamples.Load(SampleContent.Usual));
        await Delay.Seconds(9);
    }
}
