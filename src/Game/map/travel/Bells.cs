namespace Tovrin;

/// <summary>The bell pulls, by which the party goes from town to town.</summary>
public static class Bells
{
    /// <summary>Those still to be built, then those that stand.</summary>
    public static IEnumerable<BuildingActor> On(MapManager map) => map.BaseBuildingActors.Concat(map.BuildingActors)
        .Where(building => building.TableWorldBuildingData is { TableTownData: not null } row && row.Kind() == BuildingCategory.BellPull);

    /// <summary>Whether it stands, and the building before it too.</summary>
    public static bool Rings(MapManager map, TableWorldBuildingData bell)
    {
        return Stands(bell.Key) && (string.IsNullOrEmpty(bell.prevBuilding) || Stands(bell.prevBuilding));

        bool Stands(string key) => map.BuildingActors.Exists(building => building.Key == key);
    }

    public static void TellSilent() => Toast.Show("LocalizeUIToast000020");

    /// <param name="from">Empty when the party isn't at a bell.</param>
    public static void Ring(string from, string to)
    {
        HeroManager.Instance.Control = false;
        GameStateManager.Send(EventMessageKeys.Teleport_Hero, from, to);
    }
}
