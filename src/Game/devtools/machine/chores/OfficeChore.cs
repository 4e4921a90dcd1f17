namespace Tovrin;

/// <summary>The office: he signs for his standing and for the day, pays gold bars in, and takes the gifts of new levels.</summary>
public sealed class OfficeChore : Chore
{
    public override bool IsDue => Office is not null;

    public override double Rest => 7200;

    public override ChoreOrder Order => ChoreOrder.Collect;

    private static BuildingActor? Office => MapManager.Instance.BuildingActors.Find(static building => building.BuildingType == BUILDING_TYPE.FAME);

    protected override async Task Do()
    {
        await Enter(Office!, static () => Open<UIPopFameUpgradeView>() is not null);
        await Await<UIPopFameUpgradeView>();
        await OpenTab("Standing");
        await PressAll("Sign", most: 10);
        await OpenTab("Counter");
        for (var levels = 0; levels < 5 && SeesDot("PayIn"); levels++)
        {
            await Press("PayIn", "All", "Confirm");
            await BackTo<UIPopFameUpgradeView>();
        }
        await PressAll(static button => button.Name is "TakeGift" or "SignToday" || (button.Name == "Earlier" && Eyes.HasDot(button)));
    }

    /// <summary>Each tab explains itself the first time.</summary>
    private async Task OpenTab(string name)
    {
        await TryPress("Understood");
        await Press(name);
        await TryPress("Understood");
    }
}
