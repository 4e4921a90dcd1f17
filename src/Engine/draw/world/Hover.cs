using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Keeps something in the world alive: it floats or breathes around the place and size that it was made with.</summary>
public sealed class Hover : Component
{
    private Vector2 _place;
    private Vector2 _scale;

    /// <summary>World units up and down.</summary>
    public float Bob { get; set; }

    /// <summary>Share of its size, across and upright.</summary>
    public Vector2 Pulse { get; set; }

    /// <summary>Of one movement there and back.</summary>
    public float Seconds { get; set; } = 1.6f;

    protected override void OnCreated() => (_place, _scale) = (Object.LocalPosition, Object.LocalScale);

    protected internal override void OnStep()
    {
        var wave = (float)Math.Sin(Clock.Time / Seconds * Math.Tau);
        if (Bob != 0) Object.LocalPosition = _place + new Vector2(0, Bob * wave);
        if (Pulse != Vector2.Zero) Object.LocalScale = _scale * (Vector2.One + (Pulse * wave));
    }
}
