namespace Tovrin;

/// <summary>A shared switch, seen by those who only read it.</summary>
public interface IFlagProvider
{
    bool Get();
}

/// <summary>A switch with one owner. It doesn't count: one <see cref="Off"/> undoes any number of <see cref="On"/>.</summary>
public abstract class BoolFlag : IFlagProvider
{
    private bool _value;

    public bool Get() => _value;

    public void On() => _value = true;

    public void Off() => _value = false;
}

/// <summary>Tells a callback the start value, and its opposite at the end of the block.</summary>
public sealed class BoolActionScope : IDisposable
{
    private readonly Action<bool>? _action;
    private readonly bool _startValue;

    public BoolActionScope(Action<bool>? action, bool startValue)
    {
        _action = action;
        _startValue = startValue;
        action?.Invoke(startValue);
    }

    public void Dispose() => _action?.Invoke(!_startValue);
}
