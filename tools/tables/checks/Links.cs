/*
 * Reads which sheet columns name something, and what they may name, from a list loaded once at
 * construction. Check holds each cell against its targets, while ReachedFrom follows the same
 * links from row to row. Both ask Fits first, so a line for an unknown column gives one problem
 * and is otherwise left out.
 */
namespace Tovrin.TableTool;

/// <summary>links.tsv says which columns name something else. An empty cell names nothing, which a "!" before the target forbids.</summary>
public sealed class Links(Book book, string file, BuiltContent built)
{
    private sealed record Link(int Line, string Sheet, string Column, string[] Targets, bool MustBeFilled);

    /// <summary>
    /// Dot and tab both split: "Unit.prefab", a tab and "!sprite|Item" give sheet Unit, column
    /// prefab, two targets and a cell that must be filled. Lines that start with # or have under
    /// three cells are dropped after numbering, so Line stays true to the file.
    /// </summary>
    private readonly List<Link> _links = [.. File.ReadLines(file).Select(static (line, i) => (Cells: line.Split('.', '\t'), Line: i + 1))
        .Where(static line => line.Cells is [[not '#', ..], _, _, ..]).Select(static line => new Link(line.Line, line.Cells[0], line.Cells[1], line.Cells[2].TrimStart('!').Split('|'), line.Cells[2].StartsWith('!')))];

    public IEnumerable<Problem> Check()
    {
        foreach (var link in _links)
        {
            if (!Fits(link))
            {
                yield return new Problem(file, link.Line, link.Sheet, "", link.Column, "there is no such column");
                continue;
            }
            foreach (var entry in book[link.Sheet])
            {
                if (link.MustBeFilled && entry.List(link.Column).Length == 0) yield return entry.Fault(link.Column, $"it must name a row of {string.Join(" or ", link.Targets)}");
                foreach (var name in entry.List(link.Column).Where(name => !link.Targets.Any(target => Exists(target, link.Sheet, name))))
                    yield return entry.Fault(link.Column, $"there is no {string.Join(" or ", link.Targets)} \"{name}\"");
            }
        }
    }

    /// <summary>These rows, the rows that they name, and so on.</summary>
    public HashSet<Entry> ReachedFrom(IEnumerable<Entry> starts)
    {
        var bySheet = _links.Where(Fits).ToLookup(static link => link.Sheet);
        var (reached, open) = (new HashSet<Entry>(), new Stack<Entry>(starts));
        // Add refuses a row already reached, which ends the walk where rows name each other in a
        // circle.
        while (open.TryPop(out var entry))
            if (reached.Add(entry))
                foreach (var next in bySheet[entry.Sheet.Name].SelectMany(link => entry.List(link.Column)).Select(book.Find).OfType<Entry>()) open.Push(next);
        return reached;
    }

    /// <summary>
    /// Position 0 is refused like a missing column. An unknown sheet gives null, which is not above
    /// 0 either.
    /// </summary>
    private bool Fits(Link link) => book.SheetNamed(link.Sheet)?.ColumnOf(link.Column) > 0;

    /// <summary>
    /// For the sheet Unit, "Wolf" needs the sprite "Wolf_Icon". Any target without a case of its
    /// own is taken as a sheet's name.
    /// </summary>
    private bool Exists(string target, string sheet, string name) => target switch
    {
        "sprite" => built.Sprites.Contains(sheet == "Unit" ? name + "_Icon" : name),
        "sound" => built.Sounds.Contains(name),
        "grade" => Enum.IsDefined(typeof(GRADE_TYPE), name.Replace("_HAS", "", StringComparison.Ordinal)),
        _ => book.Find(target, name) is not null,
    };
}
