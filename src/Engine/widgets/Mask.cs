using System.Numerics;

namespace Tovrin.Engine;

/// <summary>
/// Only what lies in its rectangle is seen and touched; or, turned round, only what lies outside of it: a dark cover with a hole.
/// </summary>
public sealed class Mask : Component, IMasking
{
    /// <summary>How round the corners are; half the width makes a circle.</summary>
    public float Corner { get; set; }

    /// <summary>Width of the soft edge.</summary>
    public float Feather { get; set; }

    public bool IsHole { get; set; }

    /// <summary>Another rectangle than the object's own, in its own space.</summary>
    public Box? Area { get; set; }

    /// <summary>A round hole in the object's space: the iris that opens and closes.</summary>
    public void SetCircle(Vector2 middle, float radius)
    {
        Area = new Box(middle.X - radius, middle.Y - radius, radius * 2, radius * 2);
        Corner = radius;
    }

    void IMasking.Begin(Painter painter, in Matrix3x2 place, Box box)
    {
        var area = Area ?? box;
        if (Corner <= 0 && Feather <= 0 && !IsHole) painter.PushMask(place, area);
        else painter.PushSoftMask(place, area, Corner, Feather, IsHole);
    }

    void IMasking.End(Painter painter, in Matrix3x2 place, Box box) => painter.PopMask();

    bool IMasking.Lets(Vector2 point, Box box)
    {
        var area = Area ?? box;
        var half = area.Size / 2;
        var corner = MathF.Min(Corner, MathF.Min(half.X, half.Y));
        var past = Vector2.Max(Vector2.Zero, Vector2.Abs(point - area.Middle) - half + new Vector2(corner));
        var isInside = area.Contains(point) && past.Length() <= corner + 0.01f;
        return isInside != IsHole;
    }
}
