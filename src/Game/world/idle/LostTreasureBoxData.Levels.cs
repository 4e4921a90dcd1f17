namespace Tovrin;

// Experience and level. Each level has rare rewards of its own, but those of a place that was taken today stay taken until tomorrow.
public partial class LostTreasureBoxData
{
    public static TableIdleRewardData? RowOf(int level) => TableAccess.GetTableIdleRewardDictionary()?.Find(row => row.lv == level);

    /// <summary>At the last level the bar stays full.</summary>
    public void AddExp(int exp)
    {
        expNow += exp;
        for (; RowOf(level) is { } row && expNow >= row.reqExp; level++) expNow -= row.reqExp;
        if (RowOf(level) is null)
        {
            level = TableAccess.RowsOf(TableAccess.GetTableIdleRewardDictionary()).Count() - 1;
            expNow = RowOf(level)?.reqExp ?? 0;
        }
    }

    public void SubtractExp(int exp)
    {
        expNow -= exp;
        while (expNow < 0 && level > 0)
        {
            if (RowOf(level - 1) is not { } below)
            {
                expNow = level = 0;
                break;
            }
            level--;
            expNow += below.reqExp;
        }
    }
}
