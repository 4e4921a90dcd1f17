namespace Tovrin;

/// <summary>Turns its object round and round: rays behind a rare find.</summary>
public sealed class Spinner : Component
{
    /// <summary>In a second.</summary>
    public float Degrees { get; set; } = 90;

    protected override void OnStep() => Object.LocalRotation = (Object.LocalRotation + (Degrees * Clock.Delta)) % 360;
}
