namespace Tovrin;

/// <summary>Once a visit he sails: back to the run that he left, or to the best open room that has a stage left, at its highest level.</summary>
public sealed class SailChore : Chore
{
    public override bool IsDue => UserDataManager.GetCurWorldType() == WORLD_TYPE.MAIN && UserDataManager.UserBuilding.IsBuild(BuildingKeys.Ship) && Sees("FOCUS_WORLD");

    public override double Rest => double.PositiveInfinity;

    public override ChoreOrder Order => ChoreOrder.Room;

    private static int BestRoom
    {
        get
        {
            List<TableWorldData> open = [MapManager.FindWorld(TravelExhibits.LongHall)!];
            while (open[^1].NextWorld is { Available: true } next) open.Add(next);
            return (open.FindLast(static room => User.GetWorldLv(room.CcType) <= room.limitLv) ?? open[^1]).world;
        }
    }

    protected override async Task Do()
    {
        var (isNewRun, world) = (User.CurInfWorld == 0, User.CurInfWorld == 0 ? BestRoom : User.CurInfWorld);
        await Press("FOCUS_WORLD", "FOCUS_WORLDS_TAB", $"FOCUS_WORLD_{world}");
        await Await<UIRegionPopupView>();
        if (isNewRun) await PressAll("RightBtn");
        await Press("EnterBtn");
        await Until(() => MapManager.Instance is { mapChange: false } maps && maps.TableWorldData?.world == world, "the party has arrived", 60);
        await Home();
    }
}
