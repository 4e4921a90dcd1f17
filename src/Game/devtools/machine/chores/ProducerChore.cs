namespace Tovrin;

/// <summary>Once he visits a producer that he passes, and buys its next level if he can.</summary>
public sealed class ProducerChore : Chore
{
    private const float Nearby = 25;

    public override bool IsDue => !HasSeen(typeof(UIGatheringPopupState)) && Producer is not null;

    private static BuildingActor? Producer => MapManager.Instance.BuildingActors.Find(static building =>
        building.BuildingType == BUILDING_TYPE.RESOURCE && Vector2.Distance(building.Object.Position, Eyes.Here) < Nearby);

    protected override async Task Do()
    {
        await Enter(Producer!, static () => Open<UIGatheringPopupView>() is not null, 60);
        await Await<UIGatheringPopupView>();
        await TryPress("UpgradeBtn");
    }
}
