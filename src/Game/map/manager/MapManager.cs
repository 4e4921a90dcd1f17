namespace Tovrin;

/// <summary>
/// The field that the party stands on: its maps, sites, buildings, spawners and camps. What stands in a world is a child of its
/// object and comes from the actor pool.
/// </summary>
public partial class MapManager : MonoSingletonDontDestory<MapManager>
{
    /// <summary>Maps of the content modes lie far beside the world, which stays as it is meanwhile.</summary>
    public static readonly Vector2 DungeonOrigin = new(1000, 0);

    public FIELD_TYPE CurrentField { get; set; } = FIELD_TYPE.WORLD;

    public MapGenerator WorldMap { get; private set; } = null!;

    public MapGenerator DungeonMap { get; private set; } = null!;

    public List<BaseBuildingActor> BaseBuildingActors { get; } = [];

    public List<BuildingActor> BuildingActors { get; } = [];

    public List<ActorSpawner> ActorSpawners { get; } = [];

    /// <summary>Those of the chunks that are awake.</summary>
    public List<ActorSpawner> ActiveMonsterSpawners { get; } = [];

    public List<ActorSpawner> ActiveResourceSpawners { get; } = [];

    public List<MonsterSpawner> TempSpawners { get; } = [];

    /// <summary>The sites by their keys.</summary>
    public Dictionary<string, BaseBuildingActor> BaseBuildingActorDic { get; } = [];

    /// <summary>The sites by the key of the building that must stand before them.</summary>
    public Dictionary<string, List<BaseBuildingActor>> PreBaseBuildingActorDic { get; } = [];

    /// <summary>A world stands, or has stood.</summary>
    public bool Init { get; set; }

    public bool Loading { get; set; }

    /// <summary>What was built in earlier sessions is being put back.</summary>
    public bool ActorInit { get; private set; }

    public UnitActor? BossMonster { get; set; }

    public TableWorldData? TableWorldData { get; set; }

    public TableEventWorldData? TableEventWorldData { get; set; }

    /// <summary>The square of the distance from which a building counts as reached.</summary>
    public float minDist { get; private set; }

    /// <summary>Multiplies what beasts drop.</summary>
    public float DropAdd { get; set; } = 1;

    public bool IsWorld => UtilDunmere.IsWorld(CurrentField);

    public bool IsDungeon => UtilDunmere.IsDungeon(CurrentField);

    /// <summary>The music of the town whose fire the party saw last, or else of the whole world.</summary>
    public string BGM => BonfireActor?.Music is { Length: > 0 } own ? own : TableWorldData?.bgm is { Length: > 0 } music ? music : "BGM_0002";

    public static FIELD_TYPE GetCurWorldFieldType() => FIELD_TYPE.WORLD | UserDataManager.GetCurWorldType() switch
    {
        WORLD_TYPE.MAIN => FIELD_TYPE.MAIN,
        WORLD_TYPE.ABYSS => FIELD_TYPE.ABYSS,
        WORLD_TYPE.EVENT => FIELD_TYPE.EVENT,
        WORLD_TYPE.INFINITY => FIELD_TYPE.INFINITY,
        _ => FIELD_TYPE.NONE,
    };

    public static Vector2 GetCellSize() => Instance.WorldMap.GetCellSize();

    public MapGenerator GetCurrentMap() => IsWorld ? WorldMap : DungeonMap;

    public List<int> GetNearMap() => GetCurrentMap().NearMaps;

    /// <summary>Each frame, with the leader's place.</summary>
    public void SetCurrentMapActive(Vector2 position)
    {
        if (IsWorld && !Loading) WorldMap.SetCurrentMapActive(position);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        WorldMap = new SceneObject(nameof(WorldMap), Object).Add<MapGenerator>();
        DungeonMap = new SceneObject(nameof(DungeonMap), Object) { LocalPosition = DungeonOrigin }.Add<MapGenerator>();
    }

    /// <summary>What stands in the world, shown or hidden, in the order in which it was placed.</summary>
    private List<T> Placed<T>() where T : Component => [.. Object.Children.Select(child => child.Get<T>()).OfType<T>()];
}
