namespace Tovrin;

/// <summary>The four who race the player. They keep near his pace, never go back, and never quite arrive.</summary>
public static class RaceRivals
{
    private const float LateStage = 0.7f;
    private const float LeadForCatchUp = 5;
    private const float LeadForFullCatchUp = 15;

    private static readonly float[] Personalities = [1.05f, 0.95f, 0.85f, 0.9f];

    /// <summary>From which share of the target a rival goes how fast; in between he slows down evenly.</summary>
    private static readonly (float Share, float Speed)[] Slowdown = [(0.8f, 0.7f), (0.85f, 0.5f), (0.9f, 0.3f), (0.95f, 0.1f)];

    public static void Step(EventLTVRankData race, TableRaceEventData stage, bool isFirst)
    {
        var (target, player) = (stage.targetPoint, race.players[0].score);
        var minutes = Math.Max(60, APIManager.GetNowUnixTime() - race.startTime) / 60f;
        var earned = player - race.startingScore;
        var baseRate = MathF.Max((isFirst ? player : earned) / minutes, Chance.Range(0.015f, 0.025f) * target);
        if (isFirst) SetInitialAIScores(race);
        var ranks = race.players.OrderBy(static racer => racer.Key).OrderByDescending(static racer => racer.Value.score).Select(static racer => racer.Key).ToList();
        var expected = minutes * baseRate / (1 + (minutes / 40));
        foreach (var (index, rival) in race.players.Where(static racer => racer.Key > 0))
        {
            var gain = expected * CalculateAIMultiplier(earned / minutes / baseRate, index, ranks.IndexOf(index), minutes / stage.leftTime, rival.score, earned, target);
            var spread = gain * Chance.Range(0.1f, 0.3f);
            rival.score = Math.Min(UtilDunmere.ToIntRound(MathF.Max(rival.score, gain + Chance.Range(-spread, spread))), target - 1);
        }
    }

    /// <param name="performance">The player's pace, as a share of the base rate.</param>
    /// <param name="rank">0 leads.</param>
    /// <param name="progress">The share of the race's time that has passed.</param>
    public static float CalculateAIMultiplier(float performance, int aiIndex, int rank, float progress, float aiScore, float playerScore, int maxScore)
    {
        var pace = performance > 1 ? float.Lerp(1, 1.27f, MathF.Min(performance - 1, 1)) : float.Lerp(0.3f, 0.7f, MathF.Max(performance, 0));
        var factor = pace * Personalities[(aiIndex - 1) % Personalities.Length] * (1 + (0.05f * rank));
        if (progress > LateStage) factor *= 1 + ((progress - LateStage) / (1 - LateStage) * 0.2f);
        var lead = playerScore - aiScore;
        if (lead <= LeadForCatchUp) return progress > LateStage ? factor : factor * GetSlowdownMultiplier(aiScore, maxScore);
        var urge = MathF.Min((lead - LeadForCatchUp) / (LeadForFullCatchUp - LeadForCatchUp), 1);
        var catchUp = float.Lerp(1.1f, 1.7f, urge);
        Log.Info($"Catchup Active: Score Diff {lead:F1}, Factor {urge:F2}, Multiplier {catchUp:F2}");
        return factor * catchUp;
    }

    public static float GetSlowdownMultiplier(float score, int maxScore)
    {
        var share = score / maxScore;
        var next = Array.FindIndex(Slowdown, step => share < step.Share);
        if (next <= 0) return next == 0 ? 1 : 0.2f;
        var (from, to) = (Slowdown[next - 1], Slowdown[next]);
        return float.Lerp(from.Speed, to.Speed, (share - from.Share) / (to.Share - from.Share));
    }

    /// <summary>Each begins a little behind what the player had done already.</summary>
    private static void SetInitialAIScores(EventLTVRankData race)
    {
        foreach (var (index, rival) in race.players.Where(static racer => racer.Key > 0))
            rival.score = UtilDunmere.ToIntRound(0.7f * race.startingScore * (1 + Chance.Range(-0.2f, 0.2f)) * (1 - (0.05f * (index - 1))));
    }
}
