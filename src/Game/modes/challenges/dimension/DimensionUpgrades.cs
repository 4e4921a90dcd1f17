namespace Tovrin;

/// <summary>Each cleared level of the Keyholes has brought one upgrade, drawn by lot. It counts only in there.</summary>
public static class DimensionUpgrades
{
    private static readonly string[] Kinds = ["Define_DIMENSION_HP_STAT", "Define_DIMENSION_ATK_STAT"];

    /// <summary>By level.</summary>
    public static List<string> Earned => UserDataManager.UserHero.dimensionUpgrades;

    /// <summary>All that can be drawn: health, then damage, each in rising grades.</summary>
    public static List<string> Pool => [.. Settings.SelectMany(static row => row.strVal)];

    private static IEnumerable<TableDefineData> Settings => Kinds.Select(TableAccess.GetTableDefineData).OfType<TableDefineData>();

    public static TableUpgradeStatData? At(int level) => TableAccess.GetTableUpgradeStatData(Earned.ElementAtOrDefault(level));

    public static GRADE_TYPE GradeOf(string key) => (GRADE_TYPE)Settings.Select(row => row.strVal.IndexOf(key)).FirstOrDefault(static place => place >= 0);

    /// <summary>Only the first clear of a level brings one.</summary>
    public static void Earn(int level)
    {
        while (Earned.Count <= level) Earned.Add(Draw());
        UserDataManager.UserHero.ResetDimensionPassiveStat();
    }

    /// <summary>After it was paid for: price and result go into the file together.</summary>
    public static void Redraw(int level)
    {
        Earn(level);
        Earned[level] = Draw();
        UserDataManager.UserHero.ResetDimensionPassiveStat();
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
    }

    /// <summary>Glass for another draw right after a run.</summary>
    public static int RollCost(int level, int rollsSoFar)
    {
        var cost = UtilDunmere.ToIntRound(UtilDunmere.Define("Define_DIMENSION_ROLL_COST") * MathF.Pow(UtilDunmere.Define("Define_DIMENSION_ROLL_COST_LEVEL"), level));
        for (var i = 0; i < rollsSoFar; i++) cost = UtilDunmere.ToIntRound(cost * UtilDunmere.Define("Define_DIMENSION_ROLL_COST_ADD"));
        return cost;
    }

    /// <summary>The sum of one stat, and in green what one level adds to it.</summary>
    public static string TotalText(UNIT_STAT stat, int level = -1)
    {
        var total = UtilDunmere.ToIntRound(TableAccess.GetUpgradeStats(Earned).Where(row => row.addStat == stat).Sum(static row => row.addValue));
        return At(level) is { addValue: > 0 } own && own.addStat == stat ? $"{total}<color=#5AFF5A>(+{UtilDunmere.ToIntRound(own.addValue)})" : $"{total}";
    }

    public static string Describe(TableUpgradeStatData row) => UtilDunmere.LocalizeFormat(
        "LocalizeUIUISkillSlotCell000002", UtilDunmere.Localize(row.UpgradeTarget), UtilDunmere.LocalizeFormat(row.descStrKey, GearTexts.Value(row)));

    private static string Draw() => Pool[Math.Max(0, UtilDunmere.RandomIndex([.. Settings.SelectMany(static row => row.value)]))];
}
