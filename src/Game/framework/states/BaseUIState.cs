namespace Tovrin;

/// <summary>A main screen.</summary>
public abstract class BaseUIState : UIState
{
    /// <summary>The popup that the player must deal with; those that only lie over the game don't count.</summary>
    public BaseUISubState? Window
    {
        get
        {
            var popup = CurPopup;
            while (popup is UIProloguePopupState or UILevelupPopupState or UIFameLvUpPopupState or UIFocusBoxPopupState) popup = popup.PreState;
            return popup;
        }
    }

    /// <summary>What a close button and the back key close: with no window open, what lies over the game.</summary>
    public BaseUISubState? TopToClose => Window ?? CurPopup;

    public override void SetNextState(Type type, IEventParam? nextParams = null)
    {
        Log.Info($"ChangeState : {type.FullName}");
        base.SetNextState(type, nextParams);
    }

    public override void OnExit()
    {
        base.OnExit();
        RemoveAllPopup();
    }

    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.ClearPopup) ClearPopup();
        else if (msg.Msg == EventMessageKeys.ClosePopup) ClosePopup();
    }

    /// <summary>Closes popups from the top until none is left or one refuses.</summary>
    public void ClearPopup() => RemoveAllPopup();

    /// <summary>Closes what lies on top: a popover, else the newest window, unless its view is locked.</summary>
    public void ClosePopup()
    {
        if (UserDataManager.UserTutorial?.IsPlaying() != true && PopoverManager.Instance.Close()) return;
        if (TopToClose is not { } top) OnNothingPopupToClose();
        else if (top.OwnerView.OrNull() is not { IsCloseLock: true }) RemovePopup(top, true);
    }

    public virtual void OnNothingPopupToClose() { }
}
