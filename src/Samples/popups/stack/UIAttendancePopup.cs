namespace Tovrin;

/// <summary>The attendance popup the older way. No state stands behind it, so nobody hears its claims.</summary>
public class UIAttendancePopup : UIBasePopup<ExampleUIAttendancePopupModel, ExampleUIAttendancePopupView>
{
    protected override void OnEnterModel()
    {
        base.OnEnterModel();
        if (Param is not null) Model!.TakeParam(Param);
    }
}
