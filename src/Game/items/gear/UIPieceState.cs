/*
 * Passes messages on to whichever piece view is open, and does nothing beyond the base handling
 * while there is none. Changed gear redraws the cells, while changed resources or items only
 * refresh the costs.
 */
namespace Tovrin;

/// <summary>The messages that the popups of gear and of crests both hear.</summary>
public abstract class UIPieceState<TParam, TModel, TView> : UIBasePopupState<TModel, TView>
    where TParam : UIPieceParam<TParam>, new()
    where TModel : UIBasePopupModel<TParam>, new()
    where TView : UIPieceView<TParam, TModel>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        switch (msg.Msg)
        {
            case EventMessageKeys.Update_Equip:
                View?.ResetCell();
                break;
            case EventMessageKeys.Update_Resource or EventMessageKeys.Update_Item:
                View?.ShowCosts();
                break;
            case EventMessageKeys.FOCUS_PART:
                View?.FocusTutorial();
                break;
            // The message counts only if it carries a cell; otherwise it is passed over.
            case EventMessageKeys.Update_Equip_Cell when msg.InParams.TryCast<UIEquipCell>(out var cell):
                View?.UpdateCurrentEquipItemData(cell);
                break;
        }
    }
}
