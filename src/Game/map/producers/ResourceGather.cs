/*
 * Rebuilds a producer's stock without its building, from the table row and the saved record. The
 * constructor applies the bought upgrades and turns the elapsed time into batches; nothing here
 * lets the stock grow after that. ActionBuilding hands it over and writes the new creation time
 * back to the record.
 */
namespace Tovrin;

/// <summary>Collects from a producer in town while the party is in the abyss, by the same rules and from the same record.</summary>
public sealed class ResourceGather
{
    public ResourceGather(string key, UserBuildingData userBuildingData)
    {
        (Key, Level, UserBuildingData) = (key, userBuildingData.level, userBuildingData);
        TableWorldBuildingData = TableAccess.GetTableWorldBuildingData(key) ?? throw new InvalidDataException($"Table WorldBuilding has no row {key}");
        BuildingData = new BuildingData(TableWorldBuildingData);
        // Upgrades go first, because CatchUp divides the elapsed time by the upgraded batch time
        // and fills the upgraded room.
        foreach (var step in TableWorldBuildingData.Upgrades().Where(step => step.level < Level)) BuildingData.Upgrade(step);
        if (TableWorldBuildingData.Produces()) BuildingData.CatchUp(userBuildingData);
    }

    public string Key { get; }

    public int Level { get; }

    public BuildingData BuildingData { get; }

    public UserBuildingData UserBuildingData { get; }

    public TableWorldBuildingData TableWorldBuildingData { get; }

    private RESOURCE_TYPE Resource => BuildingData.ResourceType;

    public bool CanGather() => UserDataManager.User.CanAddResources(Resource) && BuildingData.CurrentAmount > 0;

    public void ActionBuilding()
    {
        var wasFull = BuildingData.IsFull();
        var taken = BuildingData.HandOver(TableWorldBuildingData);
        if (taken == 0) return;
        if (wasFull) SoundManager.OnPlay("SOUND_BUILD_0000");
        // The next CatchUp counts from this time. Without it, the batches just taken would be made
        // again.
        UserBuildingData.createTime = BuildingData.CreateTime;
        if (Resource != RESOURCE_TYPE.NONE && UIWorldMainView.Current?.UIBottomTab is { } bar)
            bar.StartRoutine(StockFlight.Fly(Resource, taken, () => bar.ResourceBtn.Object.Position));
        UIStateManager.Send(EventMessageKeys.Update_Resource_Building);
    }
}
