/*
 * Paints the gauge anew at each Show and keeps only two timestamps between calls, for the blink
 * and the tick.
 */
namespace Tovrin;

/// <summary>Shows a <see cref="TimeGauge"/>: it can blink at a refill, and reddens and ticks near its end.</summary>
public sealed class TimeGaugeBar : Component
{
    private const float Low = 0.25f, TickSeconds = 0.2f, BlinkSeconds = 0.2f, BlinkDarkness = 0.6f;

    private double _tickedAt, _blinkedAt = double.NegativeInfinity;

    public void Blink()
    {
        // A blink under way isn't restarted.
        if (Clock.Time - _blinkedAt >= BlinkSeconds) _blinkedAt = Clock.Time;
    }

    public void Show(TimeGauge gauge)
    {
        var bar = Get<Bar>()!;
        // Half a sine wave: 0 at the start, 1 after 0.1 seconds, and practically 0 from 0.2 on, as
        // before any blink.
        var light = MathF.Sin(MathF.Min(1, (float)(Clock.Time - _blinkedAt) / BlinkSeconds) * MathF.PI);
        bar.Value = gauge.Fill;
        bar.Color = Color.Mix(gauge.Fill < Low ? ColorSet.HP_RED : ColorSet.HP_GREEN, Color.Black, BlinkDarkness * light);
        if (!gauge.IsRunning || gauge.Fill >= Low || Clock.Time - _tickedAt < TickSeconds) return;
        _tickedAt = Clock.Time;
        SoundManager.OnPlay("SOUND_CARD_0002");
    }
}
