namespace Tovrin;

/// <summary>Bonuses that hold for the whole account: from fame, the fame office and the worn title. Asking is a lookup; only <see cref="UpdateStat"/> walks the tables.</summary>
public static class TotalGlobalStat
{
    private static readonly Held<Totals> Current = new(static () => new Totals());

    /// <summary>Those of the present game.</summary>
    private static Totals Sums
    {
        get
        {
            if (Current.Value.Of != UserDataManager.UserHero) UpdateStat();
            return Current.Value;
        }
    }

    public static float GetStat(UPGRADE_STAT stat) => UserDataManager.IsLoaded ? Sums.Stats.GetValueOrDefault(stat) : 0;

    public static void UpdateStat()
    {
        // Asking for the title may end it, and that rebuilds the totals by itself: it comes before anything is added up.
        var title = UserDataManager.User.portrait.GetEquipData()?.TblPortrait;
        var officeLevel = UserDataManager.User.contributionData.contributionLevel;
        var office = TableAccess.RowsOf(TableAccess.GetTableContributionDictionary()).Where(row => row.lv <= officeLevel).SelectMany(static row => row.upgradeStat);

        var totals = Current.Value = new Totals { Of = UserDataManager.UserHero };
        foreach (var bonus in totals.Of.ReachedFameStats().Concat(TableAccess.GetUpgradeStats(office.Concat(title?.upGradeStat ?? []))))
            if (bonus.addUpgrade != UPGRADE_STAT.NONE) totals.Stats[bonus.addUpgrade] = totals.Stats.GetValueOrDefault(bonus.addUpgrade) + bonus.addValue;

        LiveField.Units?.CheckMaxHeroCnt();
        UserDataManager.UserQuest.AddGuideQst(GUIDE_QUEST.HERO_MAX, 1);
    }

    /// <summary>How many times as much a tree, a rock or a beast gives.</summary>
    public static int GetDropResourceRate(RESOURCE_TYPE type) => Math.Max(1, type switch
    {
        RESOURCE_TYPE.TREE => Rounded(UPGRADE_STAT.TREE_COUNT),
        RESOURCE_TYPE.STONE => Rounded(UPGRADE_STAT.STONE_COUNT),
        RESOURCE_TYPE.MEAT => Rounded(UPGRADE_STAT.MEAT_COUNT),
        _ => 1,
    });

    /// <summary>The extra pieces that a guest of this grade brings to the pub.</summary>
    public static int AddPubHeroCardCount(GRADE_TYPE grade) =>
        grade is >= GRADE_TYPE.NORMAL and <= GRADE_TYPE.LEGEND ? Rounded(UPGRADE_STAT.PUB_H_CARD_NORMAL + (int)grade) : 0;

    /// <summary>Seconds of camping a day.</summary>
    public static int GetCampTime() => (UtilDunmere.DefineInt("Define_DEFAULT_CAMP_TIME") + Rounded(UPGRADE_STAT.CAMP_TIME)) * 60;

    /// <summary>Whether the HUD may offer the speed boost.</summary>
    public static bool IsDisplay() =>
        UserDataManager.User is { trBtn: true } && (UserDataManager.GetCurWorldType() is WORLD_TYPE.MAIN or WORLD_TYPE.INFINITY || LiveField.Kind == FIELD_TYPE.FIELD);

    public static bool IsSpeedUp() => IsDisplay() && UserDataManager.User.speedUpTime > APIManager.GetNowUnixTime();

    private static int Rounded(UPGRADE_STAT stat) => UtilDunmere.ToIntRound(GetStat(stat));

    private sealed class Totals
    {
        /// <summary>The game that they were added up for: another one that is loaded needs its own.</summary>
        public UserHero? Of { get; init; }

        public Dictionary<UPGRADE_STAT, float> Stats { get; } = [];
    }
}
