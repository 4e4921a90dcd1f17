namespace Tovrin.TableTool;

/// <summary>Writes only what has changed, so that nothing else is built again, and removes what nobody writes any more.</summary>
public sealed class OutputFolder(string path)
{
    private readonly HashSet<string> _written = [];

    /// <summary>The names of the files that are new or different.</summary>
    public List<string> Changed { get; } = [];

    public void Write(string name, string text)
    {
        var file = Path.Combine(path, name);
        _written.Add(Path.GetFullPath(file));
        if (File.Exists(file) && File.ReadAllText(file) == text) return;
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        Changed.Add(name);
    }

    public void RemoveOthers()
    {
        foreach (var file in Directory.GetFiles(path, "*", SearchOption.AllDirectories))
            if (!_written.Contains(Path.GetFullPath(file))) File.Delete(file);
    }
}
