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

    public void OnStart(TableEventInfoData row)
    {
        (category, key) = (row.tblPreset.questIdx, row.Index);
        if (DailyQuest.Count == 0) ResetDaily();
        DailyScore = UserQuest.ScoreOf(DailyQuest);
    }

    /// <summary>A new board, on which today's visit counts.</summary>
    public void ResetDaily()
    {
        (DailyQuest, DailyReward, DailyScore) = (UserQuest.NewBoard(category), 0, 0);
        AddInstantQuest(INSTANT_QUEST.LOGIN, 1);
    }

    public void AddInstantQuest(INSTANT_QUEST type, int value)
    {
        if (UserQuest.Count(DailyQuest, type, value)) UIStateManager.Send(EventMessageKeys.UpdateInstantEventQuest);
    }
}
