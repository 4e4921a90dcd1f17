/*
 * Shows the town at several stages of building. Visit starts a new player's game with a given list
 * of buildings, waits until the map's buildings are initialised, and moves the party to one of
 * them. Act adds a delayed action on a site, timed so that the picture catches it under way.
 * NewPlayerWith prepares the data and has to run as the game loads, before the map is looked at.
 */
namespace Tovrin;

/// <summary>The Doorstep as it grows. A picture is taken a second and a half after its exhibit is ready.</summary>
internal static class TownExhibits
{
    /// <summary>
    /// Must stay above Town, which spreads it: static fields are initialised in textual order, so
    /// below it this would still be null.
    /// </summary>
    private static readonly string[] FirstSteps = [BuildingKeys.Crock, "WorldBuilding003000", BuildingKeys.FirstLamp];

    private static readonly string[] Town =
    [
        .. FirstSteps, BuildingKeys.Hearth, BuildingKeys.Yard, BuildingKeys.CoatStand, "WorldBuilding003002", BuildingKeys.Pub, BuildingKeys.ButtonwoodLamp,
        "WorldBuilding001000", "WorldBuilding002000",
    ];

    [Exhibit]
    private static Task TownFirstFire() => Visit(BuildingKeys.Crock, []);

    [Exhibit]
    private static Task TownSites() => Visit(BuildingKeys.Hearth, FirstSteps);

    [Exhibit]
    private static Task TownGrown() => Visit(BuildingKeys.Hearth, Town);

    [Exhibit]
    private static Task TownFurtherSites() => Visit("WorldBuilding008000", Town);

    [Exhibit]
    private static async Task TownCollecting()
    {
        await Visit("WorldBuilding002000", Town);
        var pit = MapManager.Instance.BuildingActors.First(building => building.Key == "WorldBuilding002000");
        pit.BuildingData.CurrentAmount = 24;
        UserDataManager.User.AddResource(RESOURCE_TYPE.GOLD, 900, "", true, true, false);
        // Notes are checked only after the amount and the gold are set, so that they reflect both.
        MapManager.Instance.BuildingActors.OfType<ResourceBuildingActor>().ToList().ForEach(producer => producer.CheckNote());
        // Starts 0.55 s after the exhibit is ready, so the picture at 1.5 s shows it about 0.95 s
        // in.
        UtilDunmere.WaitSecond(pit.ActionBuilding, 0.55f);
    }

    [Exhibit]
    private static async Task TownNewLevel()
    {
        await Visit(BuildingKeys.Hearth, Town);
        UtilDunmere.WaitSecond(() => UIStateManager.Send(EventMessageKeys.OpenLevelupPopup, UILevelupPopupParam.Create()), 0.7f);
    }

    [Exhibit]
    private static Task TownPaying() => Act(BuildingKeys.Hearth, FirstSteps, 0.75f, site =>
    {
        site.SetState(BUILDING_STATE.ACTION);
        site.AddResource();
    });

    [Exhibit]
    private static Task TownRising() => Act("WorldBuilding008000", Town, 1.2f, site => site.ActionBuilding());

    [Exhibit]
    private static Task TownHelperJoins() => Act("WorldBuilding003000", [], 1.1f, site => site.ActionBuilding());

    [Exhibit]
    private static Task TownLampLit() => Act(BuildingKeys.FirstLamp, [], 0.8f, site => site.ActionBuilding());

    /// <summary>
    /// With no delay before the action and 0.2 s added after it, the picture falls about 1.7 s into
    /// the lifting.
    /// </summary>
    [Exhibit]
    private static async Task TownSheetLifting()
    {
        await Act(BuildingKeys.FirstLamp, [], 0, site => site.ActionBuilding());
        await Delay.Seconds(0.2);
    }

    /// <summary>
    /// A longer delay shows an earlier moment: 1.2 s leaves about 0.3 s of action before the
    /// picture, 0.75 s leaves as much again. The site is looked up only when the delay ends, and
    /// must exist then, so key should not be among the built ones.
    /// </summary>
    private static async Task Act(string key, string[] built, float seconds, Action<BaseBuildingActor> act)
    {
        await Visit(key, built);
        UtilDunmere.WaitSecond(() => act(MapManager.Instance.FindSite(key)!), seconds);
    }

    /// <summary>A new player who has these buildings, and needs no lessons.</summary>
    internal static void NewPlayerWith(string[] built)
    {
        SampleGame.NewPlayer();
        SilenceLessons();
        foreach (var building in built) UserDataManager.UserBuilding.AddBuilding(building, 0);
        // True for Town, which contains the Buttonwood lamp, and false for FirstSteps or an empty
        // list.
        UserDataManager.User.tBtn = built.Contains(BuildingKeys.ButtonwoodLamp);
    }

    internal static void SilenceLessons()
    {
        foreach (var lesson in TableAccess.RowsOf(TableAccess.GetTableTutorialGroupDictionary())) UserDataManager.UserTutorial.ForceAddTutorial(lesson.Key);
    }

    /// <summary>Stands before a building or its site.</summary>
    private static async Task Visit(string key, string[] built)
    {
        await RunningGame.Start(() => NewPlayerWith(built));
        UserDataManager.User.AddResource(RESOURCE_TYPE.TREE, 70, "", true, true, false);
        // Finished buildings and sites are searched together, so key may name either; a key found
        // in neither makes First throw.
        var all = MapManager.Instance.BuildingActors.Concat(MapManager.Instance.BaseBuildingActors).ToList();
        await Delay.Until(() => all.TrueForAll(building => building.Init));
        RunningGame.MoveTo(all.First(building => building.Key == key).Object.Position + new Vector2(-1, -1.2f));
        await Delay.Seconds(3.5);
    }
}
