/*
 * Answers which sprites, sounds, fonts and maps exist, from an index file of tab-separated lines
 * with a kind and a folder. The constructor reads the names of sprites and sounds once, while font
 * and level files are listed from disk at each enumeration.
 */
namespace Tovrin.TableTool;

/// <summary>What the build has drawn, played and laid out.</summary>
public sealed class BuiltContent
{
    /// <summary>
    /// A kind may have several folders; one that the index lacks gives an empty group, and so empty
    /// results.
    /// </summary>
    private readonly ILookup<string, string> _roots;

    public BuiltContent(string index)
    {
        _roots = File.ReadLines(index).Select(static line => line.Split('\t')).ToLookup(static line => line[0], static line => line[1]);
        Sprites = [.. _roots["art"].SelectMany(static root => File.ReadLines(Path.Combine(root, "sprites.tsv"))).Select(static line => line.Split('\t')[0])];
        Sounds = [.. _roots["sound"].SelectMany(static root => Directory.GetFiles(root, "*", SearchOption.AllDirectories)).Select(static file => Path.GetFileNameWithoutExtension(file))];
    }

    public HashSet<string> Sprites { get; }

    public HashSet<string> Sounds { get; }

    public IEnumerable<string> FontFiles => _roots["fonts"].SelectMany(static root => Directory.GetFiles(root, "*.ttf", SearchOption.AllDirectories));

    public IEnumerable<string> LevelFiles => _roots["maps"].SelectMany(static root => Directory.GetFiles(root, "*.json", SearchOption.AllDirectories));

    /// <summary>
    /// The first folder in the order of the index that has the file wins; null means that none has.
    /// </summary>
    public string? MapFile(string name, string folder = "World") => _roots["maps"].Select(root => Path.Combine(root, "Data", folder, name + ".json")).FirstOrDefault(File.Exists);
}
