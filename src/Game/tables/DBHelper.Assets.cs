namespace Tovrin;

/// <summary>Cells that name a prefab, sprite, look or sound. It lies apart from the other readers, which the table tool compiles without the engine.</summary>
public static partial class DBHelper
{
    /// <summary>An empty cell keeps the default; a path that leads nowhere gives null.</summary>
    public static T? GetAssetObject<T>(object? data, T? defaultVal) where T : class => GetString(data, "") is { Length: > 0 } path ? LoadAsset<T>(path) : defaultVal;

    public static List<T?> GetAssetObjectList<T>(object? data, List<T?> defaultVal) where T : class =>
        GetStringList(data, null) is { } paths ? paths.ConvertAll(LoadAsset<T>) : defaultVal;

    public static List<List<T?>> GetAssetObjectTwoDList<T>(object? data, List<List<T?>> defaultVal) where T : class =>
        GetStringTwoDList(data, null)?.ConvertAll(static paths => paths.ConvertAll(LoadAsset<T>)) ?? defaultVal;

    private static T? LoadAsset<T>(string path) where T : class =>
        typeof(T) == typeof(SpriteLook) ? ResourceManager.GetMaterial(path) as T : Assets.Has<T>(path) ? Assets.Load<T>(path) : null;
}
