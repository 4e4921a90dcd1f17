namespace Tovrin;

public partial class MapManager
{
    /// <summary>Puffs of dust over half of the cells that a sheet has left.</summary>
    public void RemoveFogEffect(List<SerializeVector3Int> IncludeTiles) { }

    /// <summary>The infinity world's boss weakens with every spawner that was cleared.</summary>
    public void UpdateBossMonsterStat() { }
}
