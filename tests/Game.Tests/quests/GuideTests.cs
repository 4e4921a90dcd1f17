/*
 * Tests the guide, whose numbered pages each hold a set of goals and a reward. A main quest opens
 * it, AddGuideQst counts towards its goals, and OnStart recounts them and adds pages the player
 * does not have yet. GuideQstLevel is the open page and 0 when none is open, while GuideQst holds
 * the goals of all pages. Tests change these two directly to stand at a certain point, then call
 * OnStart, restart the game or press the buttons.
 */
namespace Tovrin.Tests;

public class GuideTests : QuestScreenTest
{
    /// <summary>
    /// Several pages can ask for the same type, and this takes the first in the list. It throws
    /// while the guide has no such goal, so the guide must be open.
    /// </summary>
    private static QuestData Goal(GUIDE_QUEST type) => Quests.GuideQst.First(quest => quest.TableGuideQuest!.questType == type);

    [Fact]
    public void Its_main_quest_opens_the_guide_and_what_was_done_before_counts()
    {
        StartSample(static () => QuestSamples.Office());
        Assert.False(Quests.CheckGuideQst());
        Quests.CurrentMain = new QuestData("Quest000040", int.MaxValue, false);
        Quests.CompleteQuest();

        Assert.True(Goal(GUIDE_QUEST.USER_LV).IsGuideComplete && Goal(GUIDE_QUEST.BUILD).IsGuideComplete);
        // Earlier levels and buildings count at once, but the pub goal starts from nothing.
        Assert.Equal(0, Goal(GUIDE_QUEST.PUB).value);
        Assert.True(Eyes.HasDot(UIManager.Instance.MainView.UIRightTab.GuideBtn));
    }

    /// <summary>
    /// The amount is not simply added. PUB stops at 2 of 99, MONSTER takes all 99 for one unit and
    /// none for another, and USER_LV ignores the amount and gives 7 for a stored level of 6. POWER
    /// and FAME stay at 0 whatever is passed here.
    /// </summary>
    [Theory]
    [InlineData(GUIDE_QUEST.PUB, 99, null, 2)]
    [InlineData(GUIDE_QUEST.MONSTER, 99, "Unit000226", 99)]
    [InlineData(GUIDE_QUEST.MONSTER, 99, "Unit000201", 0)]
    [InlineData(GUIDE_QUEST.BUILD, 1, "WorldBuilding001000", 0)]
    [InlineData(GUIDE_QUEST.POWER, 99, null, 0)]
    [InlineData(GUIDE_QUEST.USER_LV, 99, null, 7)]
    [InlineData(GUIDE_QUEST.FAME, 1, null, 0)]
    public void Each_kind_of_goal_counts_in_its_own_way(GUIDE_QUEST type, int amount, string? key, int expected)
    {
        SampleGame.NewPlayer();
        Quests.OpenGuide();
        User.Level = 6;
        Quests.AddGuideQst(type, amount, key);
        Assert.Equal(expected, Goal(type).value);
    }

    [Fact]
    public void Stitches_beyond_a_goal_still_count_when_it_is_put_further_off()
    {
        SampleGame.NewPlayer();
        Quests.OpenGuide();
        Goal(GUIDE_QUEST.RUNE_LV).value = 130;
        UserDataManager.UserHero.HeroDatas.Values.First().OnUpgrade("", 170);
        // OnStart takes the count from the heroes' own upgrades, so the 130 kept in the goal gives
        // way to 170.
        Quests.OnStart();
        Assert.Equal(170, Goal(GUIDE_QUEST.RUNE_LV).value);
    }

    [Fact]
    public void What_a_ring_can_do_only_Underfloor_adds_no_power_at_a_start()
    {
        StartInWorld(static () =>
        {
            SampleGame.Furnish();
            var ring = new EquipmentItemData("Item001600", isPollution: true).Init();
            ring.AbsMain = "AbsSt000001";
            UserDataManager.UserInventory.AddGear(ring);
            UserDataManager.UserInventory.EquipItem(ring, (int)EQUIP_TYPE.RING, FIELD_TYPE.MAIN);
        });
        // Cleared so that the value compared below can only come from the new start.
        User.hPower = 0;
        Restart(TimeSpan.FromMinutes(1));
        Assert.Equal((uint)UtilDunmere.ToIntRound(UnitManager.Instance.GetPower()), User.hPower);
    }

    [Fact]
    public void By_mouse_a_page_is_claimed_goal_by_goal_and_then_turns()
    {
        StartWithFinished(1);
        var gleams = User.GetResource(RESOURCE_TYPE.DIA);
        PressInTurn("Guide");
        // The page has five goals, and TakeLevel must stay hidden until the last of them is
        // claimed.
        for (var left = 5; left > 0; left--)
        {
            Assert.Null(Eyes.Named("TakeLevel"));
            PressInTurn("Claim");
        }
        PressInTurn("TakeLevel");
        Dismiss<UICompensationPopupState>();
        // The purse was noted before the first claim, so the 120 covers the goals and the page
        // together.
        Assert.Equal((2, gleams + 120), (Quests.GuideQstLevel, User.GetResource(RESOURCE_TYPE.DIA)));

        // Page 2 is the furthest one open, so no button leads onward. Back on page 1 there is one,
        // but its reward is already taken.
        Assert.Null(Eyes.Named("Later"));
        PressInTurn("Earlier");
        Assert.Null(Eyes.Named("TakeLevel"));
        Assert.NotNull(Eyes.Named("Later"));
    }

    [Fact]
    public void The_last_reward_can_be_fetched_with_no_goal_left_and_ends_the_guide()
    {
        StartWithFinished(UserQuest.LastGuideLevel);
        // With no goals in the list, the reward must depend on the page alone.
        Quests.GuideQst.Clear();
        UIStateManager.Send(EventMessageKeys.Update_GuideQst);
        PressInTurn("Guide", "TakeLevel");

        Assert.Null(Popup<UIGuideQuestPopupState>());
        Assert.NotNull(Popup<UICompensationPopupState>());
        PressInTurn("Done");
        // Level 0 means the guide has ended, and asking for the reward of page 0 gives nothing.
        Assert.Equal((0, false), (Quests.GuideQstLevel, Quests.CompleteGuideQStCategory(0)));
        Assert.False(UIManager.Instance.MainView.UIRightTab.GuideBtn.Object.IsSwitchedOn);
    }

    [Theory]
    [InlineData(7, 7)]
    [InlineData(0, 13)]
    public void Levels_that_are_new_since_he_last_played_open_when_their_turn_comes(int reached, int open)
    {
        StartWithFinished(7);
        (Quests.GuideQstLevel, Quests.CurrentMain) = (reached, new QuestData("Quest000095", 0, false));
        // A player on page 7 loses only the goals above page 12, one whose guide had ended loses
        // them all. OnStart must put back the five goals of page 13 for both, but only the second
        // is moved there, from 0 to 13.
        Quests.GuideQst.RemoveAll(goal => reached == 0 || goal.TableGuideQuest!.category > 12);
        Quests.OnStart();
        Assert.Equal((open, 5), (Quests.GuideQstLevel, Quests.GetGuideQuestByLv(13).Count));

        (Quests.GuideQstLevel, Quests.GuideQstDone) = (0, UserQuest.LastGuideLevel);
        Quests.GuideQst.Clear();
        // With every page marked as done, OnStart must neither open a page nor add goals.
        Quests.OnStart();
        Assert.Equal((0, 0), (Quests.GuideQstLevel, Quests.GuideQst.Count));
    }

    /// <summary>As on day 26, with the counts of an earlier build, and with pages that are new to him.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_later_pages_ask_for_training_that_is_still_to_be_done(bool isNew)
    {
        StartWithFinished(12);
        // Each full SpecialStep counts as one and the rest singly, so this level gives 27 + 230 =
        // 257.
        User.TrainingLevel = (27 * Logic_Training.SpecialStep) + 230;
        var later = Quests.GuideQst.FindAll(static goal => goal.TableGuideQuest is { category: > 12, questType: GUIDE_QUEST.TRAINING_LV });
        if (isNew) Quests.GuideQst.RemoveAll(static goal => goal.TableGuideQuest!.category > 12);
        else later.ForEach(static goal => goal.value = 20);
        Quests.OnStart();
        Assert.Equal(6, later.Count);
        // Goals are fetched again by key, because for a new player the ones in this list were
        // removed and OnStart made others. None may be finished already at 257.
        Assert.All(later, static goal => Assert.Equal((257, false), (Quests.GetGuideQst(goal.key)!.value, Quests.IsRewardGuideQst(goal.key))));
    }

    [Fact]
    public void Every_page_has_its_goals_its_saying_and_ways_that_can_be_shown()
    {
        SampleGame.Load();
        for (var level = 1; level <= UserQuest.LastGuideLevel; level++)
        {
            // The number is padded to six digits, so page 3 asks for LocalizeGuideSaying000003.
            Assert.NotNull(TableAccess.GetTableLocalizeData($"LocalizeGuideSaying{level:D6}"));
            Assert.NotEmpty(Quests.GetGuideQuestDataByLv(level));
            Assert.All(Quests.GetGuideQuestDataByLv(level).Where(goal => goal.hintStr.Length > 0), goal => Assert.NotNull(GuideHints.For(goal)));
        }
    }

    /// <summary>
    /// Brings every goal of the page to its required value but claims none, so the tests can still
    /// press Claim. The guide has to be opened first, as that creates the goals filled here.
    /// </summary>
    private static void StartWithFinished(int level) => StartSample(() =>
    {
        QuestSamples.Load();
        Quests.OpenGuide();
        Quests.GuideQstLevel = level;
        foreach (var goal in Quests.GetGuideQuestByLv(level)) goal.value = goal.TableGuideQuest!.questValue;
    });
}
