namespace Tovrin;

/// <summary>How a movement speeds up and slows down. Each kind comes as In, Out and InOut.</summary>
public enum EaseType
{
    Linear,
    InQuad, OutQuad, InOutQuad,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InCubic, OutCubic, InOutCubic,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InSine, OutSine, InOutSine,
    InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce,
    InBack, OutBack, InOutBack,
}

public static class Easing
{
    private const float Overshoot = 1.70158f;

    private static readonly Func<float, float, float, float>[] EaseFunctions =
        Array.ConvertAll(Enum.GetValues<EaseType>(), static type => (Func<float, float, float, float>)((from, to, t) => Ease(type, from, to, t)));

    /// <summary>How far the movement has come at time t; both run from 0 to 1, and some kinds overshoot on the way.</summary>
    public static float At(EaseType type, float t)
    {
        if (!Enum.IsDefined(type)) throw new ArgumentOutOfRangeException(nameof(type), type, null);
        if (t <= 0 || t >= 1) return t <= 0 ? 0 : 1;
        if (type == EaseType.Linear) return t;
        var into = EaseType.InQuad + (((int)type - 1) / 3 * 3);
        return (type - into) switch
        {
            0 => In(into, t, Overshoot),
            1 => 1 - In(into, 1 - t, Overshoot),
            _ when t < 0.5f => In(into, 2 * t, Overshoot * 1.525f) / 2,
            _ => 1 - (In(into, 2 - (2 * t), Overshoot * 1.525f) / 2),
        };
    }

    /// <summary>The easing as a function of from, to and t.</summary>
    public static Func<float, float, float, float> Function(EaseType type) =>
        Enum.IsDefined(type) ? EaseFunctions[(int)type] : throw new ArgumentOutOfRangeException(nameof(type), type, null);

    // A name and a curve each pass for an EasingType.
    public static float Ease(EasingType type, float from, float to, float t) => from + ((to - from) * type.At(t));

    public static Vector2 Ease(EasingType type, Vector2 from, Vector2 to, float t) => from + ((to - from) * type.At(t));

    public static Vector3 Ease(EasingType type, Vector3 from, Vector3 to, float t) => from + ((to - from) * type.At(t));

    public static Color Ease(EasingType type, Color from, Color to, float t) => Color.Mix(from, to, type.At(t));

    public static Quaternion Ease(EasingType type, Quaternion from, Quaternion to, float t) => Quaternion.Lerp(from, to, type.At(t));

    /// <summary>The point of a curve from a to c that bends towards b. A drawn curve counts at its ends too.</summary>
    public static Vector2 Bezier(EasingType type, Vector2 a, Vector2 b, Vector2 c, float t) =>
        Util.GetBezier(a, b, c, type is { easeKind: EasingType.EasingKind.Curve, curve: { } curve } ? curve.At(t) : type.At(t));

    private static float In(EaseType type, float t, float overshoot) => type switch
    {
        EaseType.InQuad => t * t,
        EaseType.InCubic => t * t * t,
        EaseType.InQuart => t * t * t * t,
        EaseType.InQuint => t * t * t * t * t,
        EaseType.InExpo => MathF.Pow(2, 10 * (t - 1)),
        EaseType.InCirc => 1 - MathF.Sqrt(1 - (t * t)),
        EaseType.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        EaseType.InElastic => -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.1f) * 2 * MathF.PI / 0.4f),
        EaseType.InBounce => 1 - Bounce(1 - t),
        _ => t * t * (((overshoot + 1) * t) - overshoot),
    };

    private static float Bounce(float t)
    {
        const float strength = 7.5625f;
        const float part = 2.75f;
        var (middle, floor) = (t * part) switch
        {
            < 1 => (0f, 0f),
            < 2 => (1.5f, 0.75f),
            < 2.5f => (2.25f, 0.9375f),
            _ => (2.625f, 0.984375f),
        };
        t -= middle / part;
        return (strength * t * t) + floor;
    }
}
