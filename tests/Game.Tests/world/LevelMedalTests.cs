namespace Tovrin.Tests.World;

public class LevelMedalTests : PlayTest
{
    [Fact]
    public void A_second_level_takes_the_place_of_the_first_ones_medal()
    {
        StartSample();
        static List<UILevelupPopupState> Medals() => [.. Screen.PopupFSM.CurrentStates.OfType<UILevelupPopupState>()];
        static void Rise() => UIManager.Instance.MainView.UITopTab.ResetLevel(levelUp: true);
        Rise();
        Until(() => Medals().Count == 1, "the first level is announced");
        var first = Medals()[0].OwnerView;

        Rise();
        Until(() => Medals().Exists(medal => medal.OwnerView != first) || Medals().Count == 0, "the second one is");

        Assert.Single(Medals());
        Until(() => Medals().Count == 0, "it has gone", 5);
    }

    [Fact]
    public void A_window_closes_under_the_medal()
    {
        StartSample();
        PressInTurn("Bag");
        Screen.AddPopup(typeof(UILevelupPopupState));
        PressBack();
        Assert.Equal((false, true), (OpenPopups.Any(EventMessageKeys.OpenInventoryPopup), OpenPopups.Any(EventMessageKeys.OpenLevelupPopup)));
    }

    [Fact]
    public void The_medal_waits_until_a_new_hero_has_been_seen()
    {
        StartSample();
        UIStateManager.Send(EventMessageKeys.OpenNewHeroPopup, UINewHeroPopupParam.Create("Unit000001"));
        UIManager.Instance.MainView.UITopTab.ResetLevel(levelUp: true);
        Play(3);
        Assert.False(OpenPopups.Any(EventMessageKeys.OpenLevelupPopup));
        PressBack();
        Until(static () => OpenPopups.Any(EventMessageKeys.OpenLevelupPopup), "the level is announced", 5);
    }

    [Fact]
    public void A_leap_over_several_levels_brings_the_buttons_of_all()
    {
        StartSample(static () =>
        {
            SampleGame.Load();
            User.Level = 5;
        });
        Assert.False(Shows("Quests") || Shows("Workbench"));
        User.Level = UIInventoryPopupView.CraftLevel;
        UIManager.Instance.MainView.UITopTab.ResetLevel(levelUp: true, UIInventoryPopupView.CraftLevel - 5);
        Until(static () => User.qBtn && Shows("Workbench"), "one is there, and the other about to be shown", 20);

        static bool Shows(string button) => UIManager.Instance.MainView.UIRightTab.Object.GetAllBelow<HudButton>(alsoInactive: false).Exists(found => found.Object.Name == button);
    }
}
