namespace Tovrin;

/// <summary>His round through Doorstep: he takes what its producers have made, and raises those whose price is small change to him.</summary>
public sealed class ProducerChore : Chore
{
    private const int SmallChange = 20;

    public override bool IsDue => Producers.Any(static producer => producer.BuildingData.CurrentAmount >= producer.BuildingData.CreateMax);

    public override double Rest => 7200;

    public override ChoreOrder Order => ChoreOrder.Collect;

    /// <summary>The first of each kind stands in Doorstep.</summary>
    private static IEnumerable<ResourceBuildingActor> Producers =>
        MapManager.Instance.BuildingActors.OfType<ResourceBuildingActor>().Where(static producer => producer.TableWorldBuildingData.index == 0);

    /// <summary>He has room for more of it.</summary>
    private static bool IsWanted(RESOURCE_TYPE type) => type == RESOURCE_TYPE.NONE || User.GetResourceRate(type) < 1;

    protected override async Task Do()
    {
        foreach (var producer in Producers.OrderBy(static producer => producer.Object.Position.X).ToList())
        {
            await WalkTo(producer.Object.Position);
            if (!IsWanted(producer.BuildingData.ResourceType) || producer.tableBuildingUpgradeData is not { } step || producer.Level >= User.Level || User.GetResource(step.upgradeResource) < SmallChange * step.upgradeCost) continue;
            await Enter(producer, static () => Open<UIGatheringPopupView>() is not null);
            await Press("UpgradeBtn");
            await Home();
        }
    }
}
