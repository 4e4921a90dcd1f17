namespace Tovrin;

/// <summary>
/// A hero begins a swing only when he thinks, which is a dozen times a second, so that hands a little quicker would make no difference.
/// So each of his swings ends just in time for a thought, and what is still owed to him then makes a later one shorter.
/// </summary>
public sealed class SwingPace
{
    /// <summary>An attack ends two steps after its movement, and another step later he can think of the next.</summary>
    private const float Ending = 3 * Clock.StepSeconds;

    private float _left;

    /// <param name="seconds">What the movement takes at speed 1.</param>
    /// <returns>The speed at which to play it.</returns>
    public float Next(float seconds, float speed)
    {
        // He stands as long between two swings as at speed 1.
        var pause = Whole(MathF.Ceiling, seconds + Ending) - seconds;
        var due = (seconds / speed) + pause + _left;
        var taken = MathF.Max(Whole(MathF.Floor, due), Whole(MathF.Ceiling, pause + Ending));
        _left = MathF.Max(due - taken, 0);
        return seconds / (taken - pause);
    }

    /// <summary>So many seconds in whole thoughts; a hair's breadth doesn't count.</summary>
    private static float Whole(Func<float, float> round, float seconds) => round(MathF.Round(seconds / UnitManager.ThinkSeconds, 2)) * UnitManager.ThinkSeconds;
}
