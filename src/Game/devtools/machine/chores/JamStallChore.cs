/*
 * Carries jam to the repeatable building once at least 50 is held, and goes home after the
 * handover.
 */
namespace Tovrin;

/// <summary>The jam that the services have left over goes to the room's stall.</summary>
public sealed class JamStallChore : Chore
{
    private const int WorthTheWalk = 50;

    /// <summary>
    /// Without a stall the comparison with null is false, so nothing is due.
    /// </summary>
    public override bool IsDue => Stall?.CurrentDatas[0].Held() >= WorthTheWalk;

    public override ChoreOrder Order => ChoreOrder.Collect;

    private static BaseBuildingActor? Stall => MapManager.Instance.BaseBuildingActors.Find(static site => site.TableWorldBuildingData.category == BuildingCategory.Repeatable);

    protected override async Task Do()
    {
        var stall = Stall!;
        // Taken before the walk, since a lower amount is the sign that the handover has begun.
        var held = stall.CurrentDatas[0].Held();
        await Enter(stall, () => stall.CurrentDatas[0].Held() < held);
        await Until(() => stall.GetState() == BUILDING_STATE.IDLE, "the jam is handed over");
        await Home();
    }
}
