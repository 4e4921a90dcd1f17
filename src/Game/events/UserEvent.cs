namespace Tovrin;

/// <summary>What the player has done in the season events.</summary>
public sealed partial class UserEvent : UserDataBase
{
    /// <summary>Rank rewards whose delivery couldn't be saved.</summary>
    public List<EventRankRewardData> rReward { get; set; } = [];

    public EventBODData bodData { get; set; } = new();

    public List<string> EventCoupons { get; set; } = [];

    /// <summary>The running race; none before the first.</summary>
    public EventLTVRankData? ltvRankData { get; set; }

    /// <summary>How each finished race ended, by its category.</summary>
    public Dictionary<int, bool> ltvSuccess { get; set; } = [];

    /// <summary>The events that the player takes part in.</summary>
    public SerializeDictionaryString<EventData> eData { get; set; } = [];

    /// <summary>Events with a condition: false once joined, true once cleared.</summary>
    public Dictionary<string, bool> condiData { get; set; } = [];

    public override void InitData()
    {
        eData.Clear();
        rReward.Clear();
    }

    public override void ClearPrologue() => InitData();

    public EventData? GetEventData(string key) => eData.GetValueOrDefault(key);

    public bool IsClearCondiEvent(string key) => condiData.GetValueOrDefault(key);

    /// <summary>Whether one of the player's events keeps this hero for itself.</summary>
    public bool Features(string heroKey) => eData.Values.Any(record => record.eventInfo?.hero == heroKey);

    /// <summary>The record of the event that owns this world, if the player has one.</summary>
    public WorldEventData? FindWorld(int world) =>
        eData.Values.FirstOrDefault(record => record.eventInfo is { } row && row.HasFlag(EVENT_ELEMENT_FLAG.WORLD) && row.eventWorldIdx == world)?.worldData;

    /// <summary>Starts the season events that are open to the player. None is scheduled yet.</summary>
    public void AddEvent() { }
}
