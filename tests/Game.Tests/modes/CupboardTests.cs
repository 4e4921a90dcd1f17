/*
 * Plays the Cupboard, a dungeon of several rooms, from the town through the fights to the result
 * and home again. Most tests start a sample game and go in with Enter, which skips the popup;
 * those about keys and saves use ChooseKey and the buttons. Win clears the rooms one after another
 * until the result opens. Loot must be in the saved file by the time the result shows, and the
 * party must come back to where it left. Simulated time passes only in Play and the waiting
 * helpers, so the order of the steps matters.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin.Tests.Modes;

public class CupboardTests : ModeTest
{
    private const string BroomKey = "Item000000";

    private static int Keys => Bag.GetInventoryItemCount(BroomKey);

    private static TableDungeonData Broom => TableAccess.GetTableDungeonData("Dungeon000100")!;

    [Fact]
    public void From_the_town_by_mouse_through_all_rooms_to_the_result_and_back()
    {
        Start();
        var cupboard = Maps.BuildingActors.Find(building => building.Key == BuildingKeys.Cupboard)!;
        RunningGame.MoveTo(cupboard.Object.Position + new Vector2(1, -1));
        // The button appears once the party stands near; until then the building may have no UI at
        // all.
        Until(() => Eyes.ButtonsIn(cupboard.BuildingUI?.WorldUI.OrNull()?.Object).Any(), "the Cupboard shows its button");
        Play(1);
        Click(Eyes.ButtonsIn(cupboard.BuildingUI!.WorldUI!.Object).First().Object);
        UntilOpen(OpenDungeonPopup);
        // Taken before the key is chosen, so the differences below belong to this run.
        var (gold, left, gear) = (Gold, Party.Object.Position, Bag.EquipmentItemDatas.Count);

        ChooseKey();
        Press("Enter");
        Until(() => IsRunning, "the run has begun");
        Assert.Equal(1, Keys);
        Assert.False(Screen.IsOpen(OpenFadeSoftPopup));

        UntilOpen(OpenResultPopup, 240);
        Assert.True(Popup<UIBaseResultPopupState>()!.Model!.Param.Win);
        Assert.Equal(Broom.bossDist, Modes.CurrentMapData!.Index);
        // The boss may be listed as living or as dead when the result opens, so both lists are
        // searched.
        Assert.Contains(Modes.CurrentMapData.UnitActors.Concat(Modes.CurrentMapData.DeadActors), monster => monster.UnitData.EliteType == ELITE_TYPE.BOSS);
        Assert.Equal(Gold - gold, Party.DropResources[RESOURCE_TYPE.GOLD]);
        Assert.True(Bag.EquipmentItemDatas.Count > gear);
        // The file is read while the result is still open: the loot must be saved before Done is
        // pressed.
        Assert.Equal((Gold, Bag.EquipmentItemDatas.Count), (InTheFile().user.GetResource(RESOURCE_TYPE.GOLD), InTheFile().userInventory.EquipmentItemDatas.Count));

        Press("Done");
        UntilHome();
        Assert.InRange(Vector2.Distance(left, Party.Object.Position), 0, 2);
        Assert.Equal(5, Party.GetHeroCount());
        Assert.DoesNotContain(Logged, line => line.StartsWith("Error") || line.StartsWith("Warning"));
    }

    [Fact]
    public void A_click_ends_the_way_in_to_the_next_room_and_out()
    {
        Start();
        // Not awaited, because the clicks have to fall while the way in is still being shown.
        Modes.ReadyDungeonSystem(FIELD_TYPE.NORMAL, Broom, true, -1).Forget();
        EndsByClick(static () => IsRunning, 2);
        ModeExhibits.BeatAll();
        EndsByClick(static () => IsRunning && Modes.CurrentMapData!.Index == 1, 1);
        ModeExhibits.BeatAll();
        Modes.EndDungeonSystem(true, ParameterValue.WIN).Forget();
        EndsByClick(static () => OpenPopups.Any(OpenResultPopup));
    }

    [Fact]
    public void Presses_that_were_meant_for_the_fight_do_not_close_its_result()
    {
        Start();
        Enter();
        Modes.EndDungeonSystem(true, ParameterValue.WIN).Forget();
        Until(static () => OpenPopups.Any(OpenResultPopup), "the result opens");
        // Four presses, 0.22 s apart, cover the first 0.88 s of the result and must do nothing.
        // After half a second more, one press closes it.
        for (var press = 0; press < 4; press++)
        {
            Hand.Click(new Vector2(360, 1200));
            Play(0.22);
        }
        Assert.True(OpenPopups.Any(OpenResultPopup));
        Play(0.5);
        Hand.Click(new Vector2(360, 1200));
        Until(static () => !OpenPopups.Any(OpenResultPopup), "it closes", 1);
    }

    [Fact]
    public void Who_closes_the_window_in_an_emptied_room_has_what_lies_there()
    {
        Start();
        Enter();
        var keys = Keys;
        // A key is dropped at the party's feet and the game is closed without time to pick it up;
        // the file must hold it all the same.
        UtilDunmere.GetDropItem(new DropItemData(BroomKey, 1, 1), Party.Object.Position, null, false);
        ModeExhibits.BeatAll();
        Quit();
        Assert.Equal(keys + 1, InTheFile().userInventory.GetInventoryItemCount(BroomKey));
    }

    [Fact]
    public void The_offer_of_a_level_that_is_reached_inside_opens_back_in_the_world()
    {
        Start();
        Enter();
        Until(() => IsRunning, "the run has begun");
        // Keeps the fight undecided while the level is gained, so the run cannot end before the
        // popup is checked.
        Stalemate();
        User.Level = 14;
        while (User.Level < 15) UserDataManager.AddExp(50, Party.Object.Position);
        Play(2.5);
        Assert.False(Screen.IsOpen(OpenPackagePopup));
        // Takes back the invincibility of the stalemate; otherwise the rooms could not be won.
        foreach (var beast in Modes.CurrentMapData!.UnitActors) beast.UnitData.AddStat(UNIT_STAT.INVINCIBILITY, -1);
        Win();
        Press("Done");
        UntilOpen(OpenPackagePopup);
        Assert.True(Maps.IsWorld);
    }

    [Fact]
    public void The_first_Cupboard_can_be_won_by_the_party_that_finds_it()
    {
        StartWithFirstFour(level: 7);
        Enter();
        // Waiting for the offer of a revival too makes a defeat fail at the next line, not after
        // 300 seconds.
        Until(() => OpenPopups.Any(OpenResultPopup, OpenResurrectionPopup), "the run has ended", 300);
        Assert.True(Popup<UIBaseResultPopupState>()?.Model!.Param.Win);
    }

    [Fact]
    public void Spawners_that_kill_their_own_clear_the_room_once()
    {
        Start();
        Enter();
        // Held on to, because CurrentMapData points to the next room as soon as the party moves
        // on.
        var room = Modes.CurrentMapData!;
        var monsters = room.UnitActors.Count;
        foreach (var spawner in room.Spawners.OfType<MonsterSpawner>()) spawner.OnKill();
        // As many dead as there were living: nobody is missing or counted twice, though several
        // spawners may report.
        Assert.Equal((true, 0, monsters), (room.MapClear, room.UnitActors.Count, room.DeadActors.Count));
        Until(() => IsRunning && Modes.CurrentMapData!.Index == 1, "the next room is played");
    }

    [Fact]
    public void Steered_by_hand_the_party_walks_and_stays_in_the_room()
    {
        Start();
        UserDataManager.UserHero.AutoPlayType = 0;
        Enter();
        var entry = Party.GetHeroCenterPos();
        // With beasts that do not fall, the room stays the same for the whole walk.
        Stalemate();
        var middle = Canvas.FullSize / 2;
        Hand.MoveTo(middle);
        Hand.Press();
        Play(0.2);
        // The pointer stays pressed and is pulled up. Up is a smaller Y on the screen but a larger
        // one in the world.
        Hand.MoveTo(middle + new Vector2(0, -200));
        Play(15);
        // Fifteen seconds are enough to reach the wall, so the upper bound shows that the party
        // was stopped there.
        Assert.InRange(Party.GetHeroCenterPos().Y - entry.Y, 3, 18);
        Assert.All(Party.HeroUnits, hero => Assert.True(Maps.DungeonMap.IsOpenGround(hero.Object.Position)));
    }

    [Fact]
    public void One_revival_and_then_the_run_is_lost()
    {
        Start();
        Enter();
        WipeParty();
        UntilOpen(OpenResurrectionPopup);
        Popup<UIResurrectionPopupState>()!.View!.OnClickDia();
        Play(2);
        Assert.True(IsRunning);
        Assert.Equal(UnitManager.Instance.HeroUnits.Count, Party.GetHeroCount());
        // The dungeon lies beyond its origin on the X axis; a hero revived in the town would stand
        // to the left of it.
        Assert.All(Party.HeroUnits, hero => Assert.True(hero.Object.Position.X > MapManager.DungeonOrigin.X));

        WipeParty();
        // The second defeat leads to the result without another offer.
        UntilOpen(OpenResultPopup, 5);
        Assert.False(Popup<UIBaseResultPopupState>()!.Model!.Param.Win);
        Press("Done");
        UntilHome();
        Assert.Equal(5, Party.GetHeroCount());
    }

    [Fact]
    public void The_pause_button_leaves_the_run_but_nothing_does_between_two_rooms()
    {
        Start();
        Enter();
        ModeExhibits.BeatAll();
        // The room is cleared and the next not yet running; in this gap Back must not ask about
        // leaving.
        Play(1);
        PressBack();
        Assert.False(Screen.IsOpen(OpenOkCancelPopup));

        Until(() => IsRunning, "the second room is played");
        // Nor does a second way in disturb it.
        Wait(Modes.ReadyDungeonSystem(FIELD_TYPE.NORMAL, Broom, true, -1));
        Assert.True(IsRunning);
        Press("Pause");
        Assert.Equal(0, Clock.Scale);
        Popup<UIOkCancelPopupState>()!.View!.OnClickConfirm();
        UntilOpen(OpenResultPopup, 5);
        PressBack();
        UntilHome();
    }

    [Fact]
    public void A_mode_that_is_earned_in_a_run_is_presented_at_home()
    {
        Start();
        Enter();
        // The mode is locked again and then earned by the check, which happens here in the middle
        // of a run. Its presentation has to wait until the result is closed.
        User.gBtn = false;
        User.CheckLockBtn();
        Play(3);
        Assert.False(OpenPopups.Any());
        Modes.EndDungeonSystem(false, ParameterValue.EXIT).Forget();
        UntilOpen(OpenResultPopup);
        PressBack();
        UntilOpen(OpenBtnAnimPopup);
        Assert.True(User.gBtn && Maps.IsWorld);
    }

    [Fact]
    public void The_lamp_brings_keys_and_closing_the_game_in_a_run_gives_none_back()
    {
        StartInWorld(HeroSamples.SkipLessons);
        TableAccess.GetTableWorldBuildingData("WorldBuilding099210")!.GetReward(Party.Object.Position);
        Until(() => Keys == 3, "the keys have come");
        UIStateManager.Send(OpenDungeonPopup);
        ChooseKey();
        Press("Enter");
        Until(() => IsRunning, "the run has begun");

        Restart();
        Assert.True(Maps.IsWorld);
        // Three keys less the one spent at the door; restarting in the run does not return it.
        Assert.Equal(2, Keys);
    }

    [Fact]
    public void A_refused_save_keeps_the_key_and_the_party_at_home()
    {
        Start();
        UIStateManager.Send(OpenDungeonPopup);
        ChooseKey();
        // Has to be set before Enter is pressed, since that press sends the save. When it fails,
        // the key, the place and the use of the popup must be as before.
        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.ApiFail);
        Press("Enter");
        Play(3);
        Assert.Equal((2, null, false), (Keys, DungeonManager.CurrentSystem, Popup<UIDungeonPopupState>()!.View!.IsCloseLock));
    }

    [Fact]
    public void A_broken_map_is_named_and_the_party_comes_home()
    {
        // Written before the game starts, so that the run meets the broken map.
        WriteContent("Data/Dungeon/BroomKeeper.json", "{ broken");
        Start();
        Wait(Modes.ReadyDungeonSystem(FIELD_TYPE.NORMAL, Broom, true, -1));
        UntilHome();
        Assert.Contains(Logged, line => line.Contains("BroomKeeper.json is no map"));
        // The way in had already begun, so the heroes' bodies must be shown again.
        Assert.All(Party.HeroUnits, hero => Assert.True(hero.Body!.Object.IsActive));
    }

    [Fact]
    public void A_Cupboard_in_the_field_has_paid_once_when_its_result_opens()
    {
        Start();
        Enter(FIELD_TYPE.FIELD, 3);
        var gold = Gold;
        Win();
        var found = Party.DropResources[RESOURCE_TYPE.GOLD];
        // The loot is in the file when the result opens. The same sum after the return shows that
        // it is not paid a second time.
        Assert.Equal(gold + found, InTheFile().user.GetResource(RESOURCE_TYPE.GOLD));
        Press("Done");
        UntilHome();
        Assert.Equal(gold + found, Gold);
        Assert.Contains(3, UserDataManager.UserBuilding.ComplteInstantDungeon);
    }

    [Fact]
    public void A_level_gained_in_a_run_does_not_cost_the_town_its_Cupboard()
    {
        StartSample(() =>
        {
            ModeExhibits.Load();
            UserDataManager.UserBuilding.RemoveBuilding(BuildingKeys.Cupboard);
            UserDataManager.UserBuilding.RemoveBuilding(UnlockSequence.CupboardLamp);
            User.ddBtn = false;
        });
        // Given after the start, so that the lamp's arrival begins the unlocking of the Cupboard
        // in the running game.
        UserDataManager.UserBuilding.AddBuilding(UnlockSequence.CupboardLamp, 0);
        Enter(FIELD_TYPE.FIELD, 3);
        // The level window opens in the middle of the run, where it could disturb what the lamp
        // has begun.
        UIStateManager.Send(OpenLevelupPopup);
        Win();
        Press("Done");
        UntilHome();

        User.CheckLockBtn();
        Until(static () => Challenge.Of(CHALLENGE_TYPE.DUNGEON).CanOpen, "the Cupboard stands", 10);
    }

    [Fact]
    public void With_the_quiet_town_it_goes_again_until_the_keys_run_out()
    {
        Start();
        Own(PRIVILEGE_TYPE.ADS);
        PlayerPrefsManager.AutoReenter = true;
        Enter();
        // The next run starts from inside the dungeon, but the place to return to must remain the
        // one in the town.
        var left = Modes.ReturnPos;
        Win();
        var keys = Keys;
        Until(static () => Shows("(4)"), "it counts down", 10);
        Press("Meter");
        // Longer than the four seconds left: while the window behind Meter is open, the countdown
        // must stand still.
        Play(6);
        Assert.True(Shows("(4)") && PlayerPrefsManager.AutoReenter);
        PressBack();
        Until(() => IsRunning, "the next run has begun");
        Assert.Equal((keys - 1, 0, left), (Keys, Modes.CurrentMapData!.Index, Modes.ReturnPos));

        // The keys are taken after the last loot, because a key found on the way would pay for
        // another run.
        Win(() => Bag.RemoveInventoryItem(BroomKey, true));
        Assert.False(PlayerPrefsManager.AutoReenter);
        Press("Done");
        UntilHome();
    }

    [Fact]
    public void Every_tenth_in_a_row_pays_more_and_a_pause_breaks_the_row()
    {
        Start();
        UserDataManager.UserHero.AutoPlayType = 0;
        Enter();
        // The party must not beat beasts of its own, which would add to the row.
        Party.Control = false;
        // Nine pay nothing, the tenth pays 8, and ten more reach the twentieth, which pays 11. The
        // nine after that end at 29 and pay nothing.
        Assert.Equal([0, 8, 11], new[] { 9, 1, 10 }.Select(Beat).ToArray());
        Assert.Equal(0, Beat(9));

        Stalemate();
        Party.Control = true;
        // The row has outlasted the pauses of five seconds while Control was off; with Control on
        // and nobody falling, it ends.
        Until(() => UIWorldMainView.Current!.UIDungeonTop.consecutiveKills == 0, "the row has ended", 5);

        static int Beat(int count)
        {
            var gold = Gold;
            // Sends the message of a kill without a beast, so the gold gained comes from the row
            // alone.
            for (var i = 0; i < count; i++) UIStateManager.Send(Update_Consecutive, Party.Object.Position);
            Play(5);
            return Gold - gold;
        }
    }

    [Fact]
    public void An_announcement_buys_half_an_hour_of_fighting_alone()
    {
        Start();
        var heroes = UserDataManager.UserHero;
        // With no time left, Enter must switch the fighting alone off.
        heroes.AutoTime = 0;
        Enter();
        Assert.Equal(0, heroes.AutoPlayType);
        Press("Auto");
        Popup<UIOkCancelPopupState>()!.View!.OnClickConfirm();
        HearAnnouncement();
        Play(1);
        Assert.Equal(2, heroes.AutoPlayType);
        // Half an hour is 1800 seconds; the few that pass during the test may be missing.
        Assert.InRange(heroes.AutoTime - APIManager.GetNowUnixTime(), 1795, 1800);
    }

    [Fact]
    public void A_sweep_stays_while_its_save_is_repeated()
    {
        Start();
        Own(PRIVILEGE_TYPE.BATTLE);
        UIStateManager.Send(OpenDungeonPopup);
        ChooseKey();
        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.ApiFail);
        var gold = Gold;
        Press("Sweep");
        Play(3);
        // Key and loot have already changed hands in memory, but the sweep's window waits for the
        // save.
        Assert.Equal((1, true, false), (Keys, Gold > gold, Screen.IsOpen(OpenUISweepPopup)));
        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.Success);
        UntilOpen(OpenUISweepPopup, 5);
        // The repeated save must not take a second key.
        Assert.Equal(1, Keys);
        Assert.False(Popup<UIDungeonPopupState>()!.View!.IsCloseLock);
    }

    /// <summary>
    /// Power is measured against 1000 advised. Easy begins above 1.5 times that, as 1500 is still
    /// normal; hard turns into hell between 701 and 699.
    /// </summary>
    [Theory]
    [InlineData(1501, DIFFICULTY_TYPE.EASY)]
    [InlineData(1500, DIFFICULTY_TYPE.NORMAL)]
    [InlineData(701, DIFFICULTY_TYPE.HARD)]
    [InlineData(699, DIFFICULTY_TYPE.HELL)]
    [InlineData(0, DIFFICULTY_TYPE.HELL)]
    public void Difficulty_compares_the_party_with_the_advised_power(int party, DIFFICULTY_TYPE expected) => Assert.Equal(expected, Difficulty.Of(party, 1000));

    [Fact]
    public void Every_place_has_a_map_whose_packs_are_known()
    {
        foreach (var place in TableAccess.RowsOf(TableAccess.GetTablePlaceDictionary()))
            foreach (var entry in LevelDesignSave.Read("Data/Dungeon/" + place.mapData).Spawners.SelectMany(spawner => spawner.SpawnerDatas))
                Assert.NotEmpty(TableAccess.GetTableMonsterGroupData(entry.key)?.Members ?? []);
    }

    private static void Enter(FIELD_TYPE mode = FIELD_TYPE.NORMAL, int index = -1) => Wait(Modes.ReadyDungeonSystem(mode, Broom, true, index));

    /// <param name="atLast">Happens after the last loot is picked up.</param>
    private static void Win(Action? atLast = null)
    {
        // The boss's distance is the index of the last room, so the count includes it. Waiting for
        // the index keeps BeatAll from striking the room just cleared.
        for (var room = 0; room <= Broom.bossDist; room++)
        {
            Until(() => IsRunning && Modes.CurrentMapData!.Index == room, $"room {room} is played");
            ModeExhibits.BeatAll();
        }
        // Gives the party time to pick up the last loot before atLast runs.
        Play(2);
        atLast?.Invoke();
        UntilOpen(OpenResultPopup);
    }

    private void ChooseKey()
    {
        Press("Choose");
        // The map needs a moment to open before its marks can be clicked, and again to close.
        Play(0.5);
        Click(Eyes.Marked("FOCUS_MAP").First().Object);
        Play(1.2);
    }
}
