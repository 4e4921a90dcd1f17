using System.Numerics;

namespace Tovrin.Engine;

/// <summary>
/// Where an object can be met: a circle or a turned box. Queries find it by its object's layer. One that watches layers
/// tells the <see cref="ITouchListener"/>s of its object who comes and goes.
/// </summary>
public abstract class Collider : Component
{
    internal readonly HashSet<Collider> Inside = [];
    internal (int X, int Y) Cell = (int.MinValue, 0);
    internal int Slot;
    internal long Serial;

    public Vector2 Offset { get; set; }

    /// <summary>Layers whose colliders are reported when they touch this one; 0 = none.</summary>
    public int Watches { get; set; }

    public Vector2 Middle => Offset == Vector2.Zero ? Object.Position : Vector2.Transform(Offset, Object.WorldMatrix);

    /// <summary>A circle that holds all of it.</summary>
    public abstract float Reach { get; }

    /// <summary>The distance from a point to its edge, 0 inside.</summary>
    public abstract float Distance(Vector2 point);

    internal int LayerMask => PhysicsLayer.Mask(Object.Layer);

    protected override void OnSwitchedOn() => Colliders.Add(this);

    protected override void OnSwitchedOff() => Colliders.Remove(this);

    internal void Tell(Collider other, bool entered)
    {
        foreach (var component in Object.ComponentsNow)
        {
            if (component is not ITouchListener listener) continue;
            Faults.Contain(component, _ =>
            {
                if (entered) listener.OnTouchEntered(this, other);
                else listener.OnTouchLeft(this, other);
            });
        }
    }
}

/// <summary>Heard by all components on the object of a collider that watches.</summary>
public interface ITouchListener
{
    void OnTouchEntered(Collider own, Collider other);

    /// <summary>Also when the other one was switched off, pooled or destroyed.</summary>
    void OnTouchLeft(Collider own, Collider other) { }
}

public sealed class CircleCollider : Collider
{
    public float Radius { get; set; } = 0.5f;

    public override float Reach => Radius * MathF.Abs(Object.WorldScale.X);

    public override float Distance(Vector2 point) => MathF.Max(0, Vector2.Distance(point, Middle) - Reach);
}

public sealed class BoxCollider : Collider
{
    public Vector2 Size { get; set; } = Vector2.One;

    public override float Reach => (Size * Object.WorldScale).Length() / 2;

    public override float Distance(Vector2 point)
    {
        // In the box' own space the nearest point is a clamp away.
        if (!Matrix3x2.Invert(Object.WorldMatrix, out var back)) return float.MaxValue;
        var inside = Vector2.Transform(point, back) - Offset;
        var nearest = Vector2.Clamp(inside, -Size / 2, Size / 2);
        return Vector2.Distance(point, Vector2.Transform(nearest + Offset, Object.WorldMatrix));
    }
}
