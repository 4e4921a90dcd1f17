/*
 * Leads the interface from the loading screen to the main screen and turns messages into popups
 * there. GameSampleReadyState starts UISampleReadyState, which moves on to UISampleRunState at
 * once. That state adds UISampleState, which brings the pages and the toast listener, and clears
 * its popups when it is left.
 */
namespace Tovrin;

public abstract class BaseUISampleState : BaseUIState;

/// <summary>The screen while things load. The demo has nothing to wait for.</summary>
public class UISampleReadyState : BaseUISampleState
{
    /// <summary>
    /// Takes the same step as the CompletedLoading message, so a screen that has to wait must
    /// override this and let the message move it on.
    /// </summary>
    public override void OnEnter() => OnCompletedLoading();

    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == GameSampleRunState.SetPrecache) OnPrecache();
        else if (msg.Msg == GameSampleRunState.CompletedLoading) OnCompletedLoading();
    }

    public void OnCompletedLoading() => Owner.SetNextStateImmediately<UISampleRunState>();

    /// <summary>For a screen that fills its pools beforehand.</summary>
    protected virtual void OnPrecache() { }
}

/// <summary>The main screen: it turns messages into popups.</summary>
public class UISampleRunState : BaseUISampleState
{
    /// <summary>
    /// The key is the message's text and the value the state that AddPopup opens. A message without
    /// an entry opens nothing here.
    /// </summary>
    private static readonly Dictionary<string, Type> Routes = new()
    {
        [ExampleEventName.OpenAlertPopup] = typeof(ExampleUIAlertPopupState),
        [ExampleEventName.OpenAttendancePopup] = typeof(ExampleUIAttendancePopupState),
        [ExampleEventName.OpenRewardPopup] = typeof(ExampleUIRewardPopupState),
        [ExampleEventName.OpenRatingUsPopup] = typeof(ExampleUIRatingUsPopupState),
        [ExampleEventName.OpenTermsAgreePopup] = typeof(ExampleUITermsAgreePopupState),
        [ExampleEventName.OpenNetworkCheckPopup] = typeof(ExampleUINetworkCheckPopupState),
        [ExampleEventName.OpenBattlePassPopup] = typeof(ExampleUIBattlePassPopupState),
        [ExampleEventName.OpenAttPromptPopup] = typeof(ExampleUIAttPromptPopupState),
        [ExampleEventName.OpenCloudDataPopup] = typeof(ExampleUICloudDataPopupState),
        [ExampleEventName.OpenLanguagePopup] = typeof(ExampleUILanguagePopupState),
        [ExampleEventName.OpenOptionPopup] = typeof(ExampleUIOptionPopupState),
    };

    public SceneObject? StateObj { get; set; }

    public override void OnEnter()
    {
        base.OnEnter();
        Owner.AddSubStateImmediately<UISampleState>();
    }

    public override void OnExit()
    {
        base.OnExit();
        Owner.RemoveSubState<UISampleToastState>();
        StateObj = null;
        PopupFSM.Clear();
    }

    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // The sender's parameters go to the popup unchanged, so they must be of the kind that
        // popup expects.
        if (Routes.TryGetValue(msg.Msg, out var popup)) AddPopup(popup, msg.InParams, blur: true);
    }

    public override void OnNothingPopupToClose()
    {
        base.OnNothingPopupToClose();
        // With no popup left to close, the demo only writes a log line.
        Log.Info(nameof(OnNothingPopupToClose));
    }
}
