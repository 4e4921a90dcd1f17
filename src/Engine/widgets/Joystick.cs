using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Steers by dragging a knob from the middle of its object.</summary>
public sealed class Joystick : Component, ITouchable
{
    public SceneObject Knob { get; set; } = null!;

    /// <summary>How far the knob goes.</summary>
    public float Radius { get; set; } = 60;

    /// <summary>Smaller movements count as none, in parts of the radius.</summary>
    public float Rest { get; set; } = 0.15f;

    public bool IsHeld { get; private set; }

    /// <summary>Where it points, y down, at most 1 long.</summary>
    public Vector2 Direction { get; private set; }

    public bool CanBePressed => true;

    public void OnPress(Touch touch)
    {
        IsHeld = true;
        Follow(touch);
    }

    public bool TakesDrag(Vector2 direction) => true;

    public void OnDrag(Touch touch) => Follow(touch);

    public void OnRelease(Touch touch) => LetGo();

    protected override void OnSwitchedOff() => LetGo();

    private void LetGo()
    {
        IsHeld = false;
        Direction = Knob.LocalPosition = Vector2.Zero;
    }

    private void Follow(Touch touch)
    {
        if (Touches.Into(Object, touch.Place) is not { } point) return;
        var way = (point - Object.Layout!.Box.Middle) / Radius;
        if (way.Length() > 1) way = Vector2.Normalize(way);
        Knob.LocalPosition = way * Radius;
        Direction = way.Length() < Rest ? Vector2.Zero : way;
    }
}
