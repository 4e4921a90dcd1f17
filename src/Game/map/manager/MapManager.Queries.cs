namespace Tovrin;

// What quest hints and arrows point at. They never point under a dust sheet.
public partial class MapManager
{
    public UnitActor? FindNearUnit(string key) => Nearest<UnitActor>(ActiveMonsterSpawners, unit => unit.Key == key);

    /// <summary>Zero when there is none.</summary>
    public Vector2 FindNearResource(RESOURCE_TYPE resourceType) =>
        Nearest<ResourceActor>(ActiveResourceSpawners, resource => resource.ResourceData.ResourceType == resourceType)?.Object.Position ?? Vector2.Zero;

    /// <summary>Zero when there is none, and for the kinds that no quest sends the player to.</summary>
    public Vector2 FindBuilding(BUILDING_TYPE buildingType) =>
        buildingType is BUILDING_TYPE.PORTAL or BUILDING_TYPE.TRAINING or BUILDING_TYPE.SPECIAL_PORTAL or BUILDING_TYPE.PUB or BUILDING_TYPE.FAME
            ? BuildingActors.Find(building => building.BuildingType == buildingType)?.Object.Position ?? Vector2.Zero
            : Vector2.Zero;

    private T? Nearest<T>(List<ActorSpawner> spawners, Func<T, bool> wanted) where T : Actor
    {
        var party = HeroManager.Instance.Object.Position;
        return spawners.Where(spawner => spawner.Object.IsActive).SelectMany(spawner => spawner.ActorList).OfType<T>()
            .Where(actor => !actor.IsDead() && wanted(actor) && !IsFogTile(actor.Object.Position, 0))
            .MinBy(actor => Vector2.DistanceSquared(actor.Object.Position, party));
    }
}
