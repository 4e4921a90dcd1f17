/*
 * Carries out the three deals of the office: the daily claim, the gift of a level and the paying
 * in of gold bars. Each hands ServerSave.Run a test, the change itself and a step that puts the
 * contribution record back. The task's result tells the caller whether the deal stands.
 */
using static Tovrin.Logic_Contribution;

namespace Tovrin;

/// <summary>What changes hands at the office. Each deal is tested at its save's turn, so a second click or a refused save never pays.</summary>
public static class OfficeCounter
{
    private const string Trigger = "FAME_CONTRIBUTION";
    private const string GoldBarItem = "Item002037";

    public static int BarsPerDayInARow => UtilDunmere.DefineInt("Define_CONTRIBUTION_GOLD_BAR_RATIO");

    private static User User => UserDataManager.User;

    private static ContributionData Record => User.contributionData;

    /// <summary>What a day brings at this level, beside the gold bars.</summary>
    public static List<RewardData> GetDailyRewards(int level) =>
    [
        .. GetRewards(level).Select(TableAccess.GetTableContributionData)
            .SelectMany(static row => RewardData.FromLists(row!.dailyReward, row.dailyAmount))
            .Where(static reward => TableAccess.GetTableItemData(reward.RewardID) is not null)
            .GroupBy(static reward => reward.RewardID, static (item, all) => new RewardData(item, all.Sum(static reward => reward.RewardAmount))),
    ];

    /// <summary>
    /// The streak day multiplies the bars: at 10 a day, the third day brings 30. Asking is not a
    /// pure read, since GetCheckDayCount restarts a broken streak.
    /// </summary>
    public static RewardData BarsOfToday() => new(GoldBarItem, BarsPerDayInARow * Record.GetCheckDayCount());

    /// <summary>Signs for today.</summary>
    public static async Task<bool> TakeDailyReward()
    {
        // Both are declared out here because the change fills them, while the undo step and the
        // popup below need them afterwards.
        List<RewardData> rewards = [];
        var lastClaim = 0L;
        var stands = await ServerSave.Run(Trigger, HasReceivableDailyReward, () =>
        {
            // Before the stamp, which would hide a broken streak.
            rewards = [.. GetDailyRewards(Record.contributionLevel), BarsOfToday()];
            // Kept before Stemp overwrites it, so that the undo step can make the day claimable
            // again.
            lastClaim = Record.stemp;
            Record.Stemp();
            Grant(rewards, sequence: false);
            UserDataManager.UserQuest.AddInstantQuest(INSTANT_QUEST.FAME_DAILY);
        }, () => Record.stemp = lastClaim);
        if (!stands) return false;

        UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, UICompensationPopupParam.Create(rewards, null, null));
        return true;
    }

    /// <summary>
    /// Serves twice: the tab asks it before it offers the gift, and TakeGift asks it again as the
    /// test of the deal.
    /// </summary>
    public static bool CanTakeGift(TableContributionData level) => IsEnoughRewardLevel(level.Key) && !IsReceivedLvReward(level.Key);

    public static Task<bool> TakeGift(TableContributionData level) => ServerSave.Run(Trigger, () => CanTakeGift(level), () =>
    {
        Record.AddLvUpReward(level.Key);
        Grant(RewardData.FromLists(level.lvUpReward, level.lvUpAmount), sequence: true);
    }, () => Record.RemoveLvUpReward(level.Key));

    public static Task<bool> PayIn(int bars)
    {
        // Filled inside the change and not here, because an earlier deal may still move the level
        // before this one gets its turn. Both values are needed, as AddExp can raise several
        // levels at once.
        var (level, exp) = (0, 0);
        return ServerSave.Run(Trigger, () => bars > 0 && User.CheckResource(RESOURCE_TYPE.GOLD_BAR, bars), () =>
        {
            (level, exp) = (Record.contributionLevel, Record.contributionExp);
            User.UseResource(RESOURCE_TYPE.GOLD_BAR, bars, RSN_KEY.CONTRIBUTION);
            Record.AddExp(bars);
        }, () => Record.RollbackContribution(level, exp));
    }

    private static void Grant(IEnumerable<RewardData> rewards, bool sequence)
    {
        foreach (var reward in rewards) UserDataManager.UserInventory.AddInventoryItem(reward.RewardID, 0, reward.RewardAmount, RSN_KEY.CONTRIBUTION, sequence);
    }
}
