/*
 * Checks the garden, an event world with number 800 that has its own level, training, drops,
 * quest, clock and entry energy. Tests take the event's record from StartIn or Join, open its
 * button and press Enter, then wait until User.CurrentWorld is 800. The garden's state lives in
 * record.worldData, while User keeps the player's own values, and several tests compare the two.
 * Leaving comes about by a restart, by EndEventWorld, by the event's end or by the visit's clock.
 * Some tests change table rows in place through Set, and must do so before the step that reads
 * them.
 */
namespace Tovrin.Tests;

public class GardenTests : EventTest
{
    [Fact]
    public void The_garden_has_a_level_a_training_and_drops_of_its_own()
    {
        var record = StartIn(EventSamples.IsGarden);
        var (own, world) = ((User.Level, User.Exp, User.TrainingLevel, User.CurrentWorld), record.worldData!);
        DoChore<GardenChore>();

        TestContext.Current.TestOutputHelper?.WriteLine($"level {world.Lv}, training {world.TrainingLevel}, favours {record.assetData!.limitCount}, {Clock.RealTime:0} s");
        Assert.True(world is { Lv: > 0, TrainingLevel: > 0 } && record.shopData.buyRewardCount.Count > 0);
        Assert.Equal(own, (User.Level, User.Exp, User.TrainingLevel, User.CurrentWorld));
    }

    /// <summary>
    /// The first Open shows a portrait popup instead of the entrance, so Calm closes it and the
    /// button is opened a second time. The restart must drop the visit, back to world 1, but keep
    /// the level in the event's own data.
    /// </summary>
    [Fact]
    public void A_restart_in_the_garden_leads_to_the_first_world_and_keeps_the_garden_level()
    {
        Time.Skip(TimeSpan.FromDays(13));
        StartInWorld();
        var record = EventSamples.Join(EventSamples.IsGarden);
        Calm();
        Open(record);
        Assert.NotNull(Popup<UIPortraitPopupState>());
        Calm();
        Open(record);
        PressInTurn("Enter");
        Until(static () => User.CurrentWorld == 800 && MachinePlayer.IsFree, "the party is in the garden");
        record.worldData!.Lv = 4;
        Restart();
        Assert.Equal((1, 4), (User.CurrentWorld, Events.FindWorld(800)!.Lv));
    }

    [Fact]
    public void A_level_won_on_the_way_out_leaves_the_quest_boards_alone()
    {
        var record = StartIn(EventSamples.IsGarden);
        var quests = UserDataManager.UserQuest;
        Open(record);
        PressInTurn("Enter");
        Until(static () => User.CurrentWorld == 800 && Logic_Event.isCompleteChamgeMap && MachinePlayer.IsFree, "the party is in the garden");
        (quests.DailyReward, quests.WeekReward) = (2, 3);
        Assert.True(UserDataManager.AddExp(2000, Eyes.Here) > 0);
        // While the party is out of control, the back key must not ask whether to leave.
        Party.Control = false;
        PressBack();
        Assert.False(Screen.IsOpen(EventMessageKeys.OpenOkCancelPopup));
        record.worldData!.EndEventWorld(false, true, "");
        Until(static () => User.CurrentWorld == 1 && MachinePlayer.IsFree, "the party is home");
        Play(3);
        Assert.Equal((2, 3), (quests.DailyReward, quests.WeekReward));
    }

    [Fact]
    public void A_lesson_that_needs_the_map_waits_for_a_fire_outside_the_garden()
    {
        var record = StartIn(EventSamples.IsGarden);
        var lessons = UserDataManager.UserTutorial;
        Open(record);
        PressInTurn("Enter");
        // The level, the main quest and the unfinished lesson together make the lesson due, so
        // that only the garden can hold it back during the next 15 seconds.
        User.Level = UtilDunmere.DefineInt("Define_ABYSS_OPEN_LEVEL");
        User.tBtn = User.atBtn = User.dBtn = User.gBtn = User.dfBtn = User.rdBtn = User.rnBtn = User.bhBtn = true; // no outing is announced meanwhile
        UserDataManager.UserQuest.CurrentMain = new QuestData(QuestKeys.OpenWorldMap, 0, false);
        lessons.TutorialDatas.Find(static data => data.StartsAt(TUTORIAL_CONDITION.ABYSS))!.complete = false;
        Play(15);
        Assert.Equal((800, false), (User.CurrentWorld, lessons.IsPlaying()));

        Now = record.eventInfo!.EndTime;
        Until(() =>
        {
            // Popups are closed only while no lesson plays, since pressing back during the lesson
            // could disturb the very thing that is awaited.
            if (Eyes.Popup is not null && !lessons.IsPlaying()) PressBack();
            return lessons.CurrentTutorialData?.StartsAt(TUTORIAL_CONDITION.ABYSS) == true;
        }, "it plays at home");
    }

    [Fact]
    public void Only_its_own_currency_falls_there_and_its_end_sends_the_party_home()
    {
        var record = StartIn(EventSamples.IsGarden);
        var home = User.CurrentWorld;
        (bool, bool) Falls() => (AssetEventData.Dropable(DROPTARGET_TYPE.ALL, record.eventKey), AssetEventData.Dropable(DROPTARGET_TYPE.EVENT, record.eventKey));
        Assert.Equal((true, false), Falls());
        Open(record);
        PressInTurn("Enter");
        Play(8);
        Assert.Equal((800, (false, true)), (User.CurrentWorld, Falls()));

        // The candle burns at home.
        var candle = UIPackage.Current!.FindSeasonEventBtn(EventSamples.Join(static row => row.EventType == EVENT_TYPE.HeroTower).eventKey!)!;
        candle.OnClickSeasonEvent();
        Assert.False(OpenPopups.Any(EventMessageKeys.OpenEventTowerPopup));
        // So do all outings: in the garden the party has another strength.
        User.ddBtn = User.bhBtn = User.dfBtn = User.dBtn = User.rdBtn = User.gBtn = User.rnBtn = User.atBtn = true;
        foreach (var outing in Challenge.All.Where(static outing => outing.CanOpen)) outing.Open();
        // Routes that ItemRoutes itself calls too far are tried, and each must refuse by returning
        // false.
        foreach (var way in TableAccess.RowsOf(TableAccess.GetTableItemNaviContentsDictionary()).Select(static place => place.eventKey).Where(ItemRoutes.IsTooFar)) Assert.False(ItemRoutes.Follow(way));
        Assert.False(OpenPopups.Any());

        Now = record.eventInfo!.EndTime;
        Until(() => User.CurrentWorld == home && LiveField.Party?.Control == true, "the party is home");
    }

    [Fact]
    public void A_timed_visit_has_a_quest_and_a_clock_that_stands_at_the_fire_and_then_sends_the_party_home()
    {
        var record = StartIn(EventSamples.IsGarden);
        var (home, world) = (User.CurrentWorld, record.worldData!);
        Open(record);
        PressInTurn("Enter");
        Play(8);
        // The stage's row gets a quest and a limit of 5 seconds before SetEventWorld reads them.
        // LvC starts at 3 to show that SetEventWorld replaces it with the stage's index.
        var stage = MapManager.Instance.TableEventWorldData!;
        stage.qst.Add("Quest000012");
        Set(stage, nameof(stage.time), 5);
        world.LvC = 3;
        world.SetEventWorld(stage, EVENT_ELEMENT_FLAG.TIME_LIMIT | EVENT_ELEMENT_FLAG.QUEST | EVENT_ELEMENT_FLAG.WORLD_LEVEL);
        Assert.Equal((stage.index, "Quest000012", false), (world.LvC, UserDataManager.UserQuest.CurrentQuest?.key, world.isClearQuest));
        // The quest counts as cleared once the stage's eQst names it; the quest itself is not
        // played.
        Set(stage, nameof(stage.eQst), "Quest000012");
        Assert.True(world.isClearQuest);

        // Six seconds pass, more than the whole limit of 5, yet RTime is still 5 because the party
        // stands at the fire. Moving it to a monster spawner lets the clock run out.
        Play(6);
        Assert.Equal((true, 5), (MapManager.Instance.IsActiveBonfire(), world.RTime));
        RunningGame.MoveTo(MapManager.Instance.ActorSpawners.OfType<MonsterSpawner>().ElementAt(2).Object.Position);
        Until(static () => OpenPopups.Any(EventMessageKeys.OpenTimeOverPopup), "the last call is heard");
        EndsByClick(() => User.CurrentWorld == home);
        Until(static () => LiveField.Party?.Control == true, "the party is home");
        Assert.Null(world.Quest);
    }

    /// <summary>
    /// The numbers are a store of 5, a cost of 3 and one unit back every 600 seconds. EngTime is a
    /// day old, which would be worth 144 units if refilling counted from there. Spending must
    /// therefore restart it: 5 - 3 leaves 2, too few for another entry. After 1500 seconds two
    /// whole units have come back, making 4, and 300 seconds of the third remain, less the moments
    /// played.
    /// </summary>
    [Fact]
    public void Entry_energy_comes_back_from_the_moment_that_a_full_store_is_spent()
    {
        var record = StartIn(EventSamples.IsGarden);
        var (row, world) = (record.eventInfo!, record.worldData!);
        Assert.False(world.CheckEnergy());
        Set(row, nameof(row.engMax), 5);
        Set(row, nameof(row.engCost), 3);
        Set(row, nameof(row.engLeftTime), 600);
        (world.Eng, world.EngTime) = (5, Now - Day);

        world.SpendCost();
        Play(2);
        Assert.Equal((2, false), (world.Eng, world.CheckEnergy()));
        Now = world.EngTime + 1500;
        Play(2);
        Assert.Equal(4, world.Eng);
        Assert.InRange(world.remainTime, 297, 300);
    }

    /// <summary>
    /// Writes a table column by name. The property is looked up again on its declaring type because
    /// reflection does not offer a base class's private setter through a derived type. The column
    /// must be a public property, or the lookup yields null and the call throws.
    /// </summary>
    private static void Set(ITableData row, string column, object value) => row.GetType().GetProperty(column)!.DeclaringType!.GetProperty(column)!.SetValue(row, value);
}
