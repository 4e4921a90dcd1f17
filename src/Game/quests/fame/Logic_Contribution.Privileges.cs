using System.Globalization;

namespace Tovrin;

/// <summary>The list of what a level grants for good.</summary>
public static partial class Logic_Contribution
{
    public const string _DOT = "<sprite=0>";
    public const string _NEW = "<sprite=1>";
    public const string _HOT = "<sprite=2>";

    private static readonly string[] HOT_UPGRADE_STATS = ["UpgradeStat502003", "UpgradeStat502011", "UpgradeStat502012", "UpgradeStat502013", "UpgradeStat502014"];

    /// <summary>A line for each privilege of a level. Those that the player lacks come first; they and those that would grow are green.</summary>
    public static string GetStatDescText(int lv)
    {
        var held = StatsUpTo(Math.Min(lv, Record.contributionLevel)).ToDictionary();
        var (head, main) = ("", "");
        foreach (var (stat, sum) in StatsUpTo(lv))
        {
            var (name, shown) = (UtilDunmere.Localize(stat.descStrKey), Shown(stat, sum).ToString("#,0.###", CultureInfo.InvariantCulture));
            if (held.TryGetValue(stat, out var now))
                main += now == sum ? $"{_DOT}{name} + {shown}\n" : $"{_DOT}{name} {Green($" + {MathF.Round(MathF.Abs(Shown(stat, sum) - Shown(stat, now))):#,0}")}\n";
            else if (HOT_UPGRADE_STATS.Contains(stat.Key)) head = $"{_HOT}<b>{Green(name)}</b> + <b>{Green(shown)}</b>\n{head}";
            else head += $"{_NEW}{Green(name)}{Green($" + {shown}")}\n";
        }
        return head + main;
    }

    /// <summary>The same for a label, where numbered pictures would be resources.</summary>
    public static string GetStatLines(int lv) => GetStatDescText(lv).TrimEnd()
        .Replace(_DOT, "<sprite=pip-on> ").Replace(_NEW, "<sprite=star> ").Replace(_HOT, "<sprite=i-fire> ");

    private static IEnumerable<KeyValuePair<TableUpgradeStatData, float>> StatsUpTo(int level) =>
        TableAccess.GetUpgradeStats(Rows.Where(row => row.lv <= level).SelectMany(static row => row.upgradeStat))
            .GroupBy(static stat => stat, static (stat, all) => KeyValuePair.Create(stat, all.Sum(static one => one.addValue)));

    private static float Shown(TableUpgradeStatData stat, float sum) => stat.addUpgrade switch
    {
        UPGRADE_STAT.CAMP_TIME => sum * 60,
        UPGRADE_STAT.LOST_TREASURE_BOX or UPGRADE_STAT.EXP_BONUS => sum * 100,
        // These are factors, and a line says what is gained: twice as much is 100 percent more.
        UPGRADE_STAT.TREE_COUNT or UPGRADE_STAT.STONE_COUNT or UPGRADE_STAT.MEAT_COUNT => (sum - 1) * 100,
        _ => sum,
    };

    private static string Green(string text) => $"<color=#00FF03>{text}</color>";
}
