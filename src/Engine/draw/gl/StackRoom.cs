using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Which parts of a stack's layers are taken, counted in blocks. A row of blocks is one number with a bit for each.</summary>
internal sealed class StackRoom(int layers)
{
    /// <summary>A layer holds many pages: the larger it is, the less is lost between them.</summary>
    public const int Width = 4096;
    public const int Height = 3584;

    private const int Block = 64;
    private const int Columns = Width / Block;
    private const int Rows = Height / Block;

    private ulong[] _rows = new ulong[layers * Rows];

    /// <summary>Only while <see cref="Cheapest"/> runs: for each block when its page was seen.</summary>
    private long[] _latest = new long[layers * Rows * Columns];

    /// <summary>In pixels.</summary>
    public readonly record struct Spot(int Layer, int X, int Y);

    public int Layers { get; private set; } = layers;

    public long FreeBytes => _rows.Sum(static row => (long)BitOperations.PopCount(~row)) * Block * Block * 4;

    public void Grow(int layers)
    {
        Layers = layers;
        Array.Resize(ref _rows, layers * Rows);
        Array.Resize(ref _latest, layers * Rows * Columns);
    }

    /// <summary>The first free place of this size, or null.</summary>
    public Spot? Take(int width, int height)
    {
        var (across, down) = (BlocksOf(width), BlocksOf(height));
        if (across > Columns) return null;
        for (var layer = 0; layer < Layers; layer++)
            for (var top = 0; top + down <= Rows; top++)
            {
                var free = ulong.MaxValue;
                foreach (var row in _rows.AsSpan((layer * Rows) + top, down)) free &= ~row;
                // What stays set are the blocks at which a long enough run of free ones begins.
                for (var run = 1; run < across; run++) free &= free >> 1;
                if (free == 0) continue;
                var spot = new Spot(layer, BitOperations.TrailingZeroCount(free) * Block, top * Block);
                Turn(spot, width, height);
                return spot;
            }
        return null;
    }

    /// <summary>Where a page of this size displaces the least: what lies there was seen longest ago.</summary>
    /// <param name="seen">For each page its place and when it was seen; <see cref="long.MaxValue"/> = it must stay.</param>
    public Spot? Cheapest(int width, int height, IEnumerable<(Spot Spot, int Width, int Height, long Seen)> seen)
    {
        var (across, down) = (BlocksOf(width), BlocksOf(height));
        if (across > Columns || down > Rows) return null;
        Array.Clear(_latest);
        foreach (var (spot, pageWidth, pageHeight, time) in seen)
            for (var row = 0; row < BlocksOf(pageHeight); row++)
                _latest.AsSpan((((spot.Layer * Rows) + (spot.Y / Block) + row) * Columns) + (spot.X / Block), BlocksOf(pageWidth)).Fill(time);
        SpreadLatest(across, 1);
        SpreadLatest(down, Columns);

        var (best, least) = ((Spot?)null, long.MaxValue);
        for (var layer = 0; layer < Layers; layer++)
            for (var top = 0; top + down <= Rows; top++)
                for (var left = 0; left + across <= Columns; left++)
                    if (_latest[(((layer * Rows) + top) * Columns) + left] is var time && time < least) (best, least) = (new Spot(layer, left * Block, top * Block), time);
        return best;
    }

    /// <summary>Each block takes on the latest of so many from itself on, in steps that double.</summary>
    private void SpreadLatest(int count, int stride)
    {
        for (int known = 1, step; known < count; known += step)
        {
            step = Math.Min(known, count - known);
            for (var i = 0; i + (step * stride) < _latest.Length; i++) _latest[i] = Math.Max(_latest[i], _latest[i + (step * stride)]);
        }
    }

    /// <summary>This very place, which must be free.</summary>
    public void Take(Spot spot, int width, int height) => Turn(spot, width, height);

    public void Free(Spot spot, int width, int height) => Turn(spot, width, height);

    private void Turn(Spot spot, int width, int height)
    {
        var run = (ulong.MaxValue >> (Columns - BlocksOf(width))) << (spot.X / Block);
        foreach (ref var row in _rows.AsSpan((spot.Layer * Rows) + (spot.Y / Block), BlocksOf(height))) row ^= run;
    }

    /// <summary>Whether two stretches of a row or column have a block in common.</summary>
    public static bool Touch(int from, int length, int otherFrom, int otherLength) =>
        from / Block < (otherFrom / Block) + BlocksOf(otherLength) && otherFrom / Block < (from / Block) + BlocksOf(length);

    private static int BlocksOf(int pixels) => (pixels + Block - 1) / Block;
}
