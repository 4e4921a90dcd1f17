namespace Tovrin.TableTool;

/// <summary>No circle of exchanges that nothing limits may gain, and no bundle may cost more than twice or less than half of what its goods are worth.</summary>
public static class ExchangeRules
{
    private const double Leeway = 2;

    /// <summary>A gain below this is only rounding.</summary>
    private const double Gain = 1.001;

    public static IEnumerable<Problem> Check(Book book, Rates rates)
    {
        var exchanges = new Exchanges(book);
        var bundles = exchanges.Bundles().ToList();
        return [.. Bundles(bundles, rates), .. Circles([.. bundles.Concat(exchanges.Others()).Where(static exchange => exchange.IsEndless)], rates)];
    }

    private static IEnumerable<Problem> Bundles(List<Exchange> bundles, Rates rates) =>
        from exchange in bundles
        let times = rates.Of(exchange.Brings) / rates.Of(exchange.Costs)
        where times is < 1 / Leeway or > Leeway
        select exchange.Row.Fault(exchange.Column, $"its goods are worth {times:0.00} times what they cost");

    /// <summary>
    /// For each good, how much of it one unit of every other good can become in the end. Whoever pays with one of it and can have more than one has found a circle.
    /// Of several goods that are paid together, only the dearest counts.
    /// </summary>
    private static IEnumerable<Problem> Circles(List<Exchange> exchanges, Rates rates)
    {
        var ways = exchanges.Select(exchange => (Exchange: exchange, Paid: exchange.Costs.MaxBy(cost => rates.Of(cost.Item) * cost.Count ?? 0))).ToLookup(static way => way.Paid.Item);
        var told = new HashSet<string>();
        foreach (var start in ways.Select(static way => way.Key))
        {
            var becomes = new Dictionary<string, double> { [start] = 1 };
            double Worth((Exchange Exchange, Amount Paid) way) => way.Exchange.Brings.Sum(good => becomes.GetValueOrDefault(good.Item) * good.Count) / way.Paid.Count;
            for (var (round, changes) = (0, true); changes && round < ways.Count; round++)
            {
                changes = false;
                foreach (var from in ways.Where(from => from.Key != start))
                    if (from.Max(Worth) is var best && best > becomes.GetValueOrDefault(from.Key) * Gain) (becomes[from.Key], changes) = (best, true);
            }
            var way = ways[start].MaxBy(Worth);
            if (Worth(way) > Gain && told.Add(way.Exchange.Row.Key))
                yield return way.Exchange.Row.Fault(way.Exchange.Column, $"it begins a circle that makes {Worth(way):0.00} {start} of one");
        }
    }
}
