using System.Globalization;

namespace Tovrin.TableTool;

/// <summary>What the machine player's month has left in its folder: where he stood each evening, and what he met on which day.</summary>
public sealed class PlayedMonth
{
    private const int CurvesInAChart = 4;

    /// <summary>The columns of days.tsv: the day, these, and then the currencies.</summary>
    private const int Levels = 4, Power = 5;

    private readonly List<(string Name, IReadOnlyList<double> Values)> _columns;
    private readonly ILookup<string, string> _firsts;

    private PlayedMonth(string days, string firsts)
    {
        var rows = File.ReadLines(days).Select(static line => line.Split('\t')).ToList();
        // The curves begin with an empty day 0.
        _columns = [.. rows[0].Select((name, i) => (name, (IReadOnlyList<double>)[0, .. rows.Skip(1).Select(row => double.Parse(row[i], CultureInfo.InvariantCulture))]))];
        _firsts = File.ReadLines(firsts).Select(static line => line.Split('\t')).Where(static cells => !cells[1].StartsWith("popup", StringComparison.Ordinal))
            .ToLookup(static cells => cells[0], static cells => cells[1].Replace("chore ", "").Replace("Chore", ""));
    }

    public IEnumerable<Chart> Charts =>
    [
        new("The played month, by days", [.. _columns[1..(Levels + 1)]]),
        new("The party's power", _columns[Power]),
        .. _columns.Skip(Power + 1).OrderByDescending(static column => column.Values.Max()).Chunk(CurvesInAChart).Select(static some => new Chart("What he holds each evening", some)),
    ];

    /// <summary>Lines of a few names each.</summary>
    public IEnumerable<string> Openings => _firsts.SelectMany(static day => day.Chunk(5).Select(names => $"Day {day.Key}: {string.Join(", ", names)}"));

    /// <returns>Null while no month was played.</returns>
    public static PlayedMonth? In(string folder) =>
        File.Exists(Path.Combine(folder, "days.tsv")) ? new PlayedMonth(Path.Combine(folder, "days.tsv"), Path.Combine(folder, "firsts.tsv")) : null;
}
