namespace Tovrin;

/// <summary>A named message in flight. It goes back to its pool when the last receiver returns: keep its values, never the message.</summary>
public sealed class EventMessage
{
    public string Msg { get; private set; } = "";

    public IEventParam? InParams { get; private set; }

    /// <summary>The answer of a receiver.</summary>
    public IEventParam? OutParams { get; private set; }

    public void SetMessage(string? msg, IEventParam? ps)
    {
        if (string.IsNullOrEmpty(msg)) Log.Info("no-naming message");
        Msg = msg ?? "";
        InParams = ps;
    }

    public void Response(IEventParam? data) => OutParams = data;

    public bool IsInParam(int idx) => idx < (InParams?.Length ?? 0);

    public bool IsOutParam(int idx) => idx < (OutParams?.Length ?? 0);

    public void Remove()
    {
        Msg = "";
        InParams = null;
        OutParams = null;
        EventMessageManager.Instance.Remove(this);
    }
}
