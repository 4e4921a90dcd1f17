namespace Tovrin;

/// <summary>What the world asks about the player's season events.</summary>
public static partial class Logic_Event
{
    private static readonly Held<bool> Arrived = new(static () => true);
    private static readonly Held<List<string>> Waiting = new(static () => []);

    /// <summary>The events that are still to open.</summary>
    public static List<string> waitingEventKeys => Waiting.Value;

    /// <summary>False from the start of a journey into an event's world until a moment after the arrival.</summary>
    public static bool isCompleteChamgeMap { get => Arrived.Value; set => Arrived.Value = value; }

    /// <summary>The event world that the player is in, or null.</summary>
    public static WorldEventData? curEWorldData => UserDataManager.EventWorld;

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
}
