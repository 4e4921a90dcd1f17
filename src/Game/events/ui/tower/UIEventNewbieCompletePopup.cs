/*
 * Plays a short celebration in which the candle grows from nothing to full size. OnEnter locks the
 * popup and its button and starts the tween, whose end calls OnCompleteAnim to release both.
 */
namespace Tovrin;

/// <summary>The top of the first candle is lit. It grants nothing.</summary>
public class UIEventNewbieCompletePopupParam : UIBasePopupParam<UIEventNewbieCompletePopupParam>;

public class UIEventNewbieCompletePopupModel : UIBasePopupModel<UIEventNewbieCompletePopupParam>;

[OpenedBy(EventMessageKeys.OpenEventNewbiCompletePopup)]
public class UIEventNewbieCompletePopupState : UIBasePopupState<UIEventNewbieCompletePopupModel, UIEventNewbieCompletePopupView>;

public class UIEventNewbieCompletePopupView : UIBasePopupView<UIEventNewbieCompletePopupModel>
{
    private const float ShowSeconds = 1.2f;

    private Button btn = null!;
    private SceneObject Candle = null!;

    public override void OnEnter(UIEventNewbieCompletePopupModel model)
    {
        base.OnEnter(model);
        (IsCloseLock, btn.IsEnabled, Candle.LocalScale) = (true, false, Vector2.Zero);
        SoundManager.OnPlay("SFX_0018");
        // Real time keeps a paused game from holding up the tween, and with it the close lock.
        Tween.Scale(Candle, 1, ShowSeconds).With(Ease.OutBack).InRealTime().OnEnd(OnCompleteAnim);
    }

    /// <summary>
    /// Nothing else in this view lifts the lock, so the popup can't be closed before the tween
    /// ends.
    /// </summary>
    public void OnCompleteAnim() => (IsCloseLock, btn.IsEnabled) = (false, true);
}
