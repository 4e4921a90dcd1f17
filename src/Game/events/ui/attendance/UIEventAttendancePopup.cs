namespace Tovrin;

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
}
