namespace Tovrin;

/// <summary>Popups of which one is enough: an open one is told or replaced.</summary>
public abstract partial class UIState
{
    /// <summary>This popup is on top already and was asked for again.</summary>
    public virtual void SetOpen(IEventParam? nextParams) { }

    /// <summary>Tells the top popup if it has this class, else opens one.</summary>
    public BaseUISubState? AddSinglePopup(Type type, IEventParam? nextParams = null, bool blur = false) =>
        TellTop(type, nextParams) ?? AddPopup(type, nextParams, blur);

    /// <inheritdoc cref="AddSinglePopup"/>
    public BaseUISubState? SetSinglePopup(Type type, IEventParam? nextParams = null) => TellTop(type, nextParams) ?? SetPopup(type, nextParams);

    /// <summary>
    /// Opens a popup in place of one of the same class that is open anywhere on this screen, with all that covers it closed; else on
    /// top of this state's chain.
    /// </summary>
    public BaseUISubState? SetPopup(Type type, IEventParam? nextParams = null)
    {
        if (Screen.FindBelow(type) is not { Parent: { } owner } old) return Open(type, nextParams);
        for (var at = old; at != null; at = at.Parent as BaseUISubState)
            while (at.NextState != null)
                if (at.Parent!.RemovePopup(true).HasFlag(RemoveType.Block)) return null;
        while (old.Parent != null)
            if (owner.RemovePopup(old, true).HasFlag(RemoveType.Block)) return null;
        return owner.Open(type, nextParams);
    }

    /// <summary>Closes the top popup, unless it refuses, and sets another.</summary>
    public BaseUISubState? CloseSetPopup(Type type, IEventParam? nextParams = null) =>
        IsActive && RemovePopup(false) != RemoveType.Block ? SetPopup(type, nextParams) : null;

    /// <summary>Closes every popup of one class, unless it refuses, and sets another.</summary>
    public BaseUISubState? CloseSetPopup(Type closeType, Type openType, IEventParam? nextParams = null) =>
        IsActive && RemovePopup(closeType, false) != RemoveType.Block ? SetPopup(openType, nextParams) : null;

    /// <summary>Closes this popup with all that stands on it, unless one refuses.</summary>
    public RemoveType SelfRemove(bool isActive) =>
        RemoveAllPopup().HasFlag(RemoveType.Block) ? RemoveType.Block : Parent?.RemovePopup(this as BaseUISubState, isActive) ?? RemoveType.Nothing;

    private UIState Screen => Parent?.Screen ?? this;

    private BaseUISubState? TellTop(Type type, IEventParam? nextParams)
    {
        if (CurPopup?.GetType() != type) return null;
        CurPopup.SetOpen(nextParams);
        return CurPopup;
    }

    private BaseUISubState? FindBelow(Type type)
    {
        for (var popup = CurPopup; popup != null; popup = popup.PreState)
            if (popup.GetType() == type) return popup;
            else if (popup.FindBelow(type) is { } inside) return inside;
        return null;
    }
}
