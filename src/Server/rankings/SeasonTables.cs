using System.Globalization;

namespace Tovrin.Server;

/// <summary>When events and abyss seasons begin and end, read from the game's own tables.</summary>
internal sealed class SeasonTables
{
    private readonly Dictionary<string, (long Start, long End, string Kind)> _events;
    private readonly Dictionary<string, (long Start, long End, string Kind)> _abyss;

    /// <param name="folder">Holds the tables as tab-separated text; without it these seasons have no end.</param>
    public SeasonTables(string? folder)
    {
        _events = Read(folder, "EventInfo.tsv", "Index");
        _abyss = Read(folder, "AbyssSchedule.tsv", "eventCategory");
        // Those that a player has at any time begin at 1.
        var dated = _events.Values.Where(static times => times.Start > 1).ToList();
        Calendar = dated.Count == 0 ? (0, long.MaxValue) : (dated.Min(static times => times.Start), dated.Max(static times => times.End));
    }

    /// <summary>From the first event to the last.</summary>
    public (long Start, long End) Calendar { get; }

    /// <returns>With the type of the event, as its table names it.</returns>
    public (long Start, long End, string Kind)? Find(bool abyss, string season) =>
        (abyss ? _abyss : _events).TryGetValue(season, out var times) ? times : null;

    private static Dictionary<string, (long Start, long End, string Kind)> Read(string? folder, string file, string keyColumn)
    {
        var seasons = new Dictionary<string, (long, long, string)>();
        var path = folder is null ? null : Path.Combine(folder, file);
        if (!File.Exists(path)) return seasons;
        var rows = File.ReadLines(path).Select(line => line.Split('\t')).ToArray();
        var (key, start, end) = (Column(keyColumn), Column("startTime"), Column("endTime"));
        var kind = Array.IndexOf(rows[0], "EventType");
        foreach (var row in rows.Where(row => row.Length > Math.Max(key, end) && !row[0].StartsWith("DB_", StringComparison.Ordinal)))
        {
            // An end of 0 belongs to events that last as long as the player's own window.
            if (long.TryParse(row[end], CultureInfo.InvariantCulture, out var until) && until > 0)
                seasons[row[key]] = (long.TryParse(row[start], CultureInfo.InvariantCulture, out var from) ? from : 0, until, row.ElementAtOrDefault(kind) ?? "");
        }
        return seasons;

        int Column(string name)
        {
            var at = rows.Length == 0 ? -1 : Array.IndexOf(rows[0], name);
            return at >= 0 ? at : throw new InvalidDataException($"{path}: no column {name}");
        }
    }
}
