/*
 * Computes curve points, rotations and angles, and picks the nearest or farthest of several
 * objects. The angle methods build on each other: AngleDir tells the side, and Vector3AngleWith360
 * uses it to stretch an angle of 0 to 180 degrees to a full turn. The scene object searches only
 * choose a measure, the whole distance or one axis, and leave the ranking to the generic GetNear
 * and GetFar.
 */
namespace Tovrin;

/// <summary>Vectors, and angles in degrees.</summary>
public static partial class Util
{
    /// <summary>
    /// The curve point pulls the path without lying on it: at t = 0.5 the weights are 0.25, 0.5 and
    /// 0.25. t isn't clamped, so values outside 0 to 1 run past the ends.
    /// </summary>
    public static Vector2 GetBezier(Vector2 start, Vector2 curve, Vector2 arrive, float t) =>
        ((1 - t) * (1 - t) * start) + (2 * (1 - t) * t * curve) + (t * t * arrive);

    public static Vector3 GetBezier(Vector3 start, Vector3 curve, Vector3 arrive, float t) =>
        ((1 - t) * (1 - t) * start) + (2 * (1 - t) * t * curve) + (t * t * arrive);

    public static Vector3 RotateX(Vector3 v, float angle) => Vector3.Transform(v, Matrix4x4.CreateRotationX(Radians(angle)));

    public static Vector3 RotateY(Vector3 v, float angle) => Vector3.Transform(v, Matrix4x4.CreateRotationY(Radians(angle)));

    public static Vector3 RotateZ(Vector3 v, float angle) => Vector3.Transform(v, Matrix4x4.CreateRotationZ(Radians(angle)));

    /// <summary>1 when the target lies to the left, -1 to the right, 0 straight ahead or behind.</summary>
    public static float AngleDir(Vector3 fwd, Vector3 target, Vector3 up) => MathF.Sign(Vector3.Dot(Vector3.Cross(fwd, target), up));

    /// <summary>The angle from one direction to another, against the clock, from 0 up to 360.</summary>
    public static float Vector3AngleWith360(Vector3 forward, Vector3 direction)
    {
        var lengths = forward.Length() * direction.Length();
        // A vector of length zero has no direction, and dividing by the product would give NaN.
        if (lengths < 1e-15f) return 0;
        // Rounding can push the cosine slightly past 1, for which Acos returns NaN; hence the
        // clamp.
        var angle = MathF.Acos(Math.Clamp(Vector3.Dot(forward, direction) / lengths, -1, 1)) * (180 / MathF.PI);
        // Acos can't tell the sides apart. From (1, 0, 0) to (0, -1, 0) it gives 90, the side is
        // -1, and the result is 270.
        if (AngleDir(forward, direction, Vector3.UnitZ) < 0) angle = 360 - angle;
        // Nearly equal directions may round to almost a full turn; this brings them back next to
        // 0.
        return angle > 359.9999f ? angle - 360 : angle;
    }

    public static bool IsFront(Vector3 p1, Vector3 p2) => Vector3AngleWith360(p1, p2) <= 90;

    /// <summary>The first of the nearest; the default for none.</summary>
    public static T? GetNear<T>(IEnumerable<T> items, Func<T, float> distance) => items.MinBy(distance);

    /// <summary>The first of the farthest; the default when all are at distance 0.</summary>
    public static T? GetFar<T>(IEnumerable<T> items, Func<T, float> distance) => items.Where(item => distance(item) > 0).MaxBy(distance);

    /// <summary>
    /// If t itself is among the items it wins with distance 0, whereas GetFar drops everything at
    /// distance 0.
    /// </summary>
    public static SceneObject? GetNear(SceneObject t, IEnumerable<SceneObject> items) => GetNear(items, item => Vector2.Distance(t.Position, item.Position));

    public static SceneObject? GetFar(SceneObject t, IEnumerable<SceneObject> items) => GetFar(items, item => Vector2.Distance(t.Position, item.Position));

    private static float Radians(float degrees) => degrees * (MathF.PI / 180);

    public static SceneObject? GetNearX(SceneObject t, IEnumerable<SceneObject> items) => GetNear(items, item => MathF.Abs(t.Position.X - item.Position.X));

    public static SceneObject? GetFarX(SceneObject t, IEnumerable<SceneObject> items) => GetFar(items, item => MathF.Abs(t.Position.X - item.Position.X));

    public static SceneObject? GetNearY(SceneObject t, IEnumerable<SceneObject> items) => GetNear(items, item => MathF.Abs(t.Position.Y - item.Position.Y));

    public static SceneObject? GetFarY(SceneObject t, IEnumerable<SceneObject> items) => GetFar(items, item => MathF.Abs(t.Position.Y - item.Position.Y));

    public static Vector3 GetAddVector(Vector3 v, float x, float y, float z) => v + new Vector3(x, y, z);
}
