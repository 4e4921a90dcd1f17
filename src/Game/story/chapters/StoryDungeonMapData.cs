/*
 * Keeps what the steps of a running chapter have put on the map, so that later steps can find it
 * by key and take it away, and ClearMap can get rid of the rest.
 */
namespace Tovrin;

/// <summary>A chapter's map, with the figures and the waves that its steps have brought.</summary>
public sealed class StoryDungeonMapData(string mapName, int index, bool isSave) : DungeonMapData(mapName, index, isSave)
{
    public List<MonsterSpawnData> SpawnDatas { get; } = [];

    public List<NPCActor> NpcActors { get; } = [];

    /// <summary>
    /// Matches on part of the key and takes the first hit in spawner order, whereas people and
    /// sites below need the exact name or key.
    /// </summary>
    public UnitActor? GetMonsterActor(string key) =>
        Spawners.SelectMany(static spawner => spawner.ActorList).OfType<UnitActor>().FirstOrDefault(monster => monster.Key.Contains(key, StringComparison.Ordinal));

    public void RemoveNPC(string key)
    {
        if (NpcActors.Find(npc => npc.Name == key) is not { } npc) return;
        NpcActors.Remove(npc);
        PoolManager.ActorPool.Despawn(npc);
    }

    public void RemoveBuilding(string key)
    {
        if (FindSite(key) is not { } site) return;
        BaseBuildingActors.Remove(site);
        // Otherwise a later step that waits for this site would still find it built.
        CreateBuildKey.Remove(key);
        site.Release();
    }

    public void OnEnableBuildingUI(string key, bool isEnable)
    {
        if (FindSite(key) is not { } site) return;
        site.SetBaseBuildActive(isEnable);
        site.SetActive(isEnable);
    }

    public override void ClearMap()
    {
        base.ClearMap();
        SpawnDatas.Clear();
        PoolManager.ActorPool.DespawnEach(NpcActors);
        CreateBuildKey.Clear();
    }

    private BaseBuildingActor? FindSite(string key) => BaseBuildingActors.Find(site => site.Key == key);
}
