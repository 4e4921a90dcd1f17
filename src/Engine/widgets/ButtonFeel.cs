namespace Tovrin.Engine;

/// <summary>How buttons give way under a press and spring back, in real time. The game's theme sets it.</summary>
/// <param name="PressScale">For those that name none of their own.</param>
/// <param name="RestScale">Where a button comes to rest once it has been let go.</param>
/// <param name="PressCurve">The part of the way for the part of the time; so is the spring's, which may overshoot.</param>
public sealed record ButtonFeel(float PressScale, float PressSeconds, float SpringSeconds, float RestScale, Func<float, float> PressCurve, Func<float, float> SpringCurve)
{
    /// <summary>What a button's plate looks like while it can't do its work; null for sprites that are no plates.</summary>
    public Func<Sprite, Sprite?> GreyPlateOf { get; init; } = static _ => null;

    private static readonly Held<ButtonFeel> Now = new(() => new ButtonFeel(0.96f, 0.1f, 0.2f, 1, static t => t, static t => t));

    public static ButtonFeel Current
    {
        get => Now.Value;
        set => Now.Value = value;
    }
}
