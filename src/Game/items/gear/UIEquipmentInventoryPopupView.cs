/*
 * Shows just the piece named in the popup's parameter; dismantling it closes the popup, and
 * unwrapping it redraws the view and tells the bag.
 */
namespace Tovrin;

/// <summary>A piece that was touched in the bag.</summary>
public sealed class UIEquipmentInventoryPopupView : UIEquipmentPartPopupBaseView
{
    public override void OnEnter(UIEquipmentPartPopupModel model)
    {
        base.OnEnter(model);
        curEquipItemData = model.Param.EquipmentItemData;
        OnRefresh();
    }

    protected override void Decomposition(EquipmentItemData piece)
    {
        // From here on, handlers that ask for the current piece find none.
        curEquipItemData = null;
        Bag.DecompositionItem(piece, true);
        CloseSelf();
    }

    protected override void OnUnlocked()
    {
        OnRefresh();
        UIStateManager.Send(EventMessageKeys.OnRefresh_Inventory);
    }
}
