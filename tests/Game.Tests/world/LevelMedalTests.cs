/*
 * Raises the player's level, by ResetLevel or by real experience, and watches the medal that
 * announces it and the buttons that come with it. The medal is a popup among others, so the tests
 * look at how it replaces an older medal, stays while Back closes a window, and waits behind the
 * popup of a new hero. The last test follows a rise over several levels to the HUD buttons and the
 * reward counts of the quest boards.
 */
namespace Tovrin.Tests.World;

public class LevelMedalTests : PlayTest
{
    [Fact]
    public void A_second_level_takes_the_place_of_the_first_ones_medal()
    {
        StartSample();
        // Reads the popup states afresh at each call, so the waits below see the present medals.
        static List<UILevelupPopupState> Medals() => [.. Screen.PopupFSM.CurrentStates.OfType<UILevelupPopupState>()];
        static void Rise() => UIManager.Instance.MainView.UITopTab.ResetLevel(levelUp: true);
        Rise();
        Until(() => Medals().Count == 1, "the first level is announced");
        var first = Medals()[0].OwnerView;

        Rise();
        // The wait also ends when no medal is left, so that a lost second medal fails at once in
        // the Single below and not by running out of time.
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
        // Back goes past the medal to the window beneath: the bag is closed and the medal still
        // stands.
        Assert.Equal((false, true), (OpenPopups.Any(EventMessageKeys.OpenInventoryPopup), OpenPopups.Any(EventMessageKeys.OpenLevelupPopup)));
    }

    [Fact]
    public void The_medal_waits_until_a_new_hero_has_been_seen()
    {
        StartSample();
        UIStateManager.Send(EventMessageKeys.OpenNewHeroPopup, UINewHeroPopupParam.Create("Unit000001"));
        UIManager.Instance.MainView.UITopTab.ResetLevel(levelUp: true);
        // Long enough for the medal to show if it did not wait. Closing the hero's popup then lets
        // it come.
        Play(3);
        Assert.False(OpenPopups.Any(EventMessageKeys.OpenLevelupPopup));
        PressBack();
        Until(static () => OpenPopups.Any(EventMessageKeys.OpenLevelupPopup), "the level is announced", 5);
    }

    /// <param name="opens">The rise has passed the level of the quest boards.</param>
    [Theory]
    [InlineData(5, UIInventoryPopupView.CraftLevel, true)]
    [InlineData(11, 12, true)]
    [InlineData(12, 30, false)]
    public void A_leap_over_several_levels_brings_the_buttons_of_all_and_opens_the_quest_boards_once(int from, int to, bool opens)
    {
        StartSample(() =>
        {
            SampleGame.Load();
            (User.Level, User.Exp, User.lastTime) = (from, 0, APIManager.GetNowUnixTime());
        });
        // Values other than 0 show whether the boards were opened, since opening them sets both
        // counts to 0.
        var quests = UserDataManager.UserQuest;
        (quests.DailyReward, quests.WeekReward) = (2, 3);
        Assert.Equal((!opens, from >= UIInventoryPopupView.CraftLevel), (Shows("Quests"), Shows("Workbench")));

        // The experience needed is summed over the levels after the first, up to the last: from 11
        // to 12 it is that of level 12 alone, from 12 to 30 that of 13 to 30.
        User.AddResource(RESOURCE_TYPE.EXP, Enumerable.Range(from + 1, to - from).Sum(static level => TableAccess.GetTableUserLevelData(0, level)!.needExp), "");
        Assert.Equal(to, User.Level);
        // Somebody must close the offers that come with a level.
        var player = MachinePlayer.TakeOver("the new buttons", () => Shows("Quests") && Shows("Workbench") == to >= UIInventoryPopupView.CraftLevel && !User.qBtn, 60, followsQuests: false);
        Until(() => player.IsDone, "the buttons are there");
        Assert.Equal(opens ? (0, 0) : (2, 3), (quests.DailyReward, quests.WeekReward));
        // The count is set to 1 and one more rise is announced. If the boards opened a second
        // time, it would fall back to 0.
        quests.DailyReward = 1;
        UIManager.Instance.MainView.UITopTab.ResetLevel(levelUp: true);
        Play(5);
        Assert.Equal(1, quests.DailyReward);

        static bool Shows(string button) => UIManager.Instance.MainView.UIRightTab.Object.GetAllBelow<HudButton>(alsoInactive: false).Exists(found => found.Object.Name == button);
    }
}
