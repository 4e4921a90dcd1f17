/*
 * Lends out pooled messages: MakeMessage takes one and fills it, and EventMessage.Remove clears
 * its values before it comes back through Remove here.
 */
namespace Tovrin;

public sealed class EventMessageManager : Singleton<EventMessageManager>
{
    private readonly ObjectPool<EventMessage> _pool = new();

    public static EventMessage CreateMessage(string? msg, IEventParam? ps) => Instance.MakeMessage(msg, ps);

    public EventMessage MakeMessage(string? msg, IEventParam? ps)
    {
        var message = _pool.Get();
        message.SetMessage(msg, ps);
        return message;
    }

    public void Remove(EventMessage msg) => _pool.Return(msg);
}
