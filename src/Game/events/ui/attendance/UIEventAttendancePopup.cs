/*
 * Shows the rewards of an attendance event and stamps today's. The param carries the event key and
 * the gifts; on entry the view fills its cells from the event's reward rows and sets the close
 * lock. CorStamp then waits, plays the stamp of today's cell, toasts the gifts and lifts the lock.
 * The top bar stays hidden until OnExit.
 */
using System.Collections;

namespace Tovrin;

/// <summary>The guest book, after today's gifts were paid. It grants nothing.</summary>
public class UIEventAttendancePopupParam : UIEventPopupParam<UIEventAttendancePopupParam>
{
    /// <summary>What today has brought.</summary>
    public List<TableEventRewardData> r { get; private set; } = [];

    public static UIEventAttendancePopupParam Create(EventData eventData, List<TableEventRewardData> r)
    {
        var param = Create(eventData.eventKey ?? "");
        param.r = r;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (PopupPath, r) = (EventFolder, []);
    }

    public override void Sample(SampleContent content) => eventKey = EventSamples.GuestBook(content);
}

public class UIEventAttendancePopupModel : UIBasePopupModel<UIEventAttendancePopupParam>;

[OpenedBy(EventMessageKeys.OpenAttendancePopup)]
public class UIEventAttendancePopupState : UIEventPopupState<UIEventAttendancePopupModel, UIEventAttendancePopupView>;

public class UIEventAttendancePopupView : UIEventPopupView<UIEventAttendancePopupModel>
{
    private const float StampDelay = 0.3f;
    private const int DaysInSmallBook = 8;

    private List<UIAttendanceCell> attCells = [];
    private UIInventoryCell dailyCell = null!;
    private Grid Days = null!;

    public override void OnExit()
    {
        base.OnExit();
        WorldBehind.IsTopBarShown = true;
    }

    protected override void OnEnterEvent()
    {
        (IsCloseLock, WorldBehind.IsTopBarShown) = (true, false);
        WorldBehind.ReleaseJoystick();
        var (rows, today) = (Row.GetEventRewardRows(), Record.attend?.count ?? 0);
        var daily = rows.Find(static row => row.purchaseResetType == PURCHASE_RESET_TYPE.DAILY);
        // The daily row has a cell of its own, so it is left out of the numbered days; without
        // such a row nothing is dropped.
        var days = rows.Where(row => row != daily).OrderBy(static row => row.index).ToList();
        if (daily is not null) dailyCell.Initialize(new RewardData(daily.rewardType, daily.rewardCount));
        // Up to eight days fit in two rows of four; a longer book keeps the grid as it is laid
        // out.
        if (days.Count <= DaysInSmallBook) (Days.Columns, Days.Cell) = (4, new Vector2(144, 170));
        foreach (var (i, cell) in attCells.Index())
        {
            cell.Object.SetActive(i < days.Count);
            if (i < days.Count) cell.OnEnter(days[i], today);
        }
        // If no row has today's index, FindIndex gives -1 and ElementAtOrDefault turns that into
        // null: the stamp is skipped, but the toasts and the unlocking still follow.
        StartRoutine(CorStamp(attCells.ElementAtOrDefault(days.FindIndex(row => row.index == today)), Model.Param.r));
    }

    private IEnumerator CorStamp(UIAttendanceCell? today, List<TableEventRewardData> gifts)
    {
        yield return Wait.RealSeconds(StampDelay);
        if (today is not null) yield return today.CorStamp();
        foreach (var gift in gifts) PopoverManager.ShowInstantToastText(INSTANT_TOAST.ITEM, gift.rewardType, gift.rewardCount);
        IsCloseLock = false;
    }
}
