using static Tovrin.EventMessageKeys;

namespace Tovrin;

/// <summary>The way from a lobby to a play field far outside the map, and back, behind the fade cover.</summary>
public static class ArcadeTrip
{
    private const int OverlookedWorld = 701;
    private const float OverlookingZoom = 17;

    /// <param name="lobby">The message that opened the lobby.</param>
    /// <param name="open">Opens the game's view, which lifts the cover.</param>
    public static async Task Enter(string lobby, Vector2 place, float zoom, Action open)
    {
        UIStateManager.Send(OpenFadeSoftPopup, UIFadeSoftMaskPopupParam.Create());
        WorldBehind.CloseIfOpen(lobby);
        WorldBehind.IsTopBarShown = false;
        WorldBehind.SetControl(false);
        UserDataManager.UserInventory.RemoveSkillItem();
        Logic_SleepMode.CancelSleepMode();
        await Delay.Seconds(1);
        MapManager.Instance.ClearBonfire();
        // The fire is out, so that nothing of the camp interrupts the run; beasts leave those alone who are at home.
        foreach (var hero in UnitManager.Instance.HeroUnits) hero.SetState(UNIT_STATE.TOWN);
        UserDataManager.UserHero.InstantInVincibilityOff();
        UIStateManager.Send(ShowCamp, false);
        CameraManager.HideBlur();
        WorldBehind.SetControl(false);
        await Delay.Seconds(1);
        UIStateManager.Send(HideCanvas);
        await CameraManager.Instance.CameraMoveZoom(place, zoom, 0.1f, 0);
        open();
    }

    /// <param name="close">The message that closes the game's view.</param>
    /// <param name="reopenLobby">Is left out when the event has ended by then.</param>
    public static async Task Leave(EventData record, string close, Action reopenLobby)
    {
        UIStateManager.Send(OpenFadeSoftPopup, UIFadeSoftMaskPopupParam.Create());
        await Delay.Seconds(2.2);
        if (record.IsRunning()) reopenLobby();
        UIStateManager.Send(close);
        LiftCover();
    }

    public static void LiftCover() => UIStateManager.Send(RemoveTypePopup, typeof(UIFadeSoftMaskPopupState));

    /// <summary>A game's view has closed, however that came about.</summary>
    /// <param name="lobby">While the popup of this message is open, the party stays as it is.</param>
    public static void Return(string lobby)
    {
        SoundManager.OnStopBGM();
        WorldBehind.ResumeMusic();
        if (LiveField.Party is not { } party) return;
        party.IsEnableEventGame = false;
        CameraManager.Instance.Object.Position = party.GetHeroCenterPos();
        CameraManager.Instance.SetCameraZoom(UserDataManager.User.CurrentWorld == OverlookedWorld ? OverlookingZoom : CameraManager.DEFAULT_CAMERA);
        if (!WorldBehind.IsOpen(lobby)) GiveWorldBack();
    }

    public static void GiveWorldBack()
    {
        LiveField.Map?.BonfireActor?.ActiveBonfire();
        WorldBehind.SetControl(true);
        WorldBehind.IsTopBarShown = true;
    }
}
