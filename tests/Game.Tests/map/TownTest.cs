/*
 * Gives the town tests a world with chosen buildings and short ways to its sites, buildings and
 * wood. A start such as StartWith comes first, since the other helpers read the running map and
 * the user data.
 */
namespace Tovrin.Tests.Map;

/// <summary>A new player in the first world, whose lessons keep quiet.</summary>
public abstract class TownTest : PlayTest
{
    protected const string Sawhorse = "WorldBuilding001000";
    protected const string CrumbPit = "WorldBuilding002000";
    protected const string ColdShelf = "WorldBuilding008000";
    protected const string TipJar = "WorldBuilding006000";

    protected static MapManager Maps => MapManager.Instance;

    protected static UserBuilding Built => UserDataManager.UserBuilding;

    protected static int Wood => User.GetResource(RESOURCE_TYPE.TREE);

    protected static void StartWith(params string[] built) => StartSample(() => TownExhibits.NewPlayerWith(built));

    protected static void Rebuild() => Wait(Maps.CorReload());

    protected static void SetWood(int amount)
    {
        // Spends what is held before adding, so the purse ends at the given amount whatever it
        // was.
        User.UseResource(RESOURCE_TYPE.TREE, Wood, "", false);
        User.AddResource(RESOURCE_TYPE.TREE, amount, "", false, true, false);
    }

    /// <summary>Once it is set up.</summary>
    protected static BaseBuildingActor Site(string key)
    {
        // A key without a site, such as one already granted, gives null and fails the test here.
        var site = Maps.FindSite(key)!;
        Until(() => site.Init, $"the site of {key} stands");
        return site;
    }

    protected static BuildingActor? Building(string key) => Maps.BuildingActors.Find(building => building.Key == key);
}
