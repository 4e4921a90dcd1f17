namespace Tovrin;

/// <summary>A long reward track that fills with one kind of progress.</summary>
public class MileFund
{
    private const int LastStep = 2;

    private Dictionary<int, List<string>>? mileGroup;

    public MileFund()
    {
    }

    public MileFund(int step) => this.step = step;

    /// <summary>The keys of the rows that were claimed, in the order of their claims.</summary>
    public Dictionary<REWARD_GRADE, List<string>> rewards { get; set; } = [];

    /// <summary>1 or 2: which package and which rows are current.</summary>
    public int step { get; set; }

    /// <summary>Unused by the types whose score is read from the player.</summary>
    public float score { get; set; }

    public void AddScore(float add, GUIDE_QUEST type)
    {
        if (type is not (GUIDE_QUEST.USER_LV or GUIDE_QUEST.PUB or GUIDE_QUEST.POWER or GUIDE_QUEST.FAME))
        {
            score = MathF.Min(score + add, float.MaxValue);
            SaveJournal.Note(this, (long)add, change => score = MathF.Max(0, score + change));
        }
        if (Receivable(type).Any()) UIStateManager.Send(EventMessageKeys.NEWBIE_SHOP_NOTE_UPDATE, true);
    }

    public float GetMileFundScore(GUIDE_QUEST type) => type switch
    {
        GUIDE_QUEST.USER_LV => UserDataManager.User.Level + 1,
        GUIDE_QUEST.PUB => UserDataManager.UserShop.PubCount,
        GUIDE_QUEST.POWER => UtilDunmere.ToIntRound(LiveField.Units?.GetPower() ?? 0),
        GUIDE_QUEST.FAME => UserDataManager.UserHero.GetTotalHeroLv(),
        // A lamp burns from its payment on, but is counted only when its sheet has lifted.
        GUIDE_QUEST.REMOVE_FOG => MathF.Max(score, GuideCounts.LampsLit),
        _ => score,
    };

    /// <summary>The keys of the fund's rows, by step.</summary>
    public Dictionary<int, List<string>> MileGroup(GUIDE_QUEST type) => mileGroup ??= TableAccess.RowsOf(TableAccess.GetTableMilestonFundDictionary())
        .Where(row => row.requireType == type).GroupBy(static row => row.step).ToDictionary(static rows => rows.Key, static rows => rows.Select(static row => row.Key).ToList());

    /// <summary>Those of the current step.</summary>
    public IEnumerable<TableMilestonFundData> Rows(GUIDE_QUEST type) =>
        (MileGroup(type).GetValueOrDefault(step) ?? []).Select(TableAccess.GetTableMilestonFundData).OfType<TableMilestonFundData>();

    /// <summary>What can be taken in the current step, the free rewards first.</summary>
    public IEnumerable<(REWARD_GRADE Grade, TableMilestonFundData Row)> Receivable(GUIDE_QUEST type) =>
        from grade in (REWARD_GRADE[])[REWARD_GRADE.NORMAL, REWARD_GRADE.PREMIUM]
        from row in Rows(type)
        where IsReceivableReward(grade, row.Key)
        select (grade, row);

    public bool IsReceivedReward(REWARD_GRADE grade, string key) => rewards.GetValueOrDefault(grade)?.Contains(key) == true;

    public bool IsReceivableReward(REWARD_GRADE grade, string key) => TableAccess.GetTableMilestonFundData(key) is not null && !IsReceivedReward(grade, key) && !IsLock(grade, key);

    public bool IsLock(REWARD_GRADE grade, string key) => TableAccess.GetTableMilestonFundData(key) is { } row
        && ((grade == REWARD_GRADE.PREMIUM && !Logic_MilestoneFund.IsPurchasePackage(row.requireType, row.step)) || GetMileFundScore(row.requireType) < row.requireExp);

    public void ReceiveReward(REWARD_GRADE grade, string key, GUIDE_QUEST requireType)
    {
        if (IsReceivedReward(grade, key)) return;
        rewards.Entry(grade).Add(key);
        LogManager.Send(LogData.Create("Log_SEASON_PASS").Add(ParameterKey.ACHIVE_CAT, "MILESTONE_FUND")
            .Add(ParameterKey.TYPE, Logic_MilestoneFund.GetMilestoneFundPackageKey(key)).Add(ParameterKey.ACHIVE_ID, TableAccess.GetTableMilestonFundData(key)?.index ?? 0));
        var rows = Rows(requireType).Count();
        if (step < LastStep && Taken(REWARD_GRADE.NORMAL) >= rows && Taken(REWARD_GRADE.PREMIUM) >= rows) step = LastStep;
    }

    public void RollBackData(REWARD_GRADE grade, string key, int step)
    {
        this.step = step;
        rewards.GetValueOrDefault(grade)?.Remove(key);
    }

    private int Taken(REWARD_GRADE grade) => rewards.GetValueOrDefault(grade)?.Count ?? 0;
}
