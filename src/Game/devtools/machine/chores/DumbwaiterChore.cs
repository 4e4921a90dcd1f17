/*
 * Walks to the ARTIFACT building of the current map and rings up to six times, watching or
 * skipping the animation after each. IsDue serves as the loop's condition too, so ringing stops
 * when the resource runs short or the inventory is full.
 */
namespace Tovrin;

/// <summary>In a room he rings for parts of its service while his shards last.</summary>
public sealed class DumbwaiterChore : Chore
{
    private const int MostRings = 6;

    public override bool IsDue => Hatch is not null && Draws > 0 && !Logic_InventoryCheck.IsFull(FIELD_TYPE.MAIN);

    public override double Rest => 300;

    public override ChoreOrder Order => ChoreOrder.Collect;

    private static BuildingActor? Hatch => MapManager.Instance.BuildingActors.Find(static building => building.BuildingType == BUILDING_TYPE.ARTIFACT);

    /// <summary>
    /// Rounds down: 25 shards at a cost of 10 make 2 draws. A world without a row, or with a cost
    /// of zero, gives 0 and is never divided by.
    /// </summary>
    private static int Draws => Dumbwaiter.Menu().Find(static row => row.world == User.CurrentWorld) is { drawCost: > 0 } row ? User.GetResource(row.drawResource) / row.drawCost : 0;

    protected override async Task Do()
    {
        await Enter(Hatch!, static () => Open<UIArtifactDrawPopupView>() is not null);
        await Await<UIArtifactDrawPopupView>();
        for (var rings = 0; rings < MostRings && IsDue; rings++)
        {
            // Many is chosen as soon as the stock covers MostDraws, otherwise Once.
            await Press(Draws >= Dumbwaiter.MostDraws ? "Many" : "Once", "Ring");
            await Await<UIArtifactAnimPopupView>();
            await TryPress("Skip", 0);
            while (Open<UIArtifactAnimPopupView>() is not null) await TapAnywhere();
            await BackTo<UIArtifactDrawPopupView>();
        }
    }
}
