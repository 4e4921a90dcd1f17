namespace Tovrin;

// Experience and level. A change of level brings the rare rewards of the new one.
public partial class LostTreasureBoxData
{
    public static TableIdleRewardData? RowOf(int level) => TableAccess.GetTableIdleRewardDictionary()?.Find(row => row.lv == level);

    /// <summary>At the last level the bar stays full, and what was taken today stays taken.</summary>
    public void AddExp(int exp)
    {
        expNow += exp;
        var before = level;
        for (; RowOf(level) is { } row && expNow >= row.reqExp; level++) expNow -= row.reqExp;
        if (RowOf(level) is null)
        {
            level = TableAccess.RowsOf(TableAccess.GetTableIdleRewardDictionary()).Count() - 1;
            expNow = RowOf(level)?.reqExp ?? 0;
        }
        if (level != before) RebuildSpecial();
    }

    public void SubtractExp(int exp)
    {
        expNow -= exp;
        var hasFallen = false;
        while (expNow < 0 && level > 0)
        {
            if (RowOf(level - 1) is not { } below)
            {
                expNow = level = 0;
                break;
            }
            level--;
            expNow += below.reqExp;
            hasFallen = true;
        }
        if (hasFallen) RebuildSpecial();
    }
}
