using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The daily board of a season event.</summary>
public class EventQuestData
{
    public List<QuestData> DailyQuest { get; set; } = [];

    public int DailyReward { get; set; }

    public int DailyScore { get; set; }

    [JsonIgnore] public int InstantPassExp { get; set; }

    /// <summary>The category of its quests and of its reward track.</summary>
    [JsonPropertyName("_category")] public int category { get; set; }

    /// <summary>The index of its event.</summary>
    [JsonPropertyName("_key")] public int key { get; set; }
}
