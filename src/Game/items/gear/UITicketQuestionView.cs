/*
 * Holds a yes-or-no question about tickets and hands the answer to a callback. Ask stores the
 * callback and draws the count, Update_Item events draw it again, and either OnClickBtn or OnExit
 * gives the answer.
 */
namespace Tovrin;

/// <summary>The tickets may be bought while the question is open.</summary>
public abstract class UITicketQuestionState<TModel, TView> : UIBasePopupState<TModel, TView>
    where TModel : UIBasePopupModel, new()
    where TView : UITicketQuestionView<TModel>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.Update_Item) View?.ShowTickets();
    }
}

/// <summary>Asks whether to spend a ticket. It answers exactly once; closing it means no.</summary>
public abstract class UITicketQuestionView<TModel> : UIBasePopupView<TModel> where TModel : UIBasePopupModel
{
    private Label TitleText = null!;
    private Label DescText = null!;
    private UIItemCell TicketCell = null!;
    private UIButtonBase ConfirmBtn = null!;
    /// <summary>
    /// Not null only while an answer is still owed.
    /// </summary>
    private Action<bool>? _answer;
    private string _ticket = "";
    private int _needed;

    public virtual void OnClickBtn(bool success)
    {
        var answer = _answer;
        // Cleared before closing, so that OnExit finds nothing left to answer and cannot add a no
        // to the player's yes.
        _answer = null;
        CloseSelf();
        answer?.Invoke(success);
    }

    public void ShowTickets()
    {
        var held = UserDataManager.UserInventory.GetInventoryItemCount(_ticket);
        TicketCell.Init(_ticket, held, _needed);
        // Holding exactly the needed number is enough: 1 of 1 leaves the button active.
        ConfirmBtn.IsIdle = held < _needed;
    }

    public override void OnExit()
    {
        base.OnExit();
        // A caller may hold a lock until it hears back, as the reroll does, so leaving without a
        // click must answer too.
        _answer?.Invoke(false);
        _answer = null;
    }

    protected void Ask(string titleKey, string descKey, string ticket, int needed, Action<bool>? answer)
    {
        (TitleText.Key, DescText.Key, _answer) = (titleKey, descKey, answer);
        (_ticket, _needed) = (ticket, needed);
        ShowTickets();
    }
}
