using System.Numerics;

namespace Tovrin.Engine;

public static class Vectors
{
    /// <summary>Of length 1; nothing for a vector that has next to no length.</summary>
    public static Vector2 Direction(this Vector2 vector) => vector.LengthSquared() <= 1e-10f ? Vector2.Zero : Vector2.Normalize(vector);

    /// <summary>Where it points, from the x axis towards the y axis.</summary>
    public static float Degrees(this Vector2 vector) => float.RadiansToDegrees(MathF.Atan2(vector.Y, vector.X));

    public static Vector2 Turned(this Vector2 vector, float degrees)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new Vector2((vector.X * cos) - (vector.Y * sin), (vector.X * sin) + (vector.Y * cos));
    }
}
