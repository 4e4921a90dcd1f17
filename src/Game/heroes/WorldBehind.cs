namespace Tovrin;

/// <summary>What a popup asks of the world and the HUD behind it. Where there is neither, nothing happens.</summary>
public static class WorldBehind
{
    /// <summary>The prologue has none, whoever asks for it.</summary>
    public static bool IsTopBarShown
    {
        get => UIWorldMainView.Current?.UITopTab.Object.IsSwitchedOn == true;
        set => UIWorldMainView.Current?.UITopTab.Object.SetActive(value && !UserDataManager.User.IsPrologue());
    }

    public static void SetControl(bool on) => LiveField.Party?.Control = on;

    public static void ReleaseJoystick() => LiveField.Party?.Joystick.OnPointerUp();

    /// <summary>Shows the buttons of the HUD that were earned meanwhile.</summary>
    public static void RevealButtons()
    {
        if (UIWorldMainView.Current is not null) UserDataManager.User.CheckLockBtn();
    }

    public static void RestByTheFire()
    {
        if (LiveField.Map?.IsActiveBonfire() == true) LiveField.Party?.SetTown();
    }

    public static void ResumeMusic() => SoundManager.OnPlay(LiveField.Map?.BGM);

    /// <summary>Whether one of the popups that these messages open is open.</summary>
    public static bool IsOpen(params string[] openedBy) => UIStateManager.Instance.GetCurState() is { } screen && openedBy.Any(screen.IsOpen);

    public static void CloseIfOpen(params string[] openedBy)
    {
        foreach (var route in openedBy.Where(message => IsOpen(message)).Select(PopupRoutes.Find)) UIStateManager.Send(EventMessageKeys.RemoveTypePopup, route!.State);
    }
}
