using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The progress of one quest. Which table its key names depends on the list that it stands in.</summary>
public class QuestData
{
    public QuestData()
    {
    }

    public QuestData(string key, int value, bool complete) => (this.key, this.value, this.complete) = (key, value, complete);

    public string key { get; set; } = "";

    public int value { get; set; }

    /// <summary>A main quest: the end of its chain was paid. A board's quest: its points were counted.</summary>
    public bool complete { get; set; }

    /// <summary>A record without a key stands for the first main quest.</summary>
    [JsonIgnore]
    public TableQuestData? TableQuestData
    {
        get
        {
            if (string.IsNullOrEmpty(key)) key = TableAccess.GetTableQuestDictionary()?.Keys.FirstOrDefault() ?? "";
            return TableAccess.GetTableQuestData(key);
        }
    }

    [JsonIgnore] public TableInstantQuestData? TableInstantQuest => string.IsNullOrEmpty(key) ? null : TableAccess.GetTableInstantQuestData(key);

    [JsonIgnore] public TableGuideQstData? TableGuideQuest => string.IsNullOrEmpty(key) ? null : TableAccess.GetTableGuideQstData(key);

    [JsonIgnore] public bool IsComplete => value >= TableQuestData?.questValue;

    [JsonIgnore] public bool IsGuideComplete => value >= TableGuideQuest?.questValue;

    /// <summary>The resource that a main quest names, if it names one.</summary>
    [JsonIgnore] public RESOURCE_TYPE? Resource => Enum.TryParse<RESOURCE_TYPE>(TableQuestData?.questKey, true, out var type) ? type : null;

    /// <summary>Counts, and takes the count back with a save that is refused.</summary>
    public void Count(int newValue)
    {
        SaveJournal.Note(this, (long)newValue - value, change => value = (int)Math.Max(0, value + change));
        value = newValue;
    }

    /// <summary>Reads a guide quest's progress from the player; false for those that are counted deed by deed.</summary>
    public bool CheckGuideQst()
    {
        if (TableGuideQuest is not { } row || GuideCounts.Now(row) is not { } count) return false;
        Count(Math.Min(count, row.questValue));
        return true;
    }

    public float GetRate() => TableQuestData is { questValue: > 0 } row ? (float)value / row.questValue : 0;
}
