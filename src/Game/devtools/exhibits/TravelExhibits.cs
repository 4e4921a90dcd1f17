/*
 * Shows travel, the world map and the Long Hall for a player who is well advanced. Traveller loads
 * the sample game, completes its lessons and adds the buildings in Built. Start runs the game on
 * that data for the exhibits in town, while VisitHall goes through InHall, which also sets the
 * current world to the hall. Popups are opened only after one of these has finished its wait.
 */
namespace Tovrin;

/// <summary>The map, the bells, the Long Hall, and what else a player of some hours has.</summary>
internal static class TravelExhibits
{
    /// <summary>
    /// The world that hall visits load into and that the region popups are created for.
    /// </summary>
    internal const int LongHall = 900;

    /// <summary>All that a player has built who has lit the Spoon's lamp. The bell of Stilts is still a site.</summary>
    private static readonly string[] Built =
    [
        BuildingKeys.Crock, "WorldBuilding003000", BuildingKeys.FirstLamp, BuildingKeys.Hearth, BuildingKeys.Yard, BuildingKeys.CoatStand, "WorldBuilding003002",
        BuildingKeys.Pub, "WorldBuilding001000", "WorldBuilding002000", BuildingKeys.ButtonwoodLamp, "WorldBuilding099210", BuildingKeys.KettleLamp,
        BuildingKeys.HarbourLamp, BuildingKeys.SpoonLamp, "WorldBuilding000002", "WorldBuilding000003", "WorldBuilding009000", "WorldBuilding009001",
    ];

    [Exhibit]
    private static Task TravelMap() => OpenMap(0, new Vector2(140, 19));

    [Exhibit]
    private static async Task TravelMapZoomed()
    {
        await OpenMap(0, new Vector2(214, -63));
        // The pointer is placed first, so that the wheel turns over that point of the map.
        Hand.Take().MoveTo(new Vector2(400, 660)).Turn(4);
    }

    [Exhibit]
    private static Task TravelRooms() => OpenMap(1, new Vector2(226, -68));

    [Exhibit]
    private static async Task TravelBells()
    {
        await Start();
        UIStateManager.Send(EventMessageKeys.OpenTeleportPopup, UITeleportPopupParam.Create("WorldBuilding009000"));
    }

    [Exhibit]
    private static async Task TravelRoomTidied()
    {
        await Start();
        // Set before the popup is opened, so that the popup finds level 3 when it reads the value.
        UserDataManager.User.InfinityLv[CC_TYPE.NONE] = 3;
        UIStateManager.Send(EventMessageKeys.OpenRegionPopup, UIRegionPopupParam.Create(LongHall));
    }

    [Exhibit]
    private static async Task TravelStatue()
    {
        await Start();
        RunningGame.MoveTo(MapManager.Instance.BuildingActors.OfType<StatueActor>().First().Object.Position + new Vector2(-2, -1));
        CameraManager.Instance.SetCameraZoom(9);
        await Delay.Seconds(4);
    }

    [Exhibit]
    private static async Task TravelGatherFromAfar()
    {
        await Start();
        // Adds the flag and keeps those already set; SetBtn follows so that the tab is set up with
        // the new value before its gather button is clicked a second later.
        MapManager.Instance.CurrentField |= FIELD_TYPE.ABYSS;
        UIManager.Instance.MainView.UIBottomTab.SetBtn();
        UtilDunmere.WaitSecond(UIManager.Instance.MainView.UIBottomTab.OnClickGatherResource, 1);
    }

    [Exhibit]
    private static async Task AsleepInTheField()
    {
        await Start();
        RunningGame.MoveTo(new Vector2(116, 2));
        UIStateManager.Send(EventMessageKeys.OpenPopSleepMode);
    }

    [Exhibit]
    private static Task HallCamp() => VisitHall(null);

    [Exhibit]
    private static Task HallGallery() => VisitHall(new Vector2(104, 17));

    [Exhibit]
    private static Task HallClock() => VisitHall(new Vector2(182, -12));

    [Exhibit]
    private static Task HallCount() => VisitHall(new Vector2(245, 17));

    [Exhibit]
    private static async Task HallMap()
    {
        await VisitHall(new Vector2(118, 17));
        UIStateManager.Send(EventMessageKeys.OpenWorldMapPopup);
    }

    [Exhibit]
    private static async Task HallLeaving()
    {
        await VisitHall(null);
        UserDataManager.User.InfinityLv[CC_TYPE.NONE] = 1;
        UIStateManager.Send(EventMessageKeys.OpenRegionPopup, UIRegionPopupParam.Create(LongHall));
        // The popup needs time to open: the next line looks it up and throws if it or its view
        // isn't there yet.
        await Delay.Seconds(1);
        var door = (UIStateManager.Instance.GetCurState()!.FindSubPopup(typeof(UIRegionPopupState)) as UIRegionPopupState)!.View!;
        // The arrow comes before Enter, so that Enter acts on the choice the arrow has changed.
        door.OnClickArrow(1);
        door.OnClickEnter();
    }

    /// <summary>The sample game, far down the road and past all lessons.</summary>
    internal static void Traveller(bool hasShip = true)
    {
        SampleGame.Load();
        // Completes only the lessons present in the loaded data, so the sample has to be loaded
        // first.
        foreach (var lesson in UserDataManager.UserTutorial.TutorialDatas) lesson.complete = true;
        BuildTowns(hasShip);
    }

    internal static void BuildTowns(bool hasShip = true)
    {
        // The ship is added after the rest, and left out when hasShip is false.
        foreach (var key in hasShip ? [.. Built, BuildingKeys.Ship] : Built) UserDataManager.UserMainWorldBuilding.AddBuilding(key, 0);
    }

    internal static void InHall() => InRoom(LongHall);

    /// <summary>
    /// Runs Traveller first, because loading the sample afterwards could replace these values. For
    /// world 900 both world fields become 900, and the level kept under that world's CC type
    /// becomes 0.
    /// </summary>
    internal static void InRoom(int world)
    {
        Traveller();
        var user = UserDataManager.User;
        (user.CurrentWorld, user.CurInfWorld, user.InfinityLv[UtilDunmere.GetCCByWorld(world)]) = (world, world, 0);
    }

    /// <summary>Ends when the town has said its name.</summary>
    private static async Task Start()
    {
        // Wrapped in a lambda because Traveller has an optional parameter, which a method group
        // cannot fill in; InHall has none and is passed directly.
        await RunningGame.Start(() => Traveller());
        await Delay.Seconds(4);
    }

    /// <summary>
    /// The party is moved before the map opens, so the map is opened with the party sent to that
    /// place.
    /// </summary>
    private static async Task OpenMap(int tab, Vector2 from)
    {
        await Start();
        RunningGame.MoveTo(from);
        UIStateManager.Send(EventMessageKeys.OpenWorldMapPopup, UIWorldMapPopupParam.Create(false, tab, true, false));
    }

    private static async Task VisitHall(Vector2? place)
    {
        await RunningGame.Start(InHall);
        UserDataManager.UserHero.InstantInVincibilityOn();
        // Without a place the party stays where loading has put it, as in HallCamp.
        if (place is { } there) RunningGame.MoveTo(there);
        await Delay.Seconds(3);
    }
}
