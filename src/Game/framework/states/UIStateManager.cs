namespace Tovrin;

/// <summary>The screen's side of the flow: the main screen with its tree of popups, and the HUD beside it.</summary>
public partial class UIStateManager : StateManager<UIStateManager, BaseUIState, BaseUISubState>
{
    /// <summary>Set around flows that the back key must not interrupt; whoever sets it clears it.</summary>
    public bool BackKeyIgnore { get; set; }

    protected override bool KeepsHistory => true;

    public BaseUIState? GetCurState() => MainFSM.CurrentState as BaseUIState;

    /// <summary>Whether the main state is of this class or derived from it, or a sub-state of exactly this class is current.</summary>
    public bool IsState(Type type) => MainFSM.IsCurrentState(type) || SubFSM.IsCurrentState(type);

    public bool IsState<T>() => IsState(typeof(T));

    /// <summary>
    /// The main state first, with its popups; then a main state that waits to enter; then the sub-states, the newest first.
    /// </summary>
    protected override void Deliver(EventMessage msg)
    {
        GetCurState()?.OnEvent(msg);
        (MainFSM.NextState as BaseUIState)?.OnEvent(msg);
        SubFSM.DeliverNewestFirst(msg);
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (Keyboard.BackWentDown) OnBackKey();
    }

    /// <summary>
    /// Ends one thing, the topmost: the popover, a page or a list, the top popup as its close button would. With nothing open Escape offers to leave.
    /// </summary>
    private void OnBackKey()
    {
        if (UserDataManager.UserTutorial?.IsPlaying() == true || BackKeyIgnore || PopoverManager.Instance.Close()) return;
        if (GetCurState() is not { } main) return;
        var view = main.TopToClose?.OwnerView.OrNull();
        if (TakesBack.End(view)) return;
        if (main.CurPopup == null && !Pointer.RightWentDown) PauseGame();
        else if (view is { IsCloseLock: false }) view.OnCloseClick();
    }
}
