using System.Numerics;

namespace Tovrin.Engine;

/// <summary>
/// Where one can walk: the cells of an isometric map, each cut into <see cref="Division"/> × Division spots. Cell (x, y) has its
/// middle at X = x - y, Y = (x + y) / 2; a map lies at x from 0 up and y from 0 down, moved by its offset.
/// </summary>
public sealed class WalkGrid
{
    public const int Division = 2;

    /// <summary>The directions in which the edges of cells run, and so all walls.</summary>
    internal static readonly Vector2 Rising = new Vector2(2, 1).Direction(), Falling = new Vector2(2, -1).Direction();

    private readonly byte[] _blocks;

    public WalkGrid(int columns, int rows, Vector2 offset = default)
    {
        Columns = columns * Division;
        Rows = rows * Division;
        Offset = offset;
        _blocks = new byte[Columns * Rows];
    }

    public int Columns { get; }

    public int Rows { get; }

    public Vector2 Offset { get; }

    /// <summary>Ground that some walkers don't step on; where they can, they go round it.</summary>
    public Func<Vector2, bool>? IsCovered { get; init; }

    /// <summary>Goes up with every change, so that walkers can look for their way again.</summary>
    public int Changes { get; private set; }

    /// <summary>A place in spots: the inverse of the cell formula. Whole numbers are middles.</summary>
    public Vector2 ToSpots(Vector2 place)
    {
        place -= Offset;
        var x = place.Y + (place.X / 2);
        var y = place.Y - (place.X / 2);
        return new Vector2(((x + 0.5f) * Division) - 0.5f, ((0.5f - y) * Division) - 0.5f);
    }

    public Vector2 ToPlace(Vector2 spot)
    {
        var x = ((spot.X + 0.5f) / Division) - 0.5f;
        var y = 0.5f - ((spot.Y + 0.5f) / Division);
        return new Vector2(x - y, (x + y) / 2) + Offset;
    }

    public bool Holds(Vector2 place)
    {
        var spot = ToSpots(place);
        return spot.X >= -0.5f && spot.Y >= -0.5f && spot.X < Columns - 0.5f && spot.Y < Rows - 0.5f;
    }

    public bool IsFree(int column, int row) =>
        (uint)column < (uint)Columns && (uint)row < (uint)Rows && _blocks[(row * Columns) + column] == 0;

    public bool IsFree(Vector2 place)
    {
        var spot = ToSpots(place);
        return IsFree((int)MathF.Round(spot.X), (int)MathF.Round(spot.Y));
    }

    /// <summary>Whether a short step ends on free ground, without squeezing between two blocked spots that touch at a corner: no way leads back there.</summary>
    public bool IsStep(Vector2 from, Vector2 to) => IsSpotStep(ToSpots(from), ToSpots(to));

    private bool IsSpotStep(Vector2 from, Vector2 to)
    {
        var (column, row) = ((int)MathF.Round(to.X), (int)MathF.Round(to.Y));
        return IsFree(column, row) && (IsFree((int)MathF.Round(from.X), row) || IsFree(column, (int)MathF.Round(from.Y)));
    }

    /// <summary>Blocks or frees a whole cell. Blocks count: what two things block stays blocked until both are gone.</summary>
    public void SetCell(int x, int y, bool blocked)
    {
        for (var i = 0; i < Division; i++)
            for (var j = 0; j < Division; j++) Set((x * Division) + i, (-y * Division) + j, blocked);
    }

    /// <summary>Blocks or frees the spots whose middle lies within a radius, at least the nearest one.</summary>
    public void SetCircle(Vector2 place, float radius, bool blocked)
    {
        var middle = ToSpots(place);
        var (column, row) = ((int)MathF.Round(middle.X), (int)MathF.Round(middle.Y));
        var reach = (int)MathF.Ceiling(radius * Division * 1.5f);
        for (var i = -reach; i <= reach; i++)
            for (var j = -reach; j <= reach; j++)
                if ((i == 0 && j == 0) || Vector2.Distance(ToPlace(new(column + i, row + j)), place) <= radius) Set(column + i, row + j, blocked);
    }

    private void Set(int column, int row, bool blocked)
    {
        if ((uint)column >= (uint)Columns || (uint)row >= (uint)Rows) return;
        ref var count = ref _blocks[(row * Columns) + column];
        if (blocked && count < byte.MaxValue) count++;
        else if (!blocked && count > 0) count--;
        Changes++;
    }

    /// <summary>The free place nearest to this one, itself if it is free; null when there is none within some cells.</summary>
    public Vector2? NearestFree(Vector2 place, int cells = 12)
    {
        if (IsFree(place)) return place;
        var spot = ToSpots(place);
        var (column, row) = ((int)MathF.Round(spot.X), (int)MathF.Round(spot.Y));
        for (var ring = 1; ring <= cells * Division; ring++)
        {
            var best = float.MaxValue;
            Vector2? found = null;
            for (var i = -ring; i <= ring; i++)
            {
                for (var j = -ring; j <= ring; j += Math.Abs(i) == ring ? 1 : 2 * ring)
                {
                    if (!IsFree(column + i, row + j)) continue;
                    var at = ToPlace(new(column + i, row + j));
                    var distance = Vector2.DistanceSquared(at, place);
                    if (distance >= best) continue;
                    best = distance;
                    found = at;
                }
            }
            if (found is not null) return found;
        }
        return null;
    }

    internal bool EntersCover(Vector2 from, Vector2 to) => IsCovered is { } isCovered && isCovered(to) && !isCovered(from);

    /// <summary>Whether one can walk straight from one place to another.</summary>
    /// <param name="keepsOffCover">Without stepping onto covered ground on the way.</param>
    public bool IsStraight(Vector2 from, Vector2 to, bool keepsOffCover = false)
    {
        var (a, b) = (ToSpots(from), ToSpots(to));
        var steps = (int)MathF.Ceiling(Vector2.Distance(a, b) * 3) + 1;
        for (var (i, before) = (0, a); i <= steps; i++)
        {
            var at = Vector2.Lerp(a, b, i / (float)steps);
            if (!IsSpotStep(before, at) || (keepsOffCover && EntersCover(ToPlace(before), ToPlace(at)))) return false;
            before = at;
        }
        return true;
    }
}
