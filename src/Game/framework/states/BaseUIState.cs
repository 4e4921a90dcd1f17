namespace Tovrin;

/// <summary>A main screen.</summary>
public abstract class BaseUIState : UIState
{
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

    /// <summary>Closes what lies on top: a popover, else the newest popup, unless its view is locked.</summary>
    public void ClosePopup()
    {
        if (UserDataManager.UserTutorial?.IsPlaying() != true && PopoverManager.Instance.Close()) return;
        if (CurPopup == null) OnNothingPopupToClose();
        else if (CurPopup.OwnerView.OrNull() is not { IsCloseLock: true }) RemovePopup(true);
    }

    public virtual void OnNothingPopupToClose() { }
}
