namespace Tovrin;

/// <summary>Opens a screen of one event.</summary>
public abstract class UIEventPopupParam<T> : UIBasePopupParam<T> where T : UIEventPopupParam<T>, new()
{
    public string eventKey { get; set; } = "";

    /// <summary>The layout that the event's preset names for this screen in place of the usual one; empty for none.</summary>
    protected virtual string LayoutOf(TableEventInfoData row) => "";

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
}
