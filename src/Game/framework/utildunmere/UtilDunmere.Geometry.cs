namespace Tovrin;

public static partial class UtilDunmere
{
    /// <summary>Whether a point lies in the diamond of this size.</summary>
    public static bool CheckRangeIsometric(Vector2 center, Vector2 size, Vector2 checkPoint)
    {
        var away = Vector2.Abs(checkPoint - center) / (size / 2);
        return away.X + away.Y <= 1;
    }

    public static bool IsInEllips(Vector3 pos, Vector3 center, float x_radius, float y_radius) =>
        (Pow(pos.X - center.X) / Pow(x_radius)) + (Pow(pos.Y - center.Y) / Pow(y_radius)) <= 1;

    /// <param name="dist">The range, squared.</param>
    public static bool IsTargetInDist(SceneObject unit, Vector2 targetPos, float dist) => Vector2.DistanceSquared(unit.Position, targetPos) <= dist;

    /// <summary>In range, and at most so many degrees away from where the object points.</summary>
    public static bool IsTargetInAngleDist(SceneObject unit, Vector2 targetPos, float angle, float dist)
    {
        var cosine = Vector2.Dot(Vector2.UnitX.Turned(unit.LocalRotation), (targetPos - unit.Position).Direction());
        return IsTargetInDist(unit, targetPos, dist) && float.RadiansToDegrees(MathF.Acos(Math.Clamp(cosine, -1, 1))) <= angle;
    }

    /// <summary>The point of an ellipse at an angle in degrees.</summary>
    public static Vector3 GetEllipseEdgesPos(Vector3 center, float angle, float x_radius, float y_radius)
    {
        var (sin, cos) = MathF.SinCos(angle * (MathF.PI / 180));
        return new(center.X + (cos * x_radius), center.Y + (sin * y_radius), 0);
    }

    public static Vector3 GetBezier(Vector3 zero, Vector3 one, Vector3 two, float t) =>
        (Pow(1 - t) * zero) + (2 * t * (1 - t) * one) + (Pow(t) * two);

    public static Vector2 GetBezier(Vector2 zero, Vector2 one, Vector2 two, float t) =>
        (Pow(1 - t) * zero) + (2 * t * (1 - t) * one) + (Pow(t) * two);

    /// <summary>The middle of a widget on its canvas, where flying icons go; zero for none.</summary>
    public static Vector2 GetRectToWorldPos(SceneObject? element) => element?.Layout?.CanvasBox.Middle ?? element?.Position ?? Vector2.Zero;
}
