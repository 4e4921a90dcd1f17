namespace Tovrin;

/// <summary>One map of a run, and what stands on it.</summary>
public class DungeonMapData
{
    /// <summary>In a long run the oldest fades when another falls.</summary>
    private const int MostCorpses = 30;

    private readonly Queue<(UnitActor Body, int Life)> _corpses = new();

    /// <param name="isSave">Whether its layout is kept for the next run.</param>
    public DungeonMapData(string mapName, int index, bool isSave)
    {
        Index = index;
        LevelData = Logic_Reloader.dungeonReloader.GetMapData(mapName, isSave);
        Logic_Reloader.dungeonReloader.CheckTick();
    }

    public LevelDesignSave LevelData { get; }

    /// <summary>Its place in the run, from 0.</summary>
    public int Index { get; }

    public bool MapClear { get; set; }

    /// <summary>Still to be beaten.</summary>
    public int monsterCount { get; set; }

    /// <summary>The living monsters, in the order in which they came.</summary>
    public List<UnitActor> UnitActors { get; } = [];

    public List<UnitActor> DeadActors { get; } = [];

    public List<ResourceActor> ResourceActors { get; } = [];

    public List<BuildingActor> BuildingActors { get; } = [];

    public List<BaseBuildingActor> BaseBuildingActors { get; } = [];

    public List<FootSwitch> FootSwitches { get; } = [];

    public List<ActorSpawner> Spawners { get; } = [];

    /// <summary>The sites that were finished in a story.</summary>
    public List<string> CreateBuildKey { get; } = [];

    public void SetAliveCount(int cnt) => monsterCount = cnt;

    /// <summary>For the modes that count who is on the spawners' lists.</summary>
    /// <returns>How many have fallen since the last time.</returns>
    public int ForgetFallen() => Spawners.OfType<MonsterSpawner>().Sum(static spawner => spawner.ForgetDead());

    /// <summary>Somebody new, who may have fallen here in an earlier life: bodies come from a pool.</summary>
    public void AddMonster(UnitActor monster)
    {
        DeadActors.Remove(monster);
        if (!UnitActors.Contains(monster)) UnitActors.Add(monster);
    }

    public void AddDeadMonster(UnitActor actor)
    {
        if (!UnitActors.Remove(actor)) return;
        actor.Evasion = false;
        DeadActors.Add(actor);
    }

    /// <summary>A monster that stays where it fell.</summary>
    public void LayDown(UnitActor body)
    {
        _corpses.Enqueue((body, body.LifeCount));
        if (_corpses.Count <= MostCorpses) return;
        var (oldest, life) = _corpses.Dequeue();
        if (oldest.IsActive && oldest.LifeCount == life) oldest.FadeAway(0);
    }

    public virtual void ClearMap()
    {
        _corpses.Clear();
        // Monsters and trees go back with their spawners, which know whom the pool has taken back already.
        foreach (var spawner in Spawners) spawner.Clear(false);
        PoolManager.ActorPool.DespawnEach(Spawners);
        foreach (var building in BuildingActors.Concat(BaseBuildingActors).Where(static building => building.Exists()).ToList()) building.Release();
        foreach (var footSwitch in FootSwitches.Where(static footSwitch => footSwitch.Exists())) footSwitch.Object.Destroy();
        UnitActors.Clear();
        DeadActors.Clear();
        ResourceActors.Clear();
        BuildingActors.Clear();
        BaseBuildingActors.Clear();
        FootSwitches.Clear();
        monsterCount = 0;
    }
}
