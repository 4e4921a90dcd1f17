namespace Tovrin;

/// <summary>One of the named easings, or a curve that somebody drew.</summary>
public readonly record struct EasingType(EasingType.EasingKind easeKind, EaseType ease = EaseType.Linear, EasingCurve? curve = null)
{
    public enum EasingKind { None, Ease, Curve }

    /// <summary>How far the movement has come at time t.</summary>
    public float At(float t) => easeKind switch
    {
        EasingKind.None => Easing.At(EaseType.Linear, t),
        EasingKind.Ease => Easing.At(ease, t),
        EasingKind.Curve when curve is not null => t <= 0 ? 0 : t >= 1 ? 1 : curve.At(t),
        _ => 0,
    };
}
