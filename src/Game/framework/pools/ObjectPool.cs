namespace Tovrin;

/// <summary>Keeps plain objects for reuse. Whoever takes one out resets it.</summary>
public sealed class ObjectPool<T> where T : class, new()
{
    private readonly Queue<T> _queue = new();

    public T Get()
    {
        lock (_queue)
            return _queue.TryDequeue(out var item) ? item : new T();
    }

    public void Return(T? item)
    {
        if (item == null) return;
        lock (_queue)
            _queue.Enqueue(item);
    }

    public int Count() => _queue.Count;
}
