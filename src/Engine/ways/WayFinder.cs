using System.Numerics;

namespace Tovrin.Engine;

/// <summary>
/// Finds ways over a grid, shortest first, and straightens them. Its tables are made once for each grid; a search costs no memory.
/// </summary>
public sealed class WayFinder(WalkGrid grid)
{
    public const int UsualBudget = 20_000;

    private const int Straight = 10;
    private const int Diagonal = 14;
    private const int Covered = 30;

    private readonly int[] _cost = new int[grid.Columns * grid.Rows];
    private readonly int[] _from = new int[grid.Columns * grid.Rows];
    private readonly int[] _round = new int[grid.Columns * grid.Rows];
    private readonly PriorityQueue<int, int> _open = new();
    private int _search;

    /// <summary>
    /// Writes the corners of the way into <paramref name="way"/>, without its start. Where the goal cannot be reached, or the
    /// budget of spots is spent, the way leads to the nearest spot seen.
    /// </summary>
    /// <param name="keepsOffCover">It leads round covered ground where that isn't much longer, unless its goal lies there.</param>
    /// <returns>The spots looked at.</returns>
    public int Find(Vector2 from, Vector2 to, List<Vector2> way, int budget = UsualBudget, bool keepsOffCover = false)
    {
        way.Clear();
        if (grid.NearestFree(from) is not { } start || grid.NearestFree(to) is not { } end) return 0;
        var isCovered = keepsOffCover && grid.IsCovered?.Invoke(end) == false ? grid.IsCovered : null;
        if (start == from && grid.IsStraight(start, end, isCovered is not null))
        {
            way.Add(end);
            return 1;
        }
        var (first, goal) = (Index(start), Index(end));
        var (goalColumn, goalRow) = (goal % grid.Columns, goal / grid.Columns);
        _search++;
        _open.Clear();
        _cost[first] = 0;
        _from[first] = -1;
        _round[first] = _search;
        _open.Enqueue(first, 0);
        var (nearest, nearestGuess, seen) = (first, int.MaxValue, 0);
        while (_open.TryDequeue(out var at, out var rank) && seen < budget)
        {
            var (column, row) = (at % grid.Columns, at / grid.Columns);
            var guess = Guess(column, row);
            if (rank > _cost[at] + guess) continue; // an older, longer way to this spot
            seen++;
            if (guess < nearestGuess) (nearest, nearestGuess) = (at, guess);
            if (at == goal) break;
            for (var i = -1; i <= 1; i++)
            {
                for (var j = -1; j <= 1; j++)
                {
                    if ((i == 0 && j == 0) || !grid.IsFree(column + i, row + j)) continue;
                    // No squeezing between two blocked spots that touch at a corner.
                    if (i != 0 && j != 0 && (!grid.IsFree(column + i, row) || !grid.IsFree(column, row + j))) continue;
                    var next = at + i + (j * grid.Columns);
                    var cost = _cost[at] + (i != 0 && j != 0 ? Diagonal : Straight) + (isCovered?.Invoke(grid.ToPlace(new(column + i, row + j))) == true ? Covered : 0);
                    if (_round[next] == _search && _cost[next] <= cost) continue;
                    _round[next] = _search;
                    _cost[next] = cost;
                    _from[next] = at;
                    _open.Enqueue(next, cost + Guess(column + i, row + j));
                }
            }
        }
        for (var at = nearest; at >= 0 && at != first; at = _from[at])
            way.Add(grid.ToPlace(new(at % grid.Columns, at / grid.Columns)));
        way.Reverse();
        if (way.Count > 0 && nearest == goal) way[^1] = end;
        Straighten(start, way, isCovered is not null);
        return seen;

        int Guess(int column, int row)
        {
            var (dx, dy) = (Math.Abs(column - goalColumn), Math.Abs(row - goalRow));
            return (Straight * Math.Max(dx, dy)) + ((Diagonal - Straight) * Math.Min(dx, dy));
        }
    }

    private int Index(Vector2 place)
    {
        var spot = grid.ToSpots(place);
        return (int)MathF.Round(spot.X) + ((int)MathF.Round(spot.Y) * grid.Columns);
    }

    private void Straighten(Vector2 start, List<Vector2> way, bool keepsOffCover)
    {
        var (kept, at) = (0, start);
        for (var i = 0; i < way.Count; i++)
        {
            if (i + 1 < way.Count && i + 1 - kept < 64 && grid.IsStraight(at, way[i + 1], keepsOffCover)) continue;
            at = way[i];
            way[kept++] = at;
        }
        way.RemoveRange(kept, way.Count - kept);
    }
}
