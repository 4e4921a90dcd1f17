/*
 * Drives the network sample and shows what it logs. Each button hands an action to Show, which
 * listens to Log while the action runs and then writes the newest lines to the label. A packet
 * sent before a connection is chosen goes nowhere, as Current is still null.
 */
namespace Tovrin;

public class UISample4Model : UIModel;

public class UISample4State() : UISamplePageState<UISample4Model, UISample4View>(static screen => screen.viewSample4);

/// <summary>The network layer, with what it logs.</summary>
public class UISample4View : IUIBaseView<UISample4Model>
{
    private const int LinesShown = 18;

    private readonly List<string> _lines = [];
    private Label textLog = null!;

    private static ExampleNetworkManager Network => ExampleNetworkManager.Instance;

    public void OnConnectEntryClick() => Show(Network.ConnectEntry);

    public void OnConnectGameClick() => Show(Network.ConnectGame);

    public void OnPacketClick() => Show(static () => Network.Current?.BaseProxy.ProcessSend(ExamplePacket.Login, new PacketResult()));

    public void OnErrorClick() => Show(static () =>
        Network.Current?.BaseProxy.ProcessSend(ExamplePacket.Login, new PacketResultError("401", "Who goes there?", new() { ["name"] = ["is missing"] })));

    private void Show(Action action)
    {
        Log.Listener += Hear;
        try
        {
            // Connections are built on first use, with the listener already attached, so what
            // command registration logs can be shown too.
            if (Network.Entry is null) Network.Initialize();
            action();
        }
        finally
        {
            // In finally, so that an action that throws does not leave Hear attached.
            Log.Listener -= Hear;
        }
        _lines.Add($"Connected to: {Network.Current?.GetType().Name ?? "nothing"}");
        // The status line is already in, so it survives the cut: 21 lines lose the oldest 3.
        _lines.RemoveRange(0, Math.Max(0, _lines.Count - LinesShown));
        textLog.Text = string.Join('\n', _lines);

        void Hear(LogLevel _, string text) => _lines.AddRange(text.ReplaceLineEndings("\n").Split('\n', StringSplitOptions.RemoveEmptyEntries));
    }
}
