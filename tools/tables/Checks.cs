namespace Tovrin.TableTool;

public static class Checks
{
    /// <summary>Everything that is wrong with the shipped content; rules among sheets only once each cell is right.</summary>
    public static List<Problem> Run(string content, string source, string index)
    {
        var problems = new List<Problem>();
        var sheets = TableSet.All(content).SelectMany(set => set.Read(problems)).ToList();
        if (problems.Count > 0) return problems;
        var roots = File.ReadLines(index).Select(static line => line.Split('\t')).ToLookup(static line => line[0], static line => line[1]);
        problems.AddRange(new ContentRules(sheets, content, Sprites(roots["art"])).Check());
        problems.AddRange(new WorldRules(sheets, [.. roots["maps"]]).Check());
        problems.AddRange(LiteralKeys.Check(sheets, source));
        return problems;
    }

    /// <summary>The names of all pictures that the build has drawn.</summary>
    private static HashSet<string> Sprites(IEnumerable<string> roots) => [.. roots
        .SelectMany(static root => File.ReadLines(Path.Combine(root, "sprites.tsv"))).Select(static line => line.Split('\t')[0])];
}
