namespace Tovrin;

public sealed partial class MapGenerator
{
    private static readonly MAP_TYPE[] Directions =
        [MAP_TYPE.UP, MAP_TYPE.DOWN, MAP_TYPE.RIGHT, MAP_TYPE.LEFT, MAP_TYPE.UP_RIGHT, MAP_TYPE.UP_LEFT, MAP_TYPE.DOWN_RIGHT, MAP_TYPE.DOWN_LEFT];

    /// <summary>New chunks are all asleep, so the next step of the leader wakes those around him, also in a chunk of the same number.</summary>
    public void InitMapDatas()
    {
        _mapDatas = [.. Enumerable.Range(0, MapRow).Select(row => Enumerable.Range(0, MapColumn).Select(column => new MapData(row, column)).ToArray())];
        CurrentRow = CurrentColumn = -1;
    }

    public MapData[][] GetMapDatas() => _mapDatas;

    public MapData? GetMapData(Vector2 position) => GetMapData(GetCell(position));

    /// <summary>Maps grow towards -y: above it lies no chunk.</summary>
    public MapData? GetMapData(Vector2Int cell) => cell.Y > 0 ? null : GetMapData(cell.X / TileRow, -(cell.Y / TileColumn));

    public MapData? GetMapData(int row, int column)
    {
        if (row >= 0 && row < _mapDatas.Length && column >= 0 && column < _mapDatas[row].Length) return _mapDatas[row][column];
        if (_mapDatas.Length == 0) return null;
        Log.Error($"The map has no chunk {row}, {column}");
        return _mapDatas[0][0];
    }

    public MapData? GetNearMap(MAP_TYPE mapType, MapData current)
    {
        if (mapType is MAP_TYPE.NONE or MAP_TYPE.BLOCK) return null;
        var row = current.Row + (mapType.HasFlag(MAP_TYPE.RIGHT) ? 1 : 0) - (mapType.HasFlag(MAP_TYPE.LEFT) ? 1 : 0);
        var column = current.Column + (mapType.HasFlag(MAP_TYPE.DOWN) ? 1 : 0) - (mapType.HasFlag(MAP_TYPE.UP) ? 1 : 0);
        return row >= 0 && column >= 0 && row < MapRow && column < MapColumn ? _mapDatas[row][column] : null;
    }

    /// <summary>Each frame, with the leader's place: lights the camp that the party has come to, and wakes the chunks around him when he enters another.</summary>
    public void SetCurrentMapActive(Vector2 position)
    {
        var cell = GetCell(position);
        MapManager.Instance.SwitchCamps(cell);
        var (row, column) = (Math.Abs(cell.X / TileRow), Math.Abs(cell.Y / TileColumn));
        if ((row == CurrentRow && column == CurrentColumn) || row >= MapRow || column >= MapColumn || _mapDatas.Length == 0) return;
        MapManager.Instance.ActiveMonsterSpawners.Clear();
        MapManager.Instance.ActiveResourceSpawners.Clear();
        var current = _mapDatas[row][column];
        NearMaps.Clear();
        NearMaps.Add(current.Id);
        foreach (var direction in Directions)
            if (GetNearMap(direction, current) is { } near) NearMaps.Add(near.Id);
        foreach (var chunk in _mapDatas.SelectMany(chunks => chunks)) chunk.SetMapActive(NearMaps.Contains(chunk.Id));
        (CurrentRow, CurrentColumn) = (row, column);
    }

    /// <summary>For a view that jumps: wakes a chunk and its neighbours beside those around the leader.</summary>
    public void SetTargetMapActive(int row, int column)
    {
        if (GetMapData(row, column) is not { } target) return;
        target.SetMapActive(true);
        foreach (var direction in Directions) GetNearMap(direction, target)?.SetMapActive(true);
    }

    public void SetMapActiveAll()
    {
        foreach (var chunk in _mapDatas.SelectMany(chunks => chunks)) chunk.SetMapActive(true);
    }
}
