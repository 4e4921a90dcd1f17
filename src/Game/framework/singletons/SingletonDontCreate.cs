namespace Tovrin;

/// <summary>The first object of its class that somebody makes. <c>Instance</c> is null until then.</summary>
public class SingletonDontCreate<T> where T : SingletonDontCreate<T>
{
    private static readonly Held<T?> Slot = new(() => null);

    protected SingletonDontCreate() => Slot.Value ??= (T)this;

    public static T? Instance => Slot.Value;

    public static bool IsValid() => Slot.Value != null;

    public virtual void Clear() => Slot.Value = null;
}
