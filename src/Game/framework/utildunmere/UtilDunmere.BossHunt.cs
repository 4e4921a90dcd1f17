namespace Tovrin;

public static partial class UtilDunmere
{
    private const int HighestBossHuntReward = 15;

    /// <summary>The three ranges of rewards that the next victory can give; beyond the highest level they stay as there.</summary>
    public static string[] GetMinMaxBossHuntReward(TableBossHuntDungeonData data)
    {
        var level = Math.Clamp(UserDataManager.User.GetBossHuntLv(data.BOSSHUNT_ATTRIBUTE) + 1, 1, HighestBossHuntReward);
        return [.. data.GetLevelByDropRate(level)!.Take(6).Chunk(2).Select(pair => $"{IntToHighstring(pair[0])}-{IntToHighstring(pair[^1])}")];
    }

    /// <summary>The boss hunt of today; none at the weekend.</summary>
    public static TableBossHuntDungeonData? NextDaysDungeonKey()
    {
        var today = APIManager.GetDayOfWeek();
        return today is DayOfWeeks.Sat or DayOfWeeks.Sun ? null : TableAccess.GetTableBossHuntDungeonDictionary()?.Find(row => Util.HasBit(row.weekDays, (int)today));
    }
}
