namespace Tovrin;

/// <summary>The draw of the season Underfloor.</summary>
public static class Logic_PubAbyss
{
    /// <summary>From here on the rows are rewards for persistence, not lots.</summary>
    private const int FirstMilestoneIndex = 900;

    /// <summary>The lots of the running season.</summary>
    public static List<TableAbyssGachaData> GetRandItemList()
    {
        var season = UserDataManager.UserAbyss.Season?.eventCategory;
        return [.. TableAccess.RowsOf(TableAccess.GetTableAbyssGachaDictionary()).Where(row => row.category == season && row.index < FirstMilestoneIndex)];
    }

    /// <summary>The item that a row of the draw gives.</summary>
    public static string GetConvertRewardItemKey(string key) => TableAccess.GetTableAbyssGachaData(key)?.rewardType ?? "";
}
