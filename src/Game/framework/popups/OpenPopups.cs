namespace Tovrin;

/// <summary>What lies over the current screen. Popups are named by the messages that open them; one that doesn't exist is never open.</summary>
public static class OpenPopups
{
    private static BaseUIState? Screen => UIStateManager.IsValid() ? UIStateManager.Instance.GetCurState() : null;

    /// <inheritdoc cref="BaseUIState.Window"/>
    public static BaseUISubState? Window => Screen?.Window;

    /// <summary>The player must deal with a question, or with a popup that is locked.</summary>
    public static bool TopInsists => Window is IFrontPopup or { OwnerView.IsCloseLock: true };

    /// <summary>The program is about to end: what lies on the popups' tables is booked as if they were closed. They stay open.</summary>
    public static Task Book() => Task.WhenAll(Screen?.AllPopups().ToList().ConvertAll(static popup => popup.OwnerView.OrNull()?.Book() ?? Task.CompletedTask) ?? []);

    public static bool Any() => Screen?.FindSubPopup(typeof(BaseUISubState)) is not null;

    /// <summary>Closes what lies above the popup that this message opens, as far as it lets itself be closed.</summary>
    /// <returns>False when it isn't open.</returns>
    public static bool Uncover(string message)
    {
        if (PopupRoutes.Find(message) is not { } route || Screen?.FindSubPopup(route.State) is not { } popup) return false;
        while (popup.NextState != null && !Screen.RemovePopup(true).HasFlag(RemoveType.Block)) { }
        return true;
    }

    public static bool Any(params string[] messages) => Screen is { } screen && messages.Any(screen.IsOpen);
}
