/*
 * Shows one level's upgrade in the list, redraws it for a ticket or a purchase, and sends the door
 * to that level. Either way of paying ends in the local Redraw, which saves the new upgrade,
 * announces it and starts the flash. Both buttons wait while the flash runs.
 */
using System.Collections;

namespace Tovrin;

/// <summary>The upgrade of one level. It can be drawn anew, and leads to its level.</summary>
public sealed class UIDimensionStatCell : UIDimensionSlotCell
{
    private const int RedrawPrice = 20;

    private Label LevelText = null!;
    private Picture FlashImg = null!;
    private UIButtonBase RedrawBtn = null!;
    private Routine? _flash;
    private int _level;

    private bool IsFlashing => _flash is { IsRunning: true };

    public void Show(int level)
    {
        _level = level;
        Initialize(DimensionUpgrades.Earned[level]);
        LevelText.Text = Rankings.LevelText(level + 1);
        ShowTickets();
    }

    /// <summary>Without a ticket a press offers one.</summary>
    public void ShowTickets() => RedrawBtn.IsIdle = UserDataManager.UserInventory.GetInventoryItemCount(Keyholes.RedrawItem) == 0;

    public void OnClickRedraw()
    {
        if (IsFlashing) return;
        // The level is kept for the purchase, which may be answered after the list has given this
        // cell another row.
        var (bag, level) = (UserDataManager.UserInventory, _level);
        if (bag.GetInventoryItemCount(Keyholes.RedrawItem) > 0) Redraw(bag.UseInventoryItem(Keyholes.RedrawItem, 0, 1, RSN_KEY.RIFT_REROLL));
        else UIStateManager.Send(EventMessageKeys.OpenItemPurchasePopup, UIItemPurchasePopupParam.Create(Keyholes.RedrawItem, 1, RedrawPrice, Redraw));

        void Redraw(bool isPaid)
        {
            if (!isPaid) return;
            DimensionUpgrades.Redraw(level);
            UIStateManager.Send(EventMessageKeys.Update_DimensionStat, DimensionUpgrades.Earned[level], level);
            // The draw is already saved by now; a cell that is gone only misses its flash.
            if (!IsDestroyed) _flash = StartRoutine(CorFlash(), runsWhileOff: true);
        }
    }

    public void OnClickLevel()
    {
        if (IsFlashing) return;
        UIStateManager.Send(EventMessageKeys.Change_Dimension_Lv, _level);
        UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UIDimensionStatPopupState));
    }

    private IEnumerator CorFlash()
    {
        yield return Tween.Value(0, 1, 0.4f, Shine, this).Ended;
        // The new upgrade is put in while the flash is at its brightest, which hides the change.
        Show(_level);
        yield return Wait.Seconds(0.1);
        yield return Tween.Value(1, 0, 0.5f, Shine, this).Ended;

        // One value drives both opacity and size: at 0.5 the flash is half faded and 1.5 times as
        // large.
        void Shine(float part) => (FlashImg.Tint, FlashImg.Object.LocalScale) = (Color.White.Faded(part), new Vector2(3 * part));
    }
}
