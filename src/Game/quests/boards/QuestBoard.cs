namespace Tovrin;

/// <summary>The daily board, the weekly one or an event's, as it stands at one moment.</summary>
/// <param name="Taken">How many steps of its track were claimed.</param>
/// <param name="Event">The record of an event's board.</param>
public sealed record QuestBoard(PURCHASE_RESET_TYPE Type, int Category, List<QuestData> Quests, int Score, int Taken, EventQuestData? Event = null)
{
    public int EventKey => Event?.key ?? 0;

    /// <summary>The score that fills its track.</summary>
    public int Cap => UtilDunmere.DefineInt("Define_QUEST_MAX", Type == PURCHASE_RESET_TYPE.WEEKLY ? 1 : 0);

    public List<TableInstantQuest_RewardData> Steps =>
        [.. TableAccess.RowsOf(TableAccess.GetTableInstantQuest_RewardDictionary()).Where(row => row.category == Category)];

    /// <summary>The quests whose points wait to be counted.</summary>
    public List<QuestData> Finished => Quests.FindAll(static quest => !quest.complete && quest.value >= quest.TableInstantQuest?.questValue);

    /// <summary>With a full track the day is done: what was left undone is no work any more.</summary>
    public List<QuestData> Shown => Score < Cap ? Quests : Quests.FindAll(static quest => quest.complete);

    public string Reason => Type switch
    {
        PURCHASE_RESET_TYPE.DAILY => RSN_KEY.DAILY_QUEST,
        PURCHASE_RESET_TYPE.WEEKLY => RSN_KEY.WEEKLY_QUEST,
        _ => RSN_KEY.EVENT_BOD_QUEST,
    };
}
