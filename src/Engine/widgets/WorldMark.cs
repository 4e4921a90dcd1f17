using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Keeps a widget over something in the world: names, bars, speech.</summary>
public sealed class WorldMark : Component
{
    /// <summary>The widget stays where it was when this is gone.</summary>
    [ByCode]
    public SceneObject? Target { get; set; }

    /// <summary>From the target's place, in world units.</summary>
    public Vector2 Above { get; set; }

    /// <summary>Grows and shrinks with the zoom, from this half height of the view on; 0 = never.</summary>
    public float FullSizeAt { get; set; }

    protected internal override void OnLateStep()
    {
        if (!Target.Exists() || WorldCamera.Main is not { } camera) return;
        Object.Position = camera.ToCanvas(Target.Position + Above);
        if (FullSizeAt > 0) Object.LocalScale = new Vector2(FullSizeAt / camera.HalfHeight);
    }
}
