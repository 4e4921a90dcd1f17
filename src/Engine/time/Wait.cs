namespace Tovrin.Engine;

/// <summary>What a routine can wait for. A wait counts from the moment it is yielded.</summary>
public sealed class Wait
{
    private readonly Func<Func<bool>> _begin;

    private Wait(Func<Func<bool>> begin) => _begin = begin;

    internal Func<bool> Begin() => _begin();

    public static Wait Frames(int count) => new(() =>
    {
        var until = Clock.Frame + count;
        return () => Clock.Frame >= until;
    });

    /// <summary>Game time: longer while the game is slowed, for ever while it stands still.</summary>
    public static Wait Seconds(double seconds) => new(() =>
    {
        var until = Clock.Time + seconds - 1e-6;
        return () => Clock.Time >= until;
    });

    public static Wait RealSeconds(double seconds) => new(() =>
    {
        var until = Clock.RealTime + seconds - 1e-6;
        return () => Clock.RealTime >= until;
    });

    public static Wait Until(Func<bool> test) => new(() => test);

    public static Wait While(Func<bool> test) => new(() => () => !test());
}
