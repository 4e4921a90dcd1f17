/*
 * Plays the ways between the town, the quest board and the office, with the party really walking
 * and the camera moving. Tests put up the buildings they need and wait until these stand, since
 * positions and doors are read from them. Then they move the party, open a window or press a hint,
 * and check where camera, control and popups end up.
 */
using Tovrin.Tests.Map;

namespace Tovrin.Tests;

/// <summary>The ways between the town and its boards and office.</summary>
public class QuestsInTownTests : TownTest
{
    private const string Office = "WorldBuilding025000";

    [Fact]
    public void The_door_of_the_office_opens_on_the_page_where_something_waits()
    {
        StartWith(BuildingKeys.FirstLamp, BuildingKeys.Hearth, Office);
        Until(() => Building(Office) is { Init: true }, "the office stands");
        // The party has to stand near the building for its door button to show.
        RunningGame.MoveTo(Building(Office)!.Object.Position + new Vector2(-1, -1.2f));
        Play(3);

        // Buttons lie on the canvas and buildings in the world, so the position is converted
        // before distances are compared. If no button shows, MinBy gives null and the click fails.
        var door = Eyes.ButtonsIn(UIManager.Instance.MainView.BuildingRoot)
            .MinBy(button => Vector2.Distance(button.Object.Layout!.CanvasBox.Middle, UIManager.ToCanvas(Building(Office)!.Object.Position)));
        Click(door!.Object);
        Until(() => Popup<UIPopFameUpgradeState>() is not null, "the office opens", 10);
        Assert.Equal((UIFameTabType.Office, 1), (Popup<UIPopFameUpgradeState>()!.View!.curState, UserDataManager.UserHero.fameGrade));
    }

    [Fact]
    public void Away_from_the_fire_the_way_home_says_that_a_standing_can_be_taken()
    {
        StartSample();
        RunningGame.MoveTo(Eyes.Here + new Vector2(14, 0));
        var (heroes, home) = (UserDataManager.UserHero, UIManager.Instance.MainView.UIBottomTab.TrainingNoteUpdater);
        heroes.fameGrade = 1;
        Assert.False(Says());
        // The heroes' new levels make a higher standing possible, which is what the note tells of.
        heroes.AutoLvUp(false);
        Assert.True(heroes.HasFameNote() && Says());
        UIStateManager.Send(EventMessageKeys.OpenFamePopup);
        Play(1);
        Popup<UIPopFameUpgradeState>()!.View!.Object.GetAllBelow<UIPopFameStatusTab>().Single().OnClickManualUpgrade();
        // Read without Says, which would update the note first: taking the standing has to put it
        // out by itself.
        Assert.False(home.FameNote!.IsActive);

        // With no step of the training to pay for, which goes first.
        bool Says()
        {
            home.UpdateNote(UPGRADE_TYPE.ALL);
            return home.FameNote!.IsActive;
        }
    }

    [Theory]
    [InlineData(INSTANT_QUEST.FAME_DAILY, Office)]
    [InlineData(INSTANT_QUEST.DUNGEON, BuildingKeys.Cupboard)]
    public void A_quest_of_the_board_shows_its_building_and_a_click_brings_the_party_back(INSTANT_QUEST type, string building)
    {
        StartWith(BuildingKeys.FirstLamp, BuildingKeys.Hearth, building);
        Until(() => Building(building) is { Init: true }, "it stands");
        // Seven units off, so that the camera has a way to go before it is within 1 of the
        // building.
        RunningGame.MoveTo(Building(building)!.Object.Position + new Vector2(0, -7));
        Play(3);
        UIStateManager.Send(EventMessageKeys.OpenInstantQuestPopup);
        // Single also checks that the board has exactly one cell of this type.
        UIManager.Instance.PopupCanvas.GetAllBelow<UIInstantQuestCell>().Single(cell => cell.questData.TableInstantQuest!.questType == type).OnClickHint();

        Until(() => Vector2.Distance(Eyes.Here, Building(building)!.Object.Position) < 1, "the camera is there", 5);
        Play(0.5);
        Hand.Click(Canvas.FullSize / 2);
        Until(() => Party.Control, "the player steers again", 5);
    }

    [Fact]
    public void The_board_leaves_nothing_in_the_way_of_a_quest_wherever_it_was_opened()
    {
        StartSample();
        UIStateManager.Send(EventMessageKeys.OpenSeasonPassPopup);
        // The board now lies over the season pass. The hint has to close both, since either would
        // cover the box that points at the target.
        UIStateManager.Send(EventMessageKeys.OpenInstantQuestPopup, UIInstantQuestPopupParam.Create(pass: true));
        UIManager.Instance.PopupCanvas.GetAllBelow<UIInstantQuestCell>().Single(static cell => cell.questData.TableInstantQuest!.questType == INSTANT_QUEST.TOWER).OnClickHint();
        Assert.Equal((null, true), (OpenPopups.Window, OpenPopups.Any(EventMessageKeys.OpenFocusBoxPopup)));
    }

    [Fact]
    public void From_a_room_the_board_opens_the_pub_and_sends_home_for_all_else()
    {
        StartSample(static () =>
        {
            TravelExhibits.InHall();
            // The building for DUNGEON stands, so the distance alone can be the reason to send him
            // home.
            UserDataManager.UserMainWorldBuilding.AddBuilding(BuildingKeys.Cupboard, 0);
        });
        Play(5);
        // PUB comes last because its popup opens and stays. The four before it each log one toast,
        // which the count below relies on.
        foreach (var type in (INSTANT_QUEST[])[INSTANT_QUEST.RESOURCE, INSTANT_QUEST.TRAINING_LV, INSTANT_QUEST.DUNGEON, INSTANT_QUEST.FAME_DAILY, INSTANT_QUEST.PUB])
        {
            UIStateManager.Send(EventMessageKeys.OpenInstantQuestPopup);
            UIManager.Instance.PopupCanvas.GetAllBelow<UIInstantQuestCell>().Single(cell => cell.questData.TableInstantQuest!.questType == type).OnClickHint();
            Assert.Equal(type == INSTANT_QUEST.PUB, Screen.IsOpen(EventMessageKeys.OpenPubPopup));
            Play(3);
        }
        Assert.Equal(4, Logged.Count(static line => line.EndsWith($"Toast: {UtilDunmere.Localize("LocalizeOutingAtHome")}", StringComparison.Ordinal)));
        Assert.True(ItemRoutes.IsTooFar("DUNGEON"));
    }
}
