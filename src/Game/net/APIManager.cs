namespace Tovrin;

/// <summary>The game's side of the server connection.</summary>
public partial class APIManager
{
    private static readonly Held<Func<long>?> Clock = new(() => null);

    /// <summary>Gives the server's time in Unix seconds, once it is known.</summary>
    public static Func<long>? ServerClock
    {
        get => Clock.Value;
        set => Clock.Value = value;
    }

    /// <summary>The server's time in Unix seconds; 0 while there is no clock.</summary>
    public static long GetNowUnixTime() => ServerClock?.Invoke() ?? 0;
}
