namespace Tovrin;

/// <summary>Directions in space, what the camera sees, and free places. The scene is flat: its (x, y) is the ground plane (x, z) of space.</summary>
public static partial class Util
{
    private const float Tiny = 0.00001f;

    /// <summary>The offset along the axes of something that is turned so: a direction, not a place.</summary>
    public static Vector3 GetOffset(Quaternion rotation, Vector3 offset) => Vector3.Transform(offset, rotation);

    public static Vector3 GetOffset(SceneObject of, Vector3 offset) => GetOffset(Quaternion.CreateFromAxisAngle(Vector3.UnitY, Radians(YawOf(of))), offset);

    /// <summary>The same along axes that lead away from the camera, level with the ground.</summary>
    public static Vector3 GetScreenOffset(Vector3 camera, Vector3 position, Vector3 offset)
    {
        var away = (position - camera) with { Y = 0 };
        var forward = away.Length() < Tiny ? Vector3.Zero : Vector3.Normalize(away);
        return (offset.X * new Vector3(-forward.Z, 0, forward.X)) + (offset.Y * Vector3.UnitY) + (offset.Z * forward);
    }

    public static Vector3 GetScreenOffset(SceneObject of, Vector3 offset) => GetScreenOffset(OnGround(WorldCamera.Main?.Object.Position ?? default), OnGround(of.Position), offset);

    /// <param name="inner">Scales the view about its middle.</param>
    public static bool IsOutofView2D(SceneObject of, Vector2 offset, Vector2 inner)
    {
        var collider = of.Get<Collider>() ?? throw new ArgumentException($"{of.Name} has no collider", nameof(of));
        var half = collider is BoxCollider box ? Vector2.Abs(box.Size * of.WorldScale) / 2 : new Vector2(collider.Reach);
        return IsOutofView(new Vector3(collider.Middle, 0), new Vector3(half, 0), new Vector3(offset, 0), new Vector3(inner, 1), float.MinValue, float.MaxValue);
    }

    /// <summary>For a box before the camera, by its middle and half its size; z is its depth, seen between the near and the far plane.</summary>
    public static bool IsOutofView(Vector3 middle, Vector3 half, Vector3 offset, Vector3 inner, float near = 0.3f, float far = 1000)
    {
        if (WorldCamera.Main?.Visible is not { } view) return true;
        var (least, most, reach) = (middle + offset - half, middle + offset + half, view.Size / 2 * new Vector2(inner.X, inner.Y));
        return Vector3.GreaterThanAny(least, new Vector3(view.Middle + reach, far * inner.Z)) || Vector3.LessThanAny(most, new Vector3(view.Middle - reach, near * inner.Z));
    }

    /// <summary>The directions around it in which nothing of these layers stands within the radius, each range from its first free degree to the next blocked one.</summary>
    public static List<(float From, float To)>? GetPossibleMobSpawnDegree(SceneObject? t, float radius, int mask)
    {
        if (t is null) return null;
        var free = new List<(float From, float To)>();
        var open = -1;
        for (var i = 1; i <= 360; i++)
        {
            var isBlocked = Colliders.OnRay(t.Position, t.Position + (Heading(YawOf(t) + i) * radius), mask) is not null;
            if (!isBlocked && open < 0) open = i;
            if (open < 0 || !(isBlocked || i == 360)) continue;
            free.Add((open, i));
            open = -1;
        }
        return free;
    }

    /// <summary>A place at this distance in a free direction; the zero vector when there is none.</summary>
    /// <param name="radius">In hundredths of a unit.</param>
    public static Vector2 GetRandomSpawnPosition(SceneObject? t, float radius, int mask)
    {
        if (GetPossibleMobSpawnDegree(t, radius * 0.01f, mask) is not { Count: > 0 } ranges) return Vector2.Zero;
        var degrees = ranges.SelectMany(static range => Enumerable.Range((int)range.From, (int)(range.To - range.From))).DefaultIfEmpty((int)ranges[0].From).ToList();
        return t!.Position + (Heading(YawOf(t) + degrees[Chance.Range(0, degrees.Count)]) * radius * 0.01f);
    }

    private static Vector3 OnGround(Vector2 place) => new(place.X, 0, place.Y);

    /// <summary>Seen from above a yaw runs with the clock, and the scene's rotation against it.</summary>
    private static float YawOf(SceneObject of) => -MathF.Atan2(of.WorldMatrix.M12, of.WorldMatrix.M11) * (180 / MathF.PI);

    private static Vector2 Heading(float yaw) => new(MathF.Sin(Radians(yaw)), MathF.Cos(Radians(yaw)));
}
