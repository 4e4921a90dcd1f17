namespace Tovrin;

/// <summary>A switch with any number of owners: on while one of them holds it.</summary>
public sealed class ObjectSetFlag : IFlagProvider
{
    private readonly HashSet<object> _value = [];

    public bool IsOn => _value.Count > 0;

    public bool Get() => IsOn;

    public void Set(object key)
    {
        if (!_value.Add(key)) Log.Error("이미 같은 Key가 있습니다.");
    }

    public void Unset(object key) => _value.Remove(key);

    /// <summary>Holds the flag until the scope is disposed.</summary>
    public ObjectSetFlagScope CreateScope(object key) => new(this, key);
}

public sealed class ObjectSetFlagScope : IDisposable
{
    private readonly ObjectSetFlag _flag;
    private readonly object _key;

    public ObjectSetFlagScope(ObjectSetFlag flag, object key)
    {
        _flag = flag;
        _key = key;
        flag.Set(key);
    }

    public void Dispose() => _flag.Unset(_key);
}
