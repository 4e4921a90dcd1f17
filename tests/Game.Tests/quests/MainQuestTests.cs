/*
 * Checks how the main quest counts, pays, gives hints and moves along its chain, and what its box
 * shows after the end. Tests put a quest into the shared CurrentMain, then report progress, call
 * CheckComplete or click the box. Those about the start of the game only prepare a save and call
 * OnStart themselves.
 */
namespace Tovrin.Tests;

public class MainQuestTests : PlayTest
{
    private static UserQuest Quests => UserDataManager.UserQuest;

    [Fact]
    public void A_quest_counts_only_what_it_asks_for_and_pays_once()
    {
        StartSample(static () => SampleGame.NewPlayer());
        // The local keeps hold of this quest, so its value can still be read once CurrentMain has
        // moved on.
        var quest = Quests.CurrentMain = new QuestData(QuestKeys.Second, 15, false);
        var row = quest.TableQuestData!;

        // Each report misses in one way: the wrong resource, the wrong type, a negative amount.
        // The value stays 15, and CompleteQuest must not move on from an unfinished quest.
        Quests.AddQuest(QUEST_TYPE.RESOURCE, "STONE", 50);
        Quests.AddQuest(QUEST_TYPE.MONSTER, "TREE", 50);
        Quests.AddQuest(QUEST_TYPE.RESOURCE, "TREE", -3);
        Quests.CompleteQuest();
        Assert.Equal((QuestKeys.Second, 15), (Quests.CurrentMain.key, quest.value));

        // Added plainly to 15 this would overflow to a negative number, so the value has to stop
        // at questValue.
        Quests.AddQuest(QUEST_TYPE.RESOURCE, "TREE", int.MaxValue);
        Assert.Equal(row.questValue, quest.value);
        var before = User.GetResource(row.rewardType);
        Play(1);
        Click(UIManager.Instance.MainView.UIMainQuest.Object);
        // The click has already claimed the reward, and this is a second try. For a reward of 100
        // a gain of 100 to 199 passes, while two payments would make 200.
        Quests.CompleteQuest();
        Play(3);
        // Wick picks up a few coins meanwhile.
        Assert.InRange(User.GetResource(row.rewardType) - before, row.rewardValue, (2 * row.rewardValue) - 1);
        Assert.Equal((row.nextKey, 0), (Quests.CurrentMain.key, Quests.CurrentMain.value));
    }

    [Theory]
    [InlineData("Quest000010", 1)]
    [InlineData("Quest000011", 1)]
    [InlineData("Quest000013", 0)]
    public void What_a_lesson_had_him_do_counts_for_the_first_quest_that_asks_for_it(string quest, int done)
    {
        StartSample(static () => SampleGame.NewPlayer());
        UserDataManager.UserShop.PubHeroDatas = [new("Unit000012", 5, purchase: true, 0)];
        User.TrainingLevel = 1;
        Quests.CurrentMain = new QuestData(quest, 0, false);
        Quests.CheckComplete();
        // Checking again must not count the same deed twice, so the value stays 1 where the quest
        // asks for it.
        Quests.CheckComplete();
        Assert.Equal(done, Quests.CurrentMain.value);
    }

    /// <summary>
    /// One step fewer counts than he has trained: 2 gives 1 and 3 gives 2.
    /// </summary>
    [Theory]
    [InlineData(2, 1)]
    [InlineData(3, 2)]
    public void Who_has_trained_ahead_is_asked_for_no_step_above_his_level(int trained, int done)
    {
        StartSample(static () => SampleGame.NewPlayer());
        (User.Level, User.TrainingLevel) = (0, trained);
        Quests.CurrentMain = new QuestData("Quest000013", 0, false);
        Quests.CheckComplete();
        Assert.Equal(done, Quests.CurrentMain.value);
    }

    [Fact]
    public void What_the_server_refuses_finishes_no_quest()
    {
        StartSample(static () => SampleGame.NewPlayer());
        // This quest counts TREE, so the 50 below would raise both the stock and the quest if they
        // were granted in spite of the refusal.
        var (quest, held) = (Quests.CurrentMain = new QuestData(QuestKeys.Second, 3, false), User.GetResource(RESOURCE_TYPE.TREE));
        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.ApiFail);
        Wait(ServerSave.Run("TEST", null, static () => User.AddResource(RESOURCE_TYPE.TREE, 50, "TEST")));
        Assert.Equal((3, held), (quest.value, User.GetResource(RESOURCE_TYPE.TREE)));
    }

    [Fact]
    public void A_chain_that_has_grown_goes_on_at_the_next_start()
    {
        // The world isn't started, so OnStart below runs just once, on a finished quest that now
        // has a successor.
        SampleGame.NewPlayer();
        Quests.CurrentMain = new QuestData(QuestKeys.First, 5, complete: true);
        Quests.OnStart();
        Assert.Equal((QuestKeys.Second, false), (Quests.CurrentMain.key, Quests.CurrentMain.complete));
    }

    [Fact]
    public void The_prologue_has_no_quest()
    {
        SampleGame.NewPlayer(inPrologue: true);
        Quests.OnStart();
        Assert.Null(Quests.CurrentQuest);
        // Ending the prologue has to bring the first quest by itself, without another OnStart.
        UserDataManager.Instance.ClearPrologue();
        Assert.Equal(QuestKeys.First, Quests.CurrentQuest?.key);
    }

    [Fact]
    public void A_hint_takes_the_camera_to_the_target_and_a_touch_gives_the_party_back()
    {
        StartSample(static () => SampleGame.NewPlayer());
        var site = (Quests.CurrentMain = new QuestData("Quest000003", 0, false)).TableQuestData!;
        // The quest stands at 0, so a click on its box gives the hint instead of the reward.
        Click(UIManager.Instance.MainView.UIMainQuest.Object);
        Play(2);
        Assert.False(Party.Control);
        Assert.InRange(Vector2.Distance(CameraManager.Instance.Object.Position, new Vector2(site.hintPosX, site.hintPosY)), 0, 0.1f);

        Hand.Click(new Vector2(360, 800));
        Until(() => Party.Control, "the player steers again", 3);
    }

    [Fact]
    public void After_the_chain_the_box_is_complete_names_the_open_room_and_opens_the_map()
    {
        StartSample(static () =>
        {
            // Loading comes first, because it would replace the room level and the quest set after
            // it.
            SampleGame.Load();
            User.InfinityLv[CC_TYPE.NONE] = 1;
            Quests.CurrentMain = new QuestData(QuestKeys.OpenWorldMap, 0, false);
        });
        Play(2);
        var box = UIManager.Instance.MainView.UIMainQuest;
        // Hidden labels are left out, or a text that the player can't see would pass.
        var shown = box.Object.GetAllBelow<Label>(alsoInactive: false).Select(static label => label.Text).ToList();
        Assert.Contains("COMPLETE", shown);
        Assert.Contains(NextThing.Room()!, shown);
        Click(box.Object);
        Play(1);
        Assert.NotNull(Popup<UIWorldMapPopupState>());
    }

    [Theory]
    [InlineData(2, "LocalizeWorldName904")]
    [InlineData(5, "LocalizeWorldName902")]
    public void After_the_chain_the_hardest_open_room_waits(int sewingRoom, string name)
    {
        SampleGame.Load();
        User.CurInfWorld = 0;
        // Levels from the sample would otherwise have a say. POISON is highest at 9 in both cases,
        // yet the expected name changes with BLEEDING alone, so the highest level by itself
        // doesn't decide.
        User.InfinityLv.Clear();
        (User.InfinityLv[CC_TYPE.NONE], User.InfinityLv[CC_TYPE.POISON], User.InfinityLv[CC_TYPE.BLEEDING]) = (3, 9, sewingRoom);
        Assert.Contains(UtilDunmere.Localize(name), NextThing.Room()!);
    }

    /// <summary>
    /// Spacing is measured along the path. The third dot uses the last 0.5 before the corner and
    /// 0.5 after it, which gives (1.5, 0.5). The path is 3.5 long, so a fifth dot at 4 has no
    /// place.
    /// </summary>
    [Fact]
    public void Dots_keep_their_spacing_round_a_corner() =>
        Assert.Equal([new(0, 0), new(1, 0), new(1.5f, 0.5f), new Vector2(1.5f, 1.5f)], PathDots.Along([new(0, 0), new(1.5f, 0), new(1.5f, 2)]));
}
