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

        var (ours, _) = Measure.Compare(Send, static () => { });
        Console.WriteLine($"{"Messages a second, with a popup open",-44}{Sends * 1000 / ours,10:0}");
        Bytes("Bytes of a message without values", "0", Send);
        Bytes("Bytes of a message with a value", "one record", () => { for (var i = 0; i < Sends; i++) UIStateManager.Send("Update", 5); });
        screen.RemoveAllPopup();
        Frame.Step();
    }

    /// <summary>A popup against a bare copy of its prefab.</summary>
    public static (double Ours, double Bare) Popups()
    {
        var screen = UIStateManager.Instance.GetCurState()!;
        var prefab = Assets.Load<Prefab>("Prefab/UI/Popup/UIOkCancelPopup")!;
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

    private static void Bytes(string name, string goal, Action sends)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        sends();
        Console.WriteLine($"{name,-44}{(GC.GetAllocatedBytesForCurrentThread() - before) / Sends,10}{"",18}  {goal}");
    }
}
