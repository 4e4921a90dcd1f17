namespace Tovrin;

/// <summary>An event world has run out of time. It has no buttons: the change of map that follows takes it away.</summary>
public class UITimeoverPopupParam : UIBasePopupParam<UITimeoverPopupParam>;

public class UITimeoverPopupModel : UIBasePopupModel<UITimeoverPopupParam>;

[OpenedBy(EventMessageKeys.OpenTimeOverPopup)]
public class UITimeoverPopupState : UIBasePopupState<UITimeoverPopupModel, UITimeoverPopupView>;

public class UITimeoverPopupView : UIBasePopupView<UITimeoverPopupModel>
{
    private const float Seconds = 1.5f;

    private Label TitleText = null!;
    private Picture IconImg = null!;

    public override void OnEnter(UITimeoverPopupModel model)
    {
        base.OnEnter(model);
        TitleText.Tint = TitleText.Tint.Faded(0);
        Tween.Fade(TitleText, 1, Seconds);
        // It rings, ever more weakly.
        Tween.Value(1, 0, Seconds, strength => IconImg.Object.LocalRotation = 18 * strength * MathF.Sin(strength * 50), this).With(Ease.Linear);
    }
}
