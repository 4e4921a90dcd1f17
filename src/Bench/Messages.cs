/*
 * Measures what it costs to send messages by name and to open and close a popup. Print sets up a
 * screen of its own with a popup on it, times and weighs the sending, then clears the popup and
 * times fresh ones. That order matters, because the popup timing uses whatever screen is current.
 */
namespace Tovrin.Bench;

/// <summary>Messages to a screen with an open popup, and the opening and closing of popups.</summary>
internal static class Messages
{
    private const int Sends = 1000;

    private sealed class Screen : BaseUIState;

    public static void Print()
    {
        UIStateManager.Instance.SetNextStateImmediately<Screen>();
        var screen = UIStateManager.Instance.GetCurState()!;
        screen.AddPopup(typeof(UIOkCancelPopupState));

        // Only the first time is used; the empty action merely fills the other place. A batch of 2
        // ms would mean 1000 * 1000 / 2 = 500,000 messages a second.
        var (ours, _) = Measure.Compare(Send, static () => { });
        Report.Line("Messages a second, with a popup open", Sends * 1000 / ours);
        Report.Line("Bytes of a message without values", Measure.Bytes(static () => UIStateManager.Send("Update")), "0");
        Report.Line("Bytes of a message with a value", Measure.Bytes(static () => UIStateManager.Send("Update", 5)), "one record");
        screen.RemoveAllPopup();
        Frame.Step();
        Report.Ratio("A popup opened and closed, ms", Popups(), "1.2");
    }

    /// <summary>A popup against a bare copy of its prefab.</summary>
    private static (double Ours, double Bare) Popups()
    {
        var screen = UIStateManager.Instance.GetCurState()!;
        // Loaded once, ahead of the rounds, so that neither side pays for loading.
        var prefab = Assets.Load<Prefab>("Prefab/UI/Popup/UIOkCancelPopup")!;
        // Both sides end with a frame step, so each carries the cost of one frame and the ratio is
        // milder than that of the popup work alone. Each round leaves the screen without the popup
        // it opened.
        return Measure.Compare(
            () =>
            {
                screen.AddPopup(typeof(UIOkCancelPopupState));
                screen.RemovePopup(true);
                Frame.Step();
            },
            () =>
            {
                prefab.Create(UIManager.Instance.PopupCanvas).Destroy();
                Frame.Step();
            });
    }

    private static void Send()
    {
        for (var i = 0; i < Sends; i++) UIStateManager.Send("Update");
    }
}
