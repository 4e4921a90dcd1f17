namespace Tovrin;

/// <summary>Signing the guest book, once a calendar day.</summary>
public sealed partial class EventData
{
    /// <summary>Ends when no guest book lies open.</summary>
    public static Task AttendanceShown() => Delay.Until(static () => !OpenPopups.Any(EventMessageKeys.OpenAttendancePopup));

    /// <summary>Pays today's gifts if they are due, and then shows them.</summary>
    public async Task OnCheckAttendance()
    {
        if (eventInfo is not { } row || !HasFlag(EVENT_ELEMENT_FLAG.ATTENDANCE) || UserDataManager.UserEvent.GetEventData(row.Key) != this) return;
        var (book, rewards) = (attend ??= new(), row.GetEventRewardRows());
        var (stamp, gifts) = (book.stamp, new List<TableEventRewardData>());
        if (!IsDue() || !await ServerSave.Run("EVENT_ATTANDANCE", IsDue, Sign, TakeBack)) return;
        LogManager.Send(LogData.Create("Log_ATTANDACE_DAY_COUNT").Add(ParameterKey.RESOURCE_CAT, "GET").Add(ParameterKey.RESOURCE_CNT, book.count));

        // Several may be waiting for the same book to close, or for the hero who has just come out of it.
        while (OpenPopups.Any(EventMessageKeys.OpenAttendancePopup) || !BonfireActor.IsOpenPopupState()) await Delay.NextFrame();
        if (attend == book) UIStateManager.Send(EventMessageKeys.OpenAttendancePopup, UIEventAttendancePopupParam.Create(this, gifts));

        bool IsDue() => attend == book && AttendanceEventData.IsOpen && row.GetState() == SeasonEventState.Open && book.IsPossibleAttendance() && !book.ReceivedAllReward(rewards)
            && book.FindRewards(rewards, shopData).Count > 0;

        void Sign()
        {
            (stamp, gifts) = (book.stamp, book.FindRewards(rewards, shopData));
            book.OnAttendance();
            foreach (var gift in gifts) shopData.AddPurchaseCount(gift.Key, 1);
            foreach (var gift in gifts) gift.GetReward(RSN_KEY.ATTENDANCE, false, false, 1);
        }

        void TakeBack()
        {
            book.OnRollbackData(stamp);
            foreach (var gift in gifts) shopData.OnRollbackData(gift.Key);
        }
    }
}
