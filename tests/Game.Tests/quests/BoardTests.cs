/*
 * Tests the daily, weekly and event boards, and the reward for a boss kill. AddInstantQuest raises
 * the counts, CompleteInstantQuest turns finished quests into points, and RewardInstantQuest pays
 * the chests those points have reached, so tests call or click them in that order. Some tests work
 * on the quest data directly, others press the buttons of the popup, and restarts show what is
 * saved and what a new day clears.
 */
using static Tovrin.PURCHASE_RESET_TYPE;

namespace Tovrin.Tests;

public class BoardTests : QuestScreenTest
{
    private static int Gold => User.GetResource(RESOURCE_TYPE.GOLD);

    [Fact]
    public void What_the_server_refuses_counts_on_no_board()
    {
        StartSample(static () => QuestSamples.Boards(SampleContent.Empty));
        static List<int> Counts() => [.. Quests.DailyQuest.Concat(Quests.WeekQuest).Select(static quest => quest.value)];
        Quests.AddInstantQuest(INSTANT_QUEST.MONSTER, 3);
        var before = Counts();

        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.ApiFail);
        // The huge amount would fill every monster quest, so a change that was not taken back
        // would show in the counts.
        Wait(ServerSave.Run("TEST", static () => true, static () => Quests.AddInstantQuest(INSTANT_QUEST.MONSTER, int.MaxValue)));

        // Without this the test would also pass if monsters were counted nowhere, as two untouched
        // lists are equal.
        Assert.Contains(3, before);
        Assert.Equal(before, Counts());
    }

    [Fact]
    public void By_mouse_a_finished_quest_becomes_points_and_points_open_a_chest()
    {
        StartSample(static () => QuestSamples.Boards(SampleContent.Empty));
        var (gold, menu) = (Gold, UIManager.Instance.MainView.UIRightTab);
        Quests.AddInstantQuest(INSTANT_QUEST.MONSTER, int.MaxValue);
        Assert.True(menu.QuestNoteObj.IsSwitchedOn);

        // With no points yet, the chest only shows its contents in a popover and pays nothing.
        PressInTurn("Quests", "Chest0");
        Assert.IsType<UIQuestRewardPopover>(PopoverManager.Instance.CurrentPopover);
        PressBack();

        PressInTurn("Claim");
        Assert.Equal((25, 0), (Quests.DailyScore, Quests.WeekScore));
        // They fly over the board, not behind it.
        Assert.Equal(CanvasLayer.Popover, Scene.Find<SequenceObject>()!.Object.GetAbove<Canvas>()!.Layer);
        PressInTurn("Chest0");
        // Whole thousands are compared, so smaller sums of gold from elsewhere do not matter: a
        // gain of 1000 to 1999 gives 1.
        Assert.Equal((1, 1), (Quests.DailyReward, (Gold - gold) / 1000));
        Dismiss<UICompensationPopupState>();
        // A second press on the same chest must leave both numbers as they were.
        PressInTurn("Chest0");
        Assert.Equal((1, 1), (Quests.DailyReward, (Gold - gold) / 1000));
        PressBack();

        // The mark stays on because the weekly quest is still unclaimed, and goes out only after
        // that claim.
        Assert.True(menu.QuestNoteObj.IsSwitchedOn);
        PressInTurn("Weekly", "Claim");
        Assert.Equal(15, Quests.WeekScore);
        Assert.False(menu.QuestNoteObj.IsSwitchedOn);
    }

    [Theory]
    [InlineData(DAILY)]
    [InlineData(WEEKLY)]
    [InlineData(EVENT_QUEST)]
    public void A_full_board_stops_at_its_cap_and_pays_every_step_once(PURCHASE_RESET_TYPE type)
    {
        SampleGame.NewPlayer();
        Quests.AddEventQuest(new EventQuestData { key = 7 });
        Quests.OnStart();
        foreach (var goal in Enum.GetValues<INSTANT_QUEST>()) Quests.AddInstantQuest(goal, int.MaxValue);
        // Every quest is finished, but no points have been claimed, so there is nothing to pay
        // yet.
        Assert.False(Quests.RewardInstantQuest(type, false, 7));
        // No event has the key 8, so the call must answer false.
        Assert.False(Quests.CompleteInstantQuest(EVENT_QUEST, false, 8));

        Assert.True(Quests.CompleteInstantQuest(type, false, 7));
        Assert.True(Quests.HasBoardNote(type, 7));
        Assert.Equal(100, Quests.GetBoard(type, 7)!.Score);
        Assert.True(Quests.RewardInstantQuest(type, false, 7));
        Assert.False(Quests.RewardInstantQuest(type, false, 7));

        // Adds up the DIA of every step. The purse of the new player must hold exactly this sum,
        // so a step paid twice or left out would show.
        var gleams = Quests.GetBoard(type, 7)!.Steps.SelectMany(step => step.RewardDatas).Where(reward => reward.RewardID == "DIA").Sum(reward => reward.RewardAmount);
        Assert.Equal((gleams, false), (User.GetResource(RESOURCE_TYPE.DIA), Quests.HasBoardNote(type, 7)));
    }

    [Fact]
    public void Points_outlast_a_restart_and_the_next_day_brings_a_new_board_but_keeps_the_week()
    {
        StartInWorld();
        Quests.CompleteInstantQuest(DAILY, false, 0);
        Restart();
        Assert.Equal(10, Quests.DailyScore);

        Restart(away: TimeSpan.FromDays(1));
        Until(() => Quests.DailyScore == 0, "a new board");
        // Three starts on two days count as 2: the restart on the same day adds nothing.
        Assert.Equal(2, Quests.WeekQuest.Single(quest => quest.TableInstantQuest!.questType == INSTANT_QUEST.LOGIN).value);
    }

    [Fact]
    public void An_open_board_follows_the_change_of_day()
    {
        StartSample(static () => QuestSamples.Boards(SampleContent.Longest));
        PressInTurn("Quests");
        // The day changes under the open popup, so the claim that follows must reach the new
        // board's quest.
        Quests.ChangeDay();
        PressInTurn("Claim");
        Assert.Equal((10, 0), (Quests.DailyScore, Quests.DailyReward));
    }

    [Fact]
    public void The_notice_is_read_from_the_board_and_other_ways_lead_off_it()
    {
        StartSample(static () => QuestSamples.Boards(SampleContent.Empty));
        PressInTurn("Quests", "Go");
        HearAnnouncement();
        Play(1);
        Assert.Equal(1, CellOf(INSTANT_QUEST.AD).Progress);

        CellOf(INSTANT_QUEST.HERO_LV).OnClickHint();
        Assert.Null(Popup<UIInstantQuestPopupState>());
        Assert.NotNull(Popup<UIHeroManagementPopupState>());

        // Looks the cell up in the open popup at each call and throws if the board is closed or
        // the type is not there exactly once.
        static UIInstantQuestCell CellOf(INSTANT_QUEST type) =>
            Popup<UIInstantQuestPopupState>()!.View!.Object.GetAllBelow<UIInstantQuestCell>().Single(cell => cell.questData.TableInstantQuest!.questType == type);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_boss_pays_once_also_when_its_popup_is_swept_away(bool isSwept)
    {
        StartSample(static () => SampleGame.NewPlayer());
        var boss = TableAccess.GetTableBKData("BK000001");
        Assert.True(Quests.CheckBossKill(boss, Vector2.Zero));
        Play(0.5);
        // Sweeping the popup away must bring the same reward as pressing Open.
        if (isSwept) UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        else PressInTurn("Open");
        Until(() => Popup<UIBossKillPopupState>() is null, "the popup to go");
        // Leaves time for a second, late payment, which the exact sum of 500 would reveal.
        Play(3);

        Assert.False(Quests.CheckBossKill(boss, Vector2.Zero));
        Assert.Equal(500, User.GetResource(RESOURCE_TYPE.DIA));
        Assert.NotNull(UserDataManager.UserHero.FindHero("Unit000013"));
    }
}
