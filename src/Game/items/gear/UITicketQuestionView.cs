namespace Tovrin;

/// <summary>Asks whether to spend a ticket. It answers exactly once; closing it means no.</summary>
public abstract class UITicketQuestionView<TModel> : UIBasePopupView<TModel> where TModel : UIBasePopupModel
{
    private Label TitleText = null!;
    private Label DescText = null!;
    private UIItemCell TicketCell = null!;
    private Action<bool>? _answer;

    public virtual void OnClickBtn(bool success)
    {
        var answer = _answer;
        _answer = null;
        CloseSelf();
        answer?.Invoke(success);
    }

    public override void OnExit()
    {
        base.OnExit();
        _answer?.Invoke(false);
        _answer = null;
    }

    protected void Ask(string titleKey, string descKey, string ticket, int needed, Action<bool>? answer)
    {
        (TitleText.Key, DescText.Key, _answer) = (titleKey, descKey, answer);
        TicketCell.Init(ticket, UserDataManager.UserInventory.GetInventoryItemCount(ticket), needed);
    }
}
