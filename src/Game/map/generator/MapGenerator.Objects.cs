/*
 * Builds a town map from a level file and fills it with actors. CreateWorld clears the old map,
 * then CorCreateMap loads the level, has MapSetting paint it and MapObjectSetting place spawners,
 * sites, switches and the camp. Painting must come first, because it strips covered cells from the
 * spawner records, and the cells that remain decide where a spawner stands. At the end
 * CreateComplete runs the callback that CreateWorld stored.
 */
namespace Tovrin;

public sealed partial class MapGenerator
{
    public const string WorldFolder = "Data/World/";

    /// <summary>Builds a town map by its name.</summary>
    public async Task CreateWorld(string mapName, Action? onComplete)
    {
        RemoveMapEffect();
        NearMaps.Clear();
        _onComplete = onComplete;
        MapClear();
        AddWeather();
        await Delay.Seconds(0.1);
        await CorCreateMap(WorldFolder + mapName);
        // This runs even when CorCreateMap found no level and left the map empty, so the callback
        // comes either way.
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
        foreach (var record in saveData.Buildings) PlaceSite(record, map);
        await Delay.NextFrame();
        foreach (var record in saveData.FootSwitch) PlaceSwitch(record, "Prefab/Actor/FootSwitch", map);
        await Delay.NextFrame();
        if (PoolManager.ActorPool.Spawn<BonfireActor>("Bonfire", map) is not { } camp) return;
        // The key is fixed here, not read from the file; ChooseCamp falls back on it when the
        // world's default camp isn't found.
        camp.Initialize(BuildingKeys.FirstFire, 0);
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
        // At least 1, so that a spawner left without cells doesn't divide by zero but stands at
        // cell 0, 0. The mean is a whole number: x of 3, 4 and 4 gives 11 / 3 = 3.
        var count = Math.Max(record.IncludeTiles.Count, 1);
        spawner.Object.Position = GetCellOrigin(record.IncludeTiles.Sum(cell => cell.x) / count, record.IncludeTiles.Sum(cell => cell.y) / count);
        return spawner;
    }

    private static BaseBuildingActor? PlaceSite(LevelDesignBuildingData record, SceneObject parent)
    {
        if (TableAccess.GetTableWorldBuildingData(record.key) is not { } row)
        {
            Log.Warning($"The map names the building {record.key}, which has no row");
            return null;
        }
        if (PoolManager.ActorPool.Spawn<BaseBuildingActor>(parent, PlaceOf(record.pos)) is not { } site) return null;
        site.Initialize(record.key, 0);
        // Cells from the file count only if the table row says that this kind of building covers
        // cells; otherwise the site keeps what it had.
        if (record.IncludeTiles is { } cells && row.CoversCells()) site.IncludeTiles = [.. cells.Select(cell => new SerializeVector3Int(new Vector3Int(cell.x, cell.y, 0)))];
        return site;
    }

    private static FootSwitch? PlaceSwitch(LevelDesignFootSwitchData record, string prefab, SceneObject parent)
    {
        if (Assets.Load<Prefab>(prefab)?.Create(parent).Get<FootSwitch>() is not { } footSwitch) return null;
        footSwitch.Take(record);
        footSwitch.Object.LocalPosition = PlaceOf(record.pos);
        // The file holds a quaternion. For a turn about z alone the angle is twice atan2(z, w), so
        // z = w = 0.7071 gives 90 degrees.
        footSwitch.Object.LocalRotation = float.RadiansToDegrees(2 * MathF.Atan2(record.rotation.z, record.rotation.w));
        footSwitch.Object.LocalScale = new Vector2(record.scale.x, record.scale.y);
        return footSwitch;
    }
}
