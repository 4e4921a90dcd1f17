namespace Tovrin.Engine;

/// <summary>
/// The only home for static state. Each holder registers itself, so that <see cref="Holders.Reset"/> brings the
/// whole program back to its first moment: between tests, and when the game starts anew in one process.
/// </summary>
public sealed class Held<T> : IHolder
{
    private readonly Func<T> _first;
    private readonly Action<T>? _release;
    private T _value;

    /// <param name="release">Ends what the value has under way, before a reset drops it.</param>
    public Held(Func<T> first, Action<T>? release = null)
    {
        _release = release;
        _first = first;
        _value = first();
        Holders.Add(this);
    }

    public T Value
    {
        get => _value;
        set => _value = value;
    }

    void IHolder.Reset()
    {
        _release?.Invoke(_value);
        _value = _first();
    }
}

internal interface IHolder
{
    void Reset();
}

public static class Holders
{
    private static readonly List<IHolder> All = [];

    internal static void Add(IHolder holder)
    {
        lock (All) All.Add(holder);
    }

    /// <summary>Ends every routine, tween, wait and scene object without their callbacks, then empties all holders.</summary>
    public static void Reset()
    {
        IHolder[] holders;
        lock (All) holders = [.. All];
        foreach (var holder in holders) holder.Reset();
    }
}
