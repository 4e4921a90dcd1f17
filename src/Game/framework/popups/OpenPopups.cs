namespace Tovrin;

/// <summary>What lies over the current screen. Popups are named by the messages that open them; one that doesn't exist is never open.</summary>
public static class OpenPopups
{
    private static BaseUIState? Screen => UIStateManager.IsValid() ? UIStateManager.Instance.GetCurState() : null;

    public static bool Any() => Screen?.FindSubPopup(typeof(BaseUISubState)) is not null;

    public static bool Any(params string[] messages) => Screen is { } screen && messages.Any(screen.IsOpen);
}
