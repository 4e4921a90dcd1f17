namespace Tovrin;

/// <summary>The days on which the player came.</summary>
public sealed partial class AttendanceEventData
{
    /// <summary>The last time, in Unix seconds.</summary>
    [SavedTime(SavedTime.Past)] public long stamp { get; set; }

    public int count { get; set; }

    /// <summary>A newcomer has other things to look at first.</summary>
    public static bool IsOpen => QuestEx.IsUnlocked("Define_UNLOCK_CALENDAR");

    public bool IsPossibleAttendance() => UtilDunmere.GetDayInterval(stamp) >= 1;

    /// <summary>Never, for a list without numbered days.</summary>
    public bool ReceivedAllReward(List<TableEventRewardData> rewards) =>
        count >= rewards.Where(static row => row.purchaseResetType == PURCHASE_RESET_TYPE.NONE).Max(static row => (int?)row.index);

    /// <summary>The gift of the next day, and what every day brings.</summary>
    public List<TableEventRewardData> FindRewards(List<TableEventRewardData> rewards, EventShopData shop) => rewards.FindAll(row =>
        shop.GetPurchaseCount(row.Key) < row.purchaseCount
        && (row.purchaseResetType == PURCHASE_RESET_TYPE.DAILY || (row.purchaseResetType == PURCHASE_RESET_TYPE.NONE && row.index == count + 1)));

    public void OnAttendance() => (stamp, count) = (APIManager.GetNowUnixTime(), count + 1);

    public void OnRollbackData(long earlierStamp) => (stamp, count) = (earlierStamp, Math.Max(0, count - 1));
}
