/*
 * Pairs the game server's proxy and stub, and on construction registers the ExamplePacketGame
 * commands with that stub.
 */
namespace Tovrin;

public class ExampleNetworkProxyGame : GAME_C2S.ExampleProxy
{
    public string CurMethodName { get; set; } = "";
}

public class ExampleNetworkStubGame : GAME_S2C.Stub
{
    public string CurMethodName { get; set; } = "";
}

/// <summary>The line to the game server.</summary>
public class ExampleNetworkConnectGame : ExampleBaseNetworkConnect
{
    private readonly List<ExamplePacketGame>? PacCommands;

    public ExampleNetworkConnectGame()
    {
        // Stub exists by now, as property initializers run before the constructor body. Clearing
        // comes first, or it would wipe the registered fields.
        InitStub(Stub);
        RegisterCommand(ref PacCommands, Stub);
    }

    public ExampleNetworkProxyGame Proxy { get; } = new();

    public ExampleNetworkStubGame Stub { get; } = new();

    public override ExampleBaseNetworkProxy BaseProxy => Proxy;

    public override ExampleBaseNetworkStub BaseStub => Stub;
}
