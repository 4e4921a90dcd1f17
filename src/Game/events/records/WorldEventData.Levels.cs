namespace Tovrin;

/// <summary>The level that the player has in an event's world.</summary>
public sealed partial class WorldEventData
{
    private readonly Dictionary<UNIT_STAT, LevelStatData> statDatas = [];

    /// <summary>Its category in table UserLevel.</summary>
    private int LevelCategory => info?.userLevelIdx ?? -1;

    /// <returns>The levels gained.</returns>
    public int AddExp(int exp)
    {
        if (!Logic_Event.isCompleteChamgeMap) return 0;
        var (before, category) = (Lv, LevelCategory);
        Exp += exp;
        while (TableAccess.GetTableUserLevelData(category, Lv + 1) is { } next && Exp >= next.needExp) (Lv, Exp) = (Lv + 1, Exp - next.needExp);
        return Lv - before;
    }

    public float GetExpRate() => Math.Clamp((float)Exp / (TableAccess.GetTableUserLevelData(LevelCategory, Lv + 1)?.needExp ?? 1), 0, 1);

    /// <summary>What the levels so far give the heroes.</summary>
    public Dictionary<UNIT_STAT, LevelStatData> GetStatData()
    {
        if (statDatas.Count == 0) UpdateLevelStat();
        return statDatas;
    }

    public void UpdateLevelStat()
    {
        statDatas.Clear();
        var category = LevelCategory;
        for (var level = 0; level <= Lv; level++)
            if (TableAccess.GetTableUserLevelData(category, level)?.TableUpgradeStatData is { } bonus) statDatas.Raise(bonus);
    }
}
