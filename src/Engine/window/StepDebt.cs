namespace Tovrin.Engine;

/// <summary>The real time that the game has yet to play, paid in whole steps.</summary>
internal sealed class StepDebt
{
    /// <summary>After a longer pause (a sleeping computer) the game doesn't catch up.</summary>
    private const double MostSeconds = .5;

    private double _seconds;

    /// <summary>What it has given up since the last call.</summary>
    public double Dropped { get; private set; }

    /// <summary>
    /// How many steps come before the next picture. Typed letters and turns of the wheel last for one picture only, so one that
    /// comes a little early gets its step in advance.
    /// </summary>
    public int StepsAfter(TimeSpan passed)
    {
        _seconds += passed.TotalSeconds;
        Dropped = Math.Max(0, _seconds - MostSeconds);
        _seconds -= Dropped;
        var steps = _seconds > 0 ? Math.Max(1, (int)(_seconds / Clock.StepSeconds)) : 0;
        _seconds -= steps * Clock.StepSeconds;
        return steps;
    }
}
