namespace Tovrin.Engine;

/// <summary>
/// Loads content by its path without ending ("Sound/BGM/bgm_meadow"), exact in case. One path gives the same object for the
/// whole run; a missing one gives null and one log line.
/// </summary>
public static class Assets
{
    private static readonly Held<Dictionary<(Type, string), object>> Loaded = new(() => []);
    private static readonly Held<HashSet<(Type, string)>> Missed = new(() => []);
    private static readonly Held<Dictionary<Type, Loader>> Loaders = new(() => []);

    private sealed record Loader(Func<string, object?> Load, Func<string, IEnumerable<string>> PathsBelow, Func<string, bool> Has);

    /// <summary>
    /// Tells how a kind of content is read: <paramref name="load"/> gives the object of a path or null,
    /// <paramref name="pathsBelow"/> all paths of this kind in a folder and the folders below it, and <paramref name="has"/> whether one is there.
    /// </summary>
    public static void Teach<T>(Func<string, T?> load, Func<string, IEnumerable<string>> pathsBelow, Func<string, bool> has) where T : class =>
        Loaders.Value[typeof(T)] = new Loader(load, pathsBelow, has);

    /// <summary>Content that lies in files of its own, with one of these endings.</summary>
    public static void TeachFiles<T>(Func<string, T?> read, params string[] endings) where T : class => Teach(
        path => FileOf(path, endings) is { } file ? read(file) : null,
        folder => endings.SelectMany(ending => ContentRoots.FilesBelow(folder, "*" + ending)
            .Where(file => file.EndsWith(ending, StringComparison.Ordinal)).Select(file => file[..^ending.Length])),
        path => FileOf(path, endings) is not null);

    private static string? FileOf(string path, string[] endings) => endings.Select(ending => ContentRoots.Find(path + ending)).FirstOrDefault(static file => file is not null);

    public static T? Load<T>(string path) where T : class
    {
        var key = (typeof(T), path);
        if (Loaded.Value.TryGetValue(key, out var known)) return (T)known;
        if (LoaderOf<T>().Load(path) is { } asset)
        {
            Loaded.Value[key] = asset;
            return (T)asset;
        }
        if (Missed.Value.Add(key)) Log.Warning($"No {typeof(T).Name} at \"{path}\"");
        return null;
    }

    /// <summary>Lets go of all of a kind: what nobody else holds is freed, and read anew when it is next asked for.</summary>
    public static void Unload<T>() where T : class
    {
        foreach (var key in Loaded.Value.Keys.Where(static key => key.Item1 == typeof(T)).ToArray()) Loaded.Value.Remove(key);
    }

    /// <summary>Whether it is there, without a log line.</summary>
    public static bool Has<T>(string path) where T : class =>
        Loaded.Value.ContainsKey((typeof(T), path)) || LoaderOf<T>().Has(path);

    /// <summary>All of a kind in a folder and the folders below it, in the order of their paths.</summary>
    public static IReadOnlyList<T> LoadAll<T>(string folder) where T : class =>
        [.. LoaderOf<T>().PathsBelow(folder).Select(Load<T>).OfType<T>()];

    private static Loader LoaderOf<T>() => Loaders.Value.TryGetValue(typeof(T), out var loader)
        ? loader
        : throw new InvalidOperationException($"Nobody taught the assets how to load a {typeof(T).Name}");
}
