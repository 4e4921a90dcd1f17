namespace Tovrin;

/// <summary>What the world asks about the player's season events, and what is known of them for this run only.</summary>
public static partial class Logic_Event
{
    private sealed class Run
    {
        public readonly List<string> Waiting = [];
        public readonly HashSet<string> Opened = [];
        public bool HasArrived = true;
        public bool IsStartToastDue;
        public WorldEventData? Tower;
    }

    private static readonly Held<Run> Now = new(static () => new Run());

    /// <summary>The events that are still to open.</summary>
    public static List<string> waitingEventKeys => Now.Value.Waiting;

    /// <summary>False from the start of a journey into an event's world until a moment after the arrival.</summary>
    public static bool isCompleteChamgeMap { get => Now.Value.HasArrived; set => Now.Value.HasArrived = value; }

    /// <summary>An event has begun, and the next camp says so.</summary>
    public static bool isShowEventStartToast { get => Now.Value.IsStartToastDue; set => Now.Value.IsStartToastDue = value; }

    /// <summary>The event tower that the party has entered, until it is back; otherwise the event world that it is in, or null.</summary>
    public static WorldEventData? curEWorldData { get => Now.Value.Tower ?? UserDataManager.EventWorld; set => Now.Value.Tower = value; }

    public static bool IsAliveEvent(string? key) => GetEventData(key) is not null;

    public static EventData? GetEventData(string? key) => key is not null && UserDataManager.UserEvent?.GetEventData(key) is { eventInfo: not null } record ? record : null;

    /// <summary>The running event of this kind, or null.</summary>
    public static EventData? GetEventData(EVENT_TYPE type) => UserDataManager.UserEvent?.eData.Values.FirstOrDefault(record => record.eventInfo?.EventType == type);

    /// <summary>Whether its button has been pressed since the game started.</summary>
    public static bool IsFirstOpen(string key) => Now.Value.Opened.Contains(key);

    public static void OnOpenEventPopup(string key) => Now.Value.Opened.Add(key);

    public static bool IsContainCurEventWorld(string? key) =>
        UserDataManager.GetCurWorldType() == WORLD_TYPE.EVENT && curEWorldData?.info is { } row && key?.Contains(row.Key, StringComparison.Ordinal) == true;

    /// <summary>The earliest of the heroes' towers that the player is still to join.</summary>
    public static string? GetNextTowerEventKey() => waitingEventKeys.Select(TableAccess.GetTableEventInfoData)
        .Where(static row => row is not null && row.HasFlag(EVENT_ELEMENT_FLAG.HERO_TOWER) && row.IsWaitingEvent()).MinBy(static row => row!.Index)?.Key;

    /// <summary>The steps of a collection's score.</summary>
    public static List<TableCoRewardData> GetCoRewardDatas(EVENT_TYPE type) =>
        [.. TableAccess.RowsOf(TableAccess.GetTableCoRewardDictionary()).Where(row => row.category == (type == EVENT_TYPE.Tamagotchi ? 1 : 0))];
}
