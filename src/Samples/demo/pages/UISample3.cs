/*
 * Gives the sample screen a page whose buttons open popups; the page state picks this view out of
 * that screen. Clicks send an event name through UIStateManager, with a parameter object where
 * data or a callback goes along. The attendance popup can also be opened through UIPopupManager,
 * and the toast parameter sends itself. The last four handlers are empty.
 */
namespace Tovrin;

public class UISample3Model : UIModel;

public class UISample3State() : UISamplePageState<UISample3Model, UISample3View>(static screen => screen.viewSample3);

/// <summary>A button for each popup. None knows its popup's state or view: it only sends a message.</summary>
public class UISample3View : IUIBaseView<UISample3Model>
{
    private static readonly Action AlertConfirmed = static () => Log.Info("Alert Confirm Callback");
    private static readonly Action NetworkConfirmed = static () => Log.Info("?????? ??");

    /// <summary>
    /// A property, not a field, so each click builds its parameter from the attendances held at
    /// that moment.
    /// </summary>
    private static ExampleUIAttendancePopupParam Attendance => ExampleUIAttendancePopupParam.Create(ExampleUserDataManager.UserData.attendances);

    public void OnAttendanceClick() => UIStateManager.Send(ExampleEventName.OpenAttendancePopup, Attendance);

    /// <summary>
    /// Takes the direct way: the popup type is named here and no event is sent, though the
    /// parameter is the same.
    /// </summary>
    public void OnAttendanceClick_NonFrameWork() => UIPopupManager.Instance.OpenPopup<UIAttendancePopup, ExampleUIAttendancePopupParam>(Attendance);

    public void OnToast() => SampleToastParam.Create("Toast Text").Send();

    /// <summary>
    /// The chosen buttons replace the default ConfirmOrClose. Confirm clears the callback before
    /// running it, so a second click in the same popup logs nothing.
    /// </summary>
    public void OnAlertClick() => UIStateManager.Send(ExampleEventName.OpenAlertPopup,
        ExampleUIAlertPopupParam.Create("Hello World").SetButtonType(ExamplePopupButtonFlags.ConfirmOrCancel).SetConfirmCallback(AlertConfirmed));

    public void OnRatingUsClick() => UIStateManager.Send(ExampleEventName.OpenRatingUsPopup);

    public void OnTermsAgreeUsClick() => UIStateManager.Send(ExampleEventName.OpenTermsAgreePopup);

    /// <summary>
    /// The callback runs only on a confirm click made while the device is reachable.
    /// </summary>
    public void OnNetworkCheckClick() =>
        UIStateManager.Send(ExampleEventName.OpenNetworkCheckPopup, ExampleUINetworkCheckPopupParam.Create().SetConfirmCallback(NetworkConfirmed));

    public void OnRewardMultiClick() => UIStateManager.Send(ExampleEventName.OpenRewardPopup, ExampleUIRewardPopupParam.Create([]));

    public void OnBattlePassClick() =>
        UIStateManager.Send(ExampleEventName.OpenBattlePassPopup, ExampleUIBattlePassPopupParam.Create(ExampleUserDataManager.BattlePass.battlePassData));

    public void OnAttPromptClick() => UIStateManager.Send(ExampleEventName.OpenAttPromptPopup);

    public void OnSettingClick() => UIStateManager.Send(ExampleEventName.OpenOptionPopup);

    // Grey buttons, free for one's own trials.
    public void OnRewardSingleClick() { }

    public void OnCloudDataClick() { }

    public void OnLanguageClick() { }

    public void OnShopClick() { }
}
