/*
 * Plays the timed races from start to reward, with the player's points given by hand. StartRace
 * makes the race of a stage, Logic_LTVRace.Start sets it going, and points then come from earlier
 * progress, from a finished dungeon or from AddScore. The end is reached either by the stage
 * number through EndRace or by the endPoint of its row through OnStartTovrinRace.
 */
namespace Tovrin.Tests;

public class RaceTests : EventTest
{
    private static TableRaceEventData Stage(int category) => TableAccess.GetTableRaceEventDictionary()!.Find(row => row.category == category)!;

    [Fact]
    public void Earlier_quests_count_and_no_rival_ever_arrives()
    {
        StartSample();
        var stage = Stage(0);
        UserDataManager.UserQuest.CurrentQuest!.key = stage.targetQuest[3];
        var race = Events.StartRace(0);
        Logic_LTVRace.Start();
        // Start runs twice before the check, so a second call that counted the earlier quests
        // again would break the score of 9.
        Logic_LTVRace.Start();
        Assert.Equal((9, 5), (race.Score, race.players.Values.DistinctBy(static racer => racer.name).Count()));
        UserDataManager.UserBuilding.CompleteInstantDungeon(TableAccess.GetTableWorldBuildingData(stage.targetDungeon[0])!.index);
        Assert.Equal(10, race.Score);

        // Now moves on 60 seconds after each round, so leftTime is walked through in minutes. Keys
        // above 0 are the rivals, and the best of them must stop one point short of targetPoint.
        for (var minute = 0; minute < stage.leftTime; minute++, Now += 60)
        {
            Logic_LTVRace.AddScore(RaceScoreTarget.QUEST);
            Logic_LTVRace.CalcAIScore(false);
        }
        Assert.Equal(stage.targetPoint - 1, race.players.Where(static racer => racer.Key > 0).Max(static racer => racer.Value.GetScore()));
    }

    [Fact]
    public void A_stage_that_is_ended_by_its_number_pays_once()
    {
        StartSample();
        Events.StartRace(1);
        Logic_LTVRace.Start();
        while (!Events.ltvRankData!.IsAtTarget) Logic_LTVRace.AddScore(RaceScoreTarget.QUEST);
        // Read once the target is reached and before the race is ended, so the difference is the
        // reward alone. The second EndRace answers false and must add nothing.
        var gleams = Gleams;
        Assert.Equal((true, false), (Events.EndRace(1), Events.EndRace(1)));
        Assert.Equal((true, gleams + Stage(1).rewardAmount), (Events.ltvSuccess[1], Gleams));
    }

    [Fact]
    public void The_end_of_a_race_that_never_started_is_lost_and_opens_the_next_which_the_machine_player_starts()
    {
        StartSample();
        Calm();
        Events.StartRace(0);
        var gleams = Gleams;
        // The task isn't awaited, because it goes on only when the test presses the buttons it
        // shows.
        Events.OnStartTovrinRace(Stage(0).endPoint).Forget();
        PressInTurn("Thanks");
        Until(static () => Eyes.Named("StartRace") is not null, "the next stage is offered");
        Play(1);
        PressBack();
        Assert.Equal((false, 1, gleams), (Events.ltvSuccess[0], Events.ltvRankData!.eventIdx, Gleams));

        // Nothing here calls Logic_LTVRace.Start for stage 1, so the chore has to do it before
        // points can count.
        DoChore<RaceChore>();
        while (!Events.ltvRankData.IsAtTarget) Logic_LTVRace.AddScore(RaceScoreTarget.QUEST);
        Events.OnStartTovrinRace(Stage(1).endPoint).Forget();
        Assert.Equal((true, gleams + Stage(1).rewardAmount), (Events.ltvSuccess[1], Gleams));
    }
}
