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

    /// <summary>A copy without a parent; null for none, and with an error line when it can't be copied.</summary>
    public static SceneObject? Clone(SceneObject? template, Vector2 position = default, float rotation = 0)
    {
        if (template is null) return null;
        try
        {
            var copy = Prefab.Copy(template);
            copy.SetParent(null);
            (copy.LocalPosition, copy.LocalRotation) = (position, rotation);
            return copy;
        }
        catch (Exception error) when (error is PrefabException or InvalidOperationException)
        {
            Log.Error($"{template.Name} cannot be instantiated: {error.Message}");
            return null;
        }
    }

    public static T? Clone<T>(T template) where T : Component => Clone(template.Object)?.Get<T>();

    public static void Destroy(SceneObject? obj) => obj?.Destroy();

    public static void Destroy(SceneObject? obj, float delay) => UtilDunmere.WaitSecond(() => obj.OrNull()?.Destroy(), delay);
}
