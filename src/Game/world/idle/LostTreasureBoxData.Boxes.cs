/*
 * Works out how many boxes an absence is worth and puts the number in count, which otherwise holds
 * the day's purchases left.
 */
namespace Tovrin;

// The treasure boxes of days on which the player didn't come.
public partial class LostTreasureBoxData
{
    private const int MostDaysKept = 3;

    public void SetLostTreasureBox(int beforeDayBoxCount)
    {
        if (lastTime < 1) beforeCount = beforeDayBoxCount;
        count = GetReceivableTreasureBoxCount(UtilDunmere.GetDayInterval(lastTime > 0 ? lastTime : EndOfPrologue));
    }

    /// <param name="offlineDate">Calendar days away.</param>
    public int GetReceivableTreasureBoxCount(int offlineDate)
    {
        if (offlineDate < 1) return 0;
        var share = UtilDunmere.Define("Define_TREASUREBOX_KEEP_RATIO") + TotalGlobalStat.GetStat(UPGRADE_STAT.LOST_TREASURE_BOX);
        var daily = UtilDunmere.ToIntRound(TableAccess.GetTableDefineData("Define_TREASUREBOX_DAILY_MAX")?.value.Sum() ?? 0);
        // With 10 a day and 4 left over, one day gives 4, two give 14 and three 24; from the
        // fourth on it is 30, and the leftover no longer counts.
        var missed = offlineDate > MostDaysKept ? daily * MostDaysKept : beforeCount + (daily * (offlineDate - 1));
        return UtilDunmere.ToIntRound(share * missed);
    }
}
