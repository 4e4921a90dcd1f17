namespace Tovrin;

/// <summary>One of the named easings, or a curve that somebody drew. A prefab writes its name, or the curve's keys.</summary>
public readonly record struct EasingType(EasingType.EasingKind easeKind, EaseType ease = EaseType.Linear, EasingCurve? curve = null)
{
    public enum EasingKind { None, Ease, Curve }

    public static implicit operator EasingType(EaseType ease) => new(EasingKind.Ease, ease);

    public static implicit operator EasingType(EasingCurve curve) => new(EasingKind.Curve, curve: curve);

    public static bool TryParse(string text, out EasingType type)
    {
        type = EasingCurve.Read(text) is { } drawn ? drawn : Enum.TryParse(text, ignoreCase: true, out EaseType named) && Enum.IsDefined(named) ? (EasingType)named : default;
        return type.easeKind != EasingKind.None;
    }

    /// <summary>How far the movement has come at time t.</summary>
    public float At(float t) => easeKind switch
    {
        EasingKind.None => Easing.At(EaseType.Linear, t),
        EasingKind.Ease => Easing.At(ease, t),
        EasingKind.Curve when curve is not null => t <= 0 ? 0 : t >= 1 ? 1 : curve.At(t),
        _ => 0,
    };
}
