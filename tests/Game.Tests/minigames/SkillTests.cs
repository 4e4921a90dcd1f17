/*
 * Simulates three kinds of player in two games and compares their mean scores. Each test supplies
 * a function that plays one run to its end and returns the score; AssertSkillCounts plays it 40
 * times per player and wants each better player to score over 1.5 times as much. Chance is seeded
 * once per test, so the players draw from one sequence in turn, and a change in how often a game
 * draws shifts the later runs too.
 */
namespace Tovrin.Tests.Minigames;

/// <summary>In each game of skill a careful beginner scores clearly more than somebody who presses at random, and a practised player more than the beginner.</summary>
public sealed class SkillTests : GameTest
{
    private const int Runs = 40;

    /// <param name="Pause">Between two moves, in seconds.</param>
    /// <param name="Slips">The share of moves that go wrong.</param>
    private readonly record struct Player(double Pause, double Slips);

    private static readonly Player Random = new(0.25, 0.5), Beginner = new(0.3, 0.02), Practised = new(0.14, 0.003);

    [Fact]
    public void At_the_coat_stand() => AssertSkillCounts(static player =>
    {
        var run = new LogRun(0);
        for (var moves = 0; !run.IsOver && moves < 2000; moves++)
        {
            var safe = Math.Max(run.Branches[0], run.Branches[1]) == LogRun.Left ? LogRun.Right : LogRun.Left;
            // 3 - safe is the other side, which needs Left and Right to add up to 3.
            run.Chop(Chance.Range(0f, 1f) < player.Slips ? 3 - safe : safe);
            for (var time = 0f; time < player.Pause && !run.IsOver; time += Clock.StepSeconds) run.Tick(Clock.StepSeconds);
        }
        return run.Score;
    });

    [Fact]
    public void On_the_back_stairs() => AssertSkillCounts(static player =>
    {
        var (stairs, gauge, score, isLeft) = (new Staircase(), InfinityStairsManager.NewGauge(), 0, true);
        gauge.IsRunning = true;
        for (; !gauge.IsEmpty && score < 2000; score++)
        {
            var stair = score % Staircase.defaultStairsCount;
            // The comparison binds before ^, so a slip inverts the right answer, be it to turn or
            // to go on.
            var turns = stairs.IsChangeDir[stair] ^ Chance.Range(0f, 1f) < player.Slips;
            if (!stairs.Step(stair, turns, isLeft ^= turns)) break;
            gauge.Add();
            for (var time = 0f; time < player.Pause; time += Clock.StepSeconds) gauge.Drain(Clock.StepSeconds, score);
        }
        return score;
    });

    private static void AssertSkillCounts(Func<Player, int> play)
    {
        Chance.Source = new System.Random(7);
        var (random, beginner, practised) = (Mean(Random), Mean(Beginner), Mean(Practised));
        Assert.True(beginner > 1.5 * random && practised > 1.5 * beginner, $"{random:0} {beginner:0} {practised:0}");

        double Mean(Player player) => Enumerable.Range(0, Runs).Average(_ => play(player));
    }
}
