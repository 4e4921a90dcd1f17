/*
 * Checks how StepDebt turns the time between pictures into whole steps of 1/60 second and carries
 * the rest on. Each test feeds its own StepDebt, with no engine around it.
 */
namespace Tovrin.Engine.Tests;

public class StepDebtTests
{
    [Theory]
    [InlineData(60, 1)]
    [InlineData(59.9, 1)]
    [InlineData(15, 3)]
    [InlineData(144, 0)]
    public void Uneven_pictures_keep_the_games_pace_and_none_loses_its_input(double picturesInASecond, int fewestSteps)
    {
        var (debt, dice) = (new StepDebt(), new Random(1));
        // A minute of pictures, each up to 3 ms late. ToList matters: the moments are read twice,
        // and a second reading would otherwise draw new numbers.
        var moments = Enumerable.Range(0, (int)(60 * picturesInASecond) + 1).Select(i => (i / picturesInASecond) + (dice.NextDouble() * 0.003)).ToList();

        var steps = moments.Zip(moments.Skip(1), (last, now) => debt.StepsAfter(TimeSpan.FromSeconds(now - last))).ToList();

        Assert.InRange(steps.Sum(), 3599, 3601);
        Assert.InRange(steps.Min(), fewestSteps, 4);
    }

    [Fact]
    public void A_night_of_the_computers_sleep_is_not_caught_up_but_known()
    {
        var debt = new StepDebt();
        var steps = debt.StepsAfter(TimeSpan.FromHours(8));
        Assert.InRange(steps, 1, 30);
        // 8 hours are 28,800 seconds: what the few steps don't cover must stand in Dropped, which
        // tells of the latest call only.
        Assert.Equal(8 * 3600, debt.Dropped + (steps * Clock.StepSeconds), 0.1);
        debt.StepsAfter(TimeSpan.FromSeconds(0.1));
        Assert.Equal(0, debt.Dropped);
    }
}
