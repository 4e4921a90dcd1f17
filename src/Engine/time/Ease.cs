/*
 * Maps the progress of a movement to its eased position by a formula for each curve, without any
 * state. Every curve leads from 0 to 1, but the Back and Elastic ones leave that range on their
 * way. Only OutElastic clamps t, so callers keep it within 0 and 1.
 */
namespace Tovrin.Engine;

/// <summary>
/// Linear has no case of its own in At: it takes the default, which returns t.
/// </summary>
public enum Ease
{
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    OutCirc,
    InBack,
    OutBack,
    InOutBack,
    OutElastic,
    OutBounce,
}

public static class EaseExtensions
{
    /// <summary>
    /// Sets how far the Back curves overshoot: InBack dips to about -0.1 near t = 0.42.
    /// </summary>
    private const float Swing = 1.70158f;

    /// <summary>How far a movement has come at time t, both from 0 to 1.</summary>
    public static float At(this Ease ease, float t) => ease switch
    {
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.OutSine => MathF.Sin(t * MathF.PI / 2),
        Ease.InOutSine => (1 - MathF.Cos(t * MathF.PI)) / 2,
        Ease.InQuad => t * t,
        Ease.OutQuad => 1 - ((1 - t) * (1 - t)),
        Ease.InOutQuad => t < 0.5f ? 2 * t * t : 1 - (2 * (1 - t) * (1 - t)),
        Ease.InCubic => t * t * t,
        Ease.OutCubic => 1 - MathF.Pow(1 - t, 3),
        Ease.InOutCubic => t < 0.5f ? 4 * t * t * t : 1 - (4 * MathF.Pow(1 - t, 3)),
        Ease.InQuart => t * t * t * t,
        Ease.OutQuart => 1 - MathF.Pow(1 - t, 4),
        Ease.OutCirc => MathF.Sqrt(1 - ((1 - t) * (1 - t))),
        Ease.InBack => t * t * (((Swing + 1) * t) - Swing),
        Ease.OutBack => 1 + ((t - 1) * (t - 1) * (((Swing + 1) * (t - 1)) + Swing)),
        Ease.InOutBack => t < 0.5f ? Ease.InBack.At(2 * t) / 2 : (1 + Ease.OutBack.At((2 * t) - 1)) / 2,
        Ease.OutElastic => t is <= 0 or >= 1 ? Math.Clamp(t, 0, 1) : (MathF.Pow(2, -10 * t) * MathF.Sin(((10 * t) - 0.75f) * 2 * MathF.PI / 3)) + 1,
        Ease.OutBounce => Bounce(t),
        _ => t,
    };

    /// <summary>
    /// Four parabolas that meet at 1, where the movement hits its end and bounces. At t = 0.5 the
    /// second gives 7.5625 * 0.0455² + 0.75, about 0.766.
    /// </summary>
    private static float Bounce(float t)
    {
        // This is 2.75 squared, so the first arc reaches exactly 1 at t = 1 / 2.75.
        const float strength = 7.5625f;
        return t switch
        {
            < 1 / 2.75f => strength * t * t,
            < 2 / 2.75f => (strength * (t - (1.5f / 2.75f)) * (t - (1.5f / 2.75f))) + 0.75f,
            < 2.5f / 2.75f => (strength * (t - (2.25f / 2.75f)) * (t - (2.25f / 2.75f))) + 0.9375f,
            _ => (strength * (t - (2.625f / 2.75f)) * (t - (2.625f / 2.75f))) + 0.984375f,
        };
    }
}
