/*
 * Gives each quest cell the event record when the popup is entered and starts its routine; the
 * cells do the rest.
 */
namespace Tovrin;

/// <summary>The three errands of the stairs, which pay coupon codes.</summary>
public class UIInfinitystairsQuestPopupParam : ArcadeParam<UIInfinitystairsQuestPopupParam>
{
    protected override EVENT_TYPE Kind => EVENT_TYPE.Infinity_Stairs;
}

public class UIInfinitystairsQuestPopupModel : UIBasePopupModel<UIInfinitystairsQuestPopupParam>;

[OpenedBy(EventMessageKeys.OpenUIInfinitystairsQuestPopupView, blur: true)]
public class UIInfinitystairsQuestPopupState : UIEventPopupState<UIInfinitystairsQuestPopupModel, UIInfinitystairsQuestPopupView>;

public class UIInfinitystairsQuestPopupView : UIEventPopupView<UIInfinitystairsQuestPopupModel>
{
    private List<UICollaboEventQuestCell> collaboCells = [];

    protected override void OnEnterEvent()
    {
        foreach (var cell in collaboCells)
        {
            // Set before the routine starts, so the cell has its record from the first step.
            cell.eData = Record;
            cell.StartRoutine();
        }
    }
}
