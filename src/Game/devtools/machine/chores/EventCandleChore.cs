/*
 * Enters the event's tower at the highest step he can set, climbs until a floor is lost or twelve
 * are fought, and goes home. Then he comes back through the event's button for the ranking and the
 * shop, if the event is still running and has one.
 */
namespace Tovrin;

/// <summary>The candle of an event: floor after floor until one is lost, and then its ranking and its shop.</summary>
public sealed class EventCandleChore : EventChore
{
    private const int MostFloors = 12;

    public override bool IsDue => Record is { } record && !record.IsEnterLimitTime();

    public override double Rest => 7200;

    public override ChoreOrder Order => ChoreOrder.Fight;

    protected override bool IsMine(TableEventInfoData row) => row.HasFlag(EVENT_ELEMENT_FLAG.TOWER);

    protected override async Task Do()
    {
        // Kept for the comparison after the climb, as Record looks the event up anew each time.
        var record = Record!;
        await PressEvent(record);
        await AtDoor();
        await PressAll("Higher", most: 100);
        await Press("Enter");
        await Await<UIBonfirePopupView>();
        await Press("Strongest", "Start");
        await Climb(record.worldData!);
        await Home();
        // The climb takes time, and the event may have left his reach or given way to another
        // meanwhile.
        if (Record != record || !record.eventInfo!.HasEventRewardShop()) return;
        await PressEvent(record);
        await AtDoor();
        if (await TryPress("Ranking", 0))
        {
            await Await<UIDimensionRankPopupView>();
            await BackTo<UIEventTowerPopupView>();
        }
        await Press("EventShop");
        await Shop();
    }

    // The question for a name may come over it.
    private async Task AtDoor()
    {
        await Await<UIEventTowerPopupView>(60);
        await Until(static () => Sees("Enter"), "the door is free");
    }

    private async Task Climb(WorldEventData world)
    {
        for (var floors = 1; ; floors++)
        {
            // LvM is noted before the fight; if it hasn't moved afterwards, the floor was lost.
            var open = world.LvM;
            await Fight<UITowerResultPopupView>();
            // GoOn is tried last, so after the twelfth floor it isn't pressed and Done can close
            // the result.
            if (world.LvM == open || floors == MostFloors || !await TryPress("GoOn", 3)) break;
            // Otherwise the next Fight could take the old result for its own.
            await Until(static () => Open<UITowerResultPopupView>() is null, "the next floor begins");
        }
        await Press("Done");
    }
}
