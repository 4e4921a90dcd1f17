namespace Tovrin.Tests.Modes;

/// <summary>What the modes share, shown on those that cannot be entered yet.</summary>
public class RunTests : ModeTest
{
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
        bar.OnSpawnUI(UserHero.FirstHero);
        Assert.Equal(shown, bar.cells.Count);
    }

    [Fact]
    public void A_layout_is_kept_while_it_is_used()
    {
        const string Room = "Data/Tower/Landing0";
        var first = new DungeonMapData(Room, 0, true).LevelData;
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
        Assert.Single(Logic_Dungeon.GetTwoRandomPlace(alike));
        Assert.Equal(["Boss"], Logic_Dungeon.GetOneRandomPlace(alike, "One", "Boss").Keys);
    }

    private sealed class RaidOfThisSeason : RaidSystem
    {
        public RaidOfThisSeason() => RankSn = APIManager.GetCurrentSeason();
    }
}
