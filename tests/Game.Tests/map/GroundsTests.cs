/*
 * Tries out what stands in the first world: secrets, visitors, cupboards, bosses, thickets and
 * plates, and the quests and lessons that lead to them. Most tests start a sample game prepared by
 * LightAllLamps, put the party beside a thing with StandBy, and use it by hand or through a chore
 * of the machine player. Where something may happen only once, the test rebuilds the map or
 * restarts the game and tries again. Forget and Follow work as a pair: one opens a lesson again,
 * the other taps through it.
 */
namespace Tovrin.Tests.Map;

/// <summary>What waits beside the road of the first world, with every lamp lit.</summary>
public sealed class GroundsTests : TravelTest
{
    private const string Pocket = "WorldBuilding760011", Reflection = "WorldBuilding760014", Reader = "WorldBuilding760015";

    /// <summary>
    /// Read from the purse at each use, so a test has to keep the old sum in a local before it can
    /// compare.
    /// </summary>
    private static int Gleams => User.GetResource(RESOURCE_TYPE.DIA);

    private static UserQuest Quests => UserDataManager.UserQuest;

    private static UserTutorial Lessons => UserDataManager.UserTutorial;

    private static IEnumerable<TableWorldBuildingData> Rows(int category) => TableAccess.RowsOf(TableAccess.GetTableWorldBuildingDictionary()).Where(row => row.category == category);

    /// <summary>
    /// Handed to StartSample to prepare the player before the world stands. Lamp 801 is left out,
    /// here and in the guide's test, and the heroes are raised to level 80.
    /// </summary>
    private static void LightAllLamps()
    {
        TravelExhibits.Traveller();
        foreach (var lamp in Rows(BuildingCategory.Lamp).Where(static lamp => lamp.index != 801)) Built.AddBuilding(lamp.Key, 0);
        foreach (var hero in UserDataManager.UserHero.HeroDatas.Values) hero.HeroLv = 80;
    }

    /// <summary>
    /// A little to the side, so the party is near the thing without standing on it.
    /// </summary>
    private static void StandBy(Component thing) => RunningGame.MoveTo(thing.Object.Position + new Vector2(-1, -2));

    /// <summary>
    /// The beast comes from the nearest active spawner and is then moved to the place that the test
    /// wants. Without an active spawner this throws.
    /// </summary>
    private static UnitActor LetOut(string key, int level, Vector2 place)
    {
        var spawner = Maps.ActiveMonsterSpawners.OfType<MonsterSpawner>().Where(static spawner => spawner.IsActive).MinBy(spawner => Vector2.Distance(spawner.Object.Position, place))!;
        var beast = spawner.SpawnUnit(TableAccess.GetTableUnitData(key)!, level)!;
        beast.WarpPosition(place);
        return beast;
    }

    /// <summary>
    /// Opens a finished lesson again, so that its condition can start it once more. The lesson must
    /// exist, or this throws.
    /// </summary>
    private static void Forget(TUTORIAL_CONDITION lesson) => Lessons.TutorialDatas.Find(data => data.StartsAt(lesson))!.complete = false;

    /// <returns>How many buttons the lesson had pressed.</returns>
    private static int Follow(TUTORIAL_CONDITION lesson)
    {
        // The steps are kept in a set, so a button that needs two taps counts once. A lesson that
        // points at steps 3, 5 and 5 again yields 2.
        var (pointedAt, hand) = (new HashSet<int>(), Hand.Take());
        Until(() => Lessons.CurrentTutorialData?.StartsAt(lesson) == true, $"{lesson} plays", 30);
        // Ends when no lesson plays or when another one has taken over.
        for (var taps = 0; Lessons.CurrentTutorialData is { } playing && playing.StartsAt(lesson); taps++)
        {
            // A lesson that no tap moves on would keep the loop going forever; this stops it and
            // names the step.
            Assert.True(taps < 80, $"{lesson} stands at step {playing.step}");
            if (Screen.CurPopup is UIFocusPopupState) pointedAt.Add(playing.step);
            // Taps the very button that the lesson points at, or else a spot near the edge, which
            // moves a speech on.
            hand.Click(Screen.CurPopup is UIFocusPopupState focus ? focus.Model!.Param.UIButtonBase!.Object.Layout!.CanvasBox.Middle : new Vector2(8, 1000));
            Play(0.4);
        }
        return pointedAt.Count;
    }

    [Fact]
    public void Every_far_quest_offers_the_journey_and_the_party_steers_after_either_answer()
    {
        StartSample(LightAllLamps);
        var hearth = Building(BuildingKeys.Hearth)!.Object.Position;
        RunningGame.MoveTo(hearth);
        Play(15);
        // Measured from the hearth, where the party stands, so the list holds as long as the party
        // stays there.
        var far = TableAccess.GetTableQuestDictionary()!.FindAll(row => row is { category: 0, questType: QUEST_TYPE.MONSTER or QUEST_TYPE.BUILD }
            && !QuestEx.IsExceptQstNaviTarget(row.Key) && Vector2.Distance(new Vector2(row.hintPosX, row.hintPosY), hearth) > 75);
        // False sorts before true, so quest 91 comes last. It is the one journey that is accepted;
        // taken earlier, it would carry the party away from the hearth, from which the others were
        // found to be far.
        foreach (var row in far.OrderBy(static row => row.index == 91))
        {
            Quests.CurrentMain = new QuestData(row.Key, 0, false);
            UIManager.Instance.MainView.UIMainQuest.OnClickHint();
            Until(() => Popup<UIOkCancelPopupState>() is not null, $"{row.Key} offers the journey", 3);
            Play(0.4);
            if (row.index == 91) Confirm();
            else PressBack();
            Until(() => Party.Control, "the party steers", 10);
        }
        // The accepted journey has to end near its goal; the refused ones have only given the
        // steering back.
        Assert.InRange(Vector2.Distance(Party.GetHeroCenterPos(), new Vector2(435, 21)), 0, 6);
    }

    [Fact]
    public void A_quest_for_stone_leads_to_it_from_where_none_lies_near()
    {
        StartSample(LightAllLamps);
        RunningGame.MoveTo(new Vector2(103, -27));
        Play(5);
        // Zero means that none was found. This makes sure that the place suits the test before the
        // quest is asked.
        Assert.Equal(Vector2.Zero, MapManager.Instance.FindNearResource(RESOURCE_TYPE.STONE));
        Quests.CurrentMain = new QuestData("Quest000084", 0, false);
        UIManager.Instance.MainView.UIMainQuest.OnClickHint();
        Until(() => Popup<UIOkCancelPopupState>() is not null, "the journey is offered", 3);
    }

    [Fact]
    public void A_secret_pays_once_waits_for_the_one_before_it_and_lets_its_beasts_out_once()
    {
        StartSample(LightAllLamps);
        UserDataManager.UserHero.InstantInVincibilityOn();
        StandBy(Building(Reader)!);
        Play(2);
        // The reader is still shut, because the pocket before it has not been emptied.
        Assert.False(Building(Reader)!.Activate);

        var gleams = Gleams;
        foreach (var key in (string[])[Pocket, Reader, Reflection])
        {
            StandBy(Building(key)!);
            // The reflection is entered directly and the other two are left to the machine player,
            // so both ways of taking a secret are tried.
            if (key == Reflection) BuildingVisit.Enter(Building(key)!);
            else DoChore<SecretChore>();
            Assert.False(Building(key)!.CheckObject());
            // Adds up what the three should pay, to be compared with the purse at the very end.
            gleams += TableAccess.GetTableWorldBuildingData(key)!.buildRewardAmount[0];
        }
        // Exactly one passing spawner with three beasts; a second one would break the pattern.
        Until(() => Maps.TempSpawners is [{ Object.IsActive: true, ActorList.Count: 3 }], "three beasts are out", 2);
        Until(() => Maps.TempSpawners.Count == 0, "the beasts are beaten, and none comes back");

        // The new map has to learn from the save that the pocket is empty. Entering it again must
        // leave the sum as it was.
        Rebuild();
        BuildingVisit.Enter(Building(Pocket)!);
        Play(5);
        Assert.Equal(gleams, Gleams);
    }

    [Fact]
    public void A_secret_and_its_reward_outlive_a_crash_together()
    {
        StartInWorld(static () =>
        {
            TravelExhibits.BuildTowns(hasShip: false);
            foreach (var data in Lessons.TutorialDatas) data.complete = true;
        });
        Until(() => Building(Pocket) is { Init: true }, "the secret stands");
        // The purse as it should be in the end: what he has now and the reward exactly once.
        var gleams = Gleams + TableAccess.GetTableWorldBuildingData(Pocket)!.buildRewardAmount[0];
        BuildingVisit.Enter(Building(Pocket)!);
        Play(0.2);
        // What was asked for so far reaches the file, and then the game dies soon after the visit.
        // Secret and reward must both be in that file: were the secret saved alone, the reward
        // would be lost, and were it missing, the second visit would pay again.
        UserDataManager.FinishWriting();
        KillAndLaunch();
        Until(() => WorldScene.IsRunning && Building(Pocket) is { Init: true }, "the world stands again");
        Assert.False(Building(Pocket)!.CheckObject());
        BuildingVisit.Enter(Building(Pocket)!);
        Play(5);
        Assert.Equal(gleams, Gleams);
    }

    [Fact]
    public void The_drop_in_the_bucket_freezes_the_beasts_around_it()
    {
        StartSample(LightAllLamps);
        var bucket = Building("WorldBuilding760013")!;
        StandBy(bucket);
        Play(1);
        // Five steps from the bucket, so it is the drop's reach that is tried and not a touch.
        var beast = LetOut("Unit000237", 200, bucket.Object.Position + new Vector2(5, 0));
        BuildingVisit.Enter(bucket);
        Until(beast.IsFrozen, "the beast is frozen", 1);
    }

    [Fact]
    public void A_hero_who_is_left_among_Lace_Brollies_gets_away()
    {
        StartSample(LightAllLamps);
        RunningGame.MoveTo(new Vector2(103, -25));
        Play(2);
        // The place is noted while the whole party stands there. The party then moves some 16
        // steps off, and the last hero alone is put back.
        var (hero, place) = (Party.HeroUnits[^1], Party.Object.Position);
        RunningGame.MoveTo(new Vector2(93, -12));
        Play(1);
        hero.WarpPosition(place);
        // Five beasts two steps from him, at angles of 0 to 4 radians, so they stand around the
        // greater part of him.
        var brollies = Enumerable.Range(0, 5).Select(i => LetOut("Unit000239", 0, place + (2 * new Vector2(MathF.Cos(i), MathF.Sin(i))))).ToList();
        hero.AddCC(brollies[0], CC_TYPE.BONDAGE, 1, 2);
        // Coming back by dying does not count: he has to be alive and within five steps of the
        // party.
        Until(() => !hero.IsDead() && Vector2.Distance(hero.Object.Position, Party.Object.Position) < 5, "he is back with the party", 20);
    }

    [Fact]
    public void A_thicket_that_was_cut_stays_away()
    {
        // Looked up at each call, since a spawner kept from before Rebuild would belong to the old
        // map. Single also demands that there is just one of the kind.
        static ActorSpawner Thicket() => Maps.ActorSpawners.OfType<ResourceSpawner>().Single(static spawner => spawner.FillsOnce);
        StartSample(LightAllLamps);
        StandBy(Thicket());
        Until(() => Thicket().ActorList.Count == Thicket().MaxCount, "it stands");
        // The copy keeps the loop sound if felling takes a tree out of the list.
        foreach (var tree in Thicket().ActorList.ToArray()) tree.Fell();
        // The record must be there before the map is rebuilt, as the new map can know of the cut
        // only from it.
        Until(() => Built.CheckSpawnerComplete(Thicket().index), "it counts as cut", 1);
        Rebuild();
        StandBy(Thicket());
        Play(2);
        Assert.Empty(Thicket().ActorList);
    }

    [Fact]
    public void A_visitor_takes_nothing_below_her_level()
    {
        StartSample(LightAllLamps);
        Play(15);
        var aunt = Site("WorldBuilding760020");
        // One level too few, with meat in the purse. The press must bring the toast, and standing
        // beside her afterwards must not start a payment either.
        User.Level = aunt.TableWorldBuildingData.rLv - 1;
        User.GetResourceData(RESOURCE_TYPE.MEAT).value = 400;
        StandBy(aunt);
        Play(1);
        Click(aunt.BuildingUI!.WorldUI!.InteractImg.Object);
        AssertToast("LocalizeUIToast000008");
        Play(3);
        Assert.Equal(0, aunt.PaidShare);
    }

    [Fact]
    public void The_kettles_whistle_calls_a_Moneysock()
    {
        const string whistle = "WorldBuilding760012";
        StartSample(LightAllLamps);
        var spawner = Maps.ActorSpawners.Single(static spawner => spawner.EventKey == whistle);
        StandBy(Building(whistle)!);
        Play(3);
        // Three seconds beside the kettle call nobody; it takes the visit itself.
        Assert.Empty(spawner.ActorList);
        BuildingVisit.Enter(Building(whistle)!);
        Until(() => spawner.ActorList.Count > 0, "it has come", 5);
    }

    [Fact]
    public void The_visitors_are_helped_and_a_siege_ends_with_it()
    {
        StartSample(LightAllLamps);
        UserDataManager.UserInventory.AddInventoryItem("Item004010", 0, 50, null, show: false);
        foreach (var row in Rows(BuildingCategory.Visitor).Concat(Rows(BuildingCategory.KeyCutter)))
        {
            // Filled up before each visitor, so that what one of them takes cannot leave the next
            // without help.
            foreach (var goods in (RESOURCE_TYPE[])[RESOURCE_TYPE.TREE, RESOURCE_TYPE.STONE, RESOURCE_TYPE.MEAT]) User.GetResourceData(goods).value = 400;
            StandBy(Site(row.Key));
            DoChore<VisitorChore>();
            Assert.True(Built.IsBuild(row.Key), row.Key);
        }
        // Spawner 1 has to count as finished after the round, which is how the siege's end shows.
        Assert.True(Built.CheckSpawnerComplete(1));
        Assert.DoesNotContain(Logged, line => line.StartsWith("Error", StringComparison.Ordinal));
    }

    [Fact]
    public void The_round_through_town_fetches_keys_and_raises_their_cutter()
    {
        const string cutter = "WorldBuilding760040";
        StartSample(static () =>
        {
            LightAllLamps();
            Built.AddBuilding(cutter, 0);
            // Sets the cutter's clock back by 86400 seconds, a whole day, so that there is
            // something to fetch at once.
            Built.GetBuildingData(cutter)!.createTime -= 86400;
        });
        // Counts by the kind of item over all stacks, so it does not matter which keys the cutter
        // made.
        static int Keys() => UserDataManager.UserInventory.InventoryItemDatas.Where(static stack => TableAccess.GetTableItemData(stack.key)!.itemType == ITEM_TYPE.MAP).Sum(static stack => stack.count);
        var keys = Keys();
        DoChore<ProducerChore>();
        // One round has to do both: bring two keys and raise the cutter from level 0 to 1.
        Assert.Equal((keys + 2, 1), (Keys(), Building(cutter)!.Level));
    }

    [Fact]
    public void A_Cupboard_in_the_field_is_won_once_and_stands_open()
    {
        const string door = "WorldBuilding760030";
        StartSample(LightAllLamps);
        StandBy(Building(door)!);
        DoChore<FieldCupboardChore>();
        // After this the open door can come only from what was recorded, not from the scene in
        // which it was won.
        Rebuild();
        StandBy(Building(door)!);
        Play(3);
        Assert.Equal(("cupboard-open", false), (((BuildingBody)Building(door)!.Body!).MainSprite.Sprite!.Name, Building(door)!.Activate));
        UIStateManager.Send(EventMessageKeys.OpenWorldMapPopup);
        Assert.Equal(5, Chart!.Icons.Count(static icon => icon.MapIconType is MAP_ICON_TYPE.DGN or MAP_ICON_TYPE.DGN_GOLD));
    }

    [Fact]
    public void The_Barstools_chest_opens_by_itself_once_and_the_gear_lesson_follows()
    {
        StartSample(LightAllLamps);
        // Must come before the fight, because the boss's chest is what sets the lesson off.
        Forget(TUTORIAL_CONDITION.EQUIP_BTN_FOCUS);
        Play(15);
        // The gleams are counted before the party goes near, so the difference at the end is the
        // chest's pay.
        var (lair, gleams) = (Maps.ActorSpawners.Single(static spawner => spawner.SpawnerDatas[0].key == "Unit000720"), Gleams);
        StandBy(lair);
        Until(() => Popup<UIBossKillPopupState>() is not null, "the Barstool has fallen");
        Assert.Equal(4, Follow(TUTORIAL_CONDITION.EQUIP_BTN_FOCUS));
        Until(() => Gleams == gleams + 30, "the chest has paid");
        // False for a boss whose chest is already open, so it cannot be won a second time.
        Assert.False(Quests.CheckBossKill(TableAccess.GetTableBKData("BK000002"), Vector2.Zero));
    }

    [Fact]
    public void An_offer_that_waited_for_the_Barstools_chest_lets_the_gear_lesson_go_first()
    {
        StartSample(LightAllLamps);
        Forget(TUTORIAL_CONDITION.EQUIP_BTN_FOCUS);
        Play(15);
        // Gives the chest without a fight. The shop's level is announced right after it, so that
        // offer and lesson want the screen at the same time.
        Quests.CheckBossKill(TableAccess.GetTableBKData("BK000002"), Party.Object.Position);
        UIStateManager.Send(EventMessageKeys.SHOP_LEVEL, "15");
        Until(() => Lessons.CurrentTutorialData is not null, "the lesson is next", 10);
        Play(1);
        // The lesson is waiting its turn, and the offer must not have slipped in before it.
        Assert.Null(Popup<UIPackagePopupState>());
        Hand.Tap(Key.W);
        Until(() => Popup<UIDialogPopupState>() is not null, "the lesson speaks", 5);
        Follow(TUTORIAL_CONDITION.EQUIP_BTN_FOCUS);
        // Clears what the lesson left open. The offer has to follow within two seconds, which
        // shows that it was put off and not dropped.
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        Until(() => Popup<UIPackagePopupState>() is not null, "the offer has its turn", 2);
    }

    [Fact]
    public void The_machine_player_goes_for_a_boss_who_still_has_his_chest()
    {
        StartSample(LightAllLamps);
        RunningGame.MoveTo(new Vector2(180, -29));
        DoChore<FieldBossChore>();
        Assert.Contains(2, Quests.BossKill);
    }

    [Fact]
    public void A_plate_that_was_emptied_goes_and_another_comes_up()
    {
        StartSample(LightAllLamps);
        var patch = Maps.ActorSpawners.First(static spawner => spawner.SpawnerDatas[0].key == "GOLD");
        StandBy(patch);
        // An emptied plate stays in the list as a dead actor for a while, so being empty and being
        // gone are waited for one after the other.
        Until(() => patch.ActorList is [{ Key: "Resource000008" } plate] && plate.IsDead(), "the heroes have emptied the plate", 120);
        Until(() => patch.ActorList.Count == 0, "it is gone", 6);
        // Stops a second short of the spawn time, when the patch must still be bare. The two
        // seconds after that allow for a second on either side.
        Play(patch.SpawnTime - 1);
        Assert.Empty(patch.ActorList);
        Until(() => patch.ActorList.Count == 1, "another stands", 2);
    }

    /// <summary>
    /// Each case names a lesson, the message that opens its screen if there is one, and how many
    /// different steps must point at a button.
    /// </summary>
    [Theory]
    [InlineData(TUTORIAL_CONDITION.SDUNGEON_POPUP, EventMessageKeys.OpenDungeonPopup, 2)]
    [InlineData(TUTORIAL_CONDITION.POTENTIAL, null, 4)]
    [InlineData(TUTORIAL_CONDITION.NEW_WORLD, null, 2)]
    public void A_lesson_leads_through_its_first_use(TUTORIAL_CONDITION lesson, string? opens, int presses)
    {
        StartSample(static () =>
        {
            LightAllLamps();
            TalentSamples.Load();
            User.Level = 60;
            TravelExhibits.BuildTowns();
            foreach (var data in Lessons.TutorialDatas) data.complete = true;
            UserDataManager.UserInventory.AddInventoryItem("Item003032", 0, 100, null, show: false);
        });
        // News would cover the lesson, so the machine player clears it first. He is done when more
        // than forty seconds have passed and he is free.
        var player = MachinePlayer.TakeOver("quiet", static () => Clock.RealTime > 40 && MachinePlayer.IsFree, 120, followsQuests: false);
        Until(() => player.IsDone, "all news is read", 130);
        // Only now, for the machine player would otherwise have been there to tap through the
        // lesson himself.
        Forget(lesson);
        // Three ways to begin: a message that opens the screen, a visit to the ship, or, for the
        // rest, asking for the lesson directly.
        if (opens is not null) UIStateManager.Send(opens);
        else if (lesson == TUTORIAL_CONDITION.NEW_WORLD) BuildingVisit.Enter(Building(BuildingKeys.Ship)!);
        else Lessons.CheckTutorial(lesson);
        Assert.Equal(presses, Follow(lesson));
    }

    [Fact]
    public void The_story_begins_at_the_fire_after_a_restart_too()
    {
        StartInWorld(static () =>
        {
            TravelExhibits.BuildTowns(hasShip: false);
            Built.AddBuilding(BuildingKeys.MoorLamp, 0);
            // Leaves only the story's beginning to be learnt, so no other lesson can come before
            // it.
            foreach (var data in Lessons.TutorialDatas) data.complete = !data.StartsAt(TUTORIAL_CONDITION.STORY_START);
        });
        Assert.False(User.mapBtn);
        var player = MachinePlayer.TakeOver("the story's lesson", static () => Lessons.IsComplete(TUTORIAL_CONDITION.STORY_START), 120, followsQuests: false);
        Until(() => player.IsDone, "the lesson has played", 130);

        Restart();
        // Either the party has settled at its fire or a popup has come up; waiting for the fire
        // alone could hang behind that popup.
        Until(() => Maps.BonfireActor is { IsBonfireSequenceAttandanceComplete: true } || !Screen.IsEmptyPopup(), "the party has arrived at its fire");
        Play(2);
        Assert.True(Lessons.IsComplete(TUTORIAL_CONDITION.STORY_START));
        // The current lesson may be null, and that passes too: it is enough that the story's
        // beginning does not play a second time.
        Assert.NotEqual(true, Lessons.CurrentTutorialData?.StartsAt(TUTORIAL_CONDITION.STORY_START));
    }

    /// <summary>
    /// Starts below both goals of 7 and 9 with 4 or 5 lamps, and with 9 lamps lit from the
    /// beginning. The outcome must be the same in all three cases.
    /// </summary>
    [Theory]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(9)]
    public void The_guide_counts_the_lamps_that_burnt_before_it_opened(int lit)
    {
        SampleGame.NewPlayer();
        var lamps = Rows(BuildingCategory.Lamp).Where(static lamp => lamp.index != 801).ToList();
        foreach (var lamp in lamps[..lit]) Built.AddBuilding(lamp.Key, 0);
        // The lamps have to be counted while the guide is still closed, since the goals are
        // measured against this score.
        Assert.Equal(lit, Quests.GetMileFund(GUIDE_QUEST.REMOVE_FOG)!.GetMileFundScore(GUIDE_QUEST.REMOVE_FOG));
        Quests.OpenGuide();
        // Building and reporting are two steps here; for the 9 lamps of the last case the goals
        // depend on what was counted before.
        foreach (var lamp in lamps[lit..])
        {
            Built.AddBuilding(lamp.Key, 0);
            Quests.AddGuideQst(GUIDE_QUEST.REMOVE_FOG, 1);
        }
        // With 4 lamps lit before, the third new one reaches 7 and the fifth reaches 9. Counted
        // from the opening only, the same goals would need 7 and 9 new lamps.
        Assert.Equal([7, 9], Quests.GuideQst.Where(static goal => goal is { TableGuideQuest.questType: GUIDE_QUEST.REMOVE_FOG, IsGuideComplete: true }).Select(static goal => goal.value));
    }

    [Fact]
    public void The_screens_of_the_town_blur_the_world_and_give_it_back()
    {
        StartSample(LightAllLamps);
        Play(15);
        // The two lists differ only in what the camera must do: blur the world behind the first,
        // and leave it sharp behind the second.
        string[] blurred = ["Challenge", "Craft", "HeroManagement", "IdleReward", "Inventory", "Language", "TowerSelect", "Training"], clear = ["Fame", "Share"];
        foreach (var name in blurred.Concat(clear))
        {
            UIStateManager.Send($"Open{name}Popup");
            Play(1);
            // Comparing the two truths checks both ways: a screen of the first list must blur, and
            // one of the second must not.
            Assert.True(blurred.Contains(name) == WorldCamera.Main!.IsBlurred, name);
            // Goes back again at each look, as a screen may need more than one press before no
            // popup is left.
            Until(() =>
            {
                PressBack();
                return Screen.IsEmptyPopup();
            }, $"{name} is closed");
            // Checked after each screen, so a blur or a hidden HUD that stays behind is blamed on
            // the screen that left it.
            Assert.True(!WorldCamera.Main.IsBlurred && Eyes.Marked("FOCUS_MANAGE").Any(), name);
        }
    }
}
