namespace Tovrin;

/// <summary>Where the game's servers are; set before the server connection is built. No slash at the end.</summary>
public static class ServerAddresses
{
    private static readonly Held<string> GameAddress = new(() => "");
    private static readonly Held<string?> AssetAddress = new(() => null);
    private static readonly Held<bool> Own = new(() => false);

    public static string Game
    {
        get => GameAddress.Value;
        set => GameAddress.Value = value;
    }

    /// <summary>The server runs inside the game: no other computer can reach it.</summary>
    public static bool IsOwn
    {
        get => Own.Value;
        set => Own.Value = value;
    }

    /// <summary>The game server's own asset files, unless named.</summary>
    public static string Assets
    {
        get => AssetAddress.Value ?? Game;
        set => AssetAddress.Value = value;
    }

    /// <summary>The game server that the content's addresses name, or nothing.</summary>
    /// <exception cref="InvalidDataException">They name one that can't be trusted.</exception>
    public static string? ShippedGame => Shipped("SERVER_URL");

    public static string? ShippedAssets => Shipped("ASSET_URL");

    private static string? Shipped(string name)
    {
        try
        {
            return Checked(UtilDunmere.Address(name));
        }
        catch (ArgumentException error)
        {
            throw new InvalidDataException($"addresses.json, {name}: {error.Message}", error);
        }
    }

    /// <returns>The address in the form that paths are joined to; nothing for an empty one.</returns>
    /// <exception cref="ArgumentException">Others could read or change what travels there.</exception>
    public static string? Checked(string? address) => string.IsNullOrEmpty(address) ? null
        : Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == "https" || (uri.Scheme == "http" && uri.IsLoopback)) ? address.TrimEnd('/')
        : throw new ArgumentException($"The server {address} needs an https address; plain http will do only on this computer");
}
