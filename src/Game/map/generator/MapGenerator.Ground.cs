namespace Tovrin;

/// <summary>What the lie of the land allows, whatever stands on it.</summary>
public sealed partial class MapGenerator
{
    /// <summary>Lines over the ground are looked at in steps this long: well below half a cell.</summary>
    private const float Stride = 0.25f;

    /// <summary>The edges of all cells run along these.</summary>
    private static readonly Vector2[] CellEdges = [Vector2.Normalize(new Vector2(2, 1)), Vector2.Normalize(new Vector2(2, -1))];

    /// <summary>Neither raised ground nor water nor fog.</summary>
    public bool IsOpenGround(Vector2 position)
    {
        var (x, y) = GroundCells.CellAt(position - Object.Position);
        return !Cells.Has(GroundLayer.Block, x, y) && !Cells.Has(GroundLayer.Water, x, y) && !IsFog(x, y);
    }

    /// <summary>Whether no raised ground lies on the first <paramref name="length"/> units of a straight line.</summary>
    public bool IsInSight(Vector2 from, Vector2 to, float length)
    {
        var whole = Vector2.Distance(from, to);
        for (var gone = Stride; gone <= MathF.Min(length, whole); gone += Stride)
        {
            var (x, y) = GroundCells.CellAt(Vector2.Lerp(from, to, gone / whole) - Object.Position);
            if (Cells.Has(GroundLayer.Block, x, y)) return false;
        }
        return true;
    }

    /// <summary>Where something ends up that is pushed over open ground and slides along its edges.</summary>
    public Vector2 Slide(Vector2 from, Vector2 move)
    {
        var steps = (int)MathF.Ceiling(move.Length() / Stride);
        var (at, step) = (from, move / Math.Max(1, steps));
        for (var i = 0; i < steps; i++)
        {
            if (IsOpenGround(at + step) || !IsOpenGround(at)) at += step;
            else if (AlongEdge(at, step) is { } aside) at = aside;
            else break;
        }
        return at;
    }

    private Vector2? AlongEdge(Vector2 at, Vector2 step)
    {
        foreach (var edge in CellEdges)
        {
            var aside = at + (edge * Vector2.Dot(step, edge));
            if (IsOpenGround(aside)) return aside;
        }
        return null;
    }
}
