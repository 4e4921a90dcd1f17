using System.Globalization;

namespace Tovrin.Server;

/// <summary>What is played for on a board, which decides how good the neighbours are at it.</summary>
internal enum Contest
{
    /// <summary>Level times 10,000, and the seconds to spare.</summary>
    Levels,

    /// <summary>The same in the Keyholes, whose levels are steeper.</summary>
    Keyholes,

    /// <summary>Seconds survived.</summary>
    Survival,

    /// <summary>Points of a week's raids.</summary>
    Raid,

    /// <summary>Levels alone.</summary>
    Depth,

    /// <summary>The games of skill, by the names of their events: a week's catch, the best climb, the best run of logs, a week's points.</summary>
    Fishing,
    Infinity_Stairs,
    LumberJack,
    Pinball,
}

/// <summary>One league in one season. It stands still from the season's end on.</summary>
/// <param name="End">Unix seconds.</param>
internal sealed record Board(string Id, Contest Contest, long Start, long End)
{
    /// <summary>The week in which the first weekly season began, and the Monday before 1970 from which weeks count.</summary>
    private const int FirstSeason = 2769;
    private const long Week = 7 * 24 * 60 * 60;
    private const long FirstMonday = -3 * 24 * 60 * 60;

    public long Until(long now) => Math.Min(now, End);

    /// <summary>
    /// Whether a score counts. The games play on their players' machines, so what one could reach must be believed; but what nobody can
    /// reach would decide for everybody else, above all in the raid, where the league is paid by its sum.
    /// </summary>
    public bool Takes(int score, long now) => now >= Start && now < End && score >= 0 && score <= Ceiling;

    /// <summary>Far above what years of play bring.</summary>
    private int Ceiling => Contest switch
    {
        Contest.Levels or Contest.Keyholes => 100_000_000,
        Contest.Survival => 24 * 60 * 60,
        // Less than the league's first reward asks for.
        Contest.Raid => 50_000,
        Contest.Depth => 10_000,
        _ => 10_000_000,
    };

    /// <param name="opened">When the server first heard of the board; for seasons that no table knows.</param>
    public static Board Find(string version, string league, string season, SeasonTables seasons, long opened)
    {
        var id = $"{version}/{league}/{season}".ToUpperInvariant();
        var isWorld = version == World;
        if (isWorld || league.StartsWith("EVENT", StringComparison.OrdinalIgnoreCase))
        {
            var (start, end, kind) = seasons.Find(isWorld, season) ?? (opened, long.MaxValue, "");
            return new Board(id, isWorld ? Contest.Depth : Enum.TryParse<Contest>(kind, out var game) ? game : Contest.Levels, start, end);
        }
        var contest = league.StartsWith("L_RAID", StringComparison.OrdinalIgnoreCase) ? Contest.Raid
            : league.Contains("DD_L", StringComparison.OrdinalIgnoreCase) ? Contest.Survival
            : Contest.Keyholes;
        if (!int.TryParse(season, CultureInfo.InvariantCulture, out var number)) return new Board(id, contest, opened, long.MaxValue);
        var begin = FirstMonday + (((long)FirstSeason + number) * Week);
        return new Board(id, contest, begin, begin + Week);
    }

    public const string World = "world";

    /// <summary>
    /// Who is good changes from board to board, but how many are good doesn't: the player knows what a place takes, and the raid's
    /// thresholds can rely on the league's sum.
    /// </summary>
    public IEnumerable<(Rival Rival, int Score)> Neighbours(long now) =>
        Rivals.All.OrderBy(rival => rival.Draw(Id)).Select((rival, index) => (rival, Score(rival, (index + 0.5) / Rivals.All.Count, now)));

    /// <summary>What a neighbour has reached by now: much at first, then less and less, in a few sittings a day.</summary>
    private int Score(Rival rival, double skill, long now)
    {
        const long Sitting = 8 * 60 * 60;
        var played = Until(now) - Start - (long)(rival.Draw(Id + "/late") * Sitting);
        if (played < 0) return 0;
        var days = (played / Sitting + 1) * Sitting / 86400.0;
        var reached = skill * skill * (1 - Math.Exp(-days / 2.5));
        // On the weekly boards the middle is what a player reaches in his first days, the tenth what he reaches in a month.
        var weekly = reached * Math.Sqrt(skill);
        var level = Contest == Contest.Keyholes ? (int)(24 * weekly) : 1 + (int)(60 * reached);
        return Contest switch
        {
            Contest.Survival => 90 + (int)(520 * weekly),
            Contest.Raid => (int)(7000 * weekly),
            Contest.Depth => level,
            Contest.Fishing => 6 + (int)(7000 * reached),
            Contest.Infinity_Stairs => 12 + (int)(900 * reached),
            Contest.LumberJack => 10 + (int)(700 * reached),
            Contest.Pinball => 20 + (int)(20000 * reached),
            Contest.Keyholes => (level * 10000) + 860 + (int)(rival.Draw($"{Id}/{level}") * 110),
            _ => (level * 10000) + 200 + (int)(rival.Draw($"{Id}/{level}") * 790),
        };
    }
}
