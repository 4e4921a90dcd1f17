namespace Tovrin;

/// <summary>The way into the abyss.</summary>
public static partial class Logic_Abyss
{
    public const int World = 701;

    /// <summary>Whether the player has come far enough to see the way in.</summary>
    public static bool IsEnterAbyss() => UserDataManager.User.Level >= UtilDunmere.DefineInt("Define_ABYSS_OPEN_LEVEL") && QuestEx.IsAbyssEnterCondiQuest();

    /// <summary>Whether he may take it: he has had its lesson, too.</summary>
    public static bool IsEnterAbyssFull() => IsEnterAbyss() && UserDataManager.UserTutorial.IsComplete(TUTORIAL_CONDITION.ABYSS);

    public static Task EnterAbyssDungeon(int dungeonCategory, ABYSS_TYPE abyssType, TableAbyssDungeonData dungeon, bool create) =>
        DungeonManager.Instance.ReadyDungeonSystem(FIELD_TYPE.ABYSS, dungeon, create, -1);
}
