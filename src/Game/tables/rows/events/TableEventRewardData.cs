namespace Tovrin;

/// <summary>Something that an event's shop or a day of attendance gives.</summary>
public partial class TableEventRewardData
{
    public void GetReward(string rsn, bool seq, bool show, int cnt) => Player.Current.AddItem(rewardType, cnt * rewardCount, rsn, seq, show);

    /// <summary>Takes one reward back, when saving it has failed.</summary>
    public void OnRollback() => Player.Current.TakeItem(rewardType, rewardCount);
}
