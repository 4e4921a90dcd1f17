using System.Buffers;

namespace Tovrin.Engine;

/// <summary>
/// Walks what a collection held when the walk began, so that each step may change the collection. The copy is borrowed
/// and goes back at the end of the foreach: each frame has hundreds of these walks.
/// </summary>
public struct Snapshot<T> : IDisposable
{
    private readonly T[] _items;
    private readonly int _count;
    private int _next;

    internal Snapshot(ICollection<T> source)
    {
        _items = ArrayPool<T>.Shared.Rent(_count = source.Count);
        source.CopyTo(_items, 0);
    }

    public readonly T Current => _items[_next - 1];

    public readonly Snapshot<T> GetEnumerator() => this;

    public bool MoveNext() => _next++ < _count;

    public readonly void Dispose()
    {
        Array.Clear(_items, 0, _count);
        ArrayPool<T>.Shared.Return(_items);
    }
}

public static class Snapshots
{
    public static Snapshot<T> Snapshot<T>(this ICollection<T> source) => new(source);
}
