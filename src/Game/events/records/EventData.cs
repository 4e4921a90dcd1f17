namespace Tovrin;

/// <summary>One event that the player takes part in. It has only the records that its row asks for.</summary>
public sealed partial class EventData
{
    /// <summary>No game or world is entered with less time left.</summary>
    public const int LastCallSeconds = 600;

    public EventData() { }

    public EventData(string key) => (eventKey, startTime) = (key, APIManager.GetNowUnixTime());

    public AssetEventData? assetData { get; set; }

    public EventADBuff? adBuff { get; set; }

    public EventTicketData? ticketData { get; set; }

    public AttendanceEventData? attend { get; set; }

    public CollectEventData? collect { get; set; }

    public UpgradeStatEventData? upgrade { get; set; }

    public EventBonfire? bonfire { get; set; }

    public string? eventKey { get; set; }

    /// <summary>When the player joined, in Unix seconds.</summary>
    [SavedTime(SavedTime.Past)] public long startTime { get; set; }

    /// <summary>It has ended once, when a clock was ahead, and its rank is paid.</summary>
    public bool hasEnded { get; set; }

    public EventShopData shopData { get; set; } = new();

    public EventPassData? passData { get; set; }

    public EventQuestData? questData { get; set; }

    public EventTovrinSquadData? TovrinSquadData { get; set; }

    public EventTamagotchiData? tamaData { get; set; }

    public WorldEventData? worldData { get; set; }

    public TableEventInfoData? eventInfo => TableAccess.GetTableEventInfoData(eventKey);

    public bool HasFlag(EVENT_ELEMENT_FLAG flag) => eventInfo?.HasFlag(flag) == true;

    public long GetLeftSeasonTime() => eventInfo?.GetLeftSeasonTime() ?? 0;

    public bool IsEnterLimitTime() => eventInfo is not { isInf: true } && GetLeftSeasonTime() < LastCallSeconds;

    public int GetLogEventIndex() => eventInfo?.Index ?? 0;
}
