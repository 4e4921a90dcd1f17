/*
 * Reads and claims what one event record has collected. Caught fish and claimed milestones share
 * the same dictionary, Entries, each under its own key. Score is worked out from those keys on
 * each read, and decides which milestones CanClaim lets through. Both Claim methods hand
 * ServerSave.Run a check, a change and the change's reversal, so the three must be kept in step.
 */
namespace Tovrin;

/// <summary>The kinds that the player has caught in an event, and what they bring: a gift for each, and boxes for the sum of their grades.</summary>
public sealed class FishCollection(EventData record)
{
    public static List<TableCoRewardData> Milestones => Logic_Event.GetCoRewardDatas(EVENT_TYPE.Fishing);

    /// <summary>
    /// Each kind counts once, however many were caught: grades 1, 3 and 5 give 9. A key with no row
    /// in the fish table adds 0.
    /// </summary>
    public int Score => Entries.collect.Keys.Sum(static key => TableAccess.GetTableFishData(key)?.fishGrade ?? 0);

    public bool HasNews => Entries.collect.Keys.Any(CanClaim) || Milestones.Exists(CanClaim);

    private CollectEventData Entries { get; } = record.collect ?? new CollectEventData();

    public bool Has(string fish) => Entries.HasCollectionData(fish);

    public bool CanClaim(string fish) => Entries.IsReceivableReward(fish, 1);

    public bool IsClaimed(TableCoRewardData milestone) => Entries.IsReceivedReward(milestone.Key);

    public bool CanClaim(TableCoRewardData milestone) => !IsClaimed(milestone) && Score >= milestone.score;

    /// <param name="from">Where the gift flies from.</param>
    public Task<bool> Claim(TableFishData fish, Vector2 from) => ServerSave.Run(Logic_Fishing.Trigger, () => record.IsRunning() && CanClaim(fish.Key), () =>
    {
        UtilDunmere.GetReward(fish.RewardData(), from, RSN_KEY.FISHING_EVENT);
        Entries.collect[fish.Key].hasReward = true;
    }, () => Entries.collect[fish.Key].hasReward = false);

    public async Task<bool> Claim(TableCoRewardData milestone)
    {
        var stands = await ServerSave.Run(Logic_Fishing.Trigger, () => record.IsRunning() && CanClaim(milestone), () =>
        {
            // The entry itself marks the milestone as claimed, so the reversal removes it whole. A
            // fish's reversal only clears hasReward, because the catch must stay.
            Entries.collect[milestone.Key] = new CollectionData { cnt = 1, hasReward = true };
            foreach (var reward in milestone.rDatas) UserDataManager.UserInventory.AddInventoryItem(reward.RewardID, 0, reward.RewardAmount, RSN_KEY.FISHING_EVENT);
        }, () => Entries.collect.Remove(milestone.Key));
        if (stands)
            LogManager.Send(LogData.Create("Log_EVENT_FISHING_COLLECT_REWARD").Add(ParameterKey.ACHIVE_CAT, ParameterValue.EVENT_FISHING_COLLECTION)
                .Add(ParameterKey.TYPE, ParameterValue.REWARD).Add(ParameterKey.ACHIVE_ID, milestone.Key).Add(ParameterKey.DTL, record.GetLogEventIndex()));
        return stands;
    }
}
