/*
 * Runs story chapters in the live game and checks their pace, their rewards and the state they
 * leave behind. StartAt opens one chapter with the earlier ones already rewarded, and Script can
 * then replace the first chapter's steps with a short list. StorySubState.Begin enters a chapter
 * directly, while the chore, the list cell and the lesson reach it from outside. Play lets game
 * time pass and Until waits for a condition, so the order of those calls sets the timing under
 * test. Both helpers change table rows that the game itself reads, so they must run before the
 * chapter begins.
 */
using Tovrin.Tests.Modes;
using static Tovrin.EventMessageKeys;

namespace Tovrin.Tests;

public class ChapterTests : ModeTest
{
    private static List<TableStoryDungeonData> Chapters => UIPopStoryDungeonView.Chapters;

    /// <summary>
    /// The list is new at each call but holds the table's own rows, which is why Script can change
    /// the game's steps through it.
    /// </summary>
    private static List<TableStoryTriggerData> Triggers => [.. TableAccess.GetTableStoryTriggerDictionary()!.Values];

    private static StorySubState Story => StorySubState.Running!;

    private static int Beasts => Modes.CurrentMapData!.UnitActors.Count(beast => !beast.IsDead());

    /// <summary>
    /// Heroes, party and buildings are joined into one string, so a single comparison covers them.
    /// The party is sorted, so a mere change of its order does not count, while the maximum HP
    /// reveals lost or leftover bonuses.
    /// </summary>
    private static string Owned => string.Join(' ', [.. UserDataManager.UserHero.HeroDatas.Values.Select(hero => $"{hero.HeroKey}:{hero.Index}"),
        .. Party.HeroUnits.Select(hero => $"{hero.Key}:{hero.UnitData.MaxHP}").Order(), .. UserDataManager.UserBuilding.BuildingDatas.Keys]);

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    [InlineData(7)]
    public void The_machine_player_plays_a_chapter_to_its_end_and_all_that_he_owns_is_as_before(int number)
    {
        // StartAt has rewarded the chapters before this one, so the chore adds exactly one: for
        // number 3 the count goes from 3 to 4. Later chapters need level 999, which leaves no
        // further reward to receive.
        StartAt(number);
        Play(10);
        var owned = Owned;
        DoChore<StoryChore>();
        Assert.Equal(number + 1, User.GetRecievedStoryCount());
        Assert.False(User.HasReceivableStoryReward());
        Assert.Equal(owned, Owned);
        AssertQuiet();
    }

    [Fact]
    public void Kills_count_on_and_waves_wait_while_somebody_talks()
    {
        StartAt(0);
        // Both kill goals share one running count: three kills meet the first, and two more, not
        // five, meet the second.
        Script((PROCESS_TYPE.SPAWN_MONSTER, "crumbs", 3), (PROCESS_TYPE.DIALOG, "DialogGroup000000", 0), (PROCESS_TYPE.KILL_MONSTER, "", 3), (PROCESS_TYPE.KILL_MONSTER, "", 5));
        StorySubState.Begin(Chapters[0]);
        UntilOpen(OpenPopStoryDialog);
        // At ten seconds between waves, 25 seconds would bring more beasts if the talk did not
        // hold them back.
        Play(25);
        Assert.Equal(4, Beasts);
        Stalemate();
        // The condition also acts: it clicks the talk at each check until the next step has set an
        // errand.
        Until(() =>
        {
            (Eyes.Popup?.OwnerView as UIPopStoryDialogPopupView)?.OnClickBtn();
            return Story.Errand is not null;
        }, "the talk is over");
        // The wait starts over after the talk: nothing comes in 9 seconds, and the second four
        // arrive by 10.5.
        Play(9);
        Assert.Equal(4, Beasts);
        Until(() => Beasts == 8, "the second wave has come", 1.5);
        Stalemate();

        for (var kills = 0; kills < 5; kills++)
        {
            Assert.Equal((false, kills < 3 ? 3 : 5), (DungeonManager.IsEnd, Story.Count!.targetCount));
            Modes.CurrentMapData!.UnitActors.First(beast => !beast.IsDead()).SetState(UNIT_STATE.DEAD);
            // Longer than the 0.2 seconds of waitTime that Script writes, so the next goal is in
            // place before it is checked.
            Play(0.6);
        }
        Assert.True(DungeonManager.IsEnd);
    }

    [Fact]
    public void A_click_ends_what_the_party_only_watches()
    {
        StartAt(0);
        Script((PROCESS_TYPE.HERO_TELEPORT, "", 0), (PROCESS_TYPE.KILL_MONSTER, "", 3));
        StorySubState.Begin(Chapters[0]);
        // The click must come while the show is running, with loading complete and control taken
        // from the party.
        Until(static () => Modes.isCompleteLoading && !Party.Control && Tovrin.Engine.Shows.IsOn, "the party is sent elsewhere");
        EndsByClick(static () => Story.Errand is not null);
    }

    [Fact]
    public void Leaving_in_a_talk_brings_back_the_party_with_its_bonuses_and_the_list()
    {
        StartAt(4);
        Play(10);
        var (owned, heroes) = (Owned, UserDataManager.UserHero);
        var bonuses = heroes.GetItemPassiveDataDictionary(UNIT_ATTRIBUTE.NONE).Count;
        // Without a bonus to lose, the empty dictionary inside the chapter would prove nothing.
        Assert.NotEqual(0, bonuses);
        StorySubState.Begin(Chapters[4]);
        UntilOpen(OpenPopStoryDialog);
        Assert.Equal(Chapters[4].startHero, Party.HeroUnits.Select(hero => hero.Key));
        Assert.Empty(heroes.GetItemPassiveDataDictionary(UNIT_ATTRIBUTE.NONE));
        PressBack();
        // The back key must not close the talk; only STORY_EXIT leaves the chapter here.
        Assert.True(Screen.IsOpen(OpenPopStoryDialog));

        GameStateManager.Send(STORY_EXIT);
        UntilOpen(OpenPopStory);
        UntilHome();
        Assert.Equal((owned, bonuses), (Owned, heroes.GetItemPassiveDataDictionary(UNIT_ATTRIBUTE.NONE).Count));
        Assert.Null(StorySubState.Running);
        Assert.True(Party.Joystick.Object.IsActive);
        AssertQuiet();
    }

    [Fact]
    public void A_gift_asked_for_without_a_connection_marks_nothing_and_is_paid_once_later()
    {
        StartRanked();
        var (chapter, gleams) = (Chapters[0], User.GetResource(RESOURCE_TYPE.DIA));
        UIStateManager.Send(OpenPopStory);
        Play(1);
        var cell = Popup<UIPopStoryDungeonState>()!.View!.Object.GetBelow<UIStoryDungeonCell>()!;
        Device.SetReachability(static () => false);
        cell.OnClickItem();
        Play(3);
        // Three seconds after an offline click, the cell is still open and the DIA amount
        // unchanged, so the gift can be asked for again.
        Assert.Equal((StoryCellState.OPEN, gleams), (cell.GetCellState(), User.GetResource(RESOURCE_TYPE.DIA)));

        Device.SetReachability(static () => true);
        // The second click follows before any time has passed, when the first request cannot yet
        // show as taken. Only one rewardCount[0] may be added.
        cell.OnClickItem();
        cell.OnClickItem();
        Until(() => cell.GetCellState() == StoryCellState.RECIVED, "the gift is taken");
        // A late second payment would show up in this time.
        Play(3);
        Assert.Equal(gleams + chapter.rewardCount[0], User.GetResource(RESOURCE_TYPE.DIA));
    }

    [Fact]
    public void The_lesson_leads_over_the_map_to_the_first_gift()
    {
        StartAt(0);
        Play(10);
        var lessons = UserDataManager.UserTutorial;
        // A completed lesson has to be reopened before CheckTutorial can start it again.
        lessons.TutorialDatas.Find(lesson => lesson.StartsAt(TUTORIAL_CONDITION.STORY_START))!.complete = false;
        lessons.CheckTutorial(TUTORIAL_CONDITION.STORY_START);
        // Ten taps are the limit, so a lesson that hangs fails the assertion below instead of
        // looping for ever.
        for (var taps = 0; taps < 10 && lessons.IsPlaying(); taps++)
        {
            Play(3);
            if (Eyes.Popup?.OwnerView is UIDialogPopupView talk) talk.OnCloseClick();
            else (Screen.CurPopup?.OwnerView as UIFocusPopupView)?.OnClickFocus();
        }
        Assert.False(lessons.IsPlaying());
        Until(() => User.IsReceivedStoryReward(Chapters[0].Key), "the gift is taken", 5);
    }

    /// <summary>
    /// The names are the speaker, the side and the previous speaker. A side that speaks twice
    /// running stays; another speaker, or none, makes it listen; a side without a name has no pose,
    /// whoever speaks.
    /// </summary>
    [Theory]
    [InlineData("A", "A", "", SpeakerType.Speak)]
    [InlineData("A", "A", "A", SpeakerType.Stay)]
    [InlineData("B", "A", "A", SpeakerType.Listen)]
    [InlineData("", "A", "A", SpeakerType.Listen)]
    [InlineData("A", "", "A", SpeakerType.None)]
    public void A_side_of_a_talk_takes_its_pose(string speaker, string side, string before, SpeakerType pose) => Assert.Equal(pose, UIStorySpeaker.GetType(speaker, side, before));

    /// <summary>This chapter has just opened; those before it are done.</summary>
    private static void StartAt(int number) => StartSample(() =>
    {
        ModeExhibits.Load();
        User.mapBtn = true;
        // For number 2, categories 0 to 2 need level 0 and the rest 999. Taking the first two
        // chapters as done relies on the list being in category order.
        foreach (var chapter in Chapters) Alter(chapter, "rLv", chapter.category <= number ? 0 : 999);
        foreach (var chapter in Chapters.Take(number)) User.ReceiveStoryReward(chapter.Key);
    });

    /// <summary>The first chapter has only these steps; waves come ten seconds apart.</summary>
    private static void Script(params (PROCESS_TYPE Type, string Key, float Count)[] script)
    {
        // Rows beyond the script go to category -1, out of the first chapter. With four steps,
        // rows 0 to 3 are rewritten below and the rest are moved away, which relies on the first
        // chapter's rows coming first.
        foreach (var step in Triggers.Skip(script.Length)) Alter(step, "category", -1);
        foreach (var (step, (type, key, count)) in Triggers.Zip(script))
            foreach (var (column, value) in new (string, object)[] { ("type", type), ("detailKey", key), ("dValue1", count), ("dValue2", 10f), ("waitTime", 0.2f), ("subKeys", "") })
                Alter(step, column, value);
    }
}
