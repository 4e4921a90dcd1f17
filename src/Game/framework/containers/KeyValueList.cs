using System.Diagnostics.CodeAnalysis;

namespace Tovrin;

public record struct KeyValueData<K, V>(K Key, V Value);

/// <summary>Pairs in the order in which they came; a key may come more than once, and the first one counts.</summary>
public class KeyValueList<K, V>
{
    private readonly List<KeyValueData<K, V>> _list = [];

    public int Count => _list.Count;

    public KeyValueData<K, V> this[int index]
    {
        get => _list[index];
        set => _list[index] = value;
    }

    [return: MaybeNull]
    public V GetValue(K key)
    {
        foreach (var pair in _list)
            if (pair.Key?.Equals(key) == true) return pair.Value;
        return default!;
    }

    public void Add(K k, V v) => _list.Add(new(k, v));
}
