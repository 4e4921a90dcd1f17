namespace Tovrin;

public partial class MapManager
{
    private const int Grounds = 1;

    /// <summary>The town that the player sees first.</summary>
    private static readonly string[] TownKeys =
    [
        BuildingKeys.FirstFire, BuildingKeys.Hearth, "WorldBuilding001000", "WorldBuilding002000", "WorldBuilding008000", "WorldBuilding006000",
        "WorldBuilding006001", "WorldBuilding006002", "WorldBuilding006003", "WorldBuilding006004", "WorldBuilding006005", "WorldBuilding006006",
        "WorldBuilding009000", BuildingKeys.Yard, BuildingKeys.Cupboard, BuildingKeys.Pub, "WorldBuilding015000", "WorldBuilding015005",
        BuildingKeys.WayOut, BuildingKeys.WayBack, "WorldBuilding016010", "WorldBuilding016011", BuildingKeys.CoatStand, BuildingKeys.Office,
    ];

    /// <summary>Buildings that stand as soon as the map does; the others follow over the next frames.</summary>
    public HashSet<string> PreloadBuildingKeys { get; private set; } = [];

    /// <summary>Builds the world that the player is in, whatever stood before.</summary>
    public async Task Initialize(Action? onComplete = null)
    {
        Loading = true;
        try
        {
            await Build();
            onComplete?.Invoke();
            Init = true;
            UserDataManager.Instance.OnMapStands();
        }
        finally
        {
            // Nothing is saved while a map loads: a build that failed must not keep it so.
            Loading = false;
        }
        UIManager.SetLoading(1);
    }

    /// <summary>The file of the world that the player is in is read while he signs in.</summary>
    public static void ExpectWorld()
    {
        if (FindWorld(UserDataManager.User.CurrentWorld) is { } world) LevelDesignSave.Expect(MapGenerator.WorldFolder + world.mapName);
    }

    private async Task Build()
    {
        minDist = UtilDunmere.Pow(UtilDunmere.Define("Define_BUILDING_TARGET_DIST"));
        AbyssPremiumStat.UpdateStat();
        // The theme belongs to the title, until the first world stands.
        if (UIManager.Instance.Title is not { IsActive: true }) SoundManager.OnStopBGM();
        WorldMap.Object.SetActive(true);
        DungeonMap.Object.SetActive(false);
        MapClear();
        await Delay.NextFrame();

        UIStateManager.Send(EventMessageKeys.ShowCanvasType, FIELD_TYPE.WORLD);
        var world = TableWorldData = ChooseWorld();
        CurrentField = GetCurWorldFieldType();
        UserDataManager.UserInventory.UpdateArtifactPart(FIELD_TYPE.NONE);
        // Before there was a field, what holds only in some of them counted too, and the heroes are about to be weighed.
        UserDataManager.UserHero.ResetPassiveStat();
        WorldMap.SetColours(world.roadColor, world.waterColor, world.fogColor);
        SetBackground(UtilDunmere.ToHexColor(world.mainCameraColor));
        SetPreloadMap();
        await WorldMap.CreateWorld(world.mapName, null);

        UIManager.SetLoading(0.9f);
        await CorCreateComplete();
    }

    public void SetPreloadMap()
    {
        if (UserDataManager.User.CurrentWorld == Grounds) PreloadBuildingKeys = [.. TownKeys];
    }

    /// <summary>Gives everything that stands on the field back to its pool.</summary>
    public void MapClear()
    {
        ClearAllItem();
        TreasureBuilding?.ClearBox();
        RemoveInstantPortal();
        RemoveRedPortal();
        ClearPrincess();
        foreach (var spawner in Placed<ActorSpawner>().Union(TempSpawners))
        {
            spawner.Clear(false);
            PoolManager.ActorPool.Despawn(spawner);
        }
        foreach (var building in Placed<BuildingActor>().Union(BuildingActors)) building.Release();
        foreach (var footSwitch in Object.GetAllBelow<FootSwitch>()) footSwitch.Object.DestroyNow();
        BaseBuildingActors.Clear();
        BuildingActors.Clear();
        ActorSpawners.Clear();
        TempSpawners.Clear();
        ActiveMonsterSpawners.Clear();
        ActiveResourceSpawners.Clear();
        (BossMonster, BonfireActor, ReturnBonfireActor) = (null, null, null);
        WorldMap.MapClear();
        DungeonMap.MapClear();
    }

    public static TableWorldData? FindWorld(int world) => TableAccess.GetTableWorldDictionary()?.Find(row => row.world == world);

    /// <summary>Who has lit the first lamp is past the prologue; who was saved in a world that is gone wakes in the grounds.</summary>
    private static TableWorldData ChooseWorld()
    {
        var user = UserDataManager.User;
        if (user.IsPrologue() && UserDataManager.UserMainWorldBuilding.IsBuild(BuildingKeys.FirstLamp)) user.CurrentWorld = Grounds;
        if (FindWorld(user.CurrentWorld) is { } row) return row;
        Log.Warning($"Table World has no row for world {user.CurrentWorld}: building world {Grounds} instead");
        user.CurrentWorld = Grounds;
        return FindWorld(Grounds) ?? throw new InvalidDataException($"Table World has no row for world {Grounds}");
    }

    private static void SetBackground(Color color)
    {
        if (WorldCamera.Main is { } camera) camera.Background = color;
    }
}
