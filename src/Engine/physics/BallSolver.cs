using System.Numerics;

namespace Tovrin.Engine;

/// <summary>
/// One ball under gravity among the <see cref="BallShape"/>s of a table. It works in the table's own space, which keeps its numbers
/// small however far away the table stands, and never moves more than half its radius at a time, so it passes through nothing.
/// </summary>
public sealed class BallSolver
{
    /// <summary>A ball that rolls along a wall is still in the same contact.</summary>
    private const float Skin = 0.02f;

    /// <summary>Slower blows give nothing back: a ball that rolls round a bend doesn't rattle.</summary>
    private const float SoftBlow = 0.6f;

    private readonly List<(BallShape Shape, Vector2 From, Vector2 Way)> _segments = [];
    private HashSet<BallShape> _touching = [];
    private HashSet<BallShape> _touchedBefore = [];

    public BallSolver(SceneObject table, float radius)
    {
        Radius = radius;
        foreach (var shape in table.GetAllBelow<BallShape>())
        {
            var place = Vector2.Zero;
            for (var at = shape.Object; at != table; at = at.Parent!) place += at.LocalPosition;
            _segments.AddRange(shape.Segments().Select(segment => (shape, place + segment.From, segment.To - segment.From)));
        }
    }

    public float Radius { get; }

    /// <summary>Downwards, in units a second for every second.</summary>
    public float Gravity { get; init; } = 9.81f;

    /// <summary>The share of its speed that the air takes in a second.</summary>
    public float Drag { get; init; }

    public Vector2 Place { get; private set; }

    /// <summary>Where it was before the last step.</summary>
    public Vector2 Before { get; private set; }

    public Vector2 Speed { get; private set; }

    /// <summary>A contact begins; the shape's own listener hears it first.</summary>
    public Action<BallShape>? Touched { get; set; }

    public void Put(Vector2 place, Vector2 speed = default)
    {
        (Place, Before, Speed) = (place, place, speed);
        _touching.Clear();
    }

    public void Step(float seconds)
    {
        Before = Place;
        for (var left = seconds; left > 0;)
        {
            var part = MathF.Min(left, Radius / 2 / (Speed.Length() + (Gravity * left) + 1e-3f));
            left -= part;
            Speed = (Speed - new Vector2(0, Gravity * part)) * (1 - (Drag * part));
            Place += Speed * part;
            Meet();
        }
    }

    private void Meet()
    {
        (_touching, _touchedBefore) = (_touchedBefore, _touching);
        _touching.Clear();
        foreach (var (shape, from, way) in _segments)
        {
            var along = way == Vector2.Zero ? 0 : Math.Clamp(Vector2.Dot(Place - from, way) / way.LengthSquared(), 0, 1);
            var away = Place - from - (way * along);
            var depth = Radius + shape.Radius - away.Length();
            if (depth < -Skin) continue;
            var normal = away.Direction();
            var blow = -Vector2.Dot(Speed, normal);
            if (shape.IsOneWay && (blow <= 0 || Vector2.Dot(normal, new Vector2(way.Y, -way.X)) <= 0)) continue;
            if (depth < 0 && !_touchedBefore.Contains(shape)) continue;
            if (depth > 0 && !shape.IsTrigger)
            {
                Place += normal * depth;
                if (blow > 0) Speed += normal * (blow + (blow > SoftBlow ? blow * shape.Bounce : 0) + shape.Kick);
            }
            if (!_touching.Add(shape) || _touchedBefore.Contains(shape)) continue;
            shape.Touched?.Invoke();
            Touched?.Invoke(shape);
        }
    }
}
