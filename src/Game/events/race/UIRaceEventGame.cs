/*
 * Draws the race and slides its racers forward. OnEnter notes the old scores, lets the rivals gain
 * if this is the player's present race, then moves each racer from the old score to the new.
 * Counts, the next stage and a countdown follow; the countdown is a routine that runs until the
 * target is reached or the routines are stopped.
 */
using System.Collections;

namespace Tovrin;

/// <summary>The five on their way. The rivals move on whenever the player looks.</summary>
public sealed class UIRaceEventGame : UIRaceEventFrame
{
    private const float RunSeconds = 1;

    private Label txtArea = null!;
    private Label txtStartArea = null!;
    private Label txtEndArea = null!;
    private Label txtMaxScore = null!;
    private Label txtLeftTime = null!;
    private Label txtSuccess = null!;
    private List<Label> txtArrivalCnt = [];
    private List<Layout> Runs = [];
    private List<Label> playerNames = [];
    private List<Label> playerScores = [];

    public override void OnEnter(EventLTVRankData race, TableRaceEventData stage)
    {
        // Taken before CalcAIScore, which overwrites the rivals' scores in place; afterwards the
        // start of the slide would be lost.
        var before = race.players.ToDictionary(static racer => racer.Key, static racer => racer.Value.GetScore());
        // A race that is over is no longer rData, so its final scores stay as they are.
        if (race == Logic_LTVRace.rData) Logic_LTVRace.CalcAIScore(false);
        foreach (var (i, run) in Runs.Index())
        {
            if (!race.players.TryGetValue(i, out var racer)) continue;
            (playerNames[i].Text, playerScores[i].Text) = (i == 0 ? UtilDunmere.Localize("LocalizeEvents_Me") : racer.name ?? "", $"{racer.GetScore()}");
            run.Width = LengthOf(before[i]);
            Tween.Value(before[i], racer.GetScore(), RunSeconds, score => run.Width = LengthOf(score), run).InRealTime();
        }
        foreach (var kind in Enum.GetValues<RaceScoreTarget>())
        {
            // The labels must lie in the order of RaceScoreTarget's values, since the value is the
            // index.
            txtArrivalCnt[(int)kind].Text = $"{race.playerAliveCnt.GetValueOrDefault(kind)}/{stage.TargetCnt(kind)}";
            txtArrivalCnt[(int)kind].Object.Parent!.SetActive(stage.TargetCnt(kind) > 0);
        }
        (txtArea.Text, txtStartArea.Key, txtEndArea.Key, txtMaxScore.Text) = (StageName(stage.category), stage.startName, stage.endName, $"{stage.targetPoint}");
        txtSuccess.Object.Parent!.SetActive(race.IsAtTarget);
        var hasNext = TableAccess.GetTableRaceEventDictionary()?.Find(row => row.category == stage.category + 1) is not null;
        txtSuccess.Text = hasNext ? UtilDunmere.LocalizeFormat("LocalizeSeasonEventUiInfo91", StageName(stage.category + 1)) : UtilDunmere.Localize("LocalizeEvents_RaceLastLeg");
        // Without this, a second OnEnter would leave two countdowns writing the same label.
        StopRoutines();
        StartRoutine(CorLeftTime(race));

        // A score of 15 with a target of 60 gives 0.25; a score past the target stays at 1.
        Length LengthOf(float score) => new(0, Math.Clamp(score / stage.targetPoint, 0, 1));
    }

    private IEnumerator CorLeftTime(EventLTVRankData race)
    {
        while (!race.IsAtTarget)
        {
            txtLeftTime.Text = UtilDunmere.GetTimeHMSTextLocalizeSplit(Math.Max(0, race.SecondsLeft));
            yield return Wait.RealSeconds(1);
        }
        txtLeftTime.Text = UtilDunmere.Localize("LocalizeSeasonEventUiInfo92");
    }
}
