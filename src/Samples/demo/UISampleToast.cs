/*
 * Shows short lines of news over the screen. SampleToastParam.Send raises OnToast,
 * UISampleToastState passes the parameters to its view, and the view spawns one ExampleUIToastText
 * for each message, so several can be seen at once. Both the view and the lines come from the UI
 * pool and return to it, so that pool must exist before the state is entered.
 */
using System.Collections;

namespace Tovrin;

public class UISampleToastModel : UIModel;

/// <summary>A sub-state beside the screen that only listens for "OnToast".</summary>
public class UISampleToastState : BaseUISubState
{
    public UISampleToastModel? Model { get; }

    public UISampleToastView? View { get; private set; }

    public override void OnEnter()
    {
        base.OnEnter();
        View = ExamplePoolManager.UIPool.Spawn<UISampleToastView>(ExampleUIManager.Instance.UIToastRoot);
        View?.OnEnter(Model);
    }

    public override void OnExit()
    {
        base.OnExit();
        ExamplePoolManager.UIPool.Despawn(View);
        View = null;
    }

    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // Parameters of another type are ignored.
        if (msg.Msg == ExampleEventName.OnToast && msg.InParams.TryCast<SampleToastParam>(out var param)) View?.OnShow(param);
    }
}

public class UISampleToastView : IMonoView<UISampleToastModel?>
{
    /// <summary>There is nothing to show until a toast comes.</summary>
    public override void OnEnter(UISampleToastModel? model) { }

    public void OnShow(SampleToastParam param) => ExamplePoolManager.UIPool.Spawn<ExampleUIToastText>("TemplateUIToast", Object)?.OnShow(param);
}

/// <summary>One line: it rises, fades and goes back to its pool.</summary>
public class ExampleUIToastText : Component
{
    /// <summary>One unit of the world, in pixels.</summary>
    private const float Rise = 64;

    private GroupTint CanvasGroup = null!;
    private Label TextDescription = null!;
    private Tween? moveTweener;

    private Layout rectTransform => Object.Layout!;

    public void OnShow(SampleToastParam param)
    {
        (TextDescription.Text, TextDescription.FontSize) = (param.text, param.fontSize);
        // The middle of the two anchors, turned from y up to y down. Anchors of (0.5, 0.8) give 0
        // across and -0.3 down, which is above the centre.
        var anchor = (param.anchorMin + param.anchorMax) / 2;
        (rectTransform.CenterX, rectTransform.CenterY) = (new Length(0, anchor.X - 0.5f), new Length(0, 0.5f - anchor.Y));
        (rectTransform.Pivot, rectTransform.Width, rectTransform.Height) = (new Vector2(0.5f), 1500, 100);
        Object.LocalPosition = new Vector2(param.position.X, -param.position.Y);
        // A line from the pool may still be faded out from its last use.
        CanvasGroup.Tint = Color.White;
        StartRoutine(Show());
    }

    public void OnLeave() => ExamplePoolManager.UIPool.Despawn(this);

    private IEnumerator Show()
    {
        // Tweens left from an earlier use would otherwise pull at the same line.
        moveTweener?.Stop();
        Tween.StopAll(CanvasGroup);
        moveTweener = Tween.Move(Object, Object.LocalPosition - new Vector2(0, Rise), 1).With(Ease.OutCubic).InRealTime();
        Tween.Fade(CanvasGroup, 0, 1).After(1).InRealTime();
        // The fade starts after 1 second and lasts 1, so 2.1 lets it finish before the line is
        // despawned.
        yield return Wait.Seconds(2.1);
        OnLeave();
    }
}
