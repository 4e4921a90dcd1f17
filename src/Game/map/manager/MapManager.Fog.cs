namespace Tovrin;

public partial class MapManager
{
    /// <summary>Whether a dust sheet lies on a place, or within so many cells of it.</summary>
    public bool IsFogTile(Vector2 worldPosition, int range)
    {
        var cell = WorldMap.GetCell(worldPosition);
        for (var x = cell.X - range; x <= cell.X + range; x++)
            for (var y = cell.Y - range; y <= cell.Y + range; y++)
                if (WorldMap.IsFog(x, y)) return true;
        return false;
    }

    public void RemoveFog(List<SerializeVector3Int> fogTiles, Action? onComplete)
    {
        UserDataManager.UserQuest.AddGuideQst(GUIDE_QUEST.REMOVE_FOG, 1);
        WorldMap.RemoveFog(fogTiles, onComplete);
    }

    /// <summary>Dust over half of the cells that a sheet has left, as far as they are seen.</summary>
    public void RemoveFogEffect(List<SerializeVector3Int> IncludeTiles)
    {
        if (WorldCamera.Main is not { } camera) return;
        foreach (var cell in IncludeTiles.RandomRange(UtilDunmere.ToIntRound(IncludeTiles.Count * 0.5f), isCopy: true))
            if (WorldMap.GetCellPosition(cell.x, cell.y) is var place && camera.Visible.Contains(place))
                PoolManager.EffectPool.Spawn<InstantEffectActor>("Fog_Clear", null, place)?.StartEffect(1);
    }
}
