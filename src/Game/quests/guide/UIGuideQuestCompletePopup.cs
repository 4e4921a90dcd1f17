/*
 * Tells the player that the guide is finished; the guide popup sends the opening message when the
 * last level is claimed, and this popup only closes itself.
 */
namespace Tovrin;

/// <summary>The guide has nothing more to ask.</summary>
public class UIGuideQuestCompletePopupParam : UIBasePopupParam<UIGuideQuestCompletePopupParam>;

public class UIGuideQuestCompletePopupModel : UIBasePopupModel<UIGuideQuestCompletePopupParam>;

[OpenedBy(EventMessageKeys.OpenGuideQstCompletePopup)]
public class UIGuideQuestCompletePopupState : UIBasePopupState<UIGuideQuestCompletePopupModel, UIGuideQuestCompletePopupView>;

public class UIGuideQuestCompletePopupView : UIBasePopupView<UIGuideQuestCompletePopupModel>
{
    public void OnClickClose() => CloseSelf();
}
