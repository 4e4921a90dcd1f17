/*
 * Spends a ticket to change the chosen piece. RO checks the ticket, sets IsCloseLock and opens the
 * question, whose answer runs Change; that takes the ticket, applies the change, waits for the
 * save and unlocks.
 */
namespace Tovrin;

/// <summary>What costs a ticket: rolling an option again, adding one, removing one. The popup is locked from the question until the server has the result.</summary>
public abstract partial class UIPieceView<TParam, TModel>
{
    protected abstract string RerollTicket { get; }

    private void RO(int option)
    {
        // ShowButtons switches ResetFrame on only for rerolling, so a click on an option row does
        // nothing otherwise.
        if (IsCloseLock || !ResetFrame.IsSwitchedOn || curEquipItemData is not { } piece) return;
        if (!Bag.IsEnoughInventoryItem(RerollTicket, 1))
        {
            Toast.Show("LocalizeUIToast000001");
            return;
        }
        IsCloseLock = true;
        UIStateManager.Send(EventMessageKeys.OpenItemResetPopup, UIItemResetPopupParam.Create(
            confirmed => Change(confirmed, RerollTicket, RSN_KEY.R_O, "RESET_OPTION", () => piece.ResetOption(option)).Forget(), RerollTicket));
    }

    protected async Task Change(bool confirmed, string ticket, string reason, string trigger, Action change)
    {
        try
        {
            if (!confirmed) return;
            // Taken before the change, so a failed payment leaves the piece as it was.
            if (!Bag.UseInventoryItem(ticket, 0, 1, reason))
            {
                Toast.Show("LocalizeUIToast000001");
                return;
            }
            change();
            await UtilDunmere.WaitSaveServerAsync(trigger, 0.35f);
        }
        finally
        {
            // Runs after a no, a failed payment or an exception too.
            IsCloseLock = false;
        }
        Bag.UpdatePassive(true);
        if (!IsDestroyed) Celebrate("SOUND_CARD_0001");
    }
}
