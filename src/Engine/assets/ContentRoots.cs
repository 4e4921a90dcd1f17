namespace Tovrin.Engine;

/// <summary>
/// The folders in which the game's content lies. The build writes their list, "content.index", beside the program: a line
/// "stage, tab, folder" for each. A file is the first one found, from the last root to the first.
/// </summary>
public static class ContentRoots
{
    private static readonly Held<List<string>> Roots = new(Read);

    public static IReadOnlyList<string> All => Roots.Value;

    /// <summary>Its files come before all others: a test's fixture, a downloaded set.</summary>
    public static void Add(string folder) => Roots.Value.Add(folder);

    /// <summary>The full path of a content file, or null.</summary>
    public static string? Find(string file)
    {
        var roots = Roots.Value;
        for (var i = roots.Count - 1; i >= 0; i--)
        {
            var path = Path.Combine(roots[i], file);
            if (File.Exists(path)) return path;
        }
        return null;
    }

    /// <summary>All files below a folder of the content, as content paths with "/", sorted.</summary>
    public static IEnumerable<string> FilesBelow(string folder, string pattern = "*")
    {
        var found = new SortedSet<string>(StringComparer.Ordinal);
        foreach (var root in Roots.Value)
        {
            var path = Path.Combine(root, folder);
            if (!Directory.Exists(path)) continue;
            foreach (var file in Directory.EnumerateFiles(path, pattern, SearchOption.AllDirectories))
                found.Add(Path.GetRelativePath(root, file).Replace('\\', '/'));
        }
        return found;
    }

    private static List<string> Read()
    {
        var index = Path.Combine(AppContext.BaseDirectory, "content.index");
        if (!File.Exists(index)) return [];
        return [.. File.ReadLines(index)
            .Select(line => line.Split('\t'))
            .Where(parts => parts.Length == 2)
            .Select(parts => Path.GetFullPath(parts[1], AppContext.BaseDirectory))];
    }
}
