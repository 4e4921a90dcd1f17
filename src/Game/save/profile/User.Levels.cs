/*
 * Turns experience into levels, and steps of training into bonuses. AddExp works against a cached
 * row for the next level, which must be looked up again after each change of Level. Levelup raises
 * the packed TrainingLevel, hands out the lasting gains of just the new steps, and then has
 * UpdateLevelStat rebuild the heroes' bonuses from all steps reached. Lasting gains go into the
 * save journal with a callback that can change them again; the heroes' bonuses are derived, so
 * they are simply summed anew.
 */
namespace Tovrin;

/// <summary>The player's level, and the training that helps all heroes.</summary>
public partial class User
{
    private const int SpecialStep = 10000;
    private const int LargestParty = 10;

    /// <summary>The journal counts in whole numbers.</summary>
    private const double BonusUnits = 1e6;

    private readonly Dictionary<UNIT_STAT, LevelStatData> levelStatDatas = [];

    /// <summary>The row of the next level; none at the highest.</summary>
    private TableUserLevelData? tableUserLevelData;

    /// <summary>Only the step itself; the game calls <see cref="UserDataManager.AddExp"/>.</summary>
    /// <returns>The levels gained.</returns>
    public int AddExp(int exp)
    {
        LookUpNextLevel();
        if (tableUserLevelData is null)
        {
            // With no next row GetExpRate divides by 1, so an Exp of 1 shows a full bar. The
            // totals below are skipped, and experience at the highest level isn't counted.
            Exp = 1;
            return 0;
        }
        tExp = Total(tExp, exp);
        Exp = Bounded((long)Exp + exp);
        if (UserDataManager.IsCamping) campExp = Bounded((long)campExp + exp);

        var before = Level;
        // One gain can cross several levels: with 270 Exp and needs of 100 and then 150, two
        // levels are gained and 20 Exp remain. The loop also ends when no further row exists.
        while (tableUserLevelData is { } next && Exp >= next.needExp)
        {
            Level++;
            Exp -= next.needExp;
            Logic_SleepMode.SetDirty();
            LookUpNextLevel();
        }
        return Level - before;
    }

    public float GetExpRate() => Math.Clamp((float)Exp / (tableUserLevelData?.needExp ?? 1), 0, 1);

    /// <summary>Raises one line of training by some steps.</summary>
    /// <param name="isAll">The player asked for as many as could be paid.</param>
    public void Levelup(UPGRADE_TYPE upgradeType, int up, bool isAll = false)
    {
        if (upgradeType is UPGRADE_TYPE.TRAINING_DEFAULT or UPGRADE_TYPE.TRAINING_SPECIAL)
        {
            var isSpecial = upgradeType == UPGRADE_TYPE.TRAINING_SPECIAL;
            TrainingLevel += isSpecial ? up * SpecialStep : up;
            var reached = TrainingSteps(upgradeType);
            UserDataManager.UserQuest.AddQuest(QUEST_TYPE.TRAINING, "", 1);

            var log = LogData.Create("Log_TRAINING_UPGRADE")
                .Add(ParameterKey.ACHIVE_CAT, "TRAINING")
                .Add(ParameterKey.TYPE, isSpecial ? "SPECIAL" : "NORMAL")
                .Add(ParameterKey.ACHIVE_LV, reached);
            LogManager.Send(isSpecial ? log : log.Add(ParameterKey.DTL, isAll.ToString()));

            // A row's level is the number of steps taken before it, so going from 5 to 8 steps
            // applies rows 5, 6 and 7. Older rows must not run again, because their gains are
            // lasting.
            for (var level = reached - up; level < reached; level++) UpgradeGlobalStat(upgradeType, level);
        }
        // ALL raises no step and gets here directly. The sums must be rebuilt before the message
        // tells the heroes to reset.
        UpdateLevelStat();
        GameStateManager.Send(EventMessageKeys.Reset_Hero_Stat);
    }

    /// <summary>Gives the account what one step of training gives it for good.</summary>
    public void UpgradeGlobalStat(UPGRADE_TYPE type, int level)
    {
        if (type is not (UPGRADE_TYPE.TRAINING_DEFAULT or UPGRADE_TYPE.TRAINING_SPECIAL)) return;
        // A step without a row passes null, which matches no case and gives nothing.
        UpgradeGlobalStat(TrainingRows(type).FirstOrDefault(row => row.level == level)?.TableUpgradeStatData);
    }

    /// <summary>The journal notes what this adds.</summary>
    public void UpgradeGlobalStat(TableUpgradeStatData? tableUpgradeData)
    {
        switch (tableUpgradeData?.addUpgrade)
        {
            case UPGRADE_STAT.EXP_BONUS:
                ExpBonus += tableUpgradeData.addValue;
                // A bonus of 0.05 is noted as 50000 millionths, and the callback divides by the
                // same unit.
                SaveJournal.Note(nameof(ExpBonus), (long)Math.Round(tableUpgradeData.addValue * BonusUnits), change => ExpBonus += (float)(change / BonusUnits));
                break;
            case UPGRADE_STAT.HERO_MAX:
                var heroes = UserDataManager.UserHero;
                // With 9 places and a row that gives 2, only 1 is added. The journal gets this
                // limited number, so taking it back can't remove more than was given.
                var more = Math.Min(UtilDunmere.ToIntRound(tableUpgradeData.addValue), LargestParty - heroes.HeroMax);
                SaveJournal.Note(nameof(heroes.HeroMax), more, AddPlaces);
                AddPlaces(more);
                break;
            case UPGRADE_STAT.RETURN:
                IsReturn++;
                SaveJournal.Note(nameof(IsReturn), 1, change => IsReturn = Bounded(IsReturn + change));
                rBtn = true;
                UIStateManager.Send(EventMessageKeys.ShowCamp, false);
                break;
        }

        // Serves the gain and the journal's callback alike, so the slots on the screen follow
        // both.
        static void AddPlaces(long places)
        {
            UserDataManager.UserHero.HeroMax = Bounded(UserDataManager.UserHero.HeroMax + places);
            UIStateManager.Send(EventMessageKeys.Update_Hero_Slot);
        }
    }

    /// <summary>Sums up what training gives the heroes. It depends on the field, so it runs again whenever that changes.</summary>
    public void UpdateLevelStat()
    {
        // UpgradeStat adds to what is there; without clearing, each further run would count the
        // same rows again.
        levelStatDatas.Clear();
        foreach (var line in (ReadOnlySpan<UPGRADE_TYPE>)[UPGRADE_TYPE.TRAINING_DEFAULT, UPGRADE_TYPE.TRAINING_SPECIAL])
            foreach (var row in TrainingRows(line).Where(row => row.level < TrainingSteps(line))) UpgradeStat(row.TableUpgradeStatData);
        UserDataManager.UserHero.ResetPassiveStat();
    }

    public void UpgradeStat(TableUpgradeStatData? tableUpgradeData)
    {
        // Skips a missing row, a row without a stat, and one that isn't meant for the current
        // field.
        if (tableUpgradeData is not { addStat: not UNIT_STAT.NONE } row || !row.UpgradeField.HasFlag(UserDataManager.CurrentField)) return;
        if (!levelStatDatas.TryGetValue(row.addStat, out var bonus)) levelStatDatas[row.addStat] = bonus = new LevelStatData();
        // Flat and multiplying bonuses are summed apart, so the order of the rows doesn't matter.
        if (row.upgradeType == ADDITION_TYPE.ADDITION) bonus.addValue += row.addValue;
        else if (row.upgradeType == ADDITION_TYPE.MULTIPLICATION) bonus.multiValue += row.addValue;
    }

    /// <summary>
    /// Null when no row that counts in this field touches the stat.
    /// </summary>
    public LevelStatData? GetStatData(UNIT_STAT unitStat) => levelStatDatas.GetValueOrDefault(unitStat);

    public Dictionary<UNIT_STAT, LevelStatData> GetStatDataDictionary() => levelStatDatas;

    /// <summary>
    /// A TrainingLevel of 30012 means 3 special steps by division and 12 plain ones by remainder.
    /// Plain steps must stay below 10000, or they would carry over into the special ones.
    /// </summary>
    private int TrainingSteps(UPGRADE_TYPE line) => line == UPGRADE_TYPE.TRAINING_SPECIAL ? TrainingLevel / SpecialStep : TrainingLevel % SpecialStep;

    /// <summary>
    /// Rows are matched by the enum's number, 0 for plain and 1 for special, so reordering
    /// UPGRADE_TYPE would swap the lines.
    /// </summary>
    private static IEnumerable<TableGlobalUpgradeData> TrainingRows(UPGRADE_TYPE line) =>
        TableAccess.GetTableGlobalUpgradeDictionary()?.Values.Where(row => row.category == (int)line) ?? [];

    private void LookUpNextLevel() => tableUserLevelData = TableAccess.GetTableUserLevelData(0, Level + 1);
}
