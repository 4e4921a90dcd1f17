namespace Tovrin.Tests.Machine;

/// <summary>How a game ends before its player wants it to, and what the next starts are like.</summary>
public enum CutKind
{
    Killed,
    Closed,
    ClockHourBehind,
    ClockDaysBehind,
    ClockDaysAhead,
}

/// <summary>The moment in a chore at which a game ends, drawn from one number.</summary>
/// <param name="Presses">Buttons that the machine player has pressed in the chore by then.</param>
/// <param name="Pause">Seconds since the last of them.</param>
public sealed record Cut(int Seed, CutKind Kind, int Presses, double Pause)
{
    /// <summary>Early presses are the likeliest, since many chores have few; half of the pauses are shorter than the shows that follow a press.</summary>
    public static Cut Draw(int seed)
    {
        var dice = new Random(seed);
        var kind = dice.Next(10) switch
        {
            < 4 => CutKind.Killed,
            < 7 => CutKind.Closed,
            7 => CutKind.ClockHourBehind,
            8 => CutKind.ClockDaysBehind,
            _ => CutKind.ClockDaysAhead,
        };
        return new Cut(seed, kind, 1 + (int)(14 * Math.Pow(dice.NextDouble(), 2)), 0.02 * Math.Pow(2500, dice.NextDouble()));
    }
}
