namespace Tovrin;

/// <summary>What no quest asks for: he helps the visitors, and builds the key cutter, when he has the goods to spare.</summary>
public sealed class VisitorChore : Chore
{
    public override bool IsDue => Site is not null;

    public override double Rest => 600;

    private static BaseBuildingActor? Site => Eyes.NearestInTheOpen(MapManager.Instance.BaseBuildingActors.Where(static site =>
        site is { baseActive: true, TableWorldBuildingData: { category: BuildingCategory.Visitor or BuildingCategory.KeyCutter } row }
        && User.Level >= row.rLv && site.CurrentDatas.TrueForAll(static need => need.Held() >= need.Amount && !Eyes.Saves(need.ResourceType))));

    protected override async Task Do()
    {
        var site = Site!;
        var key = site.Key;
        await Enter(site, () => UserDataManager.UserBuilding.IsBuild(key));
        await Home();
    }
}
