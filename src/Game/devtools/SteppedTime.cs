namespace Tovrin;

/// <summary>The time of a game that runs faster than the clock on the wall: its server and its device go by the frames it has played.</summary>
public sealed class SteppedTime(DateTimeOffset start) : TimeProvider
{
    private DateTimeOffset _start = start;

    public override DateTimeOffset GetUtcNow() => _start.AddSeconds(Clock.RealTime);

    /// <summary>Time passes in which no frame is played.</summary>
    public void Skip(TimeSpan span) => _start += span;
}
