namespace Tovrin;

/// <summary>Lets its object appear softly whenever it is switched on, in real time. It takes touches from the first moment.</summary>
public sealed class FadeIn : Component, IShader
{
    private double _began;

    public float Seconds { get; set; } = 0.15f;

    /// <summary>Seconds before it begins: a cover that is gone by then never flickers.</summary>
    public float After { get; set; }

    /// <summary>It is there at once.</summary>
    public void End() => _began = double.NegativeInfinity;

    protected override void OnSwitchedOn() => _began = Clock.RealTime;

    WidgetShade IShader.Shade(in WidgetShade above, in Matrix3x2 place) =>
        above with { Tint = above.Tint.Faded(above.Tint.A * (float)Math.Clamp((Clock.RealTime - _began - After) / Seconds, 0, 1)) };
}
