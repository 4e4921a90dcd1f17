/*
 * Builds the log events for quests and hands them to LogManager; it keeps no state and changes no
 * progress itself. Main quests are reported when started and when cleared, with their category and
 * world added by WithWorld. Board and guide quests share the same basic fields through About,
 * under a category of their own. Mark sends a bare event with nothing but its name, for
 * milestones.
 */
namespace Tovrin;

/// <summary>What the analytics are told about quests.</summary>
internal static class QuestLog
{
    private const int FirstMilestone = 8;
    private const int LastBoss = 93;
    private const int BuildOffice = 138;
    private const int LastOfficeMilestone = 8;

    public static void Started(QuestData quest)
    {
        // Written before the row is read, and reading it fills an empty key with the first main
        // quest's. Such a quest therefore shows an empty key in this line, but its real key in the
        // event below.
        Log.Info("@@ NEW QUEST : " + quest.key);
        if (quest.TableQuestData is { } row) LogManager.Send(WithWorld(About("Log_QUEST_START", ParameterValue.START, quest.key), row));
    }

    public static void Cleared(string key, TableQuestData row, long startTime)
    {
        if (key == QuestKeys.First) Mark("Log_ET_CLEAR_RABBIT_QUEST");
        if (key == QuestKeys.Second) Mark("Log_ET_CLEAR_2ND_QUEST");
        LogManager.Send(WithWorld(About("Log_QUEST_REWARD", ParameterValue.REWARD, key).Add(ParameterKey.TIME, startTime), row));
    }

    /// <summary>
    /// One index can send two events: 8 sends the unique one and the general one, 93 the dragon and
    /// the general one, and 7 none.
    /// </summary>
    public static void Milestones(int index)
    {
        if (index == LastBoss) Mark("Log_ET_KILL_DRAGON");
        if (index == FirstMilestone) Mark("Log_ET_CLEAR_MAIN_QUEST_UNIQUE");
        if (index >= FirstMilestone) Mark("Log_ET_CLEAR_MAIN_QUEST");
    }

    /// <summary>
    /// The index counts only within category 0, so the same index in another category sends
    /// nothing.
    /// </summary>
    public static void Reached(TableQuestData? row)
    {
        if (row is { category: 0, index: BuildOffice }) Mark("Log_ET_BUILD_HEROOFFICE");
    }

    /// <summary>
    /// Boards other than the daily and the weekly one send nothing.
    /// </summary>
    public static void BoardQuestDone(PURCHASE_RESET_TYPE board, string key)
    {
        if (board == PURCHASE_RESET_TYPE.DAILY) LogManager.Send(About("Log_INSTANT_QUEST", ParameterValue.CLEAR, key, ParameterValue.INSTANT_QUEST));
        if (board == PURCHASE_RESET_TYPE.WEEKLY) LogManager.Send(About("Log_WEEKLY_QUEST", ParameterValue.CLEAR, key, ParameterValue.WEEKLY_QUEST));
    }

    public static void BoardStepTaken(PURCHASE_RESET_TYPE board, string key)
    {
        if (board == PURCHASE_RESET_TYPE.DAILY) LogManager.Send(About("Log_INSTANT_QUEST_REWARD", ParameterValue.REWARD, key, ParameterValue.INSTANT_QUEST));
        if (board == PURCHASE_RESET_TYPE.WEEKLY) LogManager.Send(About("Log_WEEKLY_QUEST_REWARD", ParameterValue.CLEAR, key, ParameterValue.WEEKLY_QUEST));
    }

    public static void GuideQuestDone(string key) => LogManager.Send(About("Log_GUIDE_QUEST", ParameterValue.CLEAR, key, ParameterValue.GUIDE_QUEST));

    public static void GuideLevelTaken(string key) => LogManager.Send(About("Log_GUIDE_QUEST_REWARD", ParameterValue.REWARD, key, ParameterValue.GUIDE_QUEST));

    public static void OfficeLevel(int level)
    {
        // Levels up to 8 also get an event with the level in its name; level 9 sends just the
        // general one below.
        if (level <= LastOfficeMilestone) Mark($"Log_ET_HERO_OFFICE_LV_{level}");
        LogManager.Send(LogData.Create("Log_CONTRIBUTION_LV_UP").Add(ParameterKey.ACHIVE_CAT, ParameterValue.CONTRIBUTION_LV_UP)
            .Add(ParameterKey.ACHIVE_LV, UserDataManager.User.Level).Add(ParameterKey.RESOURCE_LV, level));
    }

    private static void Mark(string log) => LogManager.Send(LogData.Create(log));

    private static LogData About(string log, string type, string key, string kind = ParameterValue.QUEST) =>
        LogData.Create(log).Add(ParameterKey.ACHIVE_CAT, kind).Add(ParameterKey.TYPE, type).Add(ParameterKey.ACHIVE_ID, key);

    /// <summary>
    /// Category 0 is sent as reason 1 with level 0. Another category is sent as it is, with the
    /// player's current world: category 3 in world 12 gives reason 3 and level 12.
    /// </summary>
    private static LogData WithWorld(LogData log, TableQuestData row) => log
        .Add(ParameterKey.RSN, row.category == 0 ? 1 : row.category)
        .Add(ParameterKey.ACHIVE_LV, row.category == 0 ? 0 : UserDataManager.User.CurInfWorld);
}
