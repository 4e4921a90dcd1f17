namespace Tovrin;

/// <summary>
/// Turns a level file into a map: its layers of tiles, where one can walk, spawners, sites and switches. The map is cut into
/// chunks; only those around the party's leader are awake. There are two, for town maps and for content modes.
/// </summary>
public sealed partial class MapGenerator : Component
{
    private MapData[][] _mapDatas = [];
    private WalkGrid? _ways;
    private Action? _onComplete;

    public int MapColumn { get; private set; } = 1;

    public int MapRow { get; private set; } = 1;

    /// <summary>Cells of a chunk along y.</summary>
    public int TileColumn { get; private set; } = 1;

    /// <summary>Cells of a chunk along x.</summary>
    public int TileRow { get; private set; } = 1;

    /// <summary>The floor of a mode's room, from its lowest corner on; null in a world.</summary>
    public Box? Room { get; private set; }

    /// <summary>The chunk in which the leader was last seen.</summary>
    public int CurrentRow { get; private set; } = -1;

    public int CurrentColumn { get; private set; } = -1;

    /// <summary>The chunks that are awake, the leader's first.</summary>
    public List<int> NearMaps { get; } = [];

    public GroundView Ground { get; private set; } = null!;

    public GroundCells Cells => Ground.Cells;

    protected override void OnCreated() => Ground = Object.GetOrAdd<GroundView>();

    protected override void OnDestroyed() => RemoveWays();

    /// <summary>The middle of a cell in the world.</summary>
    public Vector2 GetCellPosition(int row, int column) => Object.Position + GroundCells.PlaceOf(row, column);

    /// <summary>Its lower corner.</summary>
    public Vector2 GetCellOrigin(int row, int column) => GetCellPosition(row, column) - new Vector2(0, 0.5f);

    public Vector2Int GetCell(Vector2 position)
    {
        var (x, y) = GroundCells.CellAt(position - Object.Position);
        return new Vector2Int(x, y);
    }

    public Vector2 GetCellSize() => new(2, 1);

    /// <summary>A little less than a cell, for whatever is strewn in it.</summary>
    public Vector2 GetCellSizeIsometricRange() => GetCellSize() * 0.97f;

    public bool IsFog(int x, int y) => Cells.Has(GroundLayer.Fog, x, y);

    /// <summary>Lays the dust sheet over a cell.</summary>
    public void CreateFog(Vector3Int cell) => Cells[GroundLayer.Fog, cell.X, cell.Y] = GroundTile.Find("fog");

    public void CreateComplete()
    {
        var done = _onComplete;
        _onComplete = null;
        done?.Invoke();
    }

    public void MapClear()
    {
        Cells.Clear();
        Room = null;
        RemoveWays();
    }

    private void RemoveWays()
    {
        if (_ways is not null) Ways.Remove(_ways);
        _ways = null;
    }
}
