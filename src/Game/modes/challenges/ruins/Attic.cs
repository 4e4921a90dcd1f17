namespace Tovrin;

/// <summary>What a climb into the Attic costs, and which rooms it leads to.</summary>
public static class Attic
{
    public const int HighestRate = 10;

    /// <summary>So many climbs come before the one that is sure to find the hoard.</summary>
    public const int FirstRuns = 2;

    public static TableDungeonData NextRow => TableAccess.GetTableDungeonData(UserDataManager.UserCharm.RuinsCnt switch
    {
        < FirstRuns => "Dungeon906001",
        FirstRuns => "Dungeon906002",
        _ => "Dungeon906000",
    })!;

    public static int CostOf(int rate) => rate * UtilDunmere.DefineInt("Define_RUINS_RESOURCE_VALUE");

    /// <summary>Takes the dust and, once the server has that, sets out.</summary>
    public static async Task Enter(int rate)
    {
        var (user, cost) = (UserDataManager.User, CostOf(rate));
        if (!await RunFare.Pay(RSN_KEY.RUINS, () => user.CheckResource(RESOURCE_TYPE.RUINS, cost), () => user.UseResource(RESOURCE_TYPE.RUINS, cost, RSN_KEY.RUINS, true))) return;
        (DungeonManager.Instance.GetDungeonSystem(FIELD_TYPE.RUINS) as RuinsSystem)?.SetMapCnt(rate);
        DungeonManager.Instance.ReadyDungeonSystem(FIELD_TYPE.RUINS, NextRow, true, -1).Forget();
        WorldBehind.CloseIfOpen(EventMessageKeys.OpenRuinsPopup);
    }
}
