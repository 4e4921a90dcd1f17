/*
 * Ties a loopback proxy and a stub together for the entry server and registers the
 * ExamplePacketEntry commands with that stub on construction.
 */
namespace Tovrin;

public class ExampleNetworkProxyEntry : ENTRY_C2S.ExampleProxy;

public class ExampleNetworkStubEntry : ENTRY_S2C.ExampleStub;

/// <summary>The line to the entry server.</summary>
public class ExampleNetworkConnectEntry : ExampleBaseNetworkConnect
{
    /// <summary>
    /// Starts null so that RegisterCommand fills it; a readonly field can be passed by ref only
    /// during construction.
    /// </summary>
    private readonly List<ExamplePacketEntry>? PacCommands;

    public ExampleNetworkConnectEntry()
    {
        InitStub(Stub);
        RegisterCommand(ref PacCommands, Stub);
    }

    public ExampleNetworkProxyEntry Proxy { get; } = new();

    public ExampleNetworkStubEntry Stub { get; } = new();

    public override ExampleBaseNetworkProxy BaseProxy => Proxy;

    public override ExampleBaseNetworkStub BaseStub => Stub;

    public bool isNetworkComplete { get; set; }

    public override void OnConnect() => isNetworkComplete = false;
}
