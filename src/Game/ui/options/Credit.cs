/*
 * Reads the tab-separated list of credits from the content into records, and maps each record's
 * kind to the text key of its heading.
 */
namespace Tovrin;

/// <summary>One work of others that the game uses.</summary>
public sealed record Credit(string Kind, string Name, string Author, string Licence)
{
    private const string FileName = "credits.tsv";

    /// <summary>Under which heading it stands.</summary>
    public string HeadingKey => Kind switch
    {
        "icons" or "typeface" => "LocalizeUIShell000050",
        "tune" or "sound bank" => "LocalizeUIShell000051",
        _ => "LocalizeUIShell000052",
    };

    public static List<Credit> ReadAll()
    {
        var path = ContentRoots.Find(FileName) ?? throw new FileNotFoundException($"The content has no {FileName}");
        return [.. File.ReadLines(path).Index().Skip(1).Where(line => line.Item.Length > 0).Select(line => line.Item.Split('\t') switch
        {
            [var kind, var name, var author, var licence] => new Credit(kind, name, author, licence),
            _ => throw new InvalidDataException($"{FileName}({line.Index + 1}): a row needs kind, name, author and licence"),
        })];
    }
}
