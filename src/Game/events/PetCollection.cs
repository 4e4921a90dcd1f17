/*
 * Works out what a pet collection has earned and pays it, all from the record's collect, where
 * pets and claimed steps lie side by side. The CanClaim checks decide both the red dot and, as the
 * condition given to ServerSave.Run, whether a claim goes through. Each Claim hands that call its
 * change and an undo, and announces the result only when the save stands.
 */
namespace Tovrin;

/// <summary>The pets that the player has raised in an event: each pays once, and their grades add up to a score with steps.</summary>
public sealed class PetCollection(EventData record)
{
    /// <summary>
    /// Chosen once at construction: category 1 for Tamagotchi, category 0 for any other type, also
    /// when the record has no row.
    /// </summary>
    public List<TableCoRewardData> Steps { get; } = Logic_Event.GetCoRewardDatas(record.eventInfo?.EventType ?? EVENT_TYPE.NONE);

    /// <summary>
    /// A key without a pet row adds 0, which lets claimed steps share the dictionary: pets of
    /// grades 2 and 3 plus one such key make 5.
    /// </summary>
    public int GetTotalScore() => record.collect?.collect.Keys.Sum(static key => TableAccess.GetTableEventPetData(key)?.grade ?? 0) ?? 0;

    public float GetFillAmount() => Steps.Count == 0 ? 0 : RewardTrack.Progress(Steps.ConvertAll(static step => step.score), GetTotalScore());

    public CollectionData? EntryOf(TableEventPetData pet) => record.collect?.GetCollectionData(pet.Key);

    public bool IsTaken(TableCoRewardData step) => record.collect?.IsReceivedReward(step.Key) == true;

    public bool CanClaim(TableCoRewardData step) => record.collect is not null && !IsTaken(step) && GetTotalScore() >= step.score;

    public bool CanClaim(TableEventPetData pet) => EntryOf(pet)?.IsReceivableReward(1) == true;

    /// <summary>For the red dot of the button that opens it.</summary>
    public bool HasReward => Steps.Exists(CanClaim) || TableAccess.RowsOf(TableAccess.GetTableEventPetDictionary()).Any(CanClaim);

    /// <param name="place">Where the reward starts to fly.</param>
    public async Task<bool> Claim(TableEventPetData pet, Vector2 place)
    {
        // Both are settled before the save, so a pet without an entry or a success reward ends
        // here with nothing changed.
        if (EntryOf(pet) is not { } entry || pet.GetSuccessRewardKey() is not { } drawn) return false;
        var stands = await ServerSave.Run(RSN_KEY.EVENT_PET, () => CanClaim(pet), () =>
        {
            entry.GetReward();
            UtilDunmere.GetReward(new RewardData(drawn.Key, drawn.Count), place, RSN_KEY.EVENT_PET);
        }, () => entry.hasReward = false);
        if (stands) UIStateManager.Send(EventMessageKeys.Update_Resource);
        return stands;
    }

    public async Task<bool> Claim(TableCoRewardData step)
    {
        var stands = await ServerSave.Run(RSN_KEY.EVENT_PET, () => CanClaim(step), () =>
        {
            // The entry under the step's key is what marks it as taken, so the undo removes that
            // key.
            record.collect!.AddCollectionData(step.Key, new CollectionData(0), false).GetReward();
            foreach (var reward in step.rDatas) UserDataManager.UserInventory.AddInventoryItem(reward.RewardID, 0, reward.RewardAmount, RSN_KEY.EVENT_PET);
        }, () => record.collect?.collect.Remove(step.Key));
        if (!stands) return false;
        UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, UICompensationPopupParam.Create(step.rDatas));
        UIStateManager.Send(EventMessageKeys.OnPetRefresh);
        LogManager.Send(LogData.Create("Log_EVENT_FISHING_COLLECT_REWARD")
            .Add(ParameterKey.ACHIVE_CAT, "EVENT_FISHING_COLLECTION")
            .Add(ParameterKey.TYPE, "REWARD")
            .Add(ParameterKey.ACHIVE_ID, step.Key)
            .Add(ParameterKey.DTL, record.GetLogEventIndex()));
        return true;
    }
}
