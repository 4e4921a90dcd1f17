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

    /// <summary>While its target is in view, the widget keeps so many pixels from the sides and from the top.</summary>
    public Vector2 Inside { get; set; }

    protected internal override void OnLateStep()
    {
        if (!Target.Exists() || WorldCamera.Main is not { } camera) return;
        Object.Position = camera.ToCanvas(Target.Position + Above);
        if (FullSizeAt > 0) Object.LocalScale = new Vector2(FullSizeAt / camera.HalfHeight);
        if (Inside != Vector2.Zero) KeepInside();
    }

    private void KeepInside()
    {
        var (place, box, scale) = (Object.Position, Object.Layout!.Box, Object.LocalScale.X);
        var (left, right, top) = (Inside.X - (box.X * scale), GameView.Width - Inside.X - (box.Right * scale), Inside.Y - (box.Y * scale));
        if (place.X < 0 || place.X > GameView.Width || place.Y < 0 || left > right) return;
        Object.Position = new Vector2(Math.Clamp(place.X, left, right), MathF.Max(place.Y, top));
    }
}
