/*
 * Shows an event's pass by hosting a UIEventPassView and dressing the popup with the title, saying
 * and picture of the pass's group. Update messages are handed on to that page, and leaving asks
 * for the pass note to be updated.
 */
namespace Tovrin;

/// <summary>The pass of one running event.</summary>
public class UIEventPassPopupParam : UIEventPopupParam<UIEventPassPopupParam>
{
    public override void Initialize()
    {
        base.Initialize();
        PopupPath = EventFolder + "Pass/";
    }

    public override void Sample(SampleContent content) => eventKey = EventSamples.Pass(content);

    protected override string LayoutOf(TableEventInfoData row) => row.eventPassPopupName;
}

public class UIEventPassPopupModel : UIBasePopupModel<UIEventPassPopupParam>;

[OpenedBy(EventMessageKeys.OpenEventPassPopup)]
public class UIEventPassPopupState : UIEventPopupState<UIEventPassPopupModel, UIEventPassPopupView>
{
    protected override void OnEvent(UIEventPassPopupView view, EventMessage msg)
    {
        // OnRefresh also scrolls to the focus level, while ResetCell redraws and leaves the list
        // where it is.
        if (msg.Msg is EventMessageKeys.Update_SeasonPass or EventMessageKeys.Purchase_Package) view.view.OnRefresh();
        else if (msg.Msg == EventMessageKeys.Update_BonuseCell) view.view.ResetCell();
    }
}

public class UIEventPassPopupView : UIEventPopupView<UIEventPassPopupModel>
{
    private Label txtTitle = null!;
    private Picture imgMain = null!;
    private Label PassSaying = null!;

    public UIEventPassView view { get; set; } = null!;

    public override void OnExit()
    {
        base.OnExit();
        UIStateManager.Send(EventMessageKeys.UpdateSeasonPassNote);
    }

    protected override void OnEnterEvent()
    {
        // Init creates the pass, so view.Pass is null before this call.
        view.Init(Record, Leave);
        if (view.Pass.Group is not { } group) return;
        if (group.sayingKey is { Length: > 0 } saying) PassSaying.Key = saying;
        txtTitle.Key = group.passNameKey.Length > 0 ? group.passNameKey : Row.tblPreset.nameKey;
        // The unit's illustration comes first; failing that, a non-empty seasonHero serves as the
        // sprite name itself, and an empty one gives way to the preset's keeper.
        var picture = TableAccess.GetTableUnitData(group.seasonHero)?.illust ?? (group.seasonHero.Length > 0 ? group.seasonHero : Row.tblPreset.keeper);
        if (picture.Length > 0) imgMain.Sprite = ResourceManager.GetSprite(picture);
    }
}
