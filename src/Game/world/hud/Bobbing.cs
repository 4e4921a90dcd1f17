namespace Tovrin;

/// <summary>Swings its object to and fro while it shows: fingers, marks, things that ask for a tap.</summary>
public sealed class Bobbing : Component
{
    public Vector2 By { get; set; } = new(0, 8);

    public float Seconds { get; set; } = 0.8f;

    protected override void OnStep() => Object.LocalPosition = By * (0.5f - (0.5f * MathF.Cos((float)(Clock.RealTime / Seconds % 1) * MathF.Tau)));
}
