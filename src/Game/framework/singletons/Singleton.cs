namespace Tovrin;

/// <summary>The one object of a plain class, made at the first use.</summary>
public class Singleton<T> where T : Singleton<T>, new()
{
    private static readonly Held<T?> Slot = new(() => null);

    public static T Instance => Slot.Value ??= new T();

    /// <summary>Whether the object exists; asking doesn't make it.</summary>
    public static bool IsValid() => Slot.Value != null;

    /// <summary>Forgets the object: the next use makes a new one.</summary>
    public virtual void Clear() => Slot.Value = null;
}
