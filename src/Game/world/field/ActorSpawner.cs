using System.Collections;

namespace Tovrin;

/// <summary>
/// Keeps a patch of the map filled with monsters or with trees and stones. Its actors are children of its object: hiding it hides
/// them, and its own routines go on.
/// </summary>
public abstract class ActorSpawner : Component
{
    private const string Upkeep = "UPKEEP";

    /// <summary>The kind of world in which it last began to fill; a clearing is saved for that one.</summary>
    public WORLD_TYPE WorldType { get; protected set; }

    public ACTOR_TYPE SpawnerType { get; set; }

    public List<Vector3Int> IncludeTiles { get; set; } = [];

    public int MaxCount { get; set; }

    /// <summary>The party size that its monsters are balanced for.</summary>
    public int BaseCount { get; set; } = 4;

    public float Density { get; set; }

    /// <summary>Seconds until lost actors are replaced.</summary>
    public float SpawnTime { get; set; } = 60;

    /// <summary>0, -1, or the number under which its clearing is saved.</summary>
    public int index { get; set; }

    public bool FillsForEver => index == 0;

    public bool FillsOnce => index >= 1;

    /// <summary>It was made while playing, and goes when it is empty.</summary>
    public bool IsPassing => index == -1;

    public List<SpawnerActorData> SpawnerDatas { get; set; } = [];

    public List<Actor> ActorList { get; } = [];

    /// <summary>The chunks that its cells touch.</summary>
    public List<int> Maps { get; } = [];

    public SPANWER_EVENT_TYPE EventType { get; set; }

    public string EventKey { get; set; } = "";

    public void Take(LevelDesignSaveSpawnerData record)
    {
        SpawnerType = record.SpawnerType;
        IncludeTiles = [.. record.IncludeTiles.Select(cell => new Vector3Int(cell.x, cell.y, 0))];
        BaseCount = record.BaseCount;
        MaxCount = record.MaxCount;
        Density = record.Density;
        SpawnerDatas = record.SpawnerDatas;
        SpawnTime = record.spawnTime;
        index = Math.Max(record.index, 0);
        EventType = record.EventType;
        EventKey = record.EventKey;
    }

    /// <summary>Whether the building that starts it is still missing.</summary>
    public bool WaitsForBuilding
    {
        get
        {
            if (FillsOnce || EventType != SPANWER_EVENT_TYPE.BUILD || TableAccess.GetTableWorldBuildingData(EventKey) is not { } row) return false;
            var buildings = UserDataManager.UserBuilding;
            return row.category == 30 ? buildings?.CheckObjectComplete(row.index) != true : buildings?.GetBuildingData(row.Key) is null;
        }
    }

    /// <summary>The party is in one of its chunks or beside it. One that was made while playing lies in no chunk, and is made where the party is.</summary>
    protected bool IsNear => IsPassing || Maps.Exists(MapManager.Instance.GetNearMap().Contains);

    protected bool IsCleared => FillsOnce && UserDataManager.UserBuilding?.CheckSpawnerComplete(index) == true;

    public virtual IEnumerator CorSpawner()
    {
        yield return null;
    }

    public virtual bool SpawnActor() => true;

    public virtual void SetActive(bool active) => Object.SetActive(active);

    public virtual void SpawnAllUnit() { }

    public void Clear(bool init)
    {
        ActorList.Clear();
        // Also the corpses, which no list holds any more.
        foreach (var actor in Children())
        {
            actor.Clear();
            PoolManager.ActorPool.Despawn(actor);
        }
        if (!init) StopRoutines();
        else Routine.StopAll(this, Upkeep);
    }

    /// <summary>One of its actors has gone back to the pool.</summary>
    public virtual void Forget(Actor actor) => ActorList.Remove(actor);

    /// <summary>Somewhere on one of its cells, or a step beside it.</summary>
    public Vector2 RandomPlace(MapGenerator map)
    {
        var (cell, size) = (RandomCell(), MapManager.GetCellSize());
        return map.GetCellPosition(cell.X, cell.Y) + new Vector2(Chance.Range(-size.X, size.X), Chance.Range(-size.Y, size.Y));
    }

    protected Vector3Int RandomCell() => IncludeTiles.Random();

    protected Actor[] Children() => [.. Object.Children.Select(child => child.Get<Actor>()).OfType<Actor>()];

    /// <summary>Work that goes on while the spawner is hidden, until it is cleared.</summary>
    protected Routine Keep(IEnumerator steps) => StartRoutine(steps, Upkeep, runsWhileOff: true);

    /// <summary>The same for work that never ends by itself.</summary>
    protected void Keep(Func<IEnumerator> work) => KeepRoutine(work, Upkeep, runsWhileOff: true);

    /// <summary>A map that is still being built is waited for, and then the party.</summary>
    protected IEnumerator WaitForMap()
    {
        if (!MapManager.Instance.Loading) yield break;
        while (MapManager.Instance.Loading || !Object.IsActive) yield return null;
    }

    protected void SaveCleared()
    {
        if (EventType == SPANWER_EVENT_TYPE.CLEAR && MapManager.Instance.IsWorld) UserDataManager.UserBuilding?.CompleteSpawner(index, WorldType);
    }
}
