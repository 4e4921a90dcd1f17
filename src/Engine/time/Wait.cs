namespace Tovrin.Engine;

/// <summary>What a routine can wait for. A wait counts from the moment it is yielded, so one can be kept and yielded again.</summary>
public sealed class Wait
{
    private const double Early = 1e-6;
    private readonly Kind _kind;
    private readonly double _length;
    private readonly Func<bool>? _test;

    private Wait(Kind kind, double length, Func<bool>? test = null) => (_kind, _length, _test) = (kind, length, test);

    private enum Kind
    {
        Frames,
        Seconds,
        RealSeconds,
        Until,
        While,
    }

    internal static Wait NextFrame { get; } = Frames(1);

    private double Now => _kind switch { Kind.Frames => Clock.Frame, Kind.Seconds => Clock.Time, _ => Clock.RealTime };

    public static Wait Frames(int count) => new(Kind.Frames, count);

    /// <summary>Game time: longer while the game is slowed, for ever while it stands still.</summary>
    public static Wait Seconds(double seconds) => new(Kind.Seconds, seconds - Early);

    public static Wait RealSeconds(double seconds) => new(Kind.RealSeconds, seconds - Early);

    public static Wait Until(Func<bool> test) => new(Kind.Until, 0, test);

    public static Wait While(Func<bool> test) => new(Kind.While, 0, test);

    internal Begun Begin() => new(this, Now + _length);

    /// <summary>A wait under way; the default one is over.</summary>
    internal readonly struct Begun(Wait? wait, double end)
    {
        public bool IsOver() => wait is null || (wait._test is { } test ? test() == (wait._kind == Kind.Until) : wait.Now >= end);
    }
}
