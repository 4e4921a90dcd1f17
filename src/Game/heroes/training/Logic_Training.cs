namespace Tovrin;

/// <summary>Team training raises all heroes at once. One number holds the levels of both its lines; the event world has its own.</summary>
public static class Logic_Training
{
    /// <summary>What one special step adds to the packed level.</summary>
    public const int SpecialStep = 10000;

    public static WORLD_TYPE wType => UserDataManager.GetCurWorldType();

    public static int GetTrainingLevel(WORLD_TYPE type) =>
        type == WORLD_TYPE.EVENT && Logic_Event.curEWorldData is { } world ? world.TrainingLevel : UserDataManager.User.TrainingLevel;

    public static int GetCurrentLv(UPGRADE_TYPE upgradeType, int tLevel) => upgradeType switch
    {
        UPGRADE_TYPE.TRAINING_SPECIAL => tLevel / SpecialStep,
        UPGRADE_TYPE.TRAINING_DEFAULT => tLevel % SpecialStep,
        _ => 0,
    };

    /// <summary>The category of a line in table GlobalUpgrade.</summary>
    public static int GetCategory(WORLD_TYPE wType, UPGRADE_TYPE uType) => (wType, uType) switch
    {
        (WORLD_TYPE.EVENT, UPGRADE_TYPE.TRAINING_DEFAULT) => Logic_Event.curEWorldData?.info?.NUpIdx ?? 0,
        (WORLD_TYPE.EVENT, UPGRADE_TYPE.TRAINING_SPECIAL) => Logic_Event.curEWorldData?.info?.SUpIdx ?? 1,
        (WORLD_TYPE.EVENT, _) => -1,
        (_, UPGRADE_TYPE.TRAINING_SPECIAL) => 1,
        _ => 0,
    };

    /// <summary>The steps of both lines that the player's level allows, and that he has not done.</summary>
    public static int CountOpenSteps() => new[] { TrainingTrack.Default(wType), TrainingTrack.Special(wType) }
        .Sum(static track => track.Steps.Count(step => step.level >= track.Level && TrainingTrack.IsReached(step)));

    /// <summary>The line, of those asked for, whose next step the player can buy now; the special one goes first.</summary>
    public static UPGRADE_TYPE IsPossibleUpgrade(UPGRADE_TYPE upgradeType)
    {
        if (upgradeType != UPGRADE_TYPE.TRAINING_DEFAULT && CanBuyNext(UPGRADE_TYPE.TRAINING_SPECIAL)) return UPGRADE_TYPE.TRAINING_SPECIAL;
        if (upgradeType != UPGRADE_TYPE.TRAINING_SPECIAL && CanBuyNext(UPGRADE_TYPE.TRAINING_DEFAULT)) return UPGRADE_TYPE.TRAINING_DEFAULT;
        return UPGRADE_TYPE.ALL;
    }

    /// <summary>Raises a line whose price the caller has taken already.</summary>
    public static void UpgradeTraining(WORLD_TYPE wType, UPGRADE_TYPE uType, int adder, bool isAll)
    {
        if (wType == WORLD_TYPE.EVENT)
        {
            Logic_Event.curEWorldData?.TrainingLevelUp(uType, adder);
            return;
        }
        UserDataManager.User.Levelup(uType, adder, isAll);
        UserDataManager.UserQuest.AddInstantQuest(INSTANT_QUEST.TRAINING_LV, 1);
    }

    public static string GetTrainingPopupParamKey() => wType == WORLD_TYPE.EVENT ? EventMessageKeys.OpenEventTrainingPopup : EventMessageKeys.OpenTrainingPopup;

    private static bool CanBuyNext(UPGRADE_TYPE line)
    {
        var (category, level, playerLevel) = (GetCategory(wType, line), GetCurrentLv(line, GetTrainingLevel(wType)), UserDataManager.GetLevel());
        var step = TableAccess.GetTableGlobalUpgradeDictionary()?.Find(row => row.category == category && row.level == level && row.limitLv <= playerLevel);
        return step is not null && step.needResource.Zip(step.needValue).All(static cost => UserDataManager.User.CheckResource(cost.First, cost.Second, false));
    }
}
