/*
 * Shows the training steps of the event world as a long list of upgrade cells. OnEnter builds the
 * rows, binds them to the scroller, moves to the opening step and then lifts the block that covers
 * the popup. While it is open, the state turns resource, level and scrolling messages into calls
 * on the view. OnExit closes the popover and brings back the world's building info and buttons.
 */
namespace Tovrin;

/// <summary>The yard of an event's world, whose steps are paid in ribbons and count only there.</summary>
public class UIEventTrainingPopupParam : UIBasePopupParam<UIEventTrainingPopupParam>
{
    public override void Sample(SampleContent content) => EventSamples.InGarden(content);
}

public class UIEventTrainingPopupModel : UIBasePopupModel<UIEventTrainingPopupParam>;

[OpenedBy(EventMessageKeys.OpenEventTrainingPopup, blur: true)]
public class UIEventTrainingPopupState : UIBasePopupState<UIEventTrainingPopupModel, UIEventTrainingPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg is EventMessageKeys.Update_Resource or EventMessageKeys.Sequence_Resource) View?.UpdateResource();
        else if (msg.Msg == EventMessageKeys.Update_Training_Level) View?.OnRefresh();
        else if (msg.Msg == EventMessageKeys.Update_Training_Scrolling && msg.InParams.TryCast<UPGRADE_TYPE>(out var track)) View?.SetScroll(track);
    }
}

public class UIEventTrainingPopupView : UIBasePopupView<UIEventTrainingPopupModel>
{
    private const float ScrollSeconds = 0.5f;

    private List<UIResourceElemental> Purses = [];
    private LongList Scroller = null!;
    private SceneObject BlockObj = null!;
    private TrainingRows? _rows;

    public override void OnEnter(UIEventTrainingPopupModel model)
    {
        UIStateManager.Send(EventMessageKeys.Update_Resource);
        base.OnEnter(model);
        // It is not the top one yet: this closes what it was opened over.
        OnCloseClick();
        // The field serves SetScroll later; the local lets the callback below keep to these very
        // rows without a null check.
        var rows = _rows = new TrainingRows(WORLD_TYPE.EVENT);
        // The scroller hands over a row and its index, which is used directly on Steps, so Count
        // has to match the length of Steps.
        Scroller.Show = (row, index) => row.Get<UIUpgradeCell>()!.Initialize(rows.Steps[index], WORLD_TYPE.EVENT);
        Scroller.Count = rows.Steps.Count;
        UpdateResource();
        Scroller.ScrollTo(rows.Opening(false), ScrollSeconds, place: 0.5f);
        // Waits as long as the scroll takes, so that the block is lifted and the tutorial checked
        // once the list has come to rest.
        Tween.Wait(ScrollSeconds, () =>
        {
            BlockObj.SetActive(false);
            UserDataManager.UserTutorial.CheckTutorial(TUTORIAL_CONDITION.TRAINING_POPUP);
        }, this);
    }

    public void UpdateResource() => Purses.ForEach(static purse => purse.Refresh());

    public override void OnRefresh()
    {
        // Redraws the rows the scroller holds where they are, so a new level doesn't move the
        // list.
        foreach (var (_, row) in Scroller.Rows) row.Get<UIUpgradeCell>()!.OnRefresh();
    }

    /// <summary>
    /// Goes to the next step of the given track, or to the top while there are no rows yet.
    /// </summary>
    public void SetScroll(UPGRADE_TYPE track) => Scroller.ScrollTo(_rows?.NextOf(track) ?? 0, ScrollSeconds, place: 0.5f);

    public override void OnExit()
    {
        base.OnExit();
        PopoverManager.Instance.Close();
        LiveField.Map?.ResetWorldUIBuildingInfo();
        WorldBehind.RevealButtons();
    }
}
