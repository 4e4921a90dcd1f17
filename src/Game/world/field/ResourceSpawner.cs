/*
 * Scatters gatherable resources over a spawner's cells and either lets them regrow or records the
 * place as cleared when all are gone. CorSpawner clears, fills up to MaxCount through SpawnActor,
 * and then keeps one of two routines: CheckComplete for a spawner that fills once, Regrow for the
 * others. SpawnOn does the placing for both the world map and the story's content map. ActorList
 * is the shared state: it limits the number, keeps the spacing and tells when nothing is left.
 */
using System.Collections;

namespace Tovrin;

/// <summary>Keeps trees, stones and whatever else can be gathered on its cells: what was felled grows again.</summary>
public sealed class ResourceSpawner : ActorSpawner
{
    private const float LeastDistance = 0.5f;
    private const int Tries = 50;

    /// <summary>They don't regrow in their place: another one comes up elsewhere.</summary>
    private static readonly string[] OneTimeKeys = ["Resource000008", "Resource001003"];

    /// <summary>
    /// The key has to parse as a RESOURCE_TYPE; otherwise the result is null. If several rows share
    /// type and level, the last one wins.
    /// </summary>
    public static TableResourceData? GetResourceData(string key, int level) =>
        Enum.TryParse<RESOURCE_TYPE>(key, out var type)
            ? TableAccess.GetTableResourceDictionary()?.Values.LastOrDefault(row => row.resourceType == type && row.level == level) : null;

    public override void SetActive(bool active)
    {
        Object.SetActive(active);
        // Switching off leaves the spawner in the list, and the test keeps it from being entered
        // twice.
        if (active && !MapManager.Instance.ActiveResourceSpawners.Contains(this)) MapManager.Instance.ActiveResourceSpawners.Add(this);
    }

    public override bool SpawnActor() => SpawnOn(MapManager.Instance.WorldMap);

    private bool SpawnOn(MapGenerator map)
    {
        var entry = SpawnerDatas.Random();
        if (entry is null || IncludeTiles.Count == 0) return false;
        if (GetResourceData(entry.key, entry.level) is not { } row)
        {
            Log.Error($"Resource Data is Null : {entry.key} : {entry.level}");
            return false;
        }
        // The spot is sought first, so nothing is taken from the pool when there is no room.
        if (FreeSpot(map) is not { } place || PoolManager.ActorPool.Spawn<ResourceActor>(row.prefab, Object) is not { } resource) return false;
        resource.Object.Position = place;
        resource.Initialize(row.Key, row.level);
        ActorList.Add(resource);
        return true;
    }

    /// <summary>A spot inside a cell's diamond that keeps its distance from the others; null when the cells are full.</summary>
    private Vector2? FreeSpot(MapGenerator map)
    {
        var size = map.GetCellSizeIsometricRange() / 2;
        for (var i = 0; i < Tries; i++)
        {
            var cell = RandomCell();
            var away = new Vector2(Chance.Range(-size.X, size.X), Chance.Range(-size.Y, size.Y));
            // Keeps the point inside the diamond. With half sizes of 1 and 0.5, an offset of (0.6,
            // 0.3) gives 0.6 + 0.6 = 1.2 and is dropped, while (0.5, 0.2) gives 0.9 and stays. A
            // dropped point uses up a try.
            if ((MathF.Abs(away.X) / size.X) + (MathF.Abs(away.Y) / size.Y) > 1) continue;
            var place = map.GetCellPosition(cell.X, cell.Y) + away;
            // Squares are compared, so the limit is 0.25. Actors that no longer exist don't block
            // a place.
            if (!ActorList.Exists(actor => actor.Exists() && Vector2.DistanceSquared(actor.Object.Position, place) < LeastDistance * LeastDistance))
                return place;
        }
        return null;
    }

    public override IEnumerator CorSpawner()
    {
        WorldType = UserDataManager.GetCurWorldType();
        Clear(true);
        if (IsCleared) yield break;
        SetActive(IsNear);
        // Failures add up over the whole fill and are not reset by a success. After the third, the
        // spawner goes on with what has grown.
        for (var failures = 0; ActorList.Count < MaxCount && failures < 3;)
        {
            yield return WaitForMap();
            if (!SpawnActor())
            {
                Log.Warning("SPAWN ERORR");
                failures++;
            }
            yield return null;
        }
        Keep(FillsOnce ? CheckComplete : Regrow);
    }

    private IEnumerator Regrow()
    {
        while (true)
        {
            yield return Wait.Until(() => Object.IsActive);
            // A copy, because the loop removes from ActorList and yields in between.
            foreach (var resource in ActorList.OfType<ResourceActor>().Reverse().ToArray())
            {
                if (!resource.Exists() || resource.GetCurrentState() != RESOURCE_STATE.GROW) continue;
                if (APIManager.GetNowUnixTime() >= resource.RebirthTime)
                {
                    resource.SetState(RESOURCE_STATE.IDLE, false);
                    resource.Body?.OnRebirth();
                }
                // A one-time resource in the GROW state is replaced whether or not its rebirth
                // time has come.
                if (!OneTimeKeys.Contains(resource.Key)) continue;
                yield return Wait.Seconds(0.8);
                // The list may have changed during the wait; only a resource that was still in it
                // is despawned and replaced, so neither happens twice.
                if (!ActorList.Remove(resource)) continue;
                PoolManager.ActorPool.Despawn(resource);
                Keep(CorSpawnActor(SpawnTime));
            }
            yield return Wait.Seconds(5);
        }
    }

    private IEnumerator CorSpawnActor(float timer)
    {
        // A SpawnTime below one second counts as unset and becomes 300 seconds.
        yield return Wait.Seconds(timer < 1 ? 300 : timer);
        SpawnActor();
    }

    /// <summary>Ends with the spawner's other routines, so that a rebuild in between saves nothing as cleared. What never grew cannot be cleared.</summary>
    private IEnumerator CheckComplete()
    {
        if (ActorList.Count == 0) yield break;
        while (true)
        {
            ActorList.RemoveAll(actor => !actor.Exists() || actor.IsDead());
            if (ActorList.Count == 0) break;
            yield return Wait.Seconds(0.5);
        }
        SaveCleared();
    }

    /// <summary>The story grows its own on the content map.</summary>
    public void OnSpawnStoryResource()
    {
        // Fills without yielding and stops at the first failure, so it can't spin when no spot or
        // no row is found.
        while (ActorList.Count < MaxCount && SpawnOn(MapManager.Instance.DungeonMap)) { }
        if (!MapManager.Instance.ActiveResourceSpawners.Contains(this)) MapManager.Instance.ActiveResourceSpawners.Add(this);
    }
}
