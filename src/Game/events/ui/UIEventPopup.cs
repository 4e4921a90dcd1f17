namespace Tovrin;

public interface IEventPopupParam
{
    string eventKey { get; }
}

/// <summary>Opens a screen of one event.</summary>
public abstract class UIEventPopupParam<T> : UIBasePopupParam<T>, IEventPopupParam where T : UIEventPopupParam<T>, new()
{
    protected const string EventFolder = "Prefab/UI/Popup/SeasonEvent/";

    public string eventKey { get; set; } = "";

    public static T Create(string eventKey)
    {
        var param = Create();
        param.eventKey = eventKey;
        return TableAccess.GetTableEventInfoData(eventKey) is { } row && param.LayoutOf(row) is { Length: > 0 } own ? param.SetPopupName(own) : param;
    }

    public override void Initialize()
    {
        base.Initialize();
        eventKey = "";
    }

    /// <summary>The layout that the event's preset names for this screen in place of the usual one; empty for none.</summary>
    protected virtual string LayoutOf(TableEventInfoData row) => "";
}

/// <summary>A screen of one event closes when that event ends.</summary>
public abstract class UIEventPopupState<TModel, TView> : UIBasePopupState<TModel, TView>
    where TModel : UIBasePopupModel, new()
    where TView : UIEventPopupView<TModel>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (View is not { HasEvent: true } view) return;
        if (msg.Msg == EventMessageKeys.OnEndEvent && msg.InParams.TryCast<string>(out var key) && key == view.Record.eventKey) view.Leave();
        else OnEvent(view, msg);
    }

    /// <summary>Hears the messages for as long as the event runs.</summary>
    protected virtual void OnEvent(TView view, EventMessage msg) { }
}

/// <summary>It finds the event's record, and fills the header and the countdown if the layout has them. Without a running event it closes again.</summary>
public abstract class UIEventPopupView<TModel> : UIBasePopupView<TModel> where TModel : UIBasePopupModel
{
    public EventBanner? Banner { get; set; }

    public EventClock? LeftTime { get; set; }

    /// <summary>Shows the event's name.</summary>
    public Label? EventName { get; set; }

    public bool HasEvent { get; private set; }

    public EventData Record { get; private set; } = null!;

    protected TableEventInfoData Row { get; private set; } = null!;

    public sealed override void OnEnter(TModel model)
    {
        base.OnEnter(model);
        if (Logic_Event.GetEventData((model.BaseParam as IEventPopupParam)?.eventKey) is not { eventInfo: { } row } record)
        {
            // It only counts as open once it has entered.
            Object.SetActive(false);
            UtilDunmere.WaitFrame(Leave, 1);
            return;
        }
        (Record, Row, HasEvent) = (record, row, true);
        EventName?.Key = row.tblPreset.nameKey;
        Banner?.Show(row.tblPreset);
        LeftTime?.Follow(row);
        OnEnterEvent();
    }

    /// <summary>Closes it whatever its lock says.</summary>
    public void Leave()
    {
        HasEvent = false;
        CloseSelf();
    }

    /// <summary>In place of <see cref="OnEnter"/>: <see cref="Record"/> and <see cref="Row"/> are there.</summary>
    protected virtual void OnEnterEvent() => OnRefresh();
}
