namespace Tovrin;

/// <summary>Opens a screen of one of the games of skill.</summary>
public abstract class ArcadeParam<T> : UIEventPopupParam<T> where T : ArcadeParam<T>, new()
{
    /// <summary>It stays at hand when the event ends in the middle of a run.</summary>
    public EventData eData { get; set; } = new();

    protected abstract EVENT_TYPE Kind { get; }

    public static T Create(string key, EventData eData)
    {
        var param = Create(key);
        param.eData = eData;
        return param;
    }

    public bool IsEndedBy(EventMessage msg) => msg.Msg == EventMessageKeys.OnEndEvent && msg.InParams.TryCast<string>(out var key) && key == eventKey;

    public override void Sample(SampleContent content)
    {
        eData = ArcadeSamples.Join(Kind, content);
        eventKey = eData.eventKey!;
    }
}
