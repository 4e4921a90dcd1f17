namespace Tovrin;

/// <summary>What the player has done in the season events.</summary>
public sealed partial class UserEvent : UserDataBase
{
    /// <summary>The ranked events that have ended, until their reward is in the mailbox.</summary>
    public List<EventRankRewardData> rReward { get; set; } = [];

    public EventBODData bodData { get; set; } = new();

    public List<string> EventCoupons { get; set; } = [];

    /// <summary>The running race; none before the first.</summary>
    public EventLTVRankData? ltvRankData { get; set; }

    /// <summary>How each finished race ended, by its category.</summary>
    public Dictionary<int, bool> ltvSuccess { get; set; } = [];

    /// <summary>The events that the player takes part in.</summary>
    public SerializeDictionaryString<EventData> eData { get; set; } = [];

    /// <summary>The latest events that have ended, and those to come that a clock which was ahead has begun. After such a clock has been put back they go on.</summary>
    public List<EventData> aside { get; set; } = [];

    /// <summary>Events with a condition: false once joined, true once cleared.</summary>
    public Dictionary<string, bool> condiData { get; set; } = [];

    /// <summary>A copy, since events come and go while it is walked. A record whose row is gone is kept, but takes part in nothing.</summary>
    internal EventData[] Running => [.. eData.Values.Where(static record => record.eventInfo is not null)];

    public override void InitData()
    {
        eData.Clear();
        aside.Clear();
        rReward.Clear();
    }

    public override void ClearPrologue() => InitData();

    public override void ChangeDay()
    {
        foreach (var record in Running) record.DayChange();
    }

    /// <summary>An item is about to be spent, of which the player holds so many.</summary>
    internal void OnSpending(string item, int held)
    {
        foreach (var record in Running)
            if (record is { ticketData: { } tickets, eventInfo: { } row } && row.tblPreset.engItem == item) tickets.OnSpending(row, held);
    }

    public EventData? GetEventData(string key) => eData.GetValueOrDefault(key);

    public bool IsAliveEvent(string key) => eData.ContainsKey(key);

    public bool IsClearCondiEvent(string key) => condiData.GetValueOrDefault(key);

    /// <summary>Whether one of the player's events keeps this hero for itself.</summary>
    public bool Features(string heroKey) => eData.Values.Any(record => record.eventInfo?.hero == heroKey);

    /// <summary>The record of the event that owns this world, if the player has one.</summary>
    public WorldEventData? FindWorld(int world) =>
        eData.Values.FirstOrDefault(record => record.eventInfo is { HasWorld: true } row && row.eventWorldIdx == world)?.worldData;

    /// <summary>Signs every guest book that is due, each when the popup of the one before has closed.</summary>
    public async Task OnCheckAttandance()
    {
        foreach (var record in Running) await record.OnCheckAttendance();
        await EventData.AttendanceShown();
    }

    /// <summary>Raises the factor of the ball of destiny; one that gets too large falls back.</summary>
    public void AddItemSacle(EVENT_TYPE type, int amount, string? rsn)
    {
        const int TooLarge = 12, Fallback = 10;
        if (type != EVENT_TYPE.ORB) return;
        var scale = (long)bodData.ItemSacle + Math.Max(amount, 0);
        bodData.ItemSacle = scale >= TooLarge ? Fallback : (int)scale;
    }

    public void ResestItemSacle(EVENT_TYPE type, string? rsn)
    {
        if (type == EVENT_TYPE.ORB) bodData.ItemSacle = 0;
    }
}
