namespace Tovrin;

/// <summary>The time that is left in a run. It stands until the first move, drains faster as the score grows, and every move refills a part.</summary>
/// <param name="increaseRate">What every 30 points add to the drain of one beat.</param>
/// <param name="beatSeconds">The length of a beat.</param>
public sealed class TimeGauge(float increaseRate, float beatSeconds)
{
    private const float BaseDrain = 0.003f, Refill = 0.15f;

    public float Fill { get; private set; } = 1;

    public bool IsRunning { get; set; }

    public bool IsEmpty => IsRunning && Fill <= 0;

    public void Add() => Fill = MathF.Min(1, Fill + Refill);

    public void Reset() => (Fill, IsRunning) = (1, false);

    public void Drain(float seconds, int score)
    {
        if (IsRunning) Fill = MathF.Max(0, Fill - (seconds / beatSeconds * ((increaseRate * MathF.Min(score / 30f, 100)) + BaseDrain)));
    }
}
