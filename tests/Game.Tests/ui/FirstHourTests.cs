/*
 * Starts a game in a chosen state, acts through keys, mouse or messages, and checks what popups,
 * HUD and party make of it. Many tests send the HUD's HintMove to a goal: it either offers a
 * journey or shows the place by camera, during which the party doesn't obey. Play and Until let
 * game time pass between the steps, and their lengths matter where a test acts while the camera is
 * still under way.
 */
using Tovrin.Tests.Modes;

namespace Tovrin.Tests.Ui;

/// <summary>What a newcomer tries with the keyboard, and what the HUD tells him unasked.</summary>
public sealed class FirstHourTests : ModeTest
{
    /// <summary>
    /// Looked up at each use, so it needs a started game and follows a HUD that is replaced.
    /// </summary>
    private static UIWorldMainView Hud => UIWorldMainView.Current!;

    /// <summary>
    /// The half second before lets a popup come up and take keys, the one after lets the answer
    /// arrive.
    /// </summary>
    private void Strike(Key key)
    {
        Play(0.5);
        Hand.Tap(key);
        Play(0.5);
    }

    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Space)]
    public void The_key_answers_only_what_costs_nothing(Key key)
    {
        Start();
        var answers = new List<string>();
        UIOkCancelPopupParam Question(string name) => UIOkCancelPopupParam.Create("", "", () => answers.Add(name), static () => { });

        // ByKey is the sole difference between the two questions. The second gets the same key and
        // must stay unanswered, so "journey" stands alone in the list.
        UIStateManager.Send(EventMessageKeys.OpenOkCancelPopup, Question("journey").ByKey());
        Strike(key);
        UIStateManager.Send(EventMessageKeys.OpenOkCancelPopup, Question("gleams"));
        Strike(key);
        Assert.Equal(["journey"], answers);
    }

    /// <summary>
    /// From (107, 2) the goal at (150, 30) is about 51 away and is shown by camera; from (78, -1)
    /// it is about 78 and the journey is offered. The third case goes from (162, 36) to the
    /// training building.
    /// </summary>
    [Theory]
    [InlineData(107, 2, false, false)]
    [InlineData(78, -1, false, true)]
    [InlineData(162, 36, true, true)]
    public void A_goal_far_from_here_offers_the_journey_and_Enter_takes_it(int x, int y, bool isYard, bool isOffered)
    {
        StartSample(static () => TravelExhibits.Traveller());
        var goal = isYard ? Maps.FindBuilding(BUILDING_TYPE.TRAINING) : new Vector2(150, 30);
        RunningGame.MoveTo(new Vector2(x, y));
        Play(1);
        Hud.UIMainQuest.HintMove(goal, true);
        Play(1.5);
        // One of the two has to happen and not both: the question, or the caption of the camera's
        // look.
        Assert.Equal((isOffered, !isOffered), (Popup<UIOkCancelPopupState>() is not null, Hud.HintCaption.IsActive));
        if (!isOffered) return;
        Strike(Key.Enter);
        Until(() => Party.Control && Vector2.Distance(Party.Object.Position, goal) < 3, "the party is there");
    }

    [Fact]
    public void A_goal_at_the_edge_of_a_dust_sheet_offers_the_way_to_the_quest_before()
    {
        const string Quest = "Quest000050";
        StartSample(static () =>
        {
            TravelExhibits.Traveller();
            UserDataManager.UserQuest.CurrentMain = new QuestData(Quest, 0, false);
        });
        var before = TableAccess.GetTableQuestData(QuestEx.GetPreviousQuest(Quest)!)!;
        var known = new Vector2(before.hintPosX, before.hintPosY);
        // Searches along a spiral: step i looks i / 20 away in the direction of i radians, so step
        // 100 lies 5 away and the last about 100. The first hit is thus the nearest place tried
        // that is fog by the measure 5 but not by 1. First throws if there is none.
        var edge = Enumerable.Range(0, 2000).Select(i => known + (new Vector2(MathF.Cos(i), MathF.Sin(i)) * i / 20)).First(place => Maps.IsFogTile(place, 5) && !Maps.IsFogTile(place, 1));
        Hud.UIMainQuest.HintMove(edge, true);
        Play(2);
        Assert.Equal(UtilDunmere.Localize("LocalizeTutorialUI000002"), Popup<UIOkCancelPopupState>()?.Model!.Param.DescStr);
        Strike(Key.Enter);
        // The party ends at the hint position of the quest before, not at the edge that was asked
        // for.
        Until(() => Party.Control && Vector2.Distance(Party.Object.Position, known) < 3, "the party is there");
    }

    [Fact]
    public void On_the_road_the_way_home_lights_up_as_soon_as_the_next_step_of_training_can_be_paid()
    {
        StartSample(static () =>
        {
            SampleGame.NewPlayer();
            User.IsReturn = 1;
            UserDataManager.UserBuilding.AddBuilding(BuildingKeys.Yard, 0);
        });
        RunningGame.MoveTo(new Vector2(107, 2));
        Play(1);
        foreach (var stone in (int[])[0, 100])
        {
            User.GetResourceData(RESOURCE_TYPE.STONE).value = stone;
            // No time passes between this message and the check, so the note has to change while
            // the message is handled.
            UIStateManager.Send(EventMessageKeys.Update_Resource);
            Assert.Equal(stone > 0, Hud.UIBottomTab.TrainingNoteUpdater.NoteRoot.IsActive);
        }
    }

    [Theory]
    [InlineData(Key.Left)]
    [InlineData(Key.Space)]
    public void Whoever_plays_by_key_needs_no_click_to_have_the_camera_back(Key key)
    {
        StartSample(static () => TravelExhibits.Traveller());
        RunningGame.MoveTo(new Vector2(147, 25));
        Play(1);
        Hud.UIMainQuest.HintMove(new Vector2(150, 30), true);
        Until(() => Hud.HintCaption.IsActive, "the camera is there", 5);
        Hand.Hold(key);
        // Both keys end the look, but only Left steers: the joystick must be down for Left and up
        // for Space. The key stays held until then, so a press made during the look has to carry
        // over.
        Until(() => Party.Control && Party.Joystick.isPointDown == (key == Key.Left), "the party listens", 5);
        Hand.Lift(key);
    }

    [Fact]
    public void A_drag_that_begins_while_the_camera_flies_back_steers()
    {
        StartSample(static () => TravelExhibits.Traveller());
        RunningGame.MoveTo(new Vector2(107, 2));
        Play(1);
        Hud.UIMainQuest.HintMove(new Vector2(150, 30), true);
        Until(() => Hud.HintCaption.IsActive, "the camera is there", 5);
        var ground = Canvas.FullSize / 2;
        Hand.Click(ground);
        Play(0.4);
        // The click has ended the look, but 0.4 seconds later the camera is still flying, so the
        // coming press falls into the flight.
        Assert.False(Party.Control);
        Hand.MoveTo(ground).Press();
        // Twelve pulls of 0.03 seconds take 0.36, in which the flight has to end and the drag take
        // hold.
        for (var pull = 10; pull <= 120; pull += 10)
        {
            Hand.MoveTo(ground + new Vector2(0, pull));
            Play(0.03);
        }
        Assert.True(Party.Control && Party.Joystick.isPointDown);
        Hand.Release();
    }

    [Fact]
    public void A_drag_that_ends_the_look_and_then_holds_still_steers_when_the_camera_is_back()
    {
        StartSample(static () => TravelExhibits.Traveller());
        RunningGame.MoveTo(new Vector2(107, 2));
        Play(1);
        Hud.UIMainQuest.HintMove(new Vector2(150, 30), true);
        Until(() => Hud.HintCaption.IsActive, "the camera is there", 5);
        var ground = Canvas.FullSize / 2;
        // Unlike the test above there is no click first: this press itself ends the look.
        Hand.MoveTo(ground).Press();
        for (var pull = 10; pull <= 120; pull += 10)
        {
            Hand.MoveTo(ground + new Vector2(0, pull));
            Play(0.02);
        }
        // The twelve pulls took just 0.24 seconds, so the camera is still away and the hand now
        // rests. Steering has to start without a further movement.
        Assert.False(Party.Control);
        Until(() => Party.Joystick.isPointDown, "the party walks", 3);
        Hand.Release();
        Play(0.1);
        Assert.False(Party.Joystick.isPointDown);
    }

    [Fact]
    public void No_box_can_lie_in_a_camp_or_on_a_site()
    {
        StartSample(static () => TravelExhibits.Traveller());
        var (map, cells) = (Maps.WorldMap, Maps.TreasureBuilding!.IncludeTiles);
        var buildings = Scene.Roots.SelectMany(static root => root.GetAllBelow<BuildingActor>()).ToList();
        var (camps, sites) = (buildings.OfType<BonfireActor>().ToList(), Maps.BaseBuildingActors);
        // The check below would pass on empty lists, so there must be enough cells, camps and
        // sites to compare.
        Assert.True(cells.Count > 200 && camps.Count > 1 && sites.Count > 0);
        Assert.DoesNotContain(cells, cell => camps.Exists(camp => camp.Covers(new Vector2Int(cell.x, cell.y)))
            || sites.Exists(site => Vector2.Distance(site.Object.Position, map.GetCellPosition(cell.x, cell.y)) < 4));
    }

    [Fact]
    public void Escape_closes_the_panel_of_Train_all_first()
    {
        Start();
        UIStateManager.Send(EventMessageKeys.OpenTrainingPopup);
        Play(1);
        var yard = Popup<UITrainingPopupState>()!.View!;
        yard.OnClickAllTraining();
        // One press of Escape may take the inner panel and nothing else; the training popup under
        // it stays.
        PressBack();
        Assert.Equal((true, false), (Popup<UITrainingPopupState>() is not null, yard.AllTrainingPopup.IsActive));
    }

    [Fact]
    public void A_full_store_says_so_and_still_takes_the_reward_of_a_quest()
    {
        Start();
        static int Tags() => Hud.Object.GetAllBelow<Label>().Count(static label => label.IsActive && label.Text == "Full");
        var quest = TableAccess.RowsOf(TableAccess.GetTableQuestDictionary()).First(static row => row.rewardType == RESOURCE_TYPE.TREE);
        // Progress is set to the quest's full value, so it can be completed below. The first quest
        // that pays in TREE is used, the same resource that gets filled.
        UserDataManager.UserQuest.CurrentMain = new QuestData(quest.Key, quest.questValue, false);
        Hud.ResetQuest();
        // Emptied first, because a store that began full would already carry a tag and spoil the
        // count of 0.
        foreach (var kind in new[] { RESOURCE_TYPE.TREE, RESOURCE_TYPE.STONE, RESOURCE_TYPE.MEAT }) User.UseResource(kind, User.GetResource(kind), null);
        Play(2);
        Assert.Equal(0, Tags());
        User.AddResource(RESOURCE_TYPE.TREE, User.GetMaxResource(RESOURCE_TYPE.TREE), null);
        Play(2);
        Assert.Equal(1, Tags());

        UserDataManager.UserQuest.CompleteQuest();
        // The reward comes on top of the maximum; holding the store at its limit here would cost
        // the player the reward.
        Assert.Equal(User.GetMaxResource(RESOURCE_TYPE.TREE) + quest.rewardValue, User.GetResource(RESOURCE_TYPE.TREE));
    }
}
