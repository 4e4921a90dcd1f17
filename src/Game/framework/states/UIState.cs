namespace Tovrin;

/// <summary>What a removal did; a popup inside the popup counts as its child.</summary>
[Flags]
public enum RemoveType
{
    Nothing = 0,
    Popup = 1,
    Child = 2,
    Block = 4,
}

/// <summary>
/// A screen, a HUD or a popup. Each can carry a chain of popups on top of it, and each of these a chain of its own: together they
/// are the popup tree. Everything here acts inside the call, the hooks of the popups included.
/// </summary>
public abstract partial class UIState : FiniteState<UIStateManager>, IMessageState
{
    private int _openings;

    public UIStateManager Owner => Machine!.Owner;

    /// <summary>The state on whose chain this popup stands; null in its own <c>OnEnter</c>, and for what is no popup.</summary>
    public UIState? Parent { get; private set; }

    /// <summary>The top popup of this state's chain.</summary>
    public BaseUISubState? CurPopup { get; private set; }

    public MultiFiniteStateMachine<UIStateManager> PopupFSM { get; private set; } = null!;

    /// <summary>Covered by another popup of its chain, a popup can't open others.</summary>
    public bool IsActive { get; private set; } = true;

    public override void SetParams(IEventParam? stateParams)
    {
        base.SetParams(stateParams);
        Parent = null;
        CurPopup = null;
        IsActive = true;
        PopupFSM = new(Owner);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        PopupFSM.Tick();
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        PopupFSM.LateTick();
    }

    /// <summary>A popup that answers true refuses every removal.</summary>
    public virtual bool IsLockClose() => false;

    public virtual void OnActive()
    {
        if (CurPopup != null) CurPopup.OnActive();
        else IsActive = true;
    }

    public virtual void OnInactive()
    {
        if (CurPopup != null) CurPopup.OnInactive();
        else IsActive = false;
    }

    /// <summary>The deepest and newest popups hear a message first.</summary>
    public virtual void OnEvent(EventMessage msg) => PopupFSM.DeliverNewestFirst(msg);

    // Opening

    /// <summary>Opens a popup on top of this state's chain; null when this state is covered itself.</summary>
    public BaseUISubState? AddPopup(Type type, IEventParam? nextParams = null, bool blur = false)
    {
        if (Open(type, nextParams) is not { } popup) return null;
        PopoverManager.Instance.BlockObj?.SetActive(false);
        if (blur)
        {
            CameraManager.ShowBlur();
            UIStateManager.Send(EventMessageKeys.HideCanvas);
        }
        return popup;
    }

    private BaseUISubState? Open(Type type, IEventParam? nextParams)
    {
        var turn = ++_openings;
        if (!IsActive || PopupFSM.SetNextStateImmediately(type, nextParams) is not BaseUISubState popup) return null;
        // What it has opened while it was entering is drawn over it, and so has the back key first. So has an open question.
        var (below, above) = (CurPopup, (BaseUISubState?)null);
        while (below?.Turn > turn || (below is IFrontPopup { StaysInFront: true } && popup is not IFrontPopup)) (below, above) = (below.PreState, below);
        (popup.Turn, popup.PreState, popup.NextState) = (turn, below, above);
        below?.NextState = popup;
        above?.PreState = popup;
        (above is null ? below : popup)?.OnInactive();
        if (above is null) CurPopup = popup;
        popup.Parent = this;
        return popup;
    }

    /// <summary>Closes the top popup, unless it refuses, and opens another in its place.</summary>
    public BaseUISubState? CloseAddPopup(Type type, IEventParam? nextParams = null, bool blur = false) =>
        IsActive && RemovePopup(false) != RemoveType.Block ? AddPopup(type, nextParams, blur) : null;

    /// <summary>Closes every popup of one class, unless it refuses, and opens another.</summary>
    public BaseUISubState? CloseAddPopup(Type closeType, Type openType, IEventParam? nextParams = null, bool blur = false) =>
        IsActive && RemovePopup(closeType, false) != RemoveType.Block ? AddPopup(openType, nextParams, blur) : null;

    // Finding

    public bool IsEmptyPopup() => CurPopup == null;

    /// <summary>Those that stand on this state and on one another.</summary>
    public IEnumerable<BaseUISubState> AllPopups()
    {
        for (var popup = CurPopup; popup != null; popup = popup.PreState)
        {
            foreach (var inside in popup.AllPopups()) yield return inside;
            yield return popup;
        }
    }

    /// <summary>The open popup of this class, or derived from it, on this state itself.</summary>
    public BaseUISubState? FindSubPopup(Type type) => PopupFSM.GetCurrState(type) as BaseUISubState;

    public BaseUISubState? FindPopup(Type type) => Parent?.FindSubPopup(type);

    public bool IsCurrentPopupState(Type type) => FindSubPopup(type) != null;

    /// <summary>Whether the popup that this message opens is open.</summary>
    public bool IsOpen(string openedBy) => PopupRoutes.Find(openedBy) is { } route && IsCurrentPopupState(route.State);

    // Closing

    /// <summary>Removes one popup: the last one on the path of top popups. With <paramref name="isActive"/> the one below wakes up.</summary>
    public virtual RemoveType RemovePopup(bool isActive) => RemovePopup(CurPopup, isActive);

    public RemoveType RemovePopup(BaseUISubState? popup, bool isActive)
    {
        if (popup == null) return RemoveType.Nothing;
        if (popup.IsLockClose())
        {
            popup.OnBlockClosePopup();
            return RemoveType.Block;
        }

        var (below, above) = (popup.PreState, popup.NextState);
        var inside = popup.RemovePopup(isActive);
        if (inside != RemoveType.Nothing) return inside | RemoveType.Child;

        popup.Parent = null;
        (popup.PreState, popup.NextState) = (null, null);
        if (below != null) below.NextState = above;
        if (above != null) above.PreState = below;
        if (CurPopup == popup) CurPopup = below;

        PopupFSM.SetRemoveStateImmediately(popup);
        if (CurPopup == null)
        {
            CameraManager.HideBlur();
            UIStateManager.Send(EventMessageKeys.ShowCanvas);
        }
        if (isActive) ((UIState?)below ?? this).OnActive();
        return RemoveType.Popup;
    }

    /// <summary>Removes every popup of exactly this class, wherever it is in the tree, and what stands on it.</summary>
    public RemoveType RemovePopup(Type type, bool isActive) => RemoveBelow(CurPopup, type, isActive);

    private RemoveType RemoveBelow(BaseUISubState? popup, Type type, bool isActive)
    {
        if (popup == null) return RemoveType.Nothing;
        var last = popup.RemovePopup(type, isActive);
        if (RemoveBelow(popup.PreState, type, isActive) is not RemoveType.Nothing and var below) last = below;
        if (popup.GetType() != type) return last;
        do last = RemovePopup(popup, isActive);
        while (last.HasFlag(RemoveType.Child) && !last.HasFlag(RemoveType.Block));
        return last;
    }

    public virtual RemoveType RemoveAllPopup()
    {
        RemoveType last;
        do last = RemovePopup(true);
        while (last != RemoveType.Nothing && !last.HasFlag(RemoveType.Block));
        return last;
    }
}

internal static class PopupDelivery
{
    /// <summary>From the last opened to the first; those that a receiver removes meanwhile are skipped.</summary>
    public static void DeliverNewestFirst(this MultiFiniteStateMachine<UIStateManager> machine, EventMessage msg)
    {
        for (var i = machine.CurrentStates.Count - 1; i >= 0; i--)
            if (i < machine.CurrentStates.Count) (machine.CurrentStates[i] as IMessageState)?.OnEvent(msg);
    }
}
