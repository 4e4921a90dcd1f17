namespace Tovrin;

/// <summary>A source of extra seconds, for those who want to look at another day.</summary>
public interface IClockOffsetProvider
{
    long Get();
}

/// <summary>
/// The game's only "now": the server's time, carried on by the seconds since the start. The device's own clock never enters it,
/// so changing that changes nothing.
/// </summary>
public sealed class ServerClock(IClockOffsetProvider? offsetProvider = null)
{
    private long _serverTime;
    private long _diffTime;

    private static long RealtimeSinceStartup => (long)Clock.RealTime;

    /// <summary>The server has told its time.</summary>
    public bool IsSet => _serverTime > 0;

    /// <param name="serverTime">In Unix seconds.</param>
    public void Adjust(long serverTime) => (_serverTime, _diffTime) = (serverTime, RealtimeSinceStartup);

    /// <summary>Unix seconds. Before the first <see cref="Adjust"/> it counts from 0.</summary>
    public long NowTime() => ApplyOffset(_serverTime + (RealtimeSinceStartup - _diffTime));

    /// <summary>Weeks begin on Monday, 00:00 UTC.</summary>
    public int NowWeek() => UtilDunmere.GetWeek(NowTime());

    /// <summary>Whether the device's clock and this one differ by more than so many seconds.</summary>
    public bool CheckDiffForUtcNowOffset(int minDiffSec) =>
        Math.Abs(ApplyOffset(DeviceTime.Now.ToUnixTimeSeconds()) - NowTime()) > minDiffSec;

    private long ApplyOffset(long now) => now + (offsetProvider?.Get() ?? 0);
}

/// <summary>The device's own clock, which players can set. It only tells how far the server's time has drifted.</summary>
public static class DeviceTime
{
    private static readonly Held<Func<DateTimeOffset>> Source = new(() => () => DateTimeOffset.UtcNow);

    public static DateTimeOffset Now => Source.Value();

    /// <summary>For tests and headless play.</summary>
    public static void Take(Func<DateTimeOffset> source) => Source.Value = source;
}
