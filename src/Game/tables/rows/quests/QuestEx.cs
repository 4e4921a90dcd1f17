namespace Tovrin;

/// <summary>The main quests as one chain: what lies behind the player opens buildings and modes.</summary>
public static class QuestEx
{
    public const string HUNT_SLIM_QUEST = "Quest000007";

    private const string First = QuestKeys.First;

    private static readonly Held<Dictionary<string, int>?> Order = new(static () => null);

    /// <summary>The place of each main quest in the chain.</summary>
    public static Dictionary<string, int> sortingQuests
    {
        get
        {
            if (Order.Value is null) SortingQuest();
            return Order.Value!;
        }
    }

    public static void SortingQuest()
    {
        var order = Order.Value = [];
        for (var key = First; ;)
        {
            if (TableAccess.GetTableQuestData(key) is not { } quest || !order.TryAdd(key, order.Count))
            {
                Log.Error($"The main quests break off at \"{key}\"");
                return;
            }
            if (quest.questType == QUEST_TYPE.ETC) return;
            key = quest.nextKey;
        }
    }

    /// <summary>Whether the quest lies behind the player.</summary>
    public static bool IsClearedQuest(string qKey) => Compare(qKey) is { } places && (places.Done || places.Asked < places.Current);

    /// <summary>Whether the player is past the quest that the row names, or has its level.</summary>
    public static bool IsUnlocked(string define) => UserDataManager.User.Level >= UtilDunmere.DefineInt(define) || IsClearedQuest(UtilDunmere.DefineText(define));

    public static bool IsProcessCondiQuest(string qKey) => Compare(qKey) is { } places && !places.Done && places.Asked == places.Current;

    public static bool IsClearFameCondiQuest() => IsClearedQuest(UtilDunmere.DefineText("Define_FAME_BUILDING_QUEST_CONDI"));

    public static bool IsProcessingFameCondiQuest() => IsProcessCondiQuest(UtilDunmere.DefineText("Define_FAME_BUILDING_QUEST_CONDI"));

    public static bool IsAbyssEnterCondiQuest() => IsClearedQuest(UtilDunmere.DefineText("Define_ABYSS_OPEN_LEVEL"));

    public static bool IsClearInventoryQuest(string questKey) => IsClearedQuest(questKey);

    public static bool IsClearLTV_IVY() => IsClearedQuest("Quest000065");

    /// <summary>The quest whose hint never offers the way to its target.</summary>
    public static bool IsExceptQstNaviTarget(string curQuestKey) => curQuestKey == HUNT_SLIM_QUEST;

    /// <summary>The nearest earlier quest that a hint can point to: nothing to build, nothing to gather, nothing under the fog.</summary>
    public static string? GetPreviousQuest(string currentQuestKey)
    {
        if (!sortingQuests.TryGetValue(currentQuestKey, out var place)) return null;
        return sortingQuests.Where(quest => quest.Value < place).OrderByDescending(static quest => quest.Value).Select(static quest => quest.Key).FirstOrDefault(static key =>
            TableAccess.GetTableQuestData(key) is { questType: not (QUEST_TYPE.BUILD or QUEST_TYPE.RESOURCE) } quest
            && LiveField.Map?.IsFogTile(new Vector2(quest.hintPosX, quest.hintPosY), 0) != true);
    }

    /// <summary>The places of a quest and of the current one. The last quest is never in progress: all lies behind the player then.</summary>
    private static (int Asked, int Current, bool Done)? Compare(string qKey)
    {
        if (UserDataManager.UserQuest?.CurrentMain?.key is not { } current || !sortingQuests.TryGetValue(qKey, out var asked)) return null;
        var done = TableAccess.GetTableQuestData(current)?.questType == QUEST_TYPE.ETC;
        return sortingQuests.TryGetValue(current, out var now) || done ? (asked, now, done) : null;
    }
}
