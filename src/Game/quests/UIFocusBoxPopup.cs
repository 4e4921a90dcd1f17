/*
 * Opens a popup that closes a spotlight in on one scene object, holds it, and closes without
 * input. Show looks the object up by key and sends the open message; the state's view then runs a
 * single coroutine that keeps the popup locked until the end. While the guided quest to go home is
 * current, the same coroutine finishes by starting the return.
 */
using System.Collections;

namespace Tovrin;

/// <summary>Draws the eye to a button for a second, and goes by itself.</summary>
public class UIFocusBoxPopupParam : UIBasePopupParam<UIFocusBoxPopupParam>
{
    public SceneObject? Target { get; set; }

    public static UIFocusBoxPopupParam Create(SceneObject target)
    {
        var param = Create();
        param.Target = target;
        return param;
    }

    /// <summary>Opens it on the marker with this key, if one is on the screen.</summary>
    /// <returns>Whether it is.</returns>
    public static bool Show(string focusKey, string? detailKey = null)
    {
        if (UIFocusKey.Find(focusKey, detailKey) is not { } marker) return false;
        UIStateManager.Send(EventMessageKeys.OpenFocusBoxPopup, Create(marker.Object));
        return true;
    }

    public override void Sample(SampleContent content) => Target = HudExhibits.Alone().UIMainQuest.Object;
}

public class UIFocusBoxPopupModel : UIBasePopupModel<UIFocusBoxPopupParam>;

[OpenedBy(EventMessageKeys.OpenFocusBoxPopup)]
public class UIFocusBoxPopupState : UIBasePopupState<UIFocusBoxPopupModel, UIFocusBoxPopupView>;

public class UIFocusBoxPopupView : UIBasePopupView<UIFocusBoxPopupModel>
{
    private const float ShrinkSeconds = 0.5f;
    private const float HoldSeconds = 0.5f;

    private Spotlight Light = null!;

    public override void OnEnter(UIFocusBoxPopupModel model)
    {
        base.OnEnter(model);
        // Stays locked until CorShrink lifts it, about a second later.
        IsCloseLock = true;
        StartRoutine(CorShrink(model.Param.Target));
    }

    public override void OnExit()
    {
        StopRoutines();
        base.OnExit();
    }

    private IEnumerator CorShrink(SceneObject? target)
    {
        for (var part = 0f; part < 1;)
        {
            // Frame time sets the pace: at 0.1 s a frame, part grows by 0.2. The last step may
            // pass 1.
            part += Clock.Delta / ShrinkSeconds;
            Light.CloseIn(target, part);
            yield return null;
        }
        yield return Wait.Seconds(HoldSeconds);
        IsCloseLock = false;
        CloseSelf();
        // No yield may come between CloseSelf and this, since OnExit stops the routines.
        // CompleteQuest skips QuestCheck for this quest, so GoHome makes that call.
        if (QuestKeys.AreGuided && UserDataManager.UserQuest.IsCurrent(QuestKeys.GoHome)) GoHome();
    }

    private static void GoHome()
    {
        if (UIWorldMainView.Current is not { } hud) return;
        if (!MapManager.Instance.IsActiveBonfire()) hud.UIBottomTab.OnClickReturn();
        hud.QuestCheck();
    }
}
