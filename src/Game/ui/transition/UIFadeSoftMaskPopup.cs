using System.Collections;

namespace Tovrin;

/// <summary>Covers every change of field. Whoever opens it must send "EndSoftMask": nothing else gives the game back.</summary>
public class UIFadeSoftMaskPopupParam : UIBasePopupParam<UIFadeSoftMaskPopupParam>;

public class UIFadeSoftMaskPopupModel : UIBasePopupModel<UIFadeSoftMaskPopupParam>;

[OpenedBy(EventMessageKeys.OpenFadeSoftPopup)]
public class UIFadeSoftMaskPopupState : UIBasePopupState<UIFadeSoftMaskPopupModel, UIFadeSoftMaskPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.EndSoftMask) View?.OnEnd();
    }
}

/// <summary>An iris closes, a loading screen with a tip stands while the map changes, and the iris opens again.</summary>
public class UIFadeSoftMaskPopupView : UIBasePopupView<UIFadeSoftMaskPopupModel>
{
    private const float StartDelay = 0.25f;
    private const float FadeSeconds = 0.5f;
    private const float HoldSeconds = 1;
    private const float OpeningSeconds = 0.8f;

    /// <summary>A busy computer takes its time; a field without ground is worse than a longer tip.</summary>
    private const double LongestWait = 4;

    /// <summary>Wide enough to leave the corners of the screen free.</summary>
    private const float OpenSize = 1700;

    private const float ClosedSize = 350;
    private const float OpenAngle = -90;

    /// <summary>The one world that is first seen from afar.</summary>
    private const int OverlookedWorld = 701;

    private GroupTint CanvasGroup = null!;
    private Mask maskImage = null!;
    private Picture bgColorImage = null!;
    private Label TipText = null!;
    private Routine? _closing;
    private bool _isEnding;

    private static bool IsInWorld => UserDataManager.IsLoaded && MapManager.IsValid() && MapManager.Instance.IsWorld;

    private static bool IsOverlooking => IsInWorld && UserDataManager.User.CurrentWorld == OverlookedWorld;

    protected override bool IsShow => true;

    public override void OnEnter(UIFadeSoftMaskPopupModel model)
    {
        base.OnEnter(model);
        IsCloseLock = true;
        ShowTopBar(false);
        TipText.Text = LocalizeManager.Instance.GetTipText();
        _closing = StartRoutine(CorClose());
    }

    /// <summary>The new field is ready. An iris that still closes does so to the end first.</summary>
    public void OnEnd()
    {
        if (_isEnding) return;
        _isEnding = true;
        StartRoutine(CorEnd());
    }

    public override void OnExit()
    {
        if (UserDataManager.IsLoaded && HeroManager.IsValid()) APIManager.Instance.ImmediateCheckVersion(Homecoming.Resume);
        base.OnExit();
    }

    private IEnumerator CorClose()
    {
        SetIris(OpenSize);
        maskImage.Object.LocalRotation = OpenAngle;
        yield return Wait.Seconds(StartDelay);
        Tween.Value(OpenSize, ClosedSize, 0.75f, SetIris, this).With(Ease.InOutQuad);
        yield return Tween.Rotate(maskImage.Object, 0, 1).Ended;
        yield return Tween.Fade(CanvasGroup, 1, FadeSeconds).Ended;
        maskImage.Object.SetActive(false);
        yield return Wait.Seconds(HoldSeconds);
    }

    private IEnumerator CorEnd()
    {
        yield return _closing;
        PlaceCamera();
        yield return CorDrawField();
        bgColorImage.Tint = bgColorImage.Tint.Faded(1);
        RestoreTopBar();
        maskImage.Object.SetActive(true);
        yield return Tween.Fade(CanvasGroup, 0, FadeSeconds).Ended;
        Tween.Rotate(maskImage.Object, -OpenAngle, OpeningSeconds).With(Ease.InQuad);
        Tween.Fade(bgColorImage, 0, OpeningSeconds).With(Ease.OutQuart);
        yield return Tween.Value(ClosedSize, OpenSize, OpeningSeconds, SetIris, this).With(Ease.InCubic).Ended;
        GiveControlBack();
    }

    /// <summary>The field is drawn behind the cover, which calls for its pictures: they are there when the iris opens.</summary>
    private static IEnumerator CorDrawField()
    {
        if (!GameWindow.IsOpen) yield break;
        var (window, latest) = (GameWindow.Current, Clock.RealTime + LongestWait);
        for (var drawn = window.PictureCount; (window.PictureCount <= drawn + 1 || !window.Painter.IsWhole) && Clock.RealTime < latest;) yield return null;
    }

    private void GiveControlBack()
    {
        RestoreTopBar();
        IsCloseLock = false;
        // A run gives it itself, when it begins.
        if (HeroManager.IsValid() && !DungeonManager.IsEntering) HeroManager.Instance.Control = true;
        if (IsOverlooking) CameraManager.Instance.CameraMoveZoom(HeroManager.Instance.Object.Position, 17, 2, 2, Ease.InOutCubic).Forget();
        CloseSelf();
        if (QuestKeys.AreReadInKorean) Hud?.InitQuestCheck();
    }

    /// <summary>A rounded square, so that its turning is seen.</summary>
    private void SetIris(float size) => (maskImage.Area, maskImage.Corner) = (new Box(-size / 2, -size / 2, size, size), size * 0.4f);

    private static void PlaceCamera()
    {
        if (!CameraManager.IsValid() || !HeroManager.IsValid()) return;
        CameraManager.Instance.SetCameraZoom(IsOverlooking ? 30 : IsInWorld ? CameraManager.DEFAULT_CAMERA : DungeonManager.GetCameraZoom());
        CameraManager.Instance.Object.Position = HeroManager.Instance.GetHeroCenterPos();
    }

    private static UIWorldMainView? Hud => UIWorldMainView.Current;

    private static void RestoreTopBar() => ShowTopBar(IsInWorld && !UserDataManager.User.IsPrologue());

    private static void ShowTopBar(bool isShown) => Hud?.UITopTab.Object.SetActive(isShown);
}
