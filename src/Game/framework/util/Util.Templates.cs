namespace Tovrin;

/// <summary>The framework's general helpers: one file for each concern.</summary>
public static partial class Util
{
    public static Prefab? LoadPrefab(string path) => Assets.Load<Prefab>(path);

    /// <summary>A copy of the prefab at this path; null, and an error line, when there is none.</summary>
    public static SceneObject? LoadInstantiate(string? path, SceneObject? parent = null)
    {
        if (!string.IsNullOrEmpty(path)) return LoadPrefab(path)?.Create(parent);
        Log.Error("fullName is invalid !!");
        return null;
    }

    /// <summary>The same, as its component; null when it carries none of this class.</summary>
    public static T? LoadInstantiate<T>(string? path, SceneObject? parent = null) where T : Component
    {
        var copy = LoadInstantiate(path, parent);
        var component = copy?.Get<T>();
        if (component == null) copy?.Destroy();
        return component;
    }
}
