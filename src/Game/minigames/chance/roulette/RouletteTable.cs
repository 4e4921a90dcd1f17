namespace Tovrin;

public enum RouletteType
{
    Normal,
    Gold,
    ADS,
    Lucky,
}

/// <summary>What lies on one plate.</summary>
public sealed record RouletteData(string key, int rewardCount);

/// <summary>What lies on the wheels for the chosen prize and the bet. These two and an open offer last while the program runs, and are not saved.</summary>
public static class RouletteTable
{
    public const int Category = 1;
    public const int Plates = 8;
    public const int HighestBet = 10;

    private const int LuckyTargetFactor = 5;

    private sealed class Choice
    {
        public string Target = "";
        public bool IsLucky;
        public int Bet = 1;
    }

    private static readonly Held<Choice> Now = new(static () => new Choice());

    /// <summary>The item on the first plate; empty until one is chosen.</summary>
    public static string userselectKey { get => Now.Value.Target; set => Now.Value.Target = value; }

    /// <summary>The lucky wheel has paid, and offers one more spin for gleams.</summary>
    public static bool isLucky { get => Now.Value.IsLucky; set => Now.Value.IsLucky = value; }

    public static int Bet { get => Now.Value.Bet; set => Now.Value.Bet = Math.Clamp(value, 1, HighestBet); }

    public static TableEventGachaData? Target => Rows.FirstOrDefault(static row => row.rewardType == userselectKey);

    public static List<RouletteData> Multipliers =>
        [.. Rows.Where(static row => row.rewardGrade == GRADE_TYPE.UNIQUE).Select(static row => new RouletteData(row.rewardType, row.rewardCount))];

    private static IEnumerable<TableEventGachaData> Rows => TableAccess.RowsOf(TableAccess.GetTableEventGachaDictionary()).Where(static row => row.category == Category);

    /// <summary>The plates of the main or the lucky wheel, with the counts that the bet pays.</summary>
    public static List<RouletteData> Prizes(bool lucky) =>
    [
        new(Target?.rewardType ?? "", (Target?.rewardCount ?? 0) * Bet * (lucky ? LuckyTargetFactor : 1)),
        .. from row in Rows
           where row.drawWeight == 1 && row.rewardGrade == (lucky ? GRADE_TYPE.RARE : GRADE_TYPE.NORMAL)
           select new RouletteData(row.rewardType, row.rewardCount * Bet),
    ];

    /// <summary>Where a wheel comes to rest: a little off the plate's middle, and never on its neighbour.</summary>
    public static float GetTargetAngle(int rotateCount, int index)
    {
        const int Step = 360 / Plates, Play = (Step / 2) - 10;
        return (rotateCount * 360) + (Step * index) + Chance.Range(-Play, Play);
    }

    public static void Choose(string item, EventData record)
    {
        userselectKey = item;
        LogManager.Send(LogData.Create("Log_EVENT_ROULETTE_REWARD_SELECT").Add(ParameterKey.ACHIVE_CAT, RouletteSpin.Trigger).Add(ParameterKey.TYPE, "REWARD_SELECT")
            .Add(ParameterKey.ACHIVE_ID, item).Add(ParameterKey.CNT, Target?.rewardCount ?? 0).Add(ParameterKey.DTL, record.GetLogEventIndex()));
    }
}
