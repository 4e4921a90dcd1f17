/*
 * Builds the HUD anew over user data set by hand. Both exhibits start the world first, then
 * replace the save and call Show, which must come last so that the new HUD is made from the
 * changed data.
 */
namespace Tovrin;

/// <summary>The HUD as a newcomer and as a seasoned player have it.</summary>
internal static class HudExhibits
{
    /// <summary>With every button that there is a screen for.</summary>
    public static UIWorldMainView Grown()
    {
        SampleGame.Load();
        var user = UserDataManager.User;
        (user.mBtn, user.bBtn, user.pBtn, user.tBtn, user.IsCamp, user.IsReturn) = (true, true, true, true, 1, 1);
        UserDataManager.UserBuilding.AddBuilding(BuildingKeys.Yard, 0);
        UserDataManager.UserQuest.CurrentMain = new QuestData(QuestKeys.HuntBehindPortal, 4, false);
        return Show();
    }

    [Exhibit]
    private static async Task HudGrown()
    {
        await Meadow();
        Grown();
    }

    [Exhibit]
    private static async Task HudFirstQuestDone()
    {
        await Meadow();
        SampleGame.NewPlayer();
        UserDataManager.UserQuest.CurrentMain = new QuestData(QuestKeys.First, 5, false);
        Show();
        await Delay.Seconds(1);
    }

    private static Task Meadow() => RunningGame.Start();

    private static UIWorldMainView Show()
    {
        // The HUD that the running game made goes first, so that two don't lie over each other.
        UIWorldMainView.Current?.Object.DestroyNow();
        var hud = UIManager.Instance.MainView = Util.LoadInstantiate<UIWorldMainView>(UIWorldMainView.PrefabPath, UIManager.Instance.UICanvas)!;
        hud.TempBG.SetActive(false);
        hud.OnEnter(new UIWorldMainModel());
        hud.SetCanvas(FIELD_TYPE.WORLD);
        hud.UIRightTab.SetMail(true);
        // Grown can also be called with no world running; the power is then left alone, since
        // these managers are missing.
        if (UnitManager.IsValid() && MapManager.IsValid()) hud.UITopTab.ResetPower(false);
        return hud;
    }
}
