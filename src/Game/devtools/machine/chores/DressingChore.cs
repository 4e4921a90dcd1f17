/*
 * Goes over the hooks of one board and handles those that want a look: unwrap, wear, dismantle,
 * tidy up, refine, reroll. Subclasses open the board and then call Dress, with CanDressBetter
 * telling whether it is worth the way. Pieces and Best are computed afresh on each call, so every
 * step sees what the one before has done.
 */
namespace Tovrin;

/// <summary>A chore that leads to a Coat Stand: he unwraps what is new, wears the strongest piece for each hook, refines it, and takes the rest apart.</summary>
public abstract class DressingChore(FIELD_TYPE board) : Chore
{
    private const int Hooks = 8;
    private const string SecondOpinion = "Item009037";

    /// <summary>From so many pieces for one hook on he tidies up.</summary>
    private const int Clutter = 6;

    protected bool CanDressBetter => Enumerable.Range(0, Hooks).Any(WantsALook);

    /// <summary>From the moment that the board opens.</summary>
    protected async Task Dress()
    {
        await Await<UIEquipmentPopupView>();
        foreach (var hook in Enumerable.Range(0, Hooks).Where(WantsALook))
        {
            await OpenHook(hook);
            // Unwrapping comes first because Best passes over hidden pieces; a new one could not
            // be worn otherwise.
            foreach (var wrapped in Pieces(hook).FindAll(static piece => piece.IsHide))
            {
                await Choose(wrapped);
                await Press("Unwrap");
                await Until(static () => Open<UIEquipmentPartPopupView>() is { IsCloseLock: false }, "the piece is unwrapped");
            }
            if (Best(hook) is { } best && !best.IsEquip(board))
            {
                await Choose(best);
                await Press("Wear");
                await BackTo<UIEquipmentPopupView>();
                // Dismantling and the steps after it need the hook's popup, which going back to
                // the board has left.
                await OpenHook(hook);
            }
            // The last piece of a bag cannot be taken apart.
            if (Pieces(hook).Count(piece => piece.IsInBagOf(board)) > 1
                && Pieces(hook).Find(piece => piece is { aLevel: > 0, IsEquipPreset: false, IsLock: false } && piece != Best(hook)) is { } outworn)
            {
                // One piece per visit: not the best, not locked, in no preset, and with an aLevel
                // above zero.
                await Choose(outworn);
                await Press("Dismantle", "Confirm");
                await BackTo<UIEquipmentPopupView>();
                await OpenHook(hook);
            }
            if (Pieces(hook).Count >= Clutter && await TryPress("TidyUp")) await Press("OkBtn");
            // Refining would use up what the first crest is made of, so it waits while CraftChore
            // saves for that.
            if (!CraftChore.SavesForCrest) await TryPress("Refine");
            // One reroll is tried, as long as its popup has never been seen and an item for it is
            // held.
            if (!HasSeen(typeof(UIItemResetPopupState)) && UserDataManager.UserInventory.GetInventoryItemCount(SecondOpinion) > 0 && await TryPress("RerollTab", 0))
                await TryPress(static button => button.Get<UIEquipOptionCell>() is not null);
            await BackTo<UIEquipmentPopupView>();
        }
    }

    private List<EquipmentItemData> Pieces(int hook) => GearChoice.Candidates(hook, board);

    /// <summary>
    /// Equal power goes to the piece already worn, so two equals don't take turns.
    /// </summary>
    private EquipmentItemData? Best(int hook) =>
        Pieces(hook).Where(static piece => !piece.IsHide && !piece.IsAboveLevel()).MaxBy(piece => (piece.Power, piece.IsEquip(board)));

    /// <summary>
    /// With no wearable piece Best is null, and null == false is false, so an empty hook is no
    /// reason to come.
    /// </summary>
    private bool WantsALook(int hook) =>
        Pieces(hook).Exists(static piece => piece.IsHide) || Best(hook)?.IsEquip(board) == false || Pieces(hook).Count(static piece => piece.IsSpare()) >= Clutter;

    private async Task OpenHook(int hook)
    {
        await Press($"Slot{hook}");
        await Await<UIEquipmentPartPopupView>();
    }

    private Task Choose(EquipmentItemData piece) => Press(button => button.Get<UIEquipCell>()?.EquipmentItemData == piece, piece.Key);
}
