/*
 * Runs the whole content check and returns one list of problems. Run reads every table set first,
 * with cell faults gathered in a shared list, and returns at once if there are any. Otherwise it
 * builds one Book over all sheets, loads translations, links and rates, and hands these to the
 * groups of rules, whose findings are joined in a fixed order. The example tables are read apart,
 * into a Book of their own.
 */
namespace Tovrin.TableTool;

public static class Checks
{
    /// <summary>Everything that is wrong with the shipped content; rules among sheets only once each cell is right.</summary>
    /// <param name="index">The build's list of where pictures, sounds and maps lie.</param>
    public static List<Problem> Run(string content, string source, string index)
    {
        var problems = new List<Problem>();
        // ToList makes the reading happen here. Left lazy, problems would still be empty at the
        // test below.
        var sheets = TableSet.All(content).SelectMany(set => set.Read(problems)).ToList();
        if (problems.Count > 0) return problems;
        var (book, built) = (new Book(sheets), new BuiltContent(index));
        var translations = Translation.All(content);
        var links = new Links(book, Path.Combine(content, "links.tsv"), built);
        var rates = new Rates(book, Path.Combine(content, "rates.tsv"));
        return
        [
            .. TextRules.Check(sheets, translations, built), .. new StyleRules(book, Translation.FolderIn(content), translations).Check(),
            .. TableSet.All(content)[0].Notes.Check(sheets), .. links.Check(), .. ParallelLists.Check(book), .. new SingleSheetRules(book, built).Check(),
            .. new WorldRules(book, built, links).Check(), .. LiteralKeys.Check(sheets, source, Path.Combine(content, "Prefab")),
            .. CheckExamples(TableSet.Examples(source), built),
            .. new FieldRules(book, built, source, Path.Combine(content, "Prefab")).Check(),
            .. PriceRules.Check(book),
            .. PromiseRules.Check(book, TableSet.All(content)[0].Notes),
            .. new ReachRules(book, built, source).Check(),
            .. new EventRules(book, built).Check(),
            .. ShopRules.Check(book, rates),
            .. ExchangeRules.Check(book, rates),
            .. ArcadeRules.Check(book),
            .. new StoryRules(book, built).Check(),
            .. OutingRules.Check(book),
            .. new ChanceRules(book).Check(),
            .. AbyssRules.Check(book),
        ];
    }

    private static IEnumerable<Problem> CheckExamples(TableSet set, BuiltContent built)
    {
        if (!Directory.Exists(set.Folder)) return [];
        var problems = new List<Problem>();
        var sheets = set.Read(problems);
        // Here too cell faults come alone; the links are checked only without them, against the
        // links.tsv one folder above the set.
        return problems.Count > 0 ? problems : new Links(new Book(sheets), Path.Combine(set.Folder, "..", "links.tsv"), built).Check();
    }
}
