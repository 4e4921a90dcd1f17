/*
 * Plays the defeat popup as a short scene driven by one clock, _played. OnEnter locks closing and
 * sets the first pose; OnStep then advances the clock and poses again, until AnimEnd lifts the
 * lock and shows the tap hint. Item updates reach the view through the state and set up the ad
 * skip package again.
 */
namespace Tovrin;

/// <summary>The whole party is lying down. It can be closed once its little play has ended; a tap hurries that.</summary>
public class UIDefeatPopupParam : UIBasePopupParam<UIDefeatPopupParam>
{
    public override void Sample(SampleContent content) => SampleGame.Load();
}

public class UIDefeatPopupModel : UIBasePopupModel<UIDefeatPopupParam>;

[OpenedBy(EventMessageKeys.OpenDefeatPopup)]
public class UIDefeatPopupState : UIBasePopupState<UIDefeatPopupModel, UIDefeatPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.Update_Item) View?.OnRefresh();
    }
}

public class UIDefeatPopupView : UIBasePopupView<UIDefeatPopupModel>
{
    private const float Seconds = 2;
    private const float Hurried = 5;

    private GroupTint Shade = null!;
    private SceneObject Banner = null!;
    private SceneObject Picture = null!;
    private GroupTint Advice = null!;
    private SceneObject TapHint = null!;
    private UIADSkipPackage UIADSkipPack = null!;
    private float _speed = 1;
    private float _played;

    public override void OnEnter(UIDefeatPopupModel model)
    {
        SoundManager.OnPlay("SFX_0010");
        // The way back to where they fell stays open.
        if (HeroManager.IsValid()) UIManager.Instance.MainView.UIBottomTab.OnClickReturn();
        base.OnEnter(model);
        IsCloseLock = true;
        OnRefresh();
        Pose();
    }

    public override void OnCloseClick()
    {
        // From the next step on the clock runs five times as fast: a tap after 1 second leaves 0.2
        // seconds to wait instead of 1.
        if (IsCloseLock) _speed = Hurried;
        base.OnCloseClick();
    }

    protected override void OnStep()
    {
        if (!IsCloseLock) return;
        _played += Clock.RealDelta * _speed;
        Pose();
        // Checked after Pose, so the parts already stand at their ends when the lock goes and the
        // steps stop posing.
        if (_played >= Seconds) AnimEnd();
    }

    public void AnimEnd()
    {
        IsCloseLock = false;
        TapHint.SetActive(true);
    }

    public override void OnRefresh() => UIADSkipPack.Init();

    /// <summary>The light goes down, the heading drops in, the picture and the advice follow.</summary>
    private void Pose()
    {
        Shade.Tint = Color.White.Faded(During(0, 0.4f));
        Banner.LocalPosition = new Vector2(0, -520 * (1 - Ease.OutBounce.At(During(0.1f, 0.9f))));
        Picture.LocalScale = new Vector2(Ease.OutBack.At(During(0.5f, 1)));
        Advice.Tint = Color.White.Faded(During(0.9f, 1.4f));
    }

    /// <summary>
    /// The share of a part's own span that has passed, held at 0 before it and at 1 after: for 0.5
    /// to 1, a clock of 0.75 gives 0.5. The bounds must differ, as their difference is the divisor.
    /// </summary>
    private float During(float from, float to) => Math.Clamp((_played - from) / (to - from), 0, 1);
}
