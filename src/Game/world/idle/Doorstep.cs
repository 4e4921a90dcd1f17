namespace Tovrin;

/// <summary>What the neighbours have left since the last claim, as it lies there at one moment.</summary>
public sealed partial class Doorstep
{
    public const string ExperienceKey = "Item009103";
    public const int Hour = 3600;

    /// <summary>Seconds before anything can be taken.</summary>
    public const float LeastTime = 600;

    public const int HoursBought = 2;
    public const int PriceOfHours = 20;

    private const int Day = 24 * Hour;

    /// <param name="addTime">Hours that are bought on top.</param>
    public Doorstep(int addTime = 0)
    {
        Row = LostTreasureBoxData.RowOf(Record.level);
        remainingTime = Record.GetLostIdleTime() + (addTime * Hour);
        if (Row is null) return;
        var dayTime = APIManager.GetNowUnixTime() % Day;
        Hourly = [.. Row.rewardItem.Zip(Row.rewardAmount, (key, perHour) => new Product(key, Gathered(perHour, remainingTime, ratio)))];
        Rare = [.. Row.rareRewardItem.Zip(Row.rareRewardAmount, Row.rareRewardTime)
            .Select((rare, slot) => new Product(rare.First, dayTime >= rare.Third && !Record.GetSpecial(slot) ? rare.Second : 0, slot))];
    }

    public static LostTreasureBoxData Record => UserDataManager.UserShop.lostBox;

    /// <summary>Seconds after which nothing more gathers.</summary>
    public static float maxTime => MathF.Round(UtilDunmere.Define("Define_IDLEREWARD_MAX_TIME"), MidpointRounding.AwayFromZero) * Hour;

    public static bool HasLevelReward => Record.getLevel < Record.level;

    public TableIdleRewardData? Row { get; }

    /// <summary>The share that upgrades add.</summary>
    public float ratio { get; } = TotalGlobalStat.GetStat(UPGRADE_STAT.LOST_TREASURE_BOX);

    /// <summary>Seconds that have gathered, also beyond <see cref="maxTime"/>.</summary>
    public float remainingTime { get; }

    public IReadOnlyList<Product> Hourly { get; } = [];

    /// <summary>Each comes once a day, from its own time of day on; until then, and once it is taken, its count is 0.</summary>
    public IReadOnlyList<Product> Rare { get; } = [];

    public IEnumerable<Product> Waiting => Hourly.Concat(Rare).Where(product => product.Count > 0);

    /// <summary>Whether it can be claimed.</summary>
    public bool IsSave() => remainingTime >= LeastTime && Waiting.Any();

    /// <summary>Whole items, and the bonus on them.</summary>
    public static int Gathered(int itemsPerHour, float seconds, float ratio)
    {
        var count = (int)Math.Max(0, (long)MathF.Min(seconds, maxTime) * itemsPerHour / Hour);
        return count + BonusOn(count, ratio);
    }

    public static int BonusOn(int count, float ratio) => ratio > 0 ? UtilDunmere.ToIntRound(ratio * count) : 0;
}
