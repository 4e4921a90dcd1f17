/*
 * Keeps plain and special training together in the one number TrainingLevel and turns it back into
 * stat bonuses. TrainingLevelUp raises that number, resets the heroes' passive stats and then
 * sends a message about it. GetTrainingData sums the upgrade rows anew on each call, so there is
 * no cache to clear when TrainingLevel changes.
 */
namespace Tovrin;

/// <summary>The event world's own team training.</summary>
public sealed partial class WorldEventData
{
    public void TrainingLevelUp(UPGRADE_TYPE line, int steps)
    {
        if (line is UPGRADE_TYPE.TRAINING_DEFAULT or UPGRADE_TYPE.TRAINING_SPECIAL)
        {
            var isSpecial = line == UPGRADE_TYPE.TRAINING_SPECIAL;
            TrainingLevel += isSpecial ? steps * Logic_Training.SpecialStep : steps;
            LogManager.Send(LogData.Create("Log_TRAINING_UPGRADE")
                .Add(ParameterKey.ACHIVE_CAT, "EVENT_TRAINING")
                .Add(ParameterKey.TYPE, isSpecial ? "SPECIAL" : "NORMAL")
                .Add(ParameterKey.ACHIVE_LV, Logic_Training.GetCurrentLv(line, TrainingLevel)));
        }
        UserDataManager.UserHero.ResetPassiveStat();
        GameStateManager.Send(EventMessageKeys.Reset_Hero_Stat);
    }

    /// <summary>What the steps so far give the heroes.</summary>
    public Dictionary<UNIT_STAT, LevelStatData> GetTrainingData()
    {
        var sums = new Dictionary<UNIT_STAT, LevelStatData>();
        // A row counts while its level lies below the steps of its line: at 3 steps, levels 0, 1
        // and 2 add their bonus and level 3 doesn't.
        foreach (var row in TableAccess.RowsOf(TableAccess.GetTableGlobalUpgradeDictionary()))
            if (row.TableUpgradeStatData is { addStat: not UNIT_STAT.NONE } bonus && row.level < StepsOf(row.category)) sums.Raise(bonus);
        return sums;

        // A category that belongs to neither line is asked for as ALL, and so is any category
        // while info is null.
        int StepsOf(int category) => Logic_Training.GetCurrentLv(
            category == info?.NUpIdx ? UPGRADE_TYPE.TRAINING_DEFAULT : category == info?.SUpIdx ? UPGRADE_TYPE.TRAINING_SPECIAL : UPGRADE_TYPE.ALL, TrainingLevel);
    }
}
