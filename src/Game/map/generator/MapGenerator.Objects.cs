namespace Tovrin;

public sealed partial class MapGenerator
{
    /// <summary>Builds a town map from "Data/World/" and the map's name.</summary>
    public async Task CreateWorld(string mapName, Action? onComplete)
    {
        RemoveMapEffect();
        NearMaps.Clear();
        _onComplete = onComplete;
        MapClear();
        AddWeather();
        await Delay.Seconds(0.1);
        await CorCreateMap("Data/World/" + mapName);
        CreateComplete();
    }

    public async Task CorCreateMap(string path)
    {
        if (await LevelDesignSave.Load(path) is not { } level) return;
        UIManager.SetLoading(0.6f);
        await MapSetting(level);
        UIManager.SetLoading(0.8f);
        await MapObjectSetting(level);
    }

    /// <summary>Places what the file lists, one kind a frame, so that the loading bar moves on.</summary>
    public async Task MapObjectSetting(LevelDesignSave saveData)
    {
        var map = MapManager.Instance.Object;
        foreach (var record in saveData.Spawners) PlaceSpawner(record, map);
        await Delay.NextFrame();
        foreach (var record in saveData.Buildings)
            if (PlaceSite(record, map, Vector2.Zero) is { } site && !string.IsNullOrEmpty(site.TableWorldBuildingData.prevBuilding)) site.baseActive = false;
        await Delay.NextFrame();
        foreach (var record in saveData.FootSwitch) PlaceSwitch(record, "Prefab/Actor/FootSwitch");
        await Delay.NextFrame();
        if (PoolManager.ActorPool.Spawn<BonfireActor>("Bonfire", map) is not { } camp) return;
        camp.Initialize("WorldBuilding000000", 0);
        camp.IncludeTiles = [.. saveData.BonfireIncludeTiles];
        camp.Object.Position = PlaceOf(saveData.BonfirePos);
    }

    internal static Vector2 PlaceOf(SerializeVector3 place) => new(place.x, place.y);

    private ActorSpawner? PlaceSpawner(LevelDesignSaveSpawnerData record, SceneObject parent)
    {
        ActorSpawner? spawner = record.SpawnerType == ACTOR_TYPE.UNIT
            ? PoolManager.ActorPool.Spawn<MonsterSpawner>(parent)
            : PoolManager.ActorPool.Spawn<ResourceSpawner>(parent);
        if (spawner is null) return null;
        spawner.Take(record);
        // The corner of the mean cell, not its middle: a half cell below.
        var count = Math.Max(record.IncludeTiles.Count, 1);
        spawner.Object.Position = GetCellPosition(record.IncludeTiles.Sum(cell => cell.x) / count, record.IncludeTiles.Sum(cell => cell.y) / count) - new Vector2(0, 0.5f);
        return spawner;
    }

    private static BaseBuildingActor? PlaceSite(LevelDesignBuildingData record, SceneObject parent, Vector2 offset)
    {
        if (PoolManager.ActorPool.Spawn<BaseBuildingActor>(parent) is not { } site) return null;
        if (TableAccess.GetTableWorldBuildingData(record.key) is not { } row)
        {
            Log.Warning($"The map names the building {record.key}, which has no row");
            PoolManager.ActorPool.Despawn(site);
            return null;
        }
        site.Initialize(record.key, 0);
        site.Object.Position = PlaceOf(record.pos) + offset;
        if (record.IncludeTiles is { } cells && row.category % 100 is 0 or 96 or 99) site.IncludeTiles = [.. (record.IncludeTiles ?? []).Select(cell => new SerializeVector3Int(new Vector3Int(cell.x, cell.y, 0)))];
        return site;
    }

    private static void PlaceSwitch(LevelDesignFootSwitchData record, string prefab)
    {
        if (Assets.Load<Prefab>(prefab)?.Create(null).Get<FootSwitch>() is not { } footSwitch) return;
        footSwitch.Take(record);
        footSwitch.Object.Position = PlaceOf(record.pos);
        footSwitch.Object.LocalScale = new Vector2(record.scale.x, record.scale.y);
    }
}
