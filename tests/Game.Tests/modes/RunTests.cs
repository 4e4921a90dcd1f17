/*
 * Tests rules that no single mode owns: scoring, ranking updates, the display of fallen heroes,
 * camera bounds, recovery from errors, boss health lines, the reuse of map layouts and the offers
 * of the abyss. Some call a small function directly, others play a mode. Two private modes stand
 * in where a test needs control from inside: BrokenMode throws at a chosen step, and
 * RaidOfThisSeason sets its season by itself.
 */
namespace Tovrin.Tests.Modes;

/// <summary>What the modes share.</summary>
public class RunTests : ModeTest
{
    /// <summary>
    /// Level 12 in 100.4 seconds gives 120,000 + 899. Level 13 in 998.5 seconds has no time left to
    /// count, and its 130,000 is still higher.
    /// </summary>
    [Theory]
    [InlineData(12, 100.4f, 120_899)]
    [InlineData(13, 998.5f, 130_000)]
    public void A_level_outweighs_any_time(int level, float seconds, int score) => Assert.Equal(score, DungeonManager.ScoreOf(level, seconds));

    [Fact]
    public void Only_a_better_score_goes_to_the_server()
    {
        StartInWorld(HeroSamples.SkipLessons);
        var (api, raid) = (APIManager.Instance, UserDataManager.UserRaid);
        DungeonManager.CurrentSystem = new SceneObject("Run").Add<RaidOfThisSeason>();
        DungeonManager.CurrentSystem.InitDungeon(FIELD_TYPE.RAID);
        // The better score goes first, so the server must still show 500 after the weaker 300.
        foreach (var score in (int[])[500, 300])
        {
            raid.Contribution = score;
            Wait(Modes.UpdateRanking());
        }
        Wait(api.UpdateRaidRanking());
        Assert.Equal((500, false), (api.RaidRankingView?.PlayerRank?.Score, api.AsynServer));
    }

    [Theory]
    [InlineData(FIELD_TYPE.DEFENCE, 5)]
    [InlineData(FIELD_TYPE.NORMAL, 0)]
    public void The_fallen_are_shown_once_where_they_stay_out(FIELD_TYPE field, int shown)
    {
        Start();
        var bar = UIWorldMainView.Current!.UIDeadHeroController;
        bar.OnActive(field);
        WipeParty();
        // Announces a hero who is already among the fallen; the bar must not give him a second
        // cell.
        bar.OnSpawnUI(UserHero.FirstHero);
        Assert.Equal(shown, bar.cells.Count);
    }

    [Theory]
    [InlineData(FIELD_TYPE.DIMENSION)]
    [InlineData(FIELD_TYPE.BOSSHUNT)]
    [InlineData(FIELD_TYPE.DPS)]
    public void The_picture_keeps_to_the_room(FIELD_TYPE field)
    {
        StartOutings();
        Wait(OutingExhibits.Enter(field));
        Play(1);
        var seen = WorldCamera.Main!.Visible;
        // Lays a grid of 500 points over the full width of the picture, but only from its lower
        // edge to 9/50 of its height.
        var lowest = from x in Enumerable.Range(0, 50) from y in Enumerable.Range(0, 10) select new Vector2(seen.X + (seen.Width * x / 50), seen.Y + (seen.Height * y / 50));
        var map = Maps.GetCurrentMap();
        // One open point is enough: the check fails only if that whole strip shows blocked ground.
        Assert.Contains(lowest, place => map.GetCell(place) is var cell && !map.Cells.Has(GroundLayer.Block, cell.X, cell.Y));
    }

    [Theory]
    [InlineData("start")]
    [InlineData("room")]
    [InlineData("end")]
    public void A_mode_that_breaks_brings_the_party_home(string step)
    {
        Start();
        var mode = new SceneObject("Run").Add<BrokenMode>();
        mode.InitDungeon(FIELD_TYPE.NORMAL);
        // Set before the mode is registered, so the fault is already waiting when the run starts.
        mode.Step = step;
        Modes.Register(mode);
        Wait(Modes.ReadyDungeonSystem(FIELD_TYPE.NORMAL, TableAccess.GetTableDungeonData("Dungeon000100"), true, -1));
        if (step == "room") ModeExhibits.BeatAll();
        if (step == "end") GameStateManager.Send(EventMessageKeys.END_DUNGEON, true, ParameterValue.WIN);
        UntilHome();
        Assert.Contains(Logged, line => line.Contains($"the {step} is broken"));
        // All five heroes must be home again, not only the screen.
        Assert.Equal(5, Party.GetHeroCount());
    }

    /// <summary>
    /// 320 health in lines of at most 100 makes four lines of 80 each. So 240 is exactly three full
    /// lines, and 40 is half of the last one.
    /// </summary>
    [Theory]
    [InlineData(320, 320, 4, 1f)]
    [InlineData(320, 240, 3, 1f)]
    [InlineData(320, 40, 1, 0.5f)]
    [InlineData(300, 300, 3, 1f)]
    [InlineData(100, 100, 1, 1f)]
    [InlineData(70, 0, 0, 0f)]
    public void A_boss_has_as_many_lines_as_his_health_begins(int most, int left, int line, float fill) =>
        Assert.Equal((line, fill), (new HealthLines(most, 100).LineAt(left), new HealthLines(most, 100).FillAt(left)));

    [Fact]
    public void A_layout_is_kept_while_it_is_used()
    {
        const string Room = "Data/Tower/Landing0";
        var first = new DungeonMapData(Room, 0, true).LevelData;
        // A layout asked for again after 1100 seconds is the same object; after 1201 more without
        // use, the tick lets it go.
        Play(1100);
        Assert.Same(first, new DungeonMapData(Room, 0, true).LevelData);
        Play(1201);
        Logic_Reloader.dungeonReloader.CheckTick();
        Assert.NotSame(first, new DungeonMapData(Room, 0, true).LevelData);
    }

    [Fact]
    public void Offers_of_the_abyss_end_also_where_no_two_places_differ()
    {
        string[] alike = ["One", "Other", "Third"];
        // Must come back with a single offer instead of drawing for ever in search of a second,
        // different one.
        Assert.Single(Logic_Dungeon.GetTwoRandomPlace(alike));
        Assert.Equal(["Boss"], Logic_Dungeon.GetOneRandomPlace(alike, "One", "Boss").Keys);
    }

    private sealed class BrokenMode : BaseSystem
    {
        public string Step { get; set; } = "";

        public override string? Door => null;

        public override Task StartDungeon() => Unless("start") ?? base.StartDungeon();

        public override Task<bool> EndDungeon(bool success, string rsn) => Unless("end") ?? base.EndDungeon(success, rsn);

        protected override Task NextMap() => Unless("room") ?? base.NextMap();

        /// <summary>
        /// Throws on the spot at the chosen step and otherwise returns null, so that the ?? in each
        /// override falls through to the base method. Task&lt;bool&gt; also fits the overrides that
        /// return a plain Task.
        /// </summary>
        private Task<bool>? Unless(string step) => step == Step ? throw new InvalidOperationException($"the {step} is broken") : null;
    }

    private sealed class RaidOfThisSeason : RaidSystem
    {
        public RaidOfThisSeason() => RankSn = APIManager.GetCurrentSeason();
    }
}
