/*
 * Shows the board of one season event by giving the shared board view that event's key. The param
 * carries the event in, OnEnter keeps its key, and Board looks the record up in UserQuest at each
 * read.
 */
namespace Tovrin;

/// <summary>The daily board of a season event, which may bring a layout of its own.</summary>
public class UIInstantquestEventPopupParam : UIBasePopupParam<UIInstantquestEventPopupParam>
{
    public EventData? eData { get; set; }

    public static UIInstantquestEventPopupParam Create(EventData eData)
    {
        var param = Create();
        param.eData = eData;
        // A missing or empty name keeps the popup's usual layout.
        return eData.eventInfo?.eventQuestPopupName is { Length: > 0 } layout ? param.SetPopupName(layout) : param;
    }

    public override void Initialize()
    {
        base.Initialize();
        eData = null;
    }

    public override void Sample(SampleContent content) => QuestSamples.EventBoard(content);
}

public class UIInstantquestEventPopupModel : UIBasePopupModel<UIInstantquestEventPopupParam>;

[OpenedBy(EventMessageKeys.OpenInstantEventQuestPopup)]
public class UIInstantquestEventPopupState : QuestBoardState<UIInstantquestEventPopupModel, UIInstantquestEventPopupView>;

public class UIInstantquestEventPopupView : QuestBoardView<UIInstantquestEventPopupModel>
{
    private int _eventKey;

    protected override QuestBoard? Board => UserDataManager.UserQuest.GetBoard(PURCHASE_RESET_TYPE.EVENT_QUEST, _eventKey);

    public override void OnEnter(UIInstantquestEventPopupModel model)
    {
        // Before the base call, which refreshes at once and reads Board by this key. Without an
        // event the key is 0.
        _eventKey = model.Param.eData?.eventInfo?.Index ?? 0;
        base.OnEnter(model);
    }

    public override void OnExit()
    {
        base.OnExit();
        // The chests of the track may have put items into the inventory while the board was open.
        UIStateManager.Send(EventMessageKeys.Update_Item);
    }
}
