namespace Tovrin;

/// <summary>The player's quests.</summary>
public partial class UserQuest
{
    public void AddInstantQuest(INSTANT_QUEST type, int count = 1) { }
}
