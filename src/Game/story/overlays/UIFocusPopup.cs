/*
 * Points a spotlight at one button and runs that button's action when the overlay is tapped.
 * OnEnter takes the target from the param and starts CorMask, which narrows the light, opens the
 * lock and watches the target. A tap goes through OnClickFocus, which moves the tutorial on
 * itself; an exit without a tap makes OnExit skip the step instead.
 */
using System.Collections;

namespace Tovrin;

/// <summary>A lesson's step that asks for one button: the overlay takes the tap and passes it on.</summary>
public class UIFocusPopupParam : UIBasePopupParam<UIFocusPopupParam>
{
    public Button? UIButtonBase { get; set; }

    public static UIFocusPopupParam Create(Button? button)
    {
        var param = Create();
        param.UIButtonBase = button;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (PopupRoot, UIButtonBase) = (UIManager.Instance.PopoverCanvas, null);
    }

    public override void Sample(SampleContent content) => UIButtonBase = HudExhibits.Alone().UIRightTab.MailBtn;
}

public class UIFocusPopupModel : UIBasePopupModel<UIFocusPopupParam>;

[OpenedBy(EventMessageKeys.OpenFocusPopup)]
public class UIFocusPopupState : UIBasePopupState<UIFocusPopupModel, UIFocusPopupView>;

public class UIFocusPopupView : UIBasePopupView<UIFocusPopupModel>
{
    /// <summary>
    /// In seconds: the light waits one beat and closes during the second, so taps count from 0.5
    /// on.
    /// </summary>
    private const float Beat = 0.25f;
    private const float Room = 1.1f;

    private Spotlight Light = null!;
    private SceneObject FingerObj = null!;

    private Button? _target;
    /// <summary>
    /// Tells OnExit whether OnClickFocus has already dealt with the tutorial, and stops a second
    /// tap from running the button again.
    /// </summary>
    private bool _isTapped;

    public override void OnEnter(UIFocusPopupModel model)
    {
        base.OnEnter(model);
        (_target, _isTapped, IsCloseLock) = (model.Param.UIButtonBase, false, true);
        FingerObj.SetActive(false);
        StartRoutine(CorMask());
    }

    public void OnClickFocus()
    {
        if (IsCloseLock || _isTapped) return;
        // Must be set before CloseSelf, or an OnExit that follows from it would skip the step just
        // done.
        _isTapped = true;
        CloseSelf();
        // A tab does its work by being chosen.
        if (_target.OrNull() is Toggle tab) tab.Click();
        else _target.OrNull()?.Clicked?.Invoke();
        UserDataManager.UserTutorial.PlayNextStep();
    }

    /// <summary>Taken away without a tap, it must not leave its lesson waiting for ever.</summary>
    public override void OnExit()
    {
        base.OnExit();
        StopRoutines();
        if (!_isTapped && UserDataManager.IsLoaded) UserDataManager.UserTutorial.SkipFocus();
    }

    private IEnumerator CorMask()
    {
        // Checked anew each frame: a target that is null, destroyed or inactive ends the loop and
        // closes the popup.
        for (var time = 0f; _target.OrNull() is { Object.IsActive: true } target; time += Clock.Delta)
        {
            // The progress runs from -1 at time 0 through 0 at 0.25 to 1 at 0.5, and on beyond 1.
            Light.CloseIn(target.Object, (time - Beat) / Beat, Room);
            // Asking for the lock makes this happen once.
            if (IsCloseLock && time >= 2 * Beat)
            {
                IsCloseLock = false;
                FingerObj.SetActive(true);
            }
            yield return null;
        }
        // Never while the popup is still entering.
        yield return null;
        CloseSelf();
    }
}
