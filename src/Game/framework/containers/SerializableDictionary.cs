using System.Diagnostics.CodeAnalysis;

namespace Tovrin;

/// <summary>
/// A dictionary that lies in a data file as two arrays of the same length. To all other code, and to the JSON of a save, it is a
/// plain dictionary: pairs enumerate in the order in which they came, and a new pair takes the place of the one removed last.
/// </summary>
public abstract class SerializableDictionaryBase<TKey, TValue, TValueStorage> : Dictionary<TKey, TValue> where TKey : notnull
{
    protected TKey[]? m_keys;
    protected TValueStorage[]? m_values;

    protected SerializableDictionaryBase() { }

    protected SerializableDictionaryBase(IDictionary<TKey, TValue> other) : base(other.Count) => Fill(other);

    protected abstract void SetValue(TValueStorage[] storage, int i, TValue value);

    protected abstract TValue GetValue(TValueStorage[] storage, int i);

    public void CopyFrom(IDictionary<TKey, TValue> other)
    {
        Clear();
        Fill(other);
    }

    /// <summary>Fills the two arrays from the pairs.</summary>
    public void OnBeforeSerialize()
    {
        m_keys = new TKey[Count];
        m_values = new TValueStorage[Count];
        var i = 0;
        foreach (var (key, value) in this)
        {
            m_keys[i] = key;
            SetValue(m_values, i++, value);
        }
    }

    /// <summary>Makes the pairs from the two arrays and drops these; arrays that don't fit together change nothing.</summary>
    public void OnAfterDeserialize()
    {
        if (m_keys == null || m_values == null || m_keys.Length != m_values.Length) return;
        Clear();
        for (var i = 0; i < m_keys.Length; i++) this[m_keys[i]] = GetValue(m_values, i);
        m_keys = null;
        m_values = null;
    }

    private void Fill(IDictionary<TKey, TValue> other)
    {
        foreach (var (key, value) in other) this[key] = value;
    }
}

public class SerializableDictionary<TKey, TValue> : SerializableDictionaryBase<TKey, TValue, TValue> where TKey : notnull
{
    public SerializableDictionary() { }

    public SerializableDictionary(IDictionary<TKey, TValue> other) : base(other) { }

    /// <summary>The key at a position of the last written arrays, the default outside them.</summary>
    [return: MaybeNull]
    public TKey GetKey(int index) => m_keys != null && index >= 0 && index < m_keys.Length ? m_keys[index] : default!;

    /// <summary>The value at a position of the last written arrays, the default outside them.</summary>
    [return: MaybeNull]
    public TValue GetValue(int index) => m_values != null && index >= 0 && index < m_values.Length ? m_values[index] : default!;

    protected override void SetValue(TValue[] storage, int i, TValue value) => storage[i] = value;

    protected override TValue GetValue(TValue[] storage, int i) => storage[i];
}

public static class SerializableDictionary
{
    /// <summary>Holds a value that can't be an element of a stored array itself, such as an array.</summary>
    public class Storage<T>
    {
        public T data { get; set; } = default!;
    }
}

public class SerializableDictionary<TKey, TValue, TValueStorage> : SerializableDictionaryBase<TKey, TValue, TValueStorage>
    where TKey : notnull where TValueStorage : SerializableDictionary.Storage<TValue>, new()
{
    public SerializableDictionary() { }

    public SerializableDictionary(IDictionary<TKey, TValue> other) : base(other) { }

    protected override void SetValue(TValueStorage[] storage, int i, TValue value) => storage[i] = new TValueStorage { data = value };

    protected override TValue GetValue(TValueStorage[] storage, int i) => storage[i].data;
}

public class SerializeDictionaryStringSprite : SerializableDictionary<string, Sprite>;

/// <summary>A typeface is known by the name of its file.</summary>
public class SerializeDictionaryStringFontAsset : SerializableDictionary<string, string>;

public class SerializeDictionarySystemLanguageString : SerializableDictionary<SystemLanguage, string>;

public class SerializeDictionaryString<T> : SerializableDictionary<string, T>;

public class SerializeDictionaryInt<V> : SerializableDictionary<int, V>;

public class SerializeList<T> : List<T>;
