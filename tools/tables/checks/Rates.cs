using System.Globalization;

namespace Tovrin.TableTool;

/// <summary>rates.tsv says what goods are worth, in gleams. A hero's card is worth the blank one of his grade.</summary>
public sealed class Rates(Book book, string file)
{
    private readonly Dictionary<string, double> _gleams = File.ReadLines(file).Where(static line => line is [not '#', ..]).Select(static line => line.Split('\t'))
        .ToDictionary(static cells => cells[0], static cells => double.Parse(cells[1], CultureInfo.InvariantCulture));

    private readonly Dictionary<string, string> _blanks = book["Item"].Where(static item => item["itemDetailKey"].StartsWith("PIECE_", StringComparison.Ordinal))
        .ToDictionary(static item => item["itemGrade"], static item => item.Key);

    public double? Of(string item) =>
        _gleams.TryGetValue(item, out var rate) ? rate
        : book.Find("Item", item) is { } card && card["itemType"] == "HERO" && _blanks.TryGetValue(card["itemGrade"], out var blank) ? _gleams[blank] : null;

    /// <returns>Null when one of the goods has no rate.</returns>
    public double? Of(IEnumerable<Amount> goods) =>
        goods.Select(good => Of(good.Item) * good.Count).Aggregate((double?)0, static (sum, worth) => sum + worth);
}

public readonly record struct Amount(string Item, double Count);
