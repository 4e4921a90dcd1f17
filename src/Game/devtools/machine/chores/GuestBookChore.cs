/*
 * Brings the party to the bonfire, because arriving there settles what IsAwaited reports: an
 * attendance book that can be signed, or a waiting event with the CONDI flag that can start. Do
 * leaves the fire if need be, walks to it and waits, while Answer handles the attendance popup.
 */
namespace Tovrin;

/// <summary>He comes to the fire, where the guest books are signed and a newcomer hears of his first candle.</summary>
public sealed class GuestBookChore : Chore
{
    public override bool IsDue => UserDataManager.GetCurWorldType() != WORLD_TYPE.EVENT && MapManager.Instance.ReturnBonfireActor is not null && IsAwaited;

    public override ChoreOrder Order => ChoreOrder.Collect;

    private static bool IsAwaited =>
        (AttendanceEventData.IsOpen && UserDataManager.UserEvent.Running.Any(static record => record.attend is { } book && book.IsPossibleAttendance() && !book.ReceivedAllReward(record.eventInfo!.GetEventRewardRows())))
        || Logic_Event.waitingEventKeys.Exists(static key => TableAccess.GetTableEventInfoData(key)?.HasFlag(EVENT_ELEMENT_FLAG.CONDI) == true && UserEvent.IsStartingEvent(key));

    protected override async Task Do()
    {
        var fire = MapManager.Instance.ReturnBonfireActor!.Object.Position;
        // Only an arrival counts.
        if (MapManager.Instance.IsActiveBonfire()) await PlayUntil(static () => !IsAwaited || !MapManager.Instance.IsActiveBonfire(), "leave the fire");
        // Asked again, since the wait before it also ends when nothing is awaited any more.
        if (IsAwaited) await WalkTo(fire);
        await Until(static () => !IsAwaited, "the books are signed", 30);
    }

    /// <summary>
    /// Null means that this chore has no answer to the popup.
    /// </summary>
    protected internal override Task? Answer(BaseUISubState popup) => popup is UIEventAttendancePopupState && Sees("Thanks") ? TryPress("Thanks", 0) : null;
}
