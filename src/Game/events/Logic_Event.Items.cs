namespace Tovrin;

/// <summary>The currencies, tools and heroes that events keep for themselves.</summary>
public static partial class Logic_Event
{
    /// <summary>An event that runs or is announced features the hero: he cannot be won elsewhere.</summary>
    public static bool HasExceptHero(string heroKey) =>
        TableAccess.RowsOf(TableAccess.GetTableEventInfoDictionary()).Any(row => row.hero.Contains(heroKey) && row.IsWaitingEvent());

    /// <summary>The event that lends this axe or pick, or null.</summary>
    public static TableEventInfoData? FindEventDataWithToolItemKey(string itemKey) => UserDataManager.UserEvent.eData.Values
        .Select(static record => record.eventInfo)
        .FirstOrDefault(row => row is not null && (row.toolAxe.Contains(itemKey) || row.toolPickAxe.Contains(itemKey)));

    /// <summary>How many times as much an event's tool gathers.</summary>
    public static int GetAddToolRate() => (int)UtilDunmere.Define("Define_EVENTTOOL_COLLECTIONRATE");

    /// <param name="text">The key of a text with places for the event's currency and the tool's rate.</param>
    public static string GetCurToolGDescText(string text, TableEventInfoData? info) =>
        info is null ? "" : UtilDunmere.LocalizeFormat(text, info.GetEventAssetName(), GetAddToolRate());

    public static int GetEventAssetCount(string itemKey) => UserDataManager.UserInventory.GetInventoryItemCount(itemKey);

    public static float GetEventAssetFillAmount(string itemKey) =>
        (float)GetEventAssetCount(itemKey) / Math.Max(1, UserDataManager.User.GetMaxResource(RESOURCE_TYPE.SEASON_EVENT_ASSET));

    /// <summary>What the player has of something that an event's shop takes, in the wallet or in the bag.</summary>
    public static int GetHeldCount(string itemKey) =>
        TableAccess.GetTableItemData(itemKey) is { itemType: ITEM_TYPE.RESOURCE } row ? UserDataManager.User.GetResource(row.ResourceType) : GetEventAssetCount(itemKey);

    public static void AddSeasonEventItem(string itemKey, int value, string rsn, int eventIdx)
    {
        UserDataManager.UserInventory.AddInventoryItem(itemKey, 0, value, null);
        LogMoney("Log_SEASONEVENT_ASSET_GET", "GET", rsn, itemKey, value, GetEventAssetCount(itemKey), eventIdx);
    }

    /// <returns>False when the player has too little.</returns>
    public static bool UseSeasonEventItem(string itemKey, string rewardKey, int value, int eventIdx)
    {
        if (TableAccess.GetTableItemData(itemKey) is not { } row) return false;
        var isResource = row.itemType == ITEM_TYPE.RESOURCE;
        if (!(isResource ? UserDataManager.User.UseResource(row.ResourceType, value, null) : UserDataManager.UserInventory.UseInventoryItem(itemKey, 0, value, null))) return false;
        LogMoney("Log_SEASONEVENT_SHOP", "SPEND", rewardKey, isResource ? row.ResourceType.ToString() : itemKey, value, GetHeldCount(itemKey), eventIdx);
        return true;
    }

    /// <summary>What an ending event leaves behind: its game's goods, its currency, its energy and its board.</summary>
    public static void ClearEventETCItem(TableEventInfoData info)
    {
        if (GetEventData(info.Key) is { } record) EventGame.Of(record)?.OnEnd(record);
        if (info.HasFlag(EVENT_ELEMENT_FLAG.HAS_ASSET))
        {
            UserDataManager.UserInventory.RemoveInventoryItem(info.eventAsset, false);
            UserDataManager.User.RemoveResource(RESOURCE_TYPE.SEASON_EVENT_ASSET);
        }
        if (info.HasFlag(EVENT_ELEMENT_FLAG.COST)) UserDataManager.UserInventory.RemoveInventoryItem(info.tblPreset.engItem, false);
        if (info.HasFlag(EVENT_ELEMENT_FLAG.QUEST)) UserDataManager.UserQuest.RemoveEventQuest(info.Index);
    }

    private static void LogMoney(string log, string direction, string detail, string money, int change, int balance, int eventIdx) => LogManager.Send(LogData.Create(log)
        .Add(ParameterKey.PLAY_CAT, direction)
        .Add(ParameterKey.DTL, detail)
        .Add(ParameterKey.MONEY_TYPE, money)
        .Add(ParameterKey.MONEY_CHANGE, change)
        .Add(ParameterKey.MONEY_BALANCE, balance)
        .Add(ParameterKey.RSN, eventIdx));

    /// <summary>Every running event that this item pays the entry of gets the energy.</summary>
    public static void ChargeEventEnterEngItem(string itemKey, int count)
    {
        foreach (var record in UserDataManager.UserEvent.eData.Values)
        {
            if (record is not { eventInfo: { } row, worldData: { } world } || row.GetState() != SeasonEventState.Open) continue;
            if (!row.HasFlag(EVENT_ELEMENT_FLAG.COST) || !row.tblPreset.engItem.Contains(itemKey)) continue;
            world.Eng += count;
            UIStateManager.Send(EventMessageKeys.Update_Resource);
        }
    }
}
