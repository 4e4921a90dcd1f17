namespace Tovrin;

/// <summary>What lies over the current screen. Popups are named by the messages that open them; one that doesn't exist is never open.</summary>
public static class OpenPopups
{
    private static BaseUIState? Screen => UIStateManager.IsValid() ? UIStateManager.Instance.GetCurState() : null;

    /// <summary>The popup that the player must deal with; those that only lie over the game don't count.</summary>
    public static BaseUISubState? Window
    {
        get
        {
            var popup = Screen?.CurPopup;
            while (popup is UIProloguePopupState or UILevelupPopupState or UIFameLvUpPopupState or UIFocusBoxPopupState) popup = popup.PreState;
            return popup;
        }
    }

    /// <summary>The newest popup is a question, or is locked.</summary>
    public static bool TopInsists => Screen?.CurPopup is IFrontPopup or { OwnerView.IsCloseLock: true };

    /// <summary>The program is about to end: what lies on the popups' tables is booked as if they were closed. They stay open.</summary>
    public static Task Book() => Task.WhenAll(Screen?.AllPopups().ToList().ConvertAll(static popup => popup.OwnerView.OrNull()?.Book() ?? Task.CompletedTask) ?? []);

    public static bool Any() => Screen?.FindSubPopup(typeof(BaseUISubState)) is not null;

    public static bool Any(params string[] messages) => Screen is { } screen && messages.Any(screen.IsOpen);
}
