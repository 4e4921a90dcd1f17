namespace Tovrin;

/// <summary>The till of the season's shop.</summary>
public static class Logic_AbyssShop
{
    /// <summary>Pays for an offer, from the wallet or from the bag.</summary>
    /// <param name="eventIdx">The season's number.</param>
    public static bool UseAbyssScheduleItem(string itemKey, string rewardKey, int value, int eventIdx)
    {
        if (TableAccess.GetTableItemData(itemKey) is not { } item) return false;
        var isResource = item.itemType == ITEM_TYPE.RESOURCE;
        if (!(isResource ? UserDataManager.User.UseResource(item.ResourceType, value, null) : UserDataManager.UserInventory.UseInventoryItem(itemKey, 0, value, null))) return false;
        LogManager.Send(LogData.Create("Log_ABYSS_SCHEDULE_SHOP")
            .Add(ParameterKey.PLAY_CAT, "SPEND")
            .Add(ParameterKey.DTL, rewardKey)
            .Add(ParameterKey.MONEY_TYPE, isResource ? item.ResourceType.ToString() : itemKey)
            .Add(ParameterKey.MONEY_CHANGE, $"{value}")
            .Add(ParameterKey.MONEY_BALANCE, $"{Logic_ItemNavigation.GetItemCount(itemKey)}")
            .Add(ParameterKey.RSN, eventIdx));
        return true;
    }
}
