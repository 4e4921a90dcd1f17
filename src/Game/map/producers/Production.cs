namespace Tovrin;

/// <summary>The rules of a producer's stock, whether it is collected at the door or from afar.</summary>
public static class Production
{
    private const string Reason = "RBUILD";

    public static bool Produces(this TableWorldBuildingData row) => row.resourceType != RESOURCE_TYPE.NONE || !string.IsNullOrEmpty(row.itemID);

    /// <summary>The step with level L leads from L to the next.</summary>
    public static IEnumerable<TableBuildingUpgradeData> Upgrades(this TableWorldBuildingData row) =>
        TableAccess.RowsOf(TableAccess.GetTableBuildingUpgradeDictionary()).Where(step => step.category == row.category && step.index == row.index);

    public static void Upgrade(this BuildingData stock, TableBuildingUpgradeData step)
    {
        stock.CreateAmount = Math.Max(stock.CreateAmount + step.createAmount, 0);
        stock.CreateMax = Math.Max(stock.CreateMax + step.createMax, 0);
        if (UtilDunmere.ToIntRound(step.createTimer) != 0) stock.CreateTimer = MathF.Max(stock.CreateTimer + step.createTimer, 0);
    }

    /// <summary>Makes up for the time since the stock was last taken. More than half a batch counts as whole, and one that was only begun goes on.</summary>
    public static void CatchUp(this BuildingData stock, UserBuildingData record)
    {
        var now = APIManager.GetNowUnixTime();
        stock.CreateTime = record.createTime = Math.Min(record.createTime, now);
        var away = now - stock.CreateTime;
        var made = stock.CreateTimer > 0 ? UtilDunmere.ToIntRound(away / stock.CreateTimer) : int.MaxValue;
        var room = stock.CreateAmount > 0 ? stock.CreateMax / stock.CreateAmount : 0;
        stock.CurrentAmount = stock.CreateAmount * Math.Min(room, made);
        stock.Timer = made < room ? MathF.Max(away - (made * stock.CreateTimer), 0) : 0;
    }

    /// <summary>No further batch has room.</summary>
    public static bool IsFull(this BuildingData stock) => stock.CurrentAmount > 0 && stock.CurrentAmount + stock.CreateAmount > stock.CreateMax;

    /// <summary>Gives the player the stock; what his wallet can't take stays, and still counts as made.</summary>
    /// <returns>How much he took.</returns>
    public static int HandOver(this BuildingData stock, TableWorldBuildingData row)
    {
        if (!row.Produces() || stock.CurrentAmount == 0) return 0;
        var (user, taken) = (UserDataManager.User, stock.CurrentAmount);
        if (stock.ResourceType == RESOURCE_TYPE.NONE) UserDataManager.UserInventory.AddInventoryItem(row.itemID, 0, taken, Reason);
        else taken = user.IsFull(stock.ResourceType) ? 0 : user.AddResource(stock.ResourceType, taken, Reason, false, false, false);
        if (taken == 0) return 0;
        var begun = stock.SecondsOfBatch;
        stock.CurrentAmount = Math.Max(stock.CurrentAmount - taken, 0);
        stock.RefreshCreateTime(APIManager.GetNowUnixTime(), stock.SecondsOfStock + begun);
        return taken;
    }
}
