using System.Globalization;

namespace Tovrin;

/// <summary>Who fights whom in the arena. Units go by their keys or the names of their figures.</summary>
public sealed record MatchUp(string Name, IReadOnlyList<string> Heroes, int HeroLevel, IReadOnlyList<string> Monsters, int MonsterLevel, int Seed = 1)
{
    private const int MostSeconds = 180;

    /// <summary>"Wick, 5 GreyLint" are one Wick and five Grey Lints.</summary>
    public static IReadOnlyList<string> Crowd(string text) => [.. text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
        .SelectMany(entry => entry.Split(' ') is [var count, var name] ? Enumerable.Repeat(name, int.Parse(count, CultureInfo.InvariantCulture)) : [entry])];

    /// <summary>The rows of a file with the columns name, party, level, monsters, level, seed.</summary>
    public static IEnumerable<MatchUp> Read(string file) => File.ReadLines(file)
        .Select((line, index) => (Cells: line.Split('\t'), Number: index + 1)).Skip(1).Where(row => row.Cells is not [""])
        .Select(row => Parse(row.Cells) ?? throw new InvalidDataException($"{file}({row.Number}): a row is name, party, level, monsters, level, seed"));

    private static MatchUp? Parse(string[] cells) =>
        cells.Length == 6 && int.TryParse(cells[2], out var heroLevel) && int.TryParse(cells[4], out var monsterLevel) && int.TryParse(cells[5], out var seed)
            ? new MatchUp(cells[0], Crowd(cells[1]), heroLevel, Crowd(cells[3]), monsterLevel, seed)
            : null;

    /// <summary>Plays it in a program begun anew, until one side lies or the time is over.</summary>
    public MatchResult Play()
    {
        Holders.Reset();
        try
        {
            var arena = Arena.Open(Seed);
            arena.Muster(this);
            DPS.OnStartDPSMeasurment();
            var decided = Frame.Run(MostSeconds, () => arena.IsDecided);
            var winner = !decided ? (TEAM?)null : Arena.Heroes.Exists(hero => !hero.IsDead()) ? TEAM.PLAYER : TEAM.ENEMY;
            return new MatchResult(winner, Clock.Time, [.. Arena.Heroes.Select(MatchResult.Share.Of)]);
        }
        finally
        {
            Chance.Reset();
        }
    }
}

/// <param name="Winner">Null when the time ran out.</param>
public sealed record MatchResult(TEAM? Winner, double Seconds, IReadOnlyList<MatchResult.Share> Shares)
{
    /// <param name="Health">The part that is left.</param>
    public sealed record Share(string Hero, ulong Dealt, ulong Healed, ulong Taken, float Health)
    {
        public static Share Of(UnitActor hero)
        {
            var did = DPSManager.Instance.GetDpsData(hero) ?? new DPSData();
            return new Share(hero.TableUnitData.prefab.Split('_')[^1], did.dmg, did.heal, did.tDmg, hero.GetHPRateNonShield());
        }
    }
}
