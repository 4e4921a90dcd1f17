namespace Tovrin;

/// <summary>
/// A run through the room that he is in: its quests, the guards, the master, the red portal, and home. Where the party is too weak he
/// goes home by the map, and the run waits for his next visit.
/// </summary>
public sealed class RoomRunChore : Chore
{
    private const int MostDefeats = 2;
    private const double MostSeconds = 900;
    private const string Grounds = "FOCUS_WORLD_1";

    private (int Defeats, double Time) _limit;

    public override bool IsDue => UserDataManager.GetCurWorldType() == WORLD_TYPE.INFINITY;

    public override double Rest => 0;

    public override ChoreOrder Order => ChoreOrder.Room;

    private static MapManager Maps => MapManager.Instance;

    private static bool IsWon => Maps.RedPortal[1] is not null;

    private static bool AsksForMaster => Eyes.Quest?.TableQuestData is not { } row || row.questKey == Maps.TableWorldData!.boss || row.questType == QUEST_TYPE.ETC;

    private bool GivesUp => Defeats >= _limit.Defeats || Clock.RealTime > _limit.Time;

    protected override async Task Do()
    {
        var room = Maps.TableWorldData!;
        _limit = (Defeats + MostDefeats, Clock.RealTime + MostSeconds);
        await PlayUntil(() => AsksForMaster || GivesUp, "do the room's quests", 2 * MostSeconds);
        foreach (var guards in Maps.ActorSpawners.Where(spawner => spawner.FillsOnce && spawner.SpawnerDatas[0].key != room.boss).OrderBy(static spawner => spawner.index).ToList())
            await FightAt(guards, () => UserDataManager.UserBuilding.CheckSpawnerComplete(guards.index) || IsWon || GivesUp, 2 * MostSeconds);
        await PlayUntil(() => (IsWon && Eyes.Quest?.TableQuestData?.questType == QUEST_TYPE.ETC) || GivesUp, "beat the master", 2 * MostSeconds);
        await Home();
        await (IsWon ? Finish(room) : Press("FOCUS_WORLD", "FOCUS_WORLDS_TAB"));
        await Press(Grounds);
        await Until(static () => Maps is { mapChange: false, TableWorldData.world: 1 }, "the party is back in the grounds", 60);
        await Home();
    }

    private async Task Finish(TableWorldData room)
    {
        var portal = Maps.RedPortal.OfType<BuildingActor>().MinBy(static portal => Vector2.Distance(portal.Object.Position, Eyes.Here))!;
        await Enter(portal, static () => Open<UIOkCancelPopupView>() is not null);
        await Press("OkBtn");
        await Await<UIRegionPopupView>();
        // The door that opens by itself may be that of the next room.
        await Back();
        await Press($"FOCUS_WORLD_{room.world}");
        var door = await Await<UIRegionPopupView>();
        if (door.NoteObj.IsActive) await PressAll(button => button.Object.GetAbove<UIInventoryCell>() == door.InventoryCelll, most: 1);
        await BackTo<UIWorldMapPopupView>();
    }
}
