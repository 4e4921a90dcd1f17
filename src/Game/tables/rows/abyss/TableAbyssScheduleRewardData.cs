namespace Tovrin;

/// <summary>An offer of the Underfloor's shop.</summary>
public partial class TableAbyssScheduleRewardData
{
    public void GetReward(string rsn, int count, bool seq, bool show) => Player.Current.AddItem(rewardType, count * rewardCount, rsn, seq, show);
}
