/*
 * Stretches the object's height at each step around the scale it had when created, with two sines
 * of different speed for an uneven rhythm.
 */
namespace Tovrin;

/// <summary>Makes a flame, or its light, swell and sink.</summary>
public sealed class Flicker : Component
{
    private Vector2 _scale;

    public float Strength { get; set; } = 0.04f;

    protected override void OnCreated() => _scale = Object.LocalScale;

    protected override void OnStep()
    {
        var time = (float)(Clock.RealTime % 1000);
        // The sines sum to at most 1.6, so a Strength of 0.04 changes the height by less than 6.4
        // percent.
        Object.LocalScale = _scale * new Vector2(1, 1 + (Strength * (MathF.Sin(time * 9) + (0.6f * MathF.Sin(time * 15.7f)))));
    }
}
