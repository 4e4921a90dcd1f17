using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Tovrin.Server;

/// <summary>A made-up player. The name decides everything else about one, so nothing is stored.</summary>
internal sealed record Rival(string Name, int Hero)
{
    /// <summary>An even number from 0 to 1 that stays the same for this rival and reason.</summary>
    public double Draw(string reason) =>
        BinaryPrimitives.ReadUInt32LittleEndian(SHA256.HashData(Encoding.UTF8.GetBytes($"{Name}/{reason}"))) / (double)uint.MaxValue;

    public string Summary => $$"""{"Hero":{{Hero}},"S":0,"P":0,"PS":0}""";
}

/// <summary>The neighbours who fill the rankings, so that nobody plays alone. They play on like everybody else.</summary>
internal static class Rivals
{
    /// <summary>The categories of the heroes that everybody can have.</summary>
    private static readonly int[] Heroes = [1, 2, 3, 4, 5, 6, 17, 503];

    private static readonly Dictionary<string, Rival> Known = Read();

    public static IReadOnlyCollection<Rival> All => Known.Values;

    public static Rival? ByName(string name) => Known.GetValueOrDefault(name);

    private static Dictionary<string, Rival> Read()
    {
        using var names = new StreamReader(typeof(Rivals).Assembly.GetManifestResourceStream("rivals.txt")!);
        return names.ReadToEnd().Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)
            .Select((name, index) => new Rival(name, Heroes[index % Heroes.Length]))
            .ToDictionary(rival => rival.Name, StringComparer.OrdinalIgnoreCase);
    }
}
