/*
 * Shows the popups and finds that greet a player who comes back or looks around. Every exhibit
 * passes through Arrive first, so that the opening of the day is over before anything is put on
 * top. The helpers then prepare what the popup will read, send the message that opens it, and
 * fetch its view through Opened, which callers may go on to click.
 */
namespace Tovrin;

/// <summary>What waits for a player who has been away, has rested, or looks around, over the running game.</summary>
internal static class IdleExhibits
{
    [Exhibit]
    private static async Task DoorstepFull()
    {
        await OpenDoorstep(hours: 11);
        await Delay.Seconds(2.4);
    }

    [Exhibit]
    private static async Task DoorstepReels()
    {
        var view = await OpenDoorstep(hours: 3);
        view.OnClickReroll(isDia: false);
        await Delay.Seconds(0.2);
    }

    [Exhibit]
    private static Task CampResult() => OpenCampResult((RESOURCE_TYPE.TREE, 84), (RESOURCE_TYPE.STONE, 31), (RESOURCE_TYPE.GOLD, 1260));

    [Exhibit]
    private static Task CampResultEmpty() => OpenCampResult();

    /// <summary>
    /// The numbers 1 to 7 are cast straight to resource types, so a renumbered enum changes which
    /// rows appear. They share one six-digit amount to test the width.
    /// </summary>
    [Exhibit]
    private static Task CampResultLongest() => OpenCampResult([.. Enumerable.Range(1, 7).Select(type => ((RESOURCE_TYPE)type, 123456))]);

    [Exhibit]
    private static async Task TreasureInTheField()
    {
        await Arrive();
        // The box is set 4 units to the side of the camera's position and half a unit along the
        // other axis, so it follows wherever the party stands.
        MapManager.Instance.TreasureBuilding!.CreateTresureBox(ELITE_TYPE.ELITE_1, CameraManager.Instance.Object.Position + new Vector2(4, 0.5f));
        await Delay.Seconds(1);
    }

    [Exhibit]
    private static Task TreasureJackpot() => Rummage(isJackpot: true, 2.5f);

    [Exhibit]
    private static Task TreasureWon() => Rummage(isJackpot: false, 6);

    private static async Task Rummage(bool isJackpot, float seconds)
    {
        await Arrive();
        UIStateManager.Send(EventMessageKeys.OpenTreasureRoulettePopup);
        var view = await Opened<UITreasureRoulettePopupView>();
        // The outcome is handed over before the roll is clicked, so the exhibit doesn't depend on
        // chance.
        view.InitData(isJackpot);
        view.OnClickRolling();
        await Delay.Seconds(seconds);
    }

    private static async Task<UIIdleRewardPopupView> OpenDoorstep(int hours)
    {
        await Arrive();
        // The last visit is moved back after the game has started and before the popup is asked
        // for. The extra 754 keeps the time away from being a round number of hours: for 3 it is 3
        // * Hour + 754.
        Doorstep.Record.lastTime = APIManager.GetNowUnixTime() - (hours * Doorstep.Hour) - 754;
        UIStateManager.Send(EventMessageKeys.OpenIdleRewardPopup);
        return await Opened<UIIdleRewardPopupView>();
    }

    /// <summary>
    /// Called without arguments, the array is empty, the loop adds nothing, and the result opens
    /// with nothing gathered by this method.
    /// </summary>
    private static async Task OpenCampResult(params (RESOURCE_TYPE Type, int Amount)[] gathered)
    {
        await Arrive();
        foreach (var (type, amount) in gathered) HeroManager.Instance.AddDropResource(type, amount, force: true);
        UIStateManager.Send(EventMessageKeys.OpenResultPopup, UIBaseResultPopupParam.Create(FIELD_TYPE.WORLD, 312, true, false, "").SetCampingRSN());
        await Opened<UICampResultPopupView>();
    }

    /// <summary>Ends when the new day has begun and the name of the town has left the screen.</summary>
    private static async Task Arrive()
    {
        await RunningGame.Start();
        await Delay.Seconds(10);
    }

    /// <summary>
    /// Call this only after the message that opens the popup. The lookup happens once, after a
    /// second, and a view that isn't below the canvas by then comes back as null.
    /// </summary>
    private static async Task<T> Opened<T>() where T : UIBasePopupView
    {
        await Delay.Seconds(1);
        return UIManager.Instance.PopupCanvas.GetBelow<T>()!;
    }
}
