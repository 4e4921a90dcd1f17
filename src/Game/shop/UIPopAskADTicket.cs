namespace Tovrin;

/// <summary>Spend a ticket, or watch the advertisement? Whoever closes it does neither.</summary>
public class UIPopAskADTicketParam : UIBasePopupParam<UIPopAskADTicketParam>
{
    public Action<bool, AdImpression?>? okAction { get; private set; }

    public Action? cancelAction { get; private set; }

    public static UIPopAskADTicketParam Create(Action<bool, AdImpression?> action, Action cancelAction)
    {
        var param = Create();
        (param.okAction, param.cancelAction) = (action, cancelAction);
        return param;
    }

    public override void Sample(SampleContent content)
    {
        SampleGame.Load();
        UserDataManager.UserInventory.AddInventoryItem(ItemKeys.AdTicket, 0, content == SampleContent.Longest ? 999 : 1, "", show: false);
    }
}

public class UIPopAskADTicketModel : UIBasePopupModel<UIPopAskADTicketParam>;

[OpenedBy(EventMessageKeys.OpenAskADTicketPopup, blur: true)]
public class UIPopAskADTicketState : UIBasePopupState<UIPopAskADTicketModel, UIPopAskADTicketView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.Update_Item) View?.OnRefresh();
    }
}

public class UIPopAskADTicketView : UIBasePopupView<UIPopAskADTicketModel>
{
    private Label txtCount = null!;
    private UIADSkipPackage UIpack = null!;
    private Action<bool, AdImpression?>? _use;
    private Action? _watch;

    public override void OnEnter(UIPopAskADTicketModel model)
    {
        base.OnEnter(model);
        // The parameters go back to their pool before the answer is carried out.
        (_use, _watch) = (model.Param.okAction, model.Param.cancelAction);
        OnRefresh();
    }

    public override void OnRefresh()
    {
        if (UserDataManager.UserShop.AdSkip)
        {
            // Bought just now, at the foot of this question: there is nothing left to ask.
            OnBtnOK();
            return;
        }
        txtCount.Text = $"×{Logic_ItemNavigation.GetItemCount(ItemKeys.AdTicket)}";
        UIpack.Init();
    }

    public void OnBtnOK()
    {
        var use = _use;
        Leave();
        use?.Invoke(true, null);
    }

    public void OnBtnCancel()
    {
        Leave();
        _watch?.Invoke();
    }

    /// <summary>However it closes without an answer, that is a no: whoever asked waits for one.</summary>
    public override void OnExit()
    {
        base.OnExit();
        _use?.Invoke(false, null);
    }

    private void Leave()
    {
        _use = null;
        CloseSelf();
    }
}
