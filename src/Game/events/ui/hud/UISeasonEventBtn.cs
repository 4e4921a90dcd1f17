/*
 * Shows one event's icon, clock and marks, and opens what belongs to the event on a click.
 * SetEventData must come first, as the other methods read eventData. The clock redraws the marks
 * through Ticked, so OnExit stops it before the button goes back to the pool.
 */
using static Tovrin.EVENT_ELEMENT_FLAG;

namespace Tovrin;

/// <summary>The HUD's button of one running event.</summary>
public sealed class UISeasonEventBtn : Component
{
    private Picture imgIcon = null!;
    private EventClock seasonTime = null!;
    private SceneObject SeasonEventRedDot = null!;
    private SceneObject imgEventADArrow = null!;

    public EventData eventData { get; private set; } = null!;

    private string Key => eventData.eventKey ?? "";

    public void SetEventData(EventData record) => eventData = record;

    public void OnRefresh()
    {
        if (eventData.eventInfo is not { } row) return;
        imgIcon.Sprite = row.PopupBtnSprite();
        seasonTime.Ticked = ShowMarks;
        seasonTime.Follow(row);
        ShowMarks();
    }

    public void OnClickSeasonEvent()
    {
        if (eventData.eventInfo is not { } row || row.GetState() == SeasonEventState.Close || HeroManager.IsHeldByCamp()) return;
        OnBtnAction(row);
        Logic_Event.OnOpenEventPopup(Key);
        // The red dot depends on IsFirstOpen, so the marks are redrawn after the opening has been
        // reported.
        ShowMarks();
    }

    public void OnExit()
    {
        seasonTime.Stop();
        PoolManager.UIPool.Despawn(this);
    }

    private void ShowMarks()
    {
        imgEventADArrow.SetActive(eventData.HasADLeftTime());
        SeasonEventRedDot.SetActive(!Logic_Event.IsFirstOpen(Key)
            || (eventData.HasFlag(QUEST) && UserDataManager.UserQuest.HasBoardNote(PURCHASE_RESET_TYPE.EVENT_QUEST, eventData.GetLogEventIndex())));
    }

    private void OnBtnAction(TableEventInfoData row)
    {
        // The order of the cases matters. A tower event gives only a toast inside the event world
        // and its popup elsewhere. An ENTER_WORLD event pressed inside that world falls through to
        // its mini-game or, if it has none, to the reward shop.
        if (row.HasFlag(TOWER) && UserDataManager.GetCurWorldType() == WORLD_TYPE.EVENT) Toast.Show("LocalizeEvents_CandleAtHome");
        else if (row.HasFlag(TOWER)) UIStateManager.Send(EventMessageKeys.OpenEventTowerPopup, UIEventTowerPopupParam.Create(Key));
        else if (row.HasFlag(ENTER_WORLD) && UserDataManager.GetCurWorldType() != WORLD_TYPE.EVENT)
            UIStateManager.Send(EventMessageKeys.OpenPopSeasonEventWorld, UIEventWorldPopupParam.Create(Key, eventData.worldData?.LvC ?? 0, Logic_Event.GetEventType(row.EventType)));
        else if (EventGame.Of(eventData) is { } game) game.TryOpen(eventData);
        else Logic_Event.OnClickRewardShop(Key);
    }
}
