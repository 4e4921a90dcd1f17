/*
 * Checks how a pinball ball earns its points, that a well-judged launch pays, and that launched
 * balls stay inside the table and end in a pocket. The constructor seeds Chance before it loads
 * the table, and xUnit builds a new instance for each case, so a test starts from the same random
 * numbers and without handlers of another test. The table only raises events; the handlers added
 * here pass them on to a PinballScore or count them.
 */
namespace Tovrin.Tests.Minigames;

public sealed class PinballTableTests : GameTest
{
    private readonly PinballManager _table;

    public PinballTableTests()
    {
        Chance.Source = new Random(11);
        _table = Util.LoadInstantiate<PinballManager>(PinballManager.PrefabPath, null)!;
        _table.Init();
    }

    /// <summary>
    /// The points are 5 for the bet times 3 for the first pocket times a factor from the hits: 4
    /// hits give 5 * 3 * 4 = 60, and no hit still counts as 1. With 10 and with 14 hits the factor
    /// is 20, so hits after the bonus add nothing.
    /// </summary>
    [Theory]
    [InlineData(0, 15)]
    [InlineData(4, 60)]
    [InlineData(10, 300)]
    [InlineData(14, 300)]
    public void A_ball_scores_its_hits_and_one_bonus_times_its_first_pocket(int hits, int points)
    {
        var ball = new PinballScore(bet: 5);
        _table.OnGetScoreHandler += _ => ball.Hit();
        _table.OnGetBonusHandler += _ => ball.Bonus();
        for (var i = 0; i < hits; i++)
        {
            // The second contact of a burst is no hit.
            _table.OnEnterBounce(default);
            Steps(2);
            _table.OnEnterBounce(default);
            Steps(4);
        }
        ball.Goal(3);
        ball.Goal(10);
        Assert.Equal(points, ball.Points);
    }

    [Fact]
    public void Who_learns_how_long_to_hold_scores_more()
    {
        var (random, beginner, practised) = (Mean(1400, 1400), Mean(1100, 400), Mean(860, 80));
        Assert.True(beginner > 1.15 * random && practised > 1.15 * beginner, $"{random:0.0} {beginner:0.0} {practised:0.0}");
    }

    /// <summary>The points of balls whose charge lies so far from the middle at most.</summary>
    private double Mean(float middle, float error)
    {
        const int Balls = 600;
        // The handlers capture this variable, so each new ball set in the loop receives its own
        // hits. Handlers of an earlier call stay attached, but they only reach that call's last
        // ball, whose points are already added.
        var (ball, points) = (new PinballScore(1), 0);
        _table.OnGetScoreHandler += _ => ball.Hit();
        _table.OnGetBonusHandler += _ => ball.Bonus();
        _table.OnGetGoalHandler += (weight, _, _) => ball.Goal(weight);
        for (var i = 0; i < Balls; i++)
        {
            ball = new PinballScore(1);
            _table.ResetGame();
            _table.ball.LaunchBallUpwards(UIPinballPopupView.ForceOf(middle + Chance.Range(-error, error)));
            Frame.Run(90, () => !_table.ball.IsRolling);
            points += ball.Points;
        }
        return (double)points / Balls;
    }

    [Fact]
    public void A_thousand_balls_stay_on_the_table_and_each_ends_in_one_pocket()
    {
        const int Balls = 1000;
        var (pockets, hits, bonuses, relaunched) = (new int[5], 0, 0, 0);
        _table.OnGetScoreHandler += _ => hits++;
        _table.OnGetBonusHandler += _ => bonuses++;
        _table.OnGetGoalHandler += (_, _, pocket) => pockets[pocket]++;
        for (var i = 0; i < Balls; i++)
        {
            _table.ResetGame();
            // Charges are spread evenly, from 0 for the first ball to MostCharge for the last.
            _table.ball.LaunchBallUpwards(UIPinballPopupView.ForceOf(UIPinballPopupView.MostCharge * i / (Balls - 1)));
            Assert.True(Frame.Run(90, () =>
            {
                Assert.True(_table.ball.Object.LocalPosition is { X: > -5.7f and < 5.7f, Y: > -8.5f and < 8.2f });
                return !_table.ball.IsRolling;
            }), $"Ball {i} is at {_table.ball.Object.LocalPosition} after {_table.ball.Launches} launches");
            if (_table.ball.Launches > 1) relaunched++;
            Assert.Equal(i + 1, pockets.Sum());
        }
        var told = $"{Clock.Time / Balls:0.0} s, {hits} hits, {bonuses} bonuses, {relaunched} launched again, pockets {string.Join(' ', pockets)}";
        TestContext.Current.TestOutputHelper?.WriteLine(told);
        Assert.True(relaunched < 10 && pockets.All(static count => count > 60) && pockets[2] < 140, told);
        Assert.True(Clock.Time / Balls is > 4 and < 8 && hits is > 5000 and < 7000 && bonuses is > 140 and < 280, told);
    }
}
