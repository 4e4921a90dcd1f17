using System.Numerics;

namespace Tovrin.Engine;

/// <summary>
/// The tiles of a map: seven layers of cells, anywhere between -32768 and 32767. The middle of cell (x, y) lies at
/// (x - y, (x + y) / 2) in world units from the map's origin, so a cell is 2 wide and 1 high.
/// </summary>
public sealed class GroundCells
{
    public const int Layers = 7;
    private const int Side = 32;
    private readonly Dictionary<(int X, int Y), ushort[]?[]> _blocks = [];
    private readonly List<GroundTile?> _tiles = [null];
    private readonly Dictionary<GroundTile, ushort> _numbers = new(ReferenceEqualityComparer.Instance);
    private readonly Color?[] _tints = new Color?[Layers];
    private (int X, int Y) _lastKey = (int.MinValue, 0);
    private ushort[]?[]? _last;

    /// <summary>Of the blocks that there are.</summary>
    private ((int X, int Y) Least, (int X, int Y) Most) _reach = Nowhere;

    private static ((int X, int Y) Least, (int X, int Y) Most) Nowhere => ((int.MaxValue, int.MaxValue), (int.MinValue, int.MinValue));

    /// <summary>Told after each change, with the cell; with null after <see cref="Clear()"/>.</summary>
    public event Action<GroundLayer, (int X, int Y)?>? Changed;

    public static Vector2 PlaceOf(float x, float y) => new(x - y, (x + y) / 2);

    /// <summary>The cell under a place, counted from the map's origin.</summary>
    public static (int X, int Y) CellAt(Vector2 place) =>
        ((int)MathF.Round(place.Y + (place.X / 2)), (int)MathF.Round(place.Y - (place.X / 2)));

    public GroundTile? this[GroundLayer layer, int x, int y]
    {
        get => _tiles[NumberAt(layer, x, y)];
        set
        {
            var number = value is null ? (ushort)0 : NumberOf(value);
            if (NumberAt(layer, x, y) == number) return;
            var key = (x >> 5, y >> 5);
            if (_last is not { } block)
            {
                _blocks[key] = _last = block = new ushort[Layers][];
                var (least, most) = _reach;
                _reach = ((Math.Min(least.X, key.Item1), Math.Min(least.Y, key.Item2)), (Math.Max(most.X, key.Item1), Math.Max(most.Y, key.Item2)));
            }
            (block[(int)layer] ??= new ushort[Side * Side])[Index(x, y)] = number;
            Changed?.Invoke(layer, (x, y));
        }
    }

    public bool Has(GroundLayer layer, int x, int y) => NumberAt(layer, x, y) != 0;

    /// <summary>False where there is surely no cell, nor one within a block's width: the stages for popups stand far from every map.</summary>
    /// <param name="part">Counted from the map's origin.</param>
    public bool MayReach(Box part)
    {
        var (least, most) = _reach;
        return BlockAt(part.Bottom + (part.Right / 2)) + 1 >= least.X && BlockAt(part.Y + (part.X / 2)) - 1 <= most.X
            && BlockAt(part.Bottom - (part.X / 2)) + 1 >= least.Y && BlockAt(part.Y - (part.Right / 2)) - 1 <= most.Y;

        static int BlockAt(float cell) => (int)MathF.Floor(cell / Side);
    }

    /// <summary>Colours the roads, the water or the fog of a whole map.</summary>
    public void SetTint(GroundLayer layer, Color tint)
    {
        _tints[(int)layer] = tint;
        Changed?.Invoke(layer, null);
    }

    public Color TintOf(GroundLayer layer) => _tints[(int)layer] ?? Color.White;

    public void Clear()
    {
        _blocks.Clear();
        _reach = Nowhere;
        _lastKey = (int.MinValue, 0);
        Changed?.Invoke(GroundLayer.Ground, null);
    }

    public void Clear(GroundLayer layer)
    {
        foreach (var block in _blocks.Values) block[(int)layer] = null;
        Changed?.Invoke(layer, null);
    }

    private static int Index(int x, int y) => ((y & (Side - 1)) * Side) + (x & (Side - 1));

    private ushort NumberAt(GroundLayer layer, int x, int y)
    {
        var key = (x >> 5, y >> 5);
        if (key != _lastKey)
        {
            _lastKey = key;
            _last = _blocks.GetValueOrDefault(key);
        }
        return _last?[(int)layer] is { } cells ? cells[Index(x, y)] : (ushort)0;
    }

    private ushort NumberOf(GroundTile tile)
    {
        if (_numbers.TryGetValue(tile, out var number)) return number;
        number = checked((ushort)_tiles.Count);
        _tiles.Add(tile);
        return _numbers[tile] = number;
    }
}
