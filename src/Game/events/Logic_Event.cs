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
    public static EventData? FindEventDataWithToolItemKey(string itemKey) =>
        UserDataManager.UserEvent.eData.Values.FirstOrDefault(record => record.eventInfo is { } row && (row.toolAxe == itemKey || row.toolPickAxe == itemKey));
}
