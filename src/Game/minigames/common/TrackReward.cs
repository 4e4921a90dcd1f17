namespace Tovrin;

/// <summary>One reward of a <see cref="RewardTrack"/> as it stood when it was pressed: its save may turn the page.</summary>
/// <param name="Marker">The counter that is above 0 once it is taken.</param>
/// <param name="ClaimCounter">Where a track with pages counts its claims.</param>
public sealed record TrackReward(EventData Record, TableEventGachaData Row, string Marker, string? ClaimCounter)
{
    public bool IsTaken => Record.Counter(Marker) > 0;

    /// <returns>Whether it is the player's now.</returns>
    public Task<bool> Claim(string trigger) => ServerSave.Run(trigger, () => Record.upgrade is not null && !IsTaken, () =>
    {
        UserDataManager.UserInventory.AddInventoryItem(Row.rewardType, 0, Row.rewardCount, "");
        Record.AddCounter(Marker);
        if (ClaimCounter is null) return;
        Record.AddCounter(ClaimCounter);
        UIStateManager.Send(EventMessageKeys.UpdateAccCell);
    });
}
