using System.Collections;

namespace Tovrin;

public enum POPUP_ANIM_TYPE
{
    NONE,
    PUNCH,
}

/// <summary>A popup that stays in front of those opened after it, for the eye, the mouse and the back key.</summary>
public interface IFrontPopup
{
    /// <summary>False once it only waits for its end: what it has led to lies over it.</summary>
    bool StaysInFront { get; }
}

/// <summary>What the popup tree and the back key know of a view.</summary>
public abstract class UIBasePopupView : Component
{
    private Task? _booking;

    /// <summary>It plays by itself and goes by itself, so a press ends it, as far as it is one.</summary>
    protected virtual bool IsShow => false;

    /// <summary>Set while the popup must not be closed by its button or the back key.</summary>
    public bool IsCloseLock { get; set; }

    /// <summary>The body, which grows when the popup opens.</summary>
    public SceneObject? InnerRect { get; set; }

    /// <summary>The popup that it shows.</summary>
    internal BaseUISubState? State { get; set; }

    public virtual void OnCloseClick() { }

    /// <summary>
    /// Books what is paid for or won, but still lies on this popup's table. It runs once: when the popup closes, its parameters still being there,
    /// or when the window is closed over it, which waits for it. In that case the view stands on for a moment, and must not book again.
    /// </summary>
    protected virtual Task BookTable() => Task.CompletedTask;

    internal Task Book() => _booking ??= BookOnce();

    /// <summary>Closes this very popup, wherever it stands and whatever its lock says; nothing happens when it is closed already.</summary>
    protected void CloseSelf()
    {
        if (State is not { Parent: { } owner } state || state.OwnerView != this) return;
        if (!state.RemoveAllPopup().HasFlag(RemoveType.Block)) owner.RemovePopup(state, true);
    }

    private async Task BookOnce()
    {
        try
        {
            await BookTable();
        }
        catch (Exception error)
        {
            // Neither the popup's end nor the program's may hang on it.
            Log.Error($"What lay on {GetType().Name} could not be booked: {error}");
        }
    }
}

/// <summary>
/// The view of a popup. Derived views call the base of <see cref="OnEnter"/> first, then fill their widgets from the model.
/// </summary>
public abstract class UIBasePopupView<T> : UIBasePopupView, IView<T> where T : UIBasePopupModel
{
    /// <summary>A window of this width would bounce against the edge of the screen.</summary>
    private const float WideWindow = 560;

    private const double LongestWait = 0.1;

    private IDisposable? _show;

    public POPUP_ANIM_TYPE AnimType { get; set; } = POPUP_ANIM_TYPE.PUNCH;

    public T Model { get; private set; } = null!;

    public virtual void OnEnter(T model)
    {
        Model = model;
        if (IsShow) _show ??= Shows.Begin(() => IsShow);
        IsCloseLock = false;
        PlayOpening();
        if (UIStateManager.Instance.GetCurState()?.FindSubPopup(typeof(IFrontPopup)) != null)
            UIStateManager.Send(EventMessageKeys.UpdateOkCancelPopupLayer);
    }

    /// <summary>The close button and the back key.</summary>
    public override void OnCloseClick()
    {
        if (!IsCloseLock) Model.BaseParam.OnCloseCallback?.Invoke();
    }

    /// <summary>The parameters are back in their pool by now.</summary>
    public virtual void OnExit()
    {
        _show?.Dispose();
        if (InnerRect != null) SoundManager.OnPlay("SOUND_BTN_0003");
        Model.BaseParam.SetCloseCallback(null);
        OnClear();
    }

    /// <summary>Draws the widgets anew.</summary>
    public virtual void OnRefresh() { }

    /// <summary>Gives pooled widgets back.</summary>
    public virtual void OnClear() { }

    private void PlayOpening()
    {
        if (InnerRect == null) return;
        SoundManager.OnPlay("SOUND_BTN_0002");
        Tween.StopAll(InnerRect);
        InnerRect.LocalScale = AnimType == POPUP_ANIM_TYPE.PUNCH ? Vector2.Zero : Vector2.One;
        if (AnimType != POPUP_ANIM_TYPE.PUNCH) return;
        if (GameWindow.IsOpen) Routine.Start(CorGrowWhole(InnerRect));
        else Grow(InnerRect);
    }

    /// <summary>What is drawn of a popup calls for its pictures and letters. Those that take longer than a moment join it later.</summary>
    private static IEnumerator CorGrowWhole(SceneObject window)
    {
        var (painter, picture, latest) = (GameWindow.Current.Painter, GameWindow.Current.PictureCount, Clock.RealTime + LongestWait);
        // Too small to be seen, but drawn.
        window.LocalScale = new Vector2(0.01f);
        while ((GameWindow.Current.PictureCount <= picture || !painter.IsWhole) && Clock.RealTime < latest) yield return null;
        if (!window.IsDestroyed) Grow(window);
    }

    private static void Grow(SceneObject window)
    {
        // Prompts open while the game stands still: they must reach their size all the same.
        Tween.Scale(window, 1, 0.1f).InRealTime().OnEnd(() =>
            Tween.Punch(window, window.Layout?.Size.X > WideWindow ? 0.03f : 0.1f, 0.15f).InRealTime());
    }
}
