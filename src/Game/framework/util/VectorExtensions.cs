/*
 * Derives vectors from vectors: as Vector2 and Vector3 are passed by value, these methods give
 * back a changed copy, and the caller's own vector stays as it was until the result is assigned.
 */
namespace Tovrin;

public static class Vector2Extensions
{
    public static Vector2 AddX(this Vector2 v, float x) => v with { X = v.X + x };

    public static Vector2 AddY(this Vector2 v, float y) => v with { Y = v.Y + y };

    public static Vector2 SetX(this Vector2 v, float x) => v with { X = x };

    public static Vector2 SetY(this Vector2 v, float y) => v with { Y = y };
}

public static class Vector3Extensions
{
    public static Vector3 AddX(this Vector3 v, float x) => v with { X = v.X + x };

    public static Vector3 AddY(this Vector3 v, float y) => v with { Y = v.Y + y };

    public static Vector3 AddZ(this Vector3 v, float z) => v with { Z = v.Z + z };

    public static Vector3 SetX(this Vector3 v, float x) => v with { X = x };

    public static Vector3 SetY(this Vector3 v, float y) => v with { Y = y };

    public static Vector3 SetZ(this Vector3 v, float z) => v with { Z = z };

    /// <summary>
    /// Flattens onto the plane by setting Z to 0; the length isn't made 1, as NormalizeXY does.
    /// </summary>
    public static Vector3 ToXY(this Vector3 v) => new(v.X, v.Y, 0);

    public static Vector3 ToXZ(this Vector3 v) => new(v.X, 0, v.Z);

    /// <summary>The direction on the map; zero for a vector that is nearly nothing there.</summary>
    public static Vector3 NormalizeXY(this Vector3 v)
    {
        // Z is left out of the length, so (3, 4, 12) has length 5 and becomes (0.6, 0.8, 0).
        var length = MathF.Sqrt((v.X * v.X) + (v.Y * v.Y));
        // The threshold keeps a zero vector from being divided by 0, which would give NaN parts.
        return length > 0.00001f ? new(v.X / length, v.Y / length, 0) : Vector3.Zero;
    }

    /// <summary>How far a collider reaches to the side; 0 for none.</summary>
    public static float Radius(this Collider? collider) => collider switch
    {
        CircleCollider circle => circle.Radius * MathF.Abs(circle.Object.WorldScale.X),
        BoxCollider box => box.Size.X / 2 * MathF.Abs(box.Object.WorldScale.X),
        _ => 0,
    };
}
