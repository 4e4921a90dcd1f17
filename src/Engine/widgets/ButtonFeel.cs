namespace Tovrin.Engine;

/// <summary>How buttons give way under a press and spring back, in real time.</summary>
/// <param name="PressScale">For those that name none of their own.</param>
public sealed record ButtonFeel(float PressScale, float PressSeconds, float SpringSeconds)
{
    private static readonly Held<ButtonFeel> Now = new(() => new ButtonFeel(0.96f, 0.1f, 0.2f));

    public static ButtonFeel Current
    {
        get => Now.Value;
        set => Now.Value = value;
    }
}
