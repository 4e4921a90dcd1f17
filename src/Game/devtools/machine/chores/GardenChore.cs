/*
 * Runs a whole garden visit: Do enters, GoRound walks the spawners, Train buys upgrades, Leave
 * goes out by the portal, and the shop comes last, from outside. If the party is already in the
 * garden when the chore starts, it does nothing but Leave, which ends a round that was broken off.
 */
namespace Tovrin;

/// <summary>A round of the garden: he shows its beasts out, trains with their ribbons, leaves by the red portal, and spends the favours.</summary>
public sealed class GardenChore : EventChore
{
    private const double LongestRound = 420;
    private const int MostSteps = 16;

    /// <summary>
    /// Being inside makes it due at once. Outside it needs a record, an entry that is not barred by
    /// time and a stock below its limit; missing asset data counts as not full, since null is not
    /// true.
    /// </summary>
    public override bool IsDue => IsInGarden
        || (Record is { } record && !record.IsEnterLimitTime() && record.assetData?.IsFullLimitCount(record.eventInfo!.assetMax) != true);

    public override double Rest => 7200;

    /// <summary>The way out of a round that was broken off cannot wait for another visit.</summary>
    public override ChoreOrder Order => WorldScene.IsRunning && IsInGarden ? ChoreOrder.Room : ChoreOrder.Fight;

    private static MapManager Maps => MapManager.Instance;

    private static bool IsInGarden => UserDataManager.GetCurWorldType() == WORLD_TYPE.EVENT;

    protected override bool IsMine(TableEventInfoData row) => row.HasFlag(EVENT_ELEMENT_FLAG.ENTER_WORLD);

    protected override async Task Do()
    {
        if (IsInGarden)
        {
            await Leave();
            return;
        }
        var record = Record!;
        await PressEvent(record);
        await Await<UIEventWorldPopupView>();
        await Press("Enter");
        await Until(static () => IsInGarden && Logic_Event.isCompleteChamgeMap && MachinePlayer.IsFree, "the party is in the garden", 60);
        await GoRound();
        await Train();
        await Leave();
        await PressEvent(record);
        await Await<UIEventWorldPopupView>();
        await Press("EventShop");
        await Shop();
    }

    private async Task Leave()
    {
        await Enter(Maps.RedPortal[0]!);
        await Press("OkBtn");
        await Until(static () => !IsInGarden, "the party has left the garden", 60);
        await Home();
    }

    private async Task GoRound()
    {
        // The limit is tested between places, so the last walk and its wait may run past 420.
        var end = Clock.RealTime + LongestRound;
        var places = Maps.ActorSpawners.OfType<MonsterSpawner>().Select(static spawner => spawner.Object.Position).ToList();
        while (places.Count > 0 && Clock.RealTime < end)
        {
            var place = places.MinBy(static place => Vector2.Distance(place, Eyes.Here));
            places.Remove(place);
            await WalkTo(place, 3);
            // Waits up to 40 for the beasts within 6 to go; after that he walks on even if some
            // remain.
            await TryUntil(static () => Eyes.Nearest<UnitActor>(Maps.ActiveMonsterSpawners, static beast => Vector2.Distance(beast.Object.Position, Eyes.Here) < 6) is null, 40);
        }
    }

    private async Task Train()
    {
        await Enter(Maps.BuildingActors.Find(static building => building.BuildingType == BUILDING_TYPE.TRAINING)!);
        await Await<UIEventTrainingPopupView>();
        // ALL is the answer that ends the loop; any other value is the kind to train.
        for (var steps = 0; steps < MostSteps && Logic_Training.IsPossibleUpgrade(UPGRADE_TYPE.ALL) is not UPGRADE_TYPE.ALL and var kind; steps++)
        {
            // The track is built anew for each step, so Next takes account of the step before.
            await Train(new TrainingTrack(WORLD_TYPE.EVENT, kind).Next!);
            await BackTo<UIEventTrainingPopupView>();
        }
        await CloseAll();
    }
}
