using System.Text.RegularExpressions;

namespace Tovrin.TableTool;

/// <summary>What a language calls the things of this world: one thing has one name.</summary>
public sealed partial class Glossary
{
    private readonly Dictionary<string, List<string>> _wordings = new(StringComparer.OrdinalIgnoreCase);
    private readonly Regex _names;

    public Glossary(string file)
    {
        var terms = SheetReader.Lines(file).Skip(1).Where(static cells => cells.Length > 1).Select(static cells => (Name: Aside().Replace(cells[0], ""), Wording: cells[1])).ToList();
        foreach (var (name, wording) in terms) (_wordings.TryGetValue(name, out var known) ? known : _wordings[name] = []).AddRange(wording.Split(", "));
        // The longest first: "Keyhole Wax" has a name of its own.
        var names = terms.Select(static term => term.Name).Where(static name => char.IsUpper(name[0])).Distinct().OrderByDescending(static name => name.Length);
        _names = new Regex($@"(?<![\p{{L}}'])(?:{string.Join('|', names.Select(Regex.Escape))})(?=(?:e?s)?(?!\p{{L}}))");
    }

    /// <summary>Names in an English text of which nothing is left in its translation, each with the wording that it should have.</summary>
    public IEnumerable<(string Name, string Wording)> MissingIn(string english, string text) =>
        from Match match in _names.Matches(english)
        let name = match.Value
        where name.Contains(' ') || Aside().Replace(english, "") == name || !StartsSentence(english, match.Index)
        where !_wordings[name].Exists(wording => IsIn(text, wording, name.Contains(' ')))
        select (name, string.Join(", ", _wordings[name]));

    /// <summary>There any word has a capital.</summary>
    private static bool StartsSentence(string english, int at) => SentenceStart().IsMatch(english[..at]);

    /// <summary>Words are bent and joined, so their beginnings count. A name of a single English word may stand in another by half: "Spoon Rock", "Spoon Helmet".</summary>
    private static bool IsIn(string text, string wording, bool isWhole)
    {
        var words = Word().Matches(wording).Select(static match => match.Value).Where(static word => !Articles.Contains(word, StringComparer.OrdinalIgnoreCase)).ToList();
        return isWhole ? words.TrueForAll(word => Has(word, Math.Max(3, word.Length * 2 / 3))) : words.Exists(word => Has(word, Math.Max(2, (word.Length + 1) / 2)));

        bool Has(string word, int length) => length >= word.Length
            ? text.Contains(word, StringComparison.OrdinalIgnoreCase)
            : Enumerable.Range(0, IsSpaced(word) ? 1 : word.Length - length + 1).Any(from => text.Contains(word.Substring(from, length), StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>Japanese, Chinese and Thai write a name in one piece, and its end may be what counts.</summary>
    private static bool IsSpaced(string word) => word[0] is < '\u0E00' or (>= '\uAC00' and <= '\uD7A3') or (>= '\u1E00' and < '\u2000');

    private static readonly string[] Articles = ["der", "die", "das", "dem", "den", "des", "zum", "le", "la", "les", "l", "el", "los", "las", "o", "a", "os", "as", "de", "du", "do", "da"];

    [GeneratedRegex(@"^The | \([^)]*\)$")]
    private static partial Regex Aside();

    [GeneratedRegex(@"(?:^|[.!?:\n]\s*)(?:The )?[""(]?$")]
    private static partial Regex SentenceStart();

    [GeneratedRegex(@"[\p{L}\p{M}\p{N}]+")]
    private static partial Regex Word();
}
