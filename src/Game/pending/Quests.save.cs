/*
 * Accepts quest progress and a contribution reset without changing any state; both quest calls
 * allow a null questKey.
 */
namespace Tovrin;

public partial class UserQuest : UserDataBase
{
    public void AddQuest(QUEST_TYPE questType, string? questKey, int add) { }

    public void AddGuideQst(GUIDE_QUEST questType, int addValue, string? questKey = null) { }
}

public partial class UserTutorial : UserDataBase;

public partial class ContributionData
{
    public void Clear() { }
}

public partial class QuestData;

public partial class EventQuestData;
