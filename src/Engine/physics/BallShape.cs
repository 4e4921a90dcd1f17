using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Something fixed that a <see cref="BallSolver"/>'s ball meets: a circle around its object, or a line of that thickness.</summary>
public sealed class BallShape : Component
{
    private const float ArcStepDegrees = 3;

    /// <summary>The line's corners, as x y x y …; without any it is a circle.</summary>
    public float[] Line { get; set; } = [];

    /// <summary>In place of a line: an arc around the object, as radius, first and last angle.</summary>
    public float[] Arc { get; set; } = [];

    public float Radius { get; set; }

    /// <summary>The share of the speed that a blow gives back.</summary>
    public float Bounce { get; set; } = 0.5f;

    /// <summary>Speed that it adds to every blow.</summary>
    public float Kick { get; set; }

    /// <summary>The ball passes through, and is only told of.</summary>
    public bool IsTrigger { get; set; }

    /// <summary>A flap: it stops only what comes from the right of its line.</summary>
    public bool IsOneWay { get; set; }

    public string Tag { get; set; } = "";

    /// <summary>A contact begins.</summary>
    public Action? Touched { get; set; }

    internal IEnumerable<(Vector2 From, Vector2 To)> Segments()
    {
        var corners = Line.Chunk(2).Select(static pair => new Vector2(pair[0], pair[1])).ToList();
        if (Arc is [var radius, var first, var last])
        {
            var steps = (int)MathF.Ceiling(MathF.Abs(last - first) / ArcStepDegrees);
            corners = [.. Enumerable.Range(0, steps + 1).Select(i => new Vector2(radius, 0).Turned(float.Lerp(first, last, (float)i / steps)))];
        }
        return corners.Count == 0 ? [(Vector2.Zero, Vector2.Zero)] : corners.Zip(corners.Skip(1));
    }
}
