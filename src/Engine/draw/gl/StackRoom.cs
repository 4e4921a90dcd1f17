using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Which parts of a stack's layers are taken, counted in blocks. A row of blocks is one number with a bit for each.</summary>
internal sealed class StackRoom(int layers)
{
    public const int Side = 2048;
    private const int Block = 64;
    private const int Blocks = Side / Block;

    private readonly uint[] _rows = new uint[layers * Blocks];

    /// <summary>In pixels.</summary>
    public readonly record struct Spot(int Layer, int X, int Y);

    /// <summary>The first free place of this size, or null.</summary>
    public Spot? Take(int width, int height)
    {
        var (across, down) = (BlocksOf(width), BlocksOf(height));
        if (across > Blocks) return null;
        for (var layer = 0; layer < layers; layer++)
            for (var top = 0; top + down <= Blocks; top++)
            {
                var free = uint.MaxValue;
                foreach (var row in _rows.AsSpan((layer * Blocks) + top, down)) free &= ~row;
                // What stays set are the blocks at which a long enough run of free ones begins.
                for (var i = 1; i < across; i++) free &= free >> 1;
                if (free == 0) continue;
                var spot = new Spot(layer, BitOperations.TrailingZeroCount(free) * Block, top * Block);
                Turn(spot, width, height);
                return spot;
            }
        return null;
    }

    public void Free(Spot spot, int width, int height) => Turn(spot, width, height);

    private void Turn(Spot spot, int width, int height)
    {
        var run = (uint)(((1UL << BlocksOf(width)) - 1) << (spot.X / Block));
        foreach (ref var row in _rows.AsSpan((spot.Layer * Blocks) + (spot.Y / Block), BlocksOf(height))) row ^= run;
    }

    private static int BlocksOf(int pixels) => (pixels + Block - 1) / Block;
}
