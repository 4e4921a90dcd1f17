/*
 * Plays the tower by mouse and by direct entry: going on by itself, losing, running out of time,
 * the top floor, the smaller candles and the lists that change with the day. Climb seats the
 * current heroes and enters the next floor without the popups, so tests of a single floor start
 * there. Progress is kept in User.TwLv as the highest floor cleared, which is why tests set it to
 * choose the floor that comes next.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin.Tests.Modes;

public class TowerTests : ModeTest
{
    private static UserHero Heroes => UserDataManager.UserHero;

    private static int Gleams => User.GetResource(RESOURCE_TYPE.DIA);

    [Fact]
    public void From_the_outings_by_mouse_two_floors_up_and_down_again()
    {
        Start();
        var gleams = Gleams;
        Press("Challenge");
        Press("Tower");
        // Nobody has been seated by hand, so opening the tower has to fill the five places itself.
        Assert.Equal(5, Heroes.TowerHeroes.Count);
        Press("Start");
        UntilOpen(OpenBonfirePopup);
        Press("Start");
        UntilOpen(OpenTowerResultPopup, 90);
        Assert.Equal((1, gleams + 10), (User.TwLv, Gleams));

        // Left alone, it goes on by itself.
        Until(() => IsRunning, "the second floor is played");
        Assert.Equal("Tower000002", DungeonManager.CurrentSystem!.Key);
        UntilOpen(OpenTowerResultPopup, 90);
        Press("Done");
        UntilHome();
        Assert.Equal((2, gleams + 20), (User.TwLv, Gleams));
        Assert.DoesNotContain(Logged, line => line.StartsWith("Error") || line.StartsWith("Warning"));

        UIStateManager.Send(OpenIdleRewardPopup);
        Play(3);
        Press("Climb");
        // Single also demands that only one of the floors shown can be started, the third after
        // two wins.
        Assert.Equal(3, Popup<UITowerPopupState>()!.View!.Cells.Single(cell => Eyes.ButtonsIn(cell.Object).Any(button => button.Name == "Start")).tableTowerData!.floor);
        PressBack();
        Assert.True(Screen.IsOpen(OpenIdleRewardPopup));
    }

    [Fact]
    public void A_lost_floor_pays_nothing_and_is_tried_again_until_the_time_is_up()
    {
        Start();
        var gleams = Gleams;
        Climb();
        WipeParty();
        UntilOpen(OpenTowerResultPopup, 5);
        Press("GoOn");
        Until(() => IsRunning, "the floor is played again");
        // The same floor comes again, and with all five heroes, though every one of them fell a
        // moment ago.
        Assert.Equal(("Tower000001", 5), (DungeonManager.CurrentSystem!.Key, Party.GetHeroCount()));

        // With neither side able to be hurt, only the clock can end the floor, after sixty
        // seconds.
        Stalemate();
        UntilOpen(OpenTowerResultPopup, 65);
        Assert.Equal(60, Modes.GetPlayTime(), 0.1);
        PressBack();
        UntilHome();
        Assert.Equal((0, gleams), (User.TwLv, Gleams));
    }

    [Fact]
    public void The_fallen_stay_where_they_fell_if_the_player_wants_it_and_only_the_oldest_fade()
    {
        Start();
        foreach (var stays in new[] { true, false })
        {
            UserDataManager.UserOption.IsDeadBody = stays;
            Climb();
            var room = DungeonManager.CurrentSystem!.CurrentMapData!;
            var fallen = room.UnitActors.ToList();
            fallen[0].SetState(UNIT_STATE.DEAD);
            Play(3);
            Assert.Equal(stays, fallen[0].IsActive);
            if (stays)
            {
                // Thirty more bodies push the first one out, which shows that even with the option
                // on the number kept has a limit.
                for (var more = 0; more < 30; more++) room.LayDown(fallen[1]);
                Play(1);
                Assert.False(fallen[0].IsActive);
            }
            WipeParty();
            UntilOpen(OpenTowerResultPopup, 5);
            Press("Done");
            UntilHome();
        }
    }

    [Fact]
    public void Above_the_top_floor_lies_the_way_home()
    {
        Start();
        // The 199 floors cleared make 200 the next. Beyond it there is none, so going on has to
        // lead home.
        User.TwLv = 199;
        Climb();
        ModeExhibits.BeatAll();
        UntilOpen(OpenTowerResultPopup, 5);
        Press("GoOn");
        UntilHome();
        Assert.Equal(200, User.TwLv);
    }

    [Fact]
    public void The_first_floors_fall_to_the_party_that_unlocks_them()
    {
        StartWithFirstFour(level: 2);
        User.TwLv = 2;
        Climb();
        // Nobody helps the heroes here: four of level 2, without gear, must win the third floor in
        // time by themselves.
        UntilOpen(OpenTowerResultPopup, 65);
        Assert.Equal(3, User.TwLv);
    }

    /// <summary>
    /// The list begins one floor below the highest cleared, so 10 shows 9 to 15. It is held between
    /// 1 and 194, so that seven floors fit at either end.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(2, 1)]
    [InlineData(10, 9)]
    [InlineData(198, 194)]
    [InlineData(200, 194)]
    public void Seven_floors_are_shown_around_the_players(int cleared, int lowest)
    {
        Start();
        User.TwLv = cleared;
        UIStateManager.Send(OpenTowerPopup);
        // Reversed, because the cells run from the highest floor down to the lowest.
        Assert.Equal(Enumerable.Range(lowest, 7).Reverse(), Popup<UITowerPopupState>()!.View!.Cells.Select(cell => cell.tableTowerData!.floor));
    }

    [Fact]
    public void A_small_candle_opens_on_its_days_and_takes_only_its_own_heroes()
    {
        Start();
        User.atBtn = true;
        Press("Challenge");
        Press("Tower");
        // It is Wednesday: beside the tall one only the Candle of Wits burns.
        var cells = Popup<UITowerSelectPopupState>()!.View!.Object.GetAllBelow<UITowerCell>();
        Assert.Equal([true, false, false, true], cells.Select(cell => cell.Object.GetBelow<Button>()!.IsEnabled));
        Click(cells[3].Object);
        Press("Start");
        UntilOpen(OpenBonfirePopup);
        Press("Start");
        // Start with an empty party must not begin a run, so the places have to be filled first.
        Assert.Null(DungeonManager.CurrentSystem);

        Press("Strongest");
        Assert.Equal(["Unit000004", "Unit000006", "Unit000571"], Heroes.iTowerHeroes.Keys.Order());
        Press("Start");
        Until(() => IsRunning, "the floor is played");
        Assert.Equal(3, Party.GetHeroCount());
        ModeExhibits.BeatAll();
        UntilOpen(OpenTowerResultPopup, 5);
        PressBack();
        UntilHome();
        // The candle counts its own floors: iTwLv rises while TwLv stays at 0, and the full party
        // of five is back.
        Assert.Equal((0, 1, 5), (User.TwLv, User.iTwLv, Party.GetHeroCount()));
    }

    [Fact]
    public void The_open_list_of_outings_turns_with_the_day()
    {
        StartOutings();
        Play(15);
        UIStateManager.Send(OpenChallengePopup);
        Play(1);
        Assert.True(Shows("Open: Wits"));
        APIManager.ServerClock!.Adjust(SampleGame.Now + 86400);
        // The popup stays open while the clock moves on, and the fifteen seconds give it time to
        // notice the new day.
        Play(15);
        Assert.True(Shows("Open: Grit"));
    }

    [Fact]
    public void Every_floor_has_a_map_with_a_spawner_for_each_group()
    {
        // Floors can share a map, so each map is measured against the largest number of groups
        // among its floors.
        foreach (var floors in TableAccess.RowsOf(TableAccess.GetTableTowerDictionary()).GroupBy(row => row.mapData))
            Assert.True(LevelDesignSave.Read("Data/Tower/" + floors.Key).Spawners.Count >= floors.Max(row => row.monsterGroup.Count), floors.Key);
    }

    private static void Climb()
    {
        // A floor is entered with the tower's own list of heroes, so it has to be filled before
        // the run is made ready.
        foreach (var hero in Heroes.GetCurrentHero()) Heroes.AddTowerHero(UNIT_ATTRIBUTE.NONE, hero.HeroKey, hero.Level, hero.Index);
        Wait(Modes.ReadyDungeonSystem(FIELD_TYPE.TOWER, Towers.NextFloor(UNIT_ATTRIBUTE.NONE), true, -1));
    }
}
