namespace Tovrin;

/// <summary>
/// The one component of its class in the scene. The first one registers itself when it is created and stays the one; the end of
/// any of them empties the place, and the next use searches anew.
/// </summary>
public abstract class SceneSingleton<T> : Component where T : SceneSingleton<T>, new()
{
    private static readonly Held<T?> Slot = new(() => null);

    private protected static T? Stored => Slot.Value.OrNull();

    private protected static T? Search() => Stored ?? (Slot.Value = Scene.Find<T>());

    private protected static T SearchOrCreate() => Search() ?? (Slot.Value = new SceneObject("Singleton of " + typeof(T).FullName).Add<T>());

    /// <summary>Whether scene changes leave it alone.</summary>
    private protected virtual bool IsKept => false;

    protected override void OnCreated()
    {
        if (Stored == null) Slot.Value = (T)this;
        if (IsKept) Stored!.Object.KeepAcrossScenes();
    }

    protected override void OnDestroyed() => Slot.Value = null;
}

/// <summary>Found in the scene, and gone with it. <c>Instance</c> is null while there is none: ask <c>IsValid</c>.</summary>
public abstract class MonoSingleton<T> : SceneSingleton<T> where T : MonoSingleton<T>, new()
{
    public static T Instance => Search()!;

    public static bool IsValid() => Search() != null;
}

/// <summary>Found in the scene, and kept across scene changes. <c>Instance</c> is null while there is none: ask <c>IsValid</c>.</summary>
public abstract class MonoSingletonDontDestory<T> : SceneSingleton<T> where T : MonoSingletonDontDestory<T>, new()
{
    public static T Instance => Search()!;

    private protected override bool IsKept => true;

    public static bool IsValid() => Search() != null;
}

/// <summary>Made at the first use if the scene has none, and gone with the scene.</summary>
public abstract class MonoSingletonWithCreate<T> : SceneSingleton<T> where T : MonoSingletonWithCreate<T>, new()
{
    public static T Instance => SearchOrCreate();

    /// <summary>Whether it exists; asking doesn't make it.</summary>
    public static bool IsValid() => Stored != null;
}

/// <summary>Made at the first use if the scene has none, and kept for the whole run.</summary>
public abstract class MonoSingletonWithCreateDontDestory<T> : SceneSingleton<T> where T : MonoSingletonWithCreateDontDestory<T>, new()
{
    public static T Instance => SearchOrCreate();

    private protected override bool IsKept => true;

    /// <summary>Whether it exists; asking doesn't make it.</summary>
    public static bool IsValid() => Stored != null;
}
