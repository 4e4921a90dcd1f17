namespace Tovrin;

/// <summary>He looks at the nearest of the things that glitter beside the road.</summary>
public sealed class SecretChore : Chore
{
    public override bool IsDue => Secret is not null;

    public override double Rest => 600;

    public override ChoreOrder Order => ChoreOrder.Play;

    private static BuildingActor? Secret => Eyes.NearestInTheOpen(MapManager.Instance.BuildingActors.Where(static thing => thing.BuildingType == BUILDING_TYPE.OBJECT && thing.CheckObject()));

    protected override async Task Do()
    {
        var secret = Secret!;
        await Enter(secret, () => !secret.CheckObject());
        await Home();
    }
}
