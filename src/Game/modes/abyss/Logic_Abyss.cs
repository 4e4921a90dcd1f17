namespace Tovrin;

/// <summary>The way into the abyss.</summary>
public static class Logic_Abyss
{
    public const int World = 701;

    private static readonly Held<int> EnteredLevel = new(static () => 0);

    /// <summary>The level at which the last stage was entered.</summary>
    public static int backupLevel => EnteredLevel.Value;

    private static UserAbyss Abyss => UserDataManager.UserAbyss;

    /// <summary>Whether the player has come far enough to see the way in.</summary>
    public static bool IsEnterAbyss() => UserDataManager.User.Level >= UtilDunmere.DefineInt("Define_ABYSS_OPEN_LEVEL") && QuestEx.IsAbyssEnterCondiQuest();

    /// <summary>Whether he may take it: he has had its lesson, too.</summary>
    public static bool IsEnterAbyssFull() => IsEnterAbyss() && UserDataManager.UserTutorial.IsComplete(TUTORIAL_CONDITION.ABYSS);

    /// <summary>Whether the player's season lets heroes bring their artifacts.</summary>
    public static bool IsActiveArtifact() => Abyss.Season?.useArtifact == true;

    /// <summary>
    /// The entry costs a level, which only a win gives back, and the true boss costs the wins that led to him: once it has begun, closing the game is no way round a loss.
    /// </summary>
    /// <returns>Whether the run is on its way.</returns>
    public static async Task<bool> EnterAbyssDungeon(int category, ABYSS_TYPE type, TableAbyssDungeonInfoData tblAbyss, bool create)
    {
        var (level, before, restore) = (Abyss.GetAbyssProgressLevel(category, type), backupLevel, Abyss.Remember(category, type));
        if (!await RunFare.Pay("ABYSS", static () => !Abyss.AbsSeasonEnd, Apply, Undo)) return false;
        DungeonManager.Instance.ReadyDungeonSystem(FIELD_TYPE.ABYSS, tblAbyss, create, -1).Forget();
        return true;

        void Apply()
        {
            EnteredLevel.Value = level;
            Abyss.AddAbyssDiffLevel(category, type, -1);
            if (tblAbyss.AbyssBossType == AbyssBossType.TrueBoss) Abyss.SetAbyssDungeonStack(category, type, 0);
        }

        void Undo()
        {
            EnteredLevel.Value = before;
            if (!Abyss.AbsSeasonEnd) restore();
        }
    }
}
