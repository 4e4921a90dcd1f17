/*
 * Shows the attendance days as cards and handles their claims. A click on a card sends
 * OnRewardAttendance with its day; the state marks that day claimed, redraws the cards and opens
 * the reward popup, whose closing hands the reward over. The cards work on the day records
 * themselves, not on copies, so a claim changes the attendance record that the param holds.
 */
namespace Tovrin;

/// <summary>The seven days. It doesn't ask whether a day is due: any can be claimed.</summary>
public class ExampleUIAttendancePopupParam() : ExamplePopupParam<ExampleUIAttendancePopupParam>("TemplateUIAttendancePopup")
{
    public ExampleUserAttendance Data { get; private set; } = null!;

    public static ExampleUIAttendancePopupParam Create(ExampleUserAttendance data)
    {
        var param = Create();
        param.Data = data;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        Data = ExampleUserDataManager.UserData.attendances;
    }
}

public class ExampleUIAttendancePopupModel : UIBasePopupModel<ExampleUIAttendancePopupParam>
{
    public ExampleUserAttendance Data => Param.Data;

    public override void OnEnter(UIBasePopupParam param)
    {
        base.OnEnter(param);
        // RefreshData turns a null list into an empty one and fills it from the table, so the view
        // can walk it.
        if (Data.datas is null) Data.RefreshData();
    }
}

public class ExampleUIAttendancePopupState : ExamplePopupState<ExampleUIAttendancePopupModel, ExampleUIAttendancePopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg != ExampleEventName.OnRewardAttendance || !msg.InParams.TryCast<ExampleUserAttendanceData>(out var day)) return;
        // Marked before the refresh, so the card redraws as done.
        day.SetReward();
        View?.OnRefresh();
        UIStateManager.Send(ExampleEventName.OpenRewardPopup, ExampleUIRewardPopupParam.Create(day.GetReward()));
    }
}

public class ExampleUIAttendancePopupView : ExamplePopupView<ExampleUIAttendancePopupModel>
{
    private List<UIBaseAttendanceElement> elementList = [];

    public override void OnRefresh()
    {
        // Zip stops at the shorter list: a card without a day keeps what it showed, and a day
        // without a card isn't drawn.
        foreach (var (element, day) in elementList.Zip(Model.Data.datas)) element.OnEnter(day);
    }
}

public abstract class UIBaseAttendanceElement : Component
{
    public abstract void OnEnter(ExampleUserAttendanceData record);
}

/// <summary>The card of one day.</summary>
public class ExampleUIAttendanceElement : UIBaseAttendanceElement
{
    private ExampleUserAttendanceData data = null!;
    private ExampleUIRewardElement reward = null!;
    private Label textDay = null!;
    private SceneObject goDone = null!, goToday = null!;

    public override void OnEnter(ExampleUserAttendanceData record)
    {
        data = record;
        textDay.Text = UtilDunmere.Format(ExampleLocalizeManager.Localize(QuenrikTableItemKeys.QuenrikLocalization_Attendance_1001), record.TableData?.day ?? 0);
        reward.OnEnter(record.GetReward());
        // Has to follow reward.OnEnter, which clears the callback.
        reward.SetClickCallback(OnRewardClick);
        OnRefresh();
    }

    public void OnRefresh()
    {
        goDone.SetActive(data.IsRewarded());
        // Only the current day while unclaimed: after its claim no card is marked until a new day
        // moves curIndex on.
        goToday.SetActive(data.IsReward());
    }

    public void OnRewardClick() => UIStateManager.Send(ExampleEventName.OnRewardAttendance, data);
}
