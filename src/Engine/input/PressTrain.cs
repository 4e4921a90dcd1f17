namespace Tovrin.Engine;

/// <summary>
/// Keys that were pressed between two pictures. Each step sees one press, in the order in which they came, so two quick
/// strokes of one key are two strokes however seldom pictures come.
/// </summary>
public sealed class PressTrain<T> where T : struct
{
    private readonly Queue<T> _pressed = new();
    private readonly HashSet<T> _held = [];
    private HashSet<T> _down = [];

    /// <summary>Those that are down in this step.</summary>
    public IReadOnlySet<T> Down => _down;

    public void Press(T key) => _pressed.Enqueue(key);

    public void Hold(IEnumerable<T> keys)
    {
        _held.Clear();
        _held.UnionWith(keys);
    }

    /// <returns>What goes down in this step.</returns>
    public T? Step()
    {
        // A key that is down must be seen to come up before it goes down again.
        T? stroke = _pressed.TryPeek(out var next) && !_down.Contains(next) ? _pressed.Dequeue() : null;
        _down = [.. _held.Except(_pressed)];
        if (stroke is { } key) _down.Add(key);
        return stroke;
    }
}
