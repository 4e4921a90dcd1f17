/*
 * Plays runs that belong to an event and checks what they leave on the dungeon system, the event's
 * record and the weekly ranking. Both tests start a run, wait until IsRunning holds, and then read
 * the state, since the system and its meter belong to a run under way.
 */
namespace Tovrin.Tests.Modes;

public class EventModeTests : ModeTest
{
    [Fact]
    public void A_floor_of_an_events_candle_is_metered_and_posted_and_leaves_the_weekly_ranking_alone()
    {
        StartRanked();
        var api = APIManager.Instance;
        // A known weekly score is stored first, so that a floor posted to the wrong ranking would
        // show up as a change from 777.
        Wait(api.ApiClient.PutRankingScoreAsync(APIManager.V1, APIManager.LEAGUE_ID, $"{APIManager.GetCurrentSeason()}", 777));
        var record = EventSamples.Join(static row => row.EventType == EVENT_TYPE.HeroTower);
        Wait(record.worldData!.OnEnterTower(4, true));
        Until(() => IsRunning, "the run has begun");
        Assert.True(DPS.isMeasurement);
        ModeExhibits.BeatAll();
        UntilOpen(EventMessageKeys.OpenTowerResultPopup);

        Assert.Equal(40879, DungeonManager.ScoreOf(4, 120.4f));
        // The expected score is worked out from the run's own timer, so the test does not depend
        // on how long the fight took.
        Assert.Equal((true, DungeonManager.ScoreOf(4, Modes.RankTimer)), (record.IsRanked, (int)record.ERank.Score));
        Assert.Equal(777, api.RankingView!.PlayerRank!.Score);
    }

    [Fact]
    public void In_an_events_rooms_the_party_may_get_up_once()
    {
        Start();
        Wait(Modes.ReadyDungeonSystem(FIELD_TYPE.EVENT, TableAccess.GetTableDungeonData("Dungeon000100"), true, -1));
        Until(() => IsRunning, "the run has begun");
        Assert.Equal(1, Assert.IsType<EventDSystem>(DungeonManager.CurrentSystem).RsrtCnt);
    }
}
