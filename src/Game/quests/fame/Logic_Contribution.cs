/*
 * Answers questions about the player's standing by comparing the saved record with the table of
 * levels, and changes neither. The record gives the level, the total paid in and the gifts taken;
 * the table gives what each level costs and brings. ContributionData asks HasEnoughExp and
 * IsMaxLevel in turn while it raises levels, and the counter and the popups ask the rest to decide
 * what to show and what may be taken.
 */
namespace Tovrin;

/// <summary>The counter of the Office of Good Standing: gold bars paid in raise a level, and every level gives something.</summary>
public static partial class Logic_Contribution
{
    private static ContributionData Record => UserDataManager.User.contributionData;

    private static IEnumerable<TableContributionData> Rows => TableAccess.RowsOf(TableAccess.GetTableContributionDictionary());

    public static int GetContributionLevel() => Record.contributionLevel;

    public static int GetContributionExp() => Record.contributionExp;

    public static TableContributionData? FindRow(int level) => Rows.FirstOrDefault(row => row.lv == level);

    public static string? FindContributionKey(int level) => FindRow(level)?.Key;

    public static string? GetCurContributionKey() => FindContributionKey(Record.contributionLevel);

    /// <summary>The total at which the player leaves this level.</summary>
    public static int GetRequestExp(int level) => FindRow(level)?.reqExp ?? 0;

    /// <summary>
    /// Rests on the rows being numbered from 0 without a gap: eleven rows are levels 0 to 10, so
    /// the last is 10.
    /// </summary>
    public static int GetMaxLevel() => Rows.Count() - 1;

    public static bool IsMaxLevel() => Record.contributionLevel >= GetMaxLevel();

    /// <summary>
    /// A level without a row costs 0 and so counts as paid for; IsMaxLevel is what ends the climb
    /// in CheckLevelUp.
    /// </summary>
    public static bool HasEnoughExp() => Record.contributionExp >= GetRequestExp(Record.contributionLevel);

    public static bool HasReceivableDailyReward() => UtilDunmere.GetDayInterval(Record.stemp) > 0;

    public static bool IsReceivedLvReward(string key) => Record.receivedLvupReward.Contains(key);

    /// <summary>
    /// If no row is found, its lv is null and the comparison is false.
    /// </summary>
    public static bool IsEnoughRewardLevel(string? key) => Record.contributionLevel >= TableAccess.GetTableContributionData(key)?.lv;

    public static bool HasReceivableLvReward() => !GetRewards(Record.contributionLevel).TrueForAll(IsReceivedLvReward);

    public static bool HasContributionNote() => HasReceivableDailyReward() || HasReceivableLvReward();

    /// <summary>The keys of the levels up to this one that bring a gift. Only they add to the daily reward.</summary>
    public static List<string> GetRewards(int level) => [.. Rows.Where(row => row.lv <= level && row.lvUpReward.Count > 0).Select(static row => row.Key)];

    public static string GetDisplayContributionExp(string? key)
    {
        if (IsMaxLevel()) return UtilDunmere.Localize("LocalizeUICommon000011");
        var needed = TableAccess.GetTableContributionData(key)?.reqExp ?? 0;
        return Record.contributionExp >= needed ? UtilDunmere.Localize("LocalizeUIRaid000006") : $"{Record.contributionExp} / {needed}";
    }

    /// <summary>
    /// A level that costs nothing, a missing row and the last level give a full bar, which also
    /// avoids dividing by zero. The share is not capped here: 150 paid towards 100 gives 1.5.
    /// </summary>
    public static float GetSliderValue(string? key) =>
        !IsMaxLevel() && TableAccess.GetTableContributionData(key) is { reqExp: > 0 } row ? (float)Record.contributionExp / row.reqExp : 1;

    public static Sprite? GetFameIconSprite(int level) => ResourceManager.GetSprite(level switch
    {
        >= 10 => "UI_Fame_23",
        >= 5 => "UI_Fame_22",
        _ => "UI_Fame_21",
    });
}
