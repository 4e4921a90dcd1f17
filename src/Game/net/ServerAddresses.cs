namespace Tovrin;

/// <summary>Where the game's servers are; set before the server connection is built. No slash at the end.</summary>
public static class ServerAddresses
{
    private static readonly Held<string> GameAddress = new(() => "");
    private static readonly Held<string?> AssetAddress = new(() => null);

    public static string Game
    {
        get => GameAddress.Value;
        set => GameAddress.Value = value;
    }

    /// <summary>The game server's own asset files, unless named.</summary>
    public static string Assets
    {
        get => AssetAddress.Value ?? Game;
        set => AssetAddress.Value = value;
    }
}
