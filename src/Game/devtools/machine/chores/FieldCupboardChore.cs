/*
 * Clears one open-field dungeon door per visit: Door finds it, and Do enters, waits for the result
 * of the fight and returns home.
 */
namespace Tovrin;

/// <summary>The Cupboards that stand in the field, each as soon as it isn't hard any more.</summary>
public sealed class FieldCupboardChore : Chore
{
    public override bool IsDue => Door is not null && !Logic_InventoryCheck.IsFull(FIELD_TYPE.MAIN);

    public override double Rest => 900;

    public override ChoreOrder Order => ChoreOrder.Fight;

    /// <summary>
    /// A door whose dungeon row is missing is passed over, and a completed one drops out, so the
    /// next visit finds another or none.
    /// </summary>
    private static BuildingActor? Door => Eyes.NearestInTheOpen(MapManager.Instance.BuildingActors.Where(static door =>
        door is { BuildingType: BUILDING_TYPE.DUNGEON, TableWorldBuildingData: var row } && !UserDataManager.UserBuilding.CheckInstantDungeonComplete(row.index)
        && TableAccess.GetTableDungeonData(row.town) is { } dungeon && Difficulty.Of(dungeon) <= DIFFICULTY_TYPE.NORMAL));

    protected override async Task Do()
    {
        await Enter(Door!, static () => DungeonManager.CurrentSystem is not null);
        await Fight<UIBaseResultPopupView>(600);
        await LeaveResult();
        await Home();
    }
}
