/*
 * Borrows a real button from the HUD for a short show. Lift puts an empty seat in its place and
 * hangs it on a carrier; CorAnim then moves and scales only the carrier, and closes the popup at
 * the end. The return itself lies in OnExit, through PutBack, so it doesn't depend on the
 * animation reaching its end. Two frames later GoOnWithLessons takes up the tutorial.
 */
using System.Collections;

namespace Tovrin;

/// <summary>Presents a new button of the HUD: the real one is lifted out of its bar, shown large, and flies back.</summary>
public class UIBtnAnimPopupParam : UIBasePopupParam<UIBtnAnimPopupParam>
{
    public SceneObject btn { get; set; } = null!;

    /// <summary>The button's own parent, and its place among the children there.</summary>
    public SceneObject? root { get; set; }

    public int index { get; set; }

    public string btnName { get; set; } = "";

    public static UIBtnAnimPopupParam Create(SceneObject button, string name)
    {
        // Parent and index have to be read here, while the button is still in its bar; Lift
        // changes both.
        var param = Create();
        (param.btn, param.root, param.index, param.btnName) = (button, button.Parent, button.SiblingIndex, name);
        return param;
    }

    public override void Sample(SampleContent content)
    {
        btn = HudExhibits.Alone().UIBottomTab.CampBtn.Object;
        (root, index, btnName) = (btn.Parent, btn.SiblingIndex, UtilDunmere.Localize("LocalizeUIUpgradeTitle000005"));
    }
}

public class UIBtnAnimPopupModel : UIBasePopupModel<UIBtnAnimPopupParam>;

[OpenedBy(EventMessageKeys.OpenBtnAnimPopup)]
public class UIBtnAnimPopupState : UIBasePopupState<UIBtnAnimPopupModel, UIBtnAnimPopupView>
{
    public static bool IsShown => UIStateManager.Instance.GetCurState()?.FindSubPopup(typeof(UIBtnAnimPopupState)) != null;
}

public class UIBtnAnimPopupView : UIBasePopupView<UIBtnAnimPopupModel>
{
    private const float HoldSeconds = 1.5f;
    private const float Bounce = 50;

    private GroupTint CanvasGroup = null!;
    private SceneObject Root = null!;
    private Label BtnName = null!;

    [ByCode] private SceneObject _button = null!;
    private SceneObject? _home;
    private int _index;

    /// <summary>Carries the button, which keeps its own layout for its return.</summary>
    private SceneObject? _carrier;

    /// <summary>Keeps the button's place in its bar, so that its neighbours stand still.</summary>
    private SceneObject? _seat;
    private bool _isSkipped;

    /// <summary>
    /// Asked on entering and again after the exit, so it has to rest on the button and the tutorial
    /// alone, not on the popup's state.
    /// </summary>
    private bool StartsManageLesson => _button.Name.Contains("UIBonfire") && !UserDataManager.UserTutorial.IsComplete(TUTORIAL_CONDITION.MANAGE);

    public override void OnEnter(UIBtnAnimPopupModel model)
    {
        base.OnEnter(model);
        (_button, _home, _index) = (model.Param.btn, model.Param.root, model.Param.index);
        (IsCloseLock, BtnName.Text) = (true, model.Param.btnName);
        SetTutorialBlock();
        SoundManager.OnPlay("SFX_0000");
        StartRoutine(CorAnim());
    }

    public void OnClickSkip() => _isSkipped = true;

    public void SetTutorialBlock()
    {
        // The block raised here outlives the popup; GoOnWithLessons lowers it unless a lesson has
        // started.
        if (StartsManageLesson && !UserDataManager.UserTutorial.IsPlaying()) UIManager.SetBlock(true);
    }

    /// <summary>Also when it is taken away half-way, the button goes home.</summary>
    public override void OnExit()
    {
        base.OnExit();
        // CorAnim has to stop before the button goes home, or it would go on towards a second
        // closing.
        StopRoutines();
        PutBack();
        UtilDunmere.WaitFrame(GoOnWithLessons, 2);
    }

    private IEnumerator CorAnim()
    {
        var (carrier, home) = Lift();
        carrier.LocalScale = Vector2.Zero;
        yield return Tween.Scale(carrier, 2, 0.25f).Ended;
        yield return Tween.Punch(carrier, 0.25f, 0.25f).Ended;

        // Forgets clicks made while the button was still growing, so that only one during the hold
        // cuts it short.
        _isSkipped = false;
        using (Shows.Begin())
            for (var left = HoldSeconds; left > 0 && !_isSkipped; left -= Clock.Delta) yield return null;

        // Neither this fade nor the scaling is waited for; they run beside the flight below, which
        // sets the pace.
        Tween.Fade(CanvasGroup, 0, 0.65f).With(Ease.InSine);
        Tween.Scale(carrier, 1, 0.5f).With(Ease.InSine);
        yield return Tween.Value(0, 1, 0.5f, part => carrier.LocalPosition = home * part, carrier).With(Ease.InSine).Ended;

        // Points from home back towards the middle, 50 long: a home of (300, 400) gives (-30,
        // -40). Normalizing a zero vector would give no number, hence the check.
        var back = home.Length() > 0.00001f ? Vector2.Normalize(home) * -Bounce : Vector2.Zero;
        // Two bumps that die away: at a quarter of the time the button is 28.125 off its home, at
        // three quarters 3.125, and at the end 0.
        yield return Tween.Value(0, 1, 1, part => carrier.LocalPosition = home + (back * MathF.Abs(MathF.Sin(part * MathF.Tau)) * (1 - part) * (1 - part)), carrier).Ended;
        yield return Wait.Frames(2);

        IsCloseLock = false;
        CloseSelf();
    }

    /// <summary>Moves the button to the middle; gives what carries it, and where its home lies from there.</summary>
    private (SceneObject Carrier, Vector2 Home) Lift()
    {
        // Brings the boxes up to date before they are read. It is needed again below, after the
        // button has changed its parent.
        Layouts.Refresh();
        var box = _button.Layout!.CanvasBox;
        _seat = Blank("Seat", _home, box.Size);
        // Takes the button's own index, so that the seat stands where the button stood once that
        // has left.
        _seat.SiblingIndex = _index;
        _carrier = Blank("Carrier", Root, box.Size);
        _button.SetParent(_carrier);
        _button.GetBelow<HudTabFace>()?.IsPresented = true;
        Layouts.Refresh();
        // Shifts the button until its middle lies on the carrier's, so that it grows and shrinks
        // around its own centre.
        _button.LocalPosition += _carrier.Layout!.CanvasBox.Middle - _button.Layout.CanvasBox.Middle;
        // Uses the box measured before the move: a button at (100, 700) and a carrier at (500,
        // 400) give (-400, 300).
        return (_carrier, box.Middle - _carrier.Layout.CanvasBox.Middle);
    }

    private static SceneObject Blank(string name, SceneObject? parent, Vector2 size)
    {
        var blank = new SceneObject(name, parent);
        var layout = blank.GetOrAdd<Layout>();
        (layout.Width, layout.Height) = (size.X, size.Y);
        return blank;
    }

    private void PutBack()
    {
        // The seat goes at once and before the button returns; otherwise it would still count as a
        // child and shift the index.
        _seat.OrNull()?.DestroyNow();
        // Without a carrier the button never left its bar, and a destroyed one can't be put back.
        if (_carrier is null || _button.IsDestroyed) return;
        _button.SetParent(_home);
        _button.GetBelow<HudTabFace>()?.IsPresented = false;
        (_button.SiblingIndex, _button.LocalScale, _button.LocalPosition) = (_index, Vector2.One, Vector2.Zero);
    }

    private void GoOnWithLessons()
    {
        var tutorial = UserDataManager.UserTutorial;
        if (tutorial.IsPlaying() && _button.Name.Contains("Portrait")) UIStateManager.Send(EventMessageKeys.WAIT_PORTRAIT_BTN);
        else if (StartsManageLesson)
        {
            tutorial.CheckTutorial(TUTORIAL_CONDITION.MANAGE);
            // A lesson raises its own blocker. Raised again here, it would lie over the dialog of another one.
            if (!tutorial.IsPlaying()) UIManager.SetBlock(false);
        }
    }
}
