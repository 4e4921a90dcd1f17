/*
 * Plays the rooms that are reached by ship: how they open one after another, how a run in them is
 * won, left or begun anew, and what outlasts it. A journey goes from the chart (Chart) through a
 * room's door (Door) to ArriveIn. InfinityLv holds how many levels of a room are cleared,
 * CurInfWorld and CurInfLv the run in progress. Some tests click their way as a player would,
 * others let a chore do it. The stall tests share one rule: jam handed over counts, even if the
 * map is built again before the stall has paid.
 */
namespace Tovrin.Tests.Map;

public sealed class RoomTests : TravelTest
{
    [Fact]
    public void The_party_sails_to_the_Long_Hall_beats_the_Count_and_comes_home()
    {
        StartTraveller();
        Visit(Building(BuildingKeys.Ship)!);
        Click(Chart!.WorldImg.Object);
        // 901 is still locked, and the toast has to name the room that must be cleared first.
        ClickWorld(901);
        AssertToastNames(MapManager.FindWorld(LongHall)!);
        // Choosing the world the party is already in closes the chart and starts no journey.
        ClickWorld(1);
        Assert.True(!Maps.mapChange && Chart is null);
        OpenChart();
        Click(Chart!.WorldImg.Object);
        ClickWorld(LongHall);
        Click(Door!.EnterBtn);
        ArriveIn(LongHall);
        Assert.True(Screen.IsEmptyPopup());
        Assert.Equal(("WorldBuilding000006", "Quest900000"), (Maps.ReturnBonfireActor!.Key, UserDataManager.UserQuest.CurrentQuest!.key));

        // Beating the first of the Count's helpers weakens him; the log line is the sign that the
        // kill was counted.
        Clear(index: 1);
        Assert.Contains(Logged, static line => line.EndsWith("Count Eiderdown grows weaker.", StringComparison.Ordinal));
        RunningGame.MoveTo(new Vector2(238, 15));
        Until(() => Maps.BossMonster is not null, "the Count is up");
        OpenChart();
        Assert.Single(Chart!.Icons, icon => icon.MapIconType == MAP_ICON_TYPE.BOSS);
        // The helper that was beaten is drawn at half brightness, the two others at full.
        Assert.Equal([0.5f, 1, 1], Chart.Icons.Where(icon => icon.MapIconType == MAP_ICON_TYPE.M_BOSS).Select(icon => icon.IconImg.Tint.R));
        PressBack();

        Clear(index: 4);
        Assert.Contains(Logged, static line => line.EndsWith("Count Eiderdown is beaten. The way home is open.", StringComparison.Ordinal));
        // The chest opens popups of its own, and these have to be gone before the portal can be
        // used.
        Until(() => Screen.IsEmptyPopup(), "the Count's chest is taken");
        Visit(Maps.RedPortal[1]!);
        Confirm();
        // One level is cleared. Its reward is booked under 0, as levels count from 0.
        Assert.Equal(1, User.InfinityLv[CC_TYPE.NONE]);
        Click(Door.InventoryCelll.Object);
        Assert.True(User.CheckInfinityReward(CC_TYPE.NONE, 0));
        // Back is pressed at each check, because the reward lies over the door and one press may
        // close only the upper of the two.
        Until(() =>
        {
            PressBack();
            return Door is null;
        }, "the reward and the room's door are closed");

        // The player counts as home by now, and the map can't be closed.
        PressBack();
        ClickWorld(1);
        ArriveIn(1);
        Assert.Null(Chart);
        Assert.DoesNotContain(Logged, line => line.StartsWith("Error", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData(900)]
    [InlineData(901)]
    [InlineData(904)]
    [InlineData(902)]
    [InlineData(903)]
    public void The_machine_player_sails_to_the_best_room_tidies_it_and_comes_home(int world)
    {
        var room = MapManager.FindWorld(world)!;
        StartSample(() =>
        {
            TravelExhibits.Traveller();
            // Walks back through the rooms before this one and gives each the cleared levels its
            // successor asks for. That opens the wanted room and none after it, so it is the best
            // one to sail to.
            for (var before = room.PrevWorld; before is not null; before = before.PrevWorld) User.InfinityLv[before.CcType] = before.nextWorldLv;
            foreach (var hero in UserDataManager.UserHero.HeroDatas.Values) hero.HeroLv = 60;
            (User.Level, User.TrainingLevel) = (79, 200_210);
            // Runs last, once levels and training are set, so that what the start derives from
            // them fits the new values.
            UserDataManager.UserData.OnStart();
        });
        DoChore<SailChore>();
        Assert.Equal((world, $"Quest{world}000"), (User.CurrentWorld, Eyes.Quest!.key));
        Assert.Equal(world, Maps.ReturnBonfireActor!.TableWorldBuildingData.TableTownData!.world);
        // Among all camps of the room, the one the party returns to is the only one that carries
        // the map's text.
        Assert.Equal([Maps.ReturnBonfireActor], Maps.BuildingActors.OfType<BonfireActor>().Where(static camp => camp.WorldMapText is not null));
        Assert.Single(Maps.BuildingActors.OfType<StatueActor>());
        // The run is about the way through the room and not about strength, so the heroes can't
        // fall.
        UserDataManager.UserHero.InstantInVincibilityOn();
        DoChore<RoomRunChore>();
        // Back home the run is closed, shown by 0 in CurInfWorld, and one level is counted as
        // cleared.
        Assert.Equal((1, 0, 1), (User.CurrentWorld, User.CurInfWorld, User.InfinityLv[room.CcType]));
        Assert.True(User.CheckInfinityReward(room.CcType, 0));
        Assert.DoesNotContain(Logged, line => line.StartsWith("Error", StringComparison.Ordinal));
    }

    [Fact]
    public void A_master_shows_his_name_and_his_health_in_his_own_room()
    {
        StartSample(TravelExhibits.InHall);
        UserDataManager.UserHero.InstantInVincibilityOn();
        RunningGame.MoveTo(new Vector2(245, 17));
        // While there is no boss the comparison with null is false, so this waits both for his
        // coming and for the first hit.
        Until(() => Maps.BossMonster?.GetHPRate() < 1, "the Count is hit");
        var bar = Scene.Roots.SelectMany(static root => root.GetAllBelow<WorldUIBossHPBar>()).Single(static bar => bar.BelongsTo(Maps.BossMonster));
        Assert.Equal((true, "Count Eiderdown"), (bar.IsShown, bar.NameText.Text));
    }

    [Fact]
    public void A_party_that_is_too_weak_goes_home_and_keeps_its_run()
    {
        StartSample(static () => TravelExhibits.InRoom(903));
        DoChore<RoomRunChore>();
        // The party is home, but CurInfWorld still names the room: a retreat doesn't end the run
        // as a victory does.
        Assert.Equal((1, 903), (User.CurrentWorld, User.CurInfWorld));
    }

    [Fact]
    public void The_Larder_opens_after_three_levels_of_the_Long_Hall()
    {
        StartTraveller();
        // Two levels are one short of what the next room asks, so the click brings only the toast.
        // With three the same click opens the door.
        User.InfinityLv[CC_TYPE.NONE] = 2;
        OpenChart();
        Click(Chart!.WorldImg.Object);
        ClickWorld(901);
        AssertToastNames(MapManager.FindWorld(LongHall)!);
        User.InfinityLv[CC_TYPE.NONE] = 3;
        ClickWorld(901);
        Assert.NotNull(Door);
    }

    [Fact]
    public void The_rooms_open_from_the_foot_of_the_house_to_its_roof()
    {
        StartTraveller();
        OpenChart();
        Click(Chart!.WorldImg.Object);
        var upwards = Chart.UIWorldIcons.Where(static icon => icon.tableWorldData!.world >= LongHall)
            .OrderByDescending(static icon => icon.Object.Layout!.CanvasBox.Middle.Y).Select(static icon => icon.tableWorldData!).ToList();
        // Each room's NextWorld must be the one drawn above it. The last room is left out on the
        // right side, as nothing follows it here.
        Assert.Equal(upwards.Skip(1), upwards.SkipLast(1).Select(static room => room.NextWorld));
    }

    [Fact]
    public void The_jam_stall_remembers_from_run_to_run_and_asks_again_when_it_has_paid()
    {
        const string stall = "WorldBuilding015000";
        StartSample(TravelExhibits.InHall);
        // The stall asks for 500. Paying 200 leaves 300, and that must outlast the end of the run
        // and the rebuild.
        User.GetResourceData(RESOURCE_TYPE.INF_NONE).value = 200;
        DoChore<JamStallChore>();
        Maps.ClearInfinity();
        Rebuild();
        Assert.Equal(300, Site(stall).CurrentDatas[0].Amount);

        var gleams = User.GetResource(RESOURCE_TYPE.DIA);
        User.GetResourceData(RESOURCE_TYPE.INF_NONE).value = 300;
        DoChore<JamStallChore>();
        Until(() => User.GetResource(RESOURCE_TYPE.DIA) == gleams + Site(stall).TableWorldBuildingData.buildRewardAmount[0], "the stall has paid");
        // Once paid, the stall asks for the full 500 again and is not booked as built, so it can
        // be paid another time.
        Assert.Equal(500, Site(stall).CurrentDatas[0].Amount);
        Assert.False(Built.IsBuild(stall));
    }

    [Theory]
    [InlineData(200)]
    [InlineData(500)]
    public void Jam_that_still_flies_to_the_stall_counts_there_after_the_next_start(int jam)
    {
        const string stall = "WorldBuilding015000";
        StartSample(TravelExhibits.InHall);
        User.SetRemain(CC_TYPE.NONE, 500);
        User.GetResourceData(RESOURCE_TYPE.INF_NONE).value = jam;
        // Started but not waited for: the wallet is empty before the jam has landed, and
        // Initialize sets up the map again in just that gap.
        Routine.Start(SiteVisit.Pay(Site(stall)));
        Until(() => User.GetResource(RESOURCE_TYPE.INF_NONE) == 0, "all is handed over");
        Wait(Maps.Initialize());
        Assert.Equal(500 - jam, Site(stall).CurrentDatas[0].Amount);

        var gleams = User.GetResource(RESOURCE_TYPE.DIA);
        // Brings exactly what is missing. In the second case that is 0, so the stall must pay
        // without getting any more jam.
        User.GetResourceData(RESOURCE_TYPE.INF_NONE).value = 500 - jam;
        Routine.Start(SiteVisit.Pay(Site(stall)));
        Until(() => User.GetResource(RESOURCE_TYPE.DIA) > gleams, "the stall pays");
    }

    [Fact]
    public void A_stall_whose_last_payment_was_cut_off_pays_in_the_next_run_and_then_asks_again()
    {
        const string stall = "WorldBuilding015000";
        StartSample(TravelExhibits.InHall);
        // One cleared level lets the door offer a further one, which is how the new run is begun
        // below.
        User.InfinityLv[CC_TYPE.NONE] = 1;
        User.SetRemain(CC_TYPE.NONE, 300);
        User.GetResourceData(RESOURCE_TYPE.INF_NONE).value = 500;
        Routine.Start(SiteVisit.Pay(Site(stall)));
        Until(() => User.GetResource(RESOURCE_TYPE.INF_NONE) == 0, "all is handed over");
        // Cuts the payment off after the jam has left the wallet and before the reward has come.
        Wait(Maps.Initialize());
        OpenChart();
        Click(Chart!.WorldImg.Object);
        ClickWorld(LongHall);
        Click(Door!.RightBtn);
        Click(Door.EnterBtn);
        Confirm();
        ArriveIn(LongHall);

        var gleams = User.GetResource(RESOURCE_TYPE.DIA);
        // The reward still owed has to come in the new run; only then does the price go back to
        // 500.
        Routine.Start(SiteVisit.Pay(Site(stall)));
        Until(() => User.GetResource(RESOURCE_TYPE.DIA) > gleams, "the stall pays");
        Maps.ClearInfinity();
        Rebuild();
        Assert.Equal(500, Site(stall).CurrentDatas[0].Amount);
    }

    /// <summary>
    /// Compares the last toast in the log with the text built from the earlier room's name and the
    /// number of levels it asks for.
    /// </summary>
    private void AssertToastNames(TableWorldData before) => Assert.EndsWith(
        UtilDunmere.LocalizeFormat("LocalizeUIWorldMap000005", UtilDunmere.Localize(before.name), before.nextWorldLv), Logged.Last(line => line.Contains("Toast: ")));

    [Fact]
    public void A_map_that_is_locked_at_home_closes_on_the_grounds()
    {
        StartTraveller();
        // With the close lock the chart can't be put away by going back, so choosing the world the
        // party stands in has to be a way out.
        UIStateManager.Send(EventMessageKeys.OpenWorldMapPopup, UIWorldMapPopupParam.Create(false, 1, false, forceCloseLock: true));
        Play(0.3);
        ClickWorld(1);
        Assert.Null(Chart);
        Assert.False(Maps.mapChange);
    }

    [Fact]
    public void Another_level_begins_anew_after_a_question()
    {
        StartSample(TravelExhibits.InHall);
        User.InfinityLv[CC_TYPE.NONE] = 1;
        // Leaves a trace of progress in the old run, so that the last check can show it was wiped.
        Built.CompleteSpawner(1, WORLD_TYPE.INFINITY);
        OpenChart();
        Click(Chart!.WorldImg.Object);
        ClickWorld(LongHall);
        Click(Door!.EnterBtn);
        // Entering the level already being played does nothing: the door stays open and no journey
        // begins.
        Assert.Equal((true, false), (Door is not null, Maps.mapChange));

        var quest = UserDataManager.UserQuest.CurrentInfinity!;
        var reward = quest.TableQuestData!;
        // The quest is finished but its reward not yet fetched. Beginning another level must pay
        // it out and not lose it.
        quest.value = reward.questValue;
        var held = User.GetResource(reward.rewardType);
        Click(Door!.RightBtn);
        Click(Door.EnterBtn);
        Confirm();
        ArriveIn(LongHall);
        Assert.InRange(User.GetResource(reward.rewardType), held + reward.rewardValue, int.MaxValue);
        Assert.Equal(1, User.CurInfLv);
        Assert.False(Built.CheckSpawnerComplete(1));
    }

    [Fact]
    public void The_door_opens_at_the_level_that_waits()
    {
        // The door opens at the last cleared level if its reward waits, otherwise at the next one.
        // With 3 cleared that is level 2, or level 3 once the reward for 2 is taken. With 45
        // cleared it stops at 39, the highest level, where the right button is off.
        StartTraveller();
        (int? Cleared, int[] Taken, int Level, bool Right, bool Reward)[] cases =
            [(null, [], 0, false, false), (0, [], 0, false, false), (3, [0, 1], 2, true, true), (3, [2], 3, false, false), (45, [], 39, false, true)];
        foreach (var (cleared, taken, level, right, reward) in cases)
        {
            // Null leaves the room without an entry, as for a player who hasn't cleared anything;
            // 0 is tried as a case of its own.
            if (cleared is { } count) User.InfinityLv[CC_TYPE.NONE] = count;
            User.InfReward[CC_TYPE.NONE] = [.. taken];
            UIStateManager.Send(EventMessageKeys.OpenRegionPopup, UIRegionPopupParam.Create(LongHall));
            Assert.Equal((level, level > 0, right, reward), (Door!.curLv, Door.LeftBtn.IsActive, Door.RightBtn.IsActive, Door.NoteObj.IsActive));
            PressBack();
        }
    }

    /// <summary>
    /// Clears one spawner by its index: the party walks there unharmed, OnKill fells the monsters,
    /// and the wait ends when the saved data counts the spawner as complete. It needs a running
    /// room with exactly one such spawner.
    /// </summary>
    private static void Clear(int index)
    {
        var spawner = Maps.ActorSpawners.OfType<MonsterSpawner>().Single(spawner => spawner.index == index);
        UserDataManager.UserHero.InstantInVincibilityOn();
        RunningGame.MoveTo(spawner.Object.Position);
        Play(1);
        spawner.OnKill();
        Until(() => Built.CheckSpawnerComplete(index), $"spawner {index} is cleared");
        // Spawners that refill without end are emptied as well. The list is copied first, so the
        // loop holds even if a kill changes the active spawners.
        foreach (var other in Maps.ActiveMonsterSpawners.OfType<MonsterSpawner>().Where(other => other.FillsForEver).ToArray()) other.OnKill();
        Play(4);
        // Closes whatever the kills have opened, so that the caller goes on with a free screen.
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
    }
}
