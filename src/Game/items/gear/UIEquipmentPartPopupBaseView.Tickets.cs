namespace Tovrin;

/// <summary>What costs a ticket: rolling an option again, adding one, removing one. The popup is locked from the question until the server has the result.</summary>
public abstract partial class UIEquipmentPartPopupBaseView
{
    private const string RerollTicket = "Item009037";

    private void RO(int option)
    {
        if (IsCloseLock || !ResetFrame.IsSwitchedOn || curEquipItemData is not { } piece) return;
        if (Bag.GetInventoryItemCount(RerollTicket) < 1)
        {
            Toast.Show("LocalizeUIToast000001");
            return;
        }
        IsCloseLock = true;
        UIStateManager.Send(EventMessageKeys.OpenItemResetPopup, UIItemResetPopupParam.Create(
            confirmed => Change(confirmed, RerollTicket, RSN_KEY.R_O, "RESET_OPTION", () => piece.ResetOption(option)).Forget(), RerollTicket));
    }

    /// <summary>An empty line asks for an option, a filled one for its removal.</summary>
    private void OnClickAddedOption(int line)
    {
        if (IsCloseLock || curEquipItemData is not { IsHide: false } piece) return;
        if (line < piece.AddMains.Count) Engrave(ENGRAVE_TYPE.REMOVE_SKILL, RSN_KEY.REMOVE_ADDSKILL, "REMOVE_SKILL", () => piece.AddMains.RemoveAt(line));
        // Drawn first: no ticket is spent when nothing is left to learn.
        else if (!piece.HasMaxAddOption() && piece.TableEquipData.GetRandomAddAbyssStat(piece.AddMains) is { } drawn)
            Engrave(ENGRAVE_TYPE.ADD_SKILL, RSN_KEY.SYMBOL_ENGRAVE, "SYMBOL_ENGRAVE", () => piece.AddMains.Add(drawn));
    }

    private void Engrave(ENGRAVE_TYPE type, string reason, string trigger, Action change)
    {
        IsCloseLock = true;
        UIStateManager.Send(EventMessageKeys.OpenEngraveOkCancelPopup, UIEngraveOkCancelParam.Create(
            (confirmed, _) => Change(confirmed && !APIManager.Instance.AsynServer, UIEngraveOkCancelParam.MaterialOf(type), reason, trigger, change).Forget(), 1, type));
    }

    private async Task Change(bool confirmed, string ticket, string reason, string trigger, Action change)
    {
        try
        {
            if (!confirmed) return;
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
            IsCloseLock = false;
        }
        Bag.UpdatePassive(true);
        if (!IsDestroyed) Celebrate("SOUND_CARD_0001");
    }
}
