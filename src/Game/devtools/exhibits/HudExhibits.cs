/*
 * Puts the HUD into chosen states. An exhibit starts the running game with a delegate that
 * prepares the save, or awaits another exhibit that does, and then changes live data, sends a
 * message or plays input on top. A delay at the end gives the screen time to react. Alone works
 * without a running game: it fills the user data itself and hands the entered view to its caller.
 */
namespace Tovrin;

/// <summary>The HUD as a newcomer and as a seasoned player have it, and the night of the prologue.</summary>
internal static class HudExhibits
{
    /// <summary>A HUD without a world, for the overlays that point at its buttons.</summary>
    public static UIWorldMainView Alone()
    {
        // No running game loads a save here, so the user data has to be in place before the view
        // is made and entered.
        Seasoned();
        var hud = Util.LoadInstantiate<UIWorldMainView>(UIWorldMainView.PrefabPath, UIManager.Instance.PopupCanvas)!;
        hud.TempBG.SetActive(false);
        hud.OnEnter(new UIWorldMainModel());
        hud.UIRightTab.SetMail(true);
        return hud;
    }

    [Exhibit]
    private static async Task HudSeasoned()
    {
        await RunningGame.Start(Seasoned);
        await Delay.Seconds(1);
    }

    [Exhibit]
    private static async Task HudFirstQuest()
    {
        await RunningGame.Start(static () => SampleGame.NewPlayer());
        await Delay.Seconds(1);
    }

    [Exhibit]
    private static async Task HudQuestDone()
    {
        await HudFirstQuest();
        // The largest int is reported as the count, so no int goal can lie above it and the
        // exhibit needn't know the quest's target.
        UserDataManager.UserQuest.AddQuest(QUEST_TYPE.MONSTER, "Unit000201", int.MaxValue);
        await Delay.Seconds(1.5);
    }

    [Exhibit]
    private static async Task HudFullAndHinting()
    {
        await HudSeasoned();
        var (user, hud) = (UserDataManager.User, UIWorldMainView.Current!);
        // Asking for the whole maximum fills the store whatever it held before: with room for 500
        // and 30 in stock, 500 more are offered.
        user.AddResource(RESOURCE_TYPE.TREE, user.GetMaxResource(RESOURCE_TYPE.TREE), null);
        var quest = TableAccess.RowsOf(TableAccess.GetTableQuestDictionary()).First(static row => row.rewardType == RESOURCE_TYPE.TREE);
        // The quest is swapped directly in the user data, so ResetQuest follows to make the HUD
        // take it up.
        UserDataManager.UserQuest.CurrentMain = new QuestData(quest.Key, 0, false);
        hud.ResetQuest();
        hud.HintCaption.SetActive(true);
    }

    [Exhibit]
    private static async Task HudQuit()
    {
        await HudSeasoned();
        Hand.Take().Tap(Key.Escape);
        await Delay.Seconds(1);
    }

    [Exhibit]
    private static async Task HudJourney()
    {
        await RunningGame.Start(static () => TravelExhibits.Traveller());
        await Delay.Seconds(1);
        UIWorldMainView.Current!.UIMainQuest.HintMove(new Vector2(150, 30), true);
        await Delay.Seconds(2);
    }

    /// <summary>Steered up the road against the first dust sheet.</summary>
    [Exhibit]
    private static async Task HudAtDustSheet()
    {
        await HudFirstQuest();
        RunningGame.MoveTo(new Vector2(97, -20));
        // The key is held and not let go here, so the party is still being steered while the four
        // seconds run.
        Hand.Take().Hold(Key.Up);
        await Delay.Seconds(4);
    }

    [Exhibit]
    private static async Task Dialog()
    {
        await HudFirstQuest();
        UIStateManager.Send(EventMessageKeys.DIALOG_POPUP, "LocalizeTutorialTalk001000", "Unit000002");
        await Delay.Seconds(2);
    }

    [Exhibit]
    private static async Task Prologue()
    {
        await RunningGame.Start(static () => SampleGame.NewPlayer(inPrologue: true));
        await Delay.Seconds(2);
    }

    private static void Seasoned()
    {
        // Load comes first, as the lines below write into the user data it provides.
        SampleGame.Load();
        UserDataManager.User.tBtn = true;
        UserDataManager.UserBuilding.AddBuilding(BuildingKeys.Yard, 0);
        UserDataManager.UserQuest.CurrentMain = new QuestData(QuestKeys.HuntBehindPortal, 4, false);
    }
}
