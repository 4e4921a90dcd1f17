namespace Tovrin;

/// <summary>All that the game asks over HTTP goes through one of these.</summary>
internal static class Connection
{
    /// <summary>
    /// The server inside the game is never asked through a proxy. That would look for it on its own computer, and where Windows has to find a
    /// proxy first, the picture stands still meanwhile.
    /// </summary>
    public static HttpClient To(string address, TimeSpan limit)
    {
        var isHere = Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.IsLoopback;
        return new HttpClient(new SocketsHttpHandler { UseProxy = !isHere }) { Timeout = limit };
    }
}
