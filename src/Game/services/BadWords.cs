namespace Tovrin;

/// <summary>Finds words that a nickname must not hold.</summary>
public static class BadWords
{
    // Shorter Latin words are parts of too many harmless names: they count only when they stand alone.
    private const int ShortestInside = 5;

    private static readonly Held<HashSet<string>?> Known = new(() => null);

    public static bool IsIn(string name)
    {
        var words = Known.Value ??= Read();
        var text = name.ToLowerInvariant();
        var alone = text.Trim("0123456789".ToCharArray());
        return words.Contains(alone) || words.Any(word => (word.Length >= ShortestInside || !char.IsAscii(word[0])) && text.Contains(word, StringComparison.Ordinal));
    }

    private static HashSet<string> Read()
    {
        if (ContentRoots.Find("badwords.txt") is { } file) return [.. File.ReadLines(file).Where(line => line.Length > 0)];
        Log.Error("No badwords.txt in the content: every nickname is accepted");
        return [];
    }
}
