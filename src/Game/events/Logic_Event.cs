namespace Tovrin;

/// <summary>What the world asks about the player's season events.</summary>
public static partial class Logic_Event
{
    /// <summary>The event world that the player is in, or null.</summary>
    public static WorldEventData? curEWorldData => UserDataManager.EventWorld;

    /// <summary>The event that lends this axe or pick, or null.</summary>
    public static EventData? FindEventDataWithToolItemKey(string itemKey) =>
        UserDataManager.UserEvent.eData.Values.FirstOrDefault(record => record.eventInfo is { } row && (row.toolAxe == itemKey || row.toolPickAxe == itemKey));
}
