using System.Collections;

namespace Tovrin;

/// <summary>The player's experience, and all that a new level sets off.</summary>
public sealed partial class UserDataManager
{
    private const float BarSeconds = 1.5f;

    /// <summary>Levels, as the player sees them, that have an event of their own in the log.</summary>
    private static readonly int[] Milestones = [5, 10, 15, 20, 30, 40, 50, 60, 70, 80];

    /// <param name="pos">Where the number floats up.</param>
    /// <returns>The levels gained.</returns>
    public static int AddExp(int exp, Vector2 pos)
    {
        if (!IsLoaded) return 0;
        var isEventWorld = GetCurWorldType() == WORLD_TYPE.EVENT;
        if (!isEventWorld && IsCamping && User.IsPremiumCamp) exp = UtilDunmere.ToIntRound(UtilDunmere.Define("Define_CAMP_EXP_UP") * exp);
        if (UserOption.IsFont == 2 && exp > 0) WorldUINumText.Show<WorldUINumText>(pos, $"EXP {exp}", Color.White, 0.8f, 0.3f, false);

        var gained = isEventWorld ? EventWorld?.AddExp(exp) ?? 0 : User.AddExp(exp);
        if (gained > 0) OnLevelsGained(gained, isEventWorld);
        UIStateManager.Send(EventMessageKeys.Update_User_Level, gained);
        return gained;
    }

    /// <summary>From 0. An event world counts its own.</summary>
    public static int GetLevel() => EventWorld?.Lv ?? User.Level;

    public static float GetExpRate() => EventWorld?.GetExpRate() ?? User.GetExpRate();

    public static void SendPlayerLevellog()
    {
        if (Milestones.Contains(User.Level + 1)) LogManager.Send(LogData.Create($"Log_ET_PLAYER_LEVEL_{User.Level + 1}"));
    }

    private static void OnLevelsGained(int gained, bool isEventWorld)
    {
        if (isEventWorld)
        {
            EventWorld?.UpdateLevelStat();
            GameStateManager.Send(EventMessageKeys.Reset_Hero_Stat);
            UIStateManager.Send(EventMessageKeys.Update_Hero_Power, true);
        }
        else
        {
            if (HasPassed(ShareManager.OpenLv)) Routine.Start(Invite());
            if (HasPassed(UtilDunmere.DefineInt("Define_UNLOCK_QUEST_LV"))) OpenBoards();
        }
        LogManager.Send(LogData.Create("Log_USER_LEVELUP")
            .Add(ParameterKey.ACHIVE_CAT, "USERLV")
            .Add(ParameterKey.TYPE, isEventWorld ? "EVENT_MAP" : "LEVELUP")
            .Add(ParameterKey.ACHIVE_LV, GetLevel())
            .Add(ParameterKey.ACHIVE_ID, "MAIN"));
        UserQuest.AddGuideQst(GUIDE_QUEST.USER_LV, gained);
        UIStateManager.Send(EventMessageKeys.Update_Map_Note);
        SendPlayerLevellog();

        bool HasPassed(int level) => User.Level >= level && User.Level - gained < level;
    }

    /// <summary>They begin empty. Their button follows the medal of the level.</summary>
    private static void OpenBoards()
    {
        UserQuest.ChangeWeek();
        UserQuest.ChangeDay();
        User.qBtn = true;
    }

    /// <summary>The invitation comes last: after the medal of the level, which follows when the bar is full, after what the level unlocks, and not during an outing.</summary>
    private static IEnumerator Invite()
    {
        yield return Wait.Seconds(BarSeconds);
        do yield return UnlockSequence.WaitForCalm();
        while (User.IsUnlocking || UserTutorial.IsPlaying());
        UIStateManager.Send(EventMessageKeys.OpenSharePopup, UISharePopupParam.Create(SHARE_TYPE.OPTION));
    }
}
