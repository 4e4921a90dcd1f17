namespace Tovrin;

/// <summary>The field that the party stands on: its maps, sites, buildings, spawners and camps.</summary>
public partial class MapManager : MonoSingletonDontDestory<MapManager>
{
    public FIELD_TYPE CurrentField { get; set; } = FIELD_TYPE.WORLD;

    public MapGenerator WorldMap { get; set; } = null!;

    public MapGenerator DungeonMap { get; set; } = null!;

    public List<BaseBuildingActor> BaseBuildingActors { get; } = [];

    public List<BuildingActor> BuildingActors { get; } = [];

    public List<ActorSpawner> ActorSpawners { get; } = [];

    /// <summary>Those of the chunks that are awake.</summary>
    public List<ActorSpawner> ActiveMonsterSpawners { get; } = [];

    public List<ActorSpawner> ActiveResourceSpawners { get; } = [];

    public List<MonsterSpawner> TempSpawners { get; } = [];

    /// <summary>A world stands, or has stood.</summary>
    public bool Init { get; set; }

    public bool Loading { get; set; }

    /// <summary>The camp whose fire burns.</summary>
    public BonfireActor? BonfireActor { get; set; }

    /// <summary>Where the party comes back to.</summary>
    public BonfireActor? ReturnBonfireActor { get; set; }

    public UnitActor? BossMonster { get; set; }

    public TableWorldData? TableWorldData { get; set; }

    public TableEventWorldData? TableEventWorldData { get; set; }

    public float DropAdd { get; set; } = 1;

    public bool IsWorld => UtilDunmere.IsWorld(CurrentField);

    public bool IsDungeon => UtilDunmere.IsDungeon(CurrentField);

    public MapGenerator GetCurrentMap() => IsWorld ? WorldMap : DungeonMap;

    public List<int> GetNearMap() => GetCurrentMap().NearMaps;

    /// <summary>Where the party starts: beside the camp.</summary>
    public Vector2 GetStartPosition(bool bonfire) => (ReturnBonfireActor ?? BonfireActor)?.Object.Position + Vector2.UnitX ?? Vector2.Zero;

    public Vector2 GetInitPosition() => BonfireActor?.Object.Position ?? Vector2.Zero;

    public static Vector2 GetCellSize() => Instance.WorldMap.GetCellSize();

    public void SetCurrentMapActive(Vector2 position)
    {
        if (IsWorld) WorldMap.SetCurrentMapActive(position);
    }

    /// <summary>Lights the camp whose ground the leader stands on, and puts out the one he has left.</summary>
    public void SwitchCamps(Vector2Int cell)
    {
        if (!IsWorld || !HeroManager.Instance.Control) return;
        bool Covers(BuildingActor camp) => camp.IncludeTiles.Exists(tile => tile.x == cell.X && tile.y == cell.Y);
        (BuildingActors.Find(building => building is BonfireActor && Covers(building)) as BonfireActor)?.ActiveBonfire();
        if (BonfireActor.Exists() && !Covers(BonfireActor)) BonfireActor.InactiveBonfire();
    }
}
