namespace Tovrin;

/// <summary>One of the two rows of steps in the Yard, in one world.</summary>
public readonly record struct TrainingTrack(WORLD_TYPE World, UPGRADE_TYPE Kind)
{
    public static TrainingTrack Default(WORLD_TYPE world) => new(world, UPGRADE_TYPE.TRAINING_DEFAULT);

    public static TrainingTrack Special(WORLD_TYPE world) => new(world, UPGRADE_TYPE.TRAINING_SPECIAL);

    /// <summary>The track that a step belongs to.</summary>
    public static TrainingTrack Of(TableGlobalUpgradeData step)
    {
        var world = step.category is 0 or 1 ? WORLD_TYPE.MAIN : WORLD_TYPE.EVENT;
        return step.category == Special(world).Category && step.category != Default(world).Category ? Special(world) : Default(world);
    }

    /// <summary>How many steps are done, which is the level of the next.</summary>
    public int Level => Logic_Training.GetCurrentLv(Kind, Logic_Training.GetTrainingLevel(World));

    public TableGlobalUpgradeData? Next => StepAt(Level);

    public IEnumerable<TableGlobalUpgradeData> Steps
    {
        get
        {
            var category = Category;
            return TableAccess.RowsOf(TableAccess.GetTableGlobalUpgradeDictionary()).Where(step => step.category == category);
        }
    }

    private int Category => Logic_Training.GetCategory(World, Kind);

    public static bool IsReached(TableGlobalUpgradeData step) => UserDataManager.GetLevel() >= step.limitLv;

    public static bool CanPay(TableGlobalUpgradeData step, bool complain = false) =>
        Costs(step).All(cost => UserDataManager.User.CheckResource(cost.Type, cost.Amount, complain));

    public static IEnumerable<(RESOURCE_TYPE Type, int Amount)> Costs(TableGlobalUpgradeData step) => step.needResource.Zip(step.needValue);

    public TableGlobalUpgradeData? StepAt(int level) => Steps.FirstOrDefault(step => step.level == level);

    /// <summary>Only the next step is for sale: any other would pay its own price and get the next one's bonus.</summary>
    public bool Buy(TableGlobalUpgradeData step, bool isAll)
    {
        if (step.level != Level || !IsReached(step) || !CanPay(step, complain: true)) return false;
        foreach (var (type, amount) in Costs(step)) UserDataManager.User.UseResource(type, amount, RSN_KEY.UPGRADE, true);
        Logic_Training.UpgradeTraining(World, Kind, 1, isAll);
        UserDataManager.UserQuest.AddGuideQst(GUIDE_QUEST.TRAINING_LV, 1);
        UIStateManager.Send(EventMessageKeys.Update_Training_Level);
        UIBottomTab.ResetNotes();
        return true;
    }
}
