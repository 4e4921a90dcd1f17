/*
 * Checks how Haste.Run carries async work forward. Each test starts Work, which opens a haste with
 * a condition and runs up to its first await, then calls Run, which returns when the work is done
 * or the condition turns false.
 */
namespace Tovrin.Engine.Tests.Time;

/// <summary>A game that loads doesn't wait for the next picture.</summary>
public class HasteTests : EngineTest
{
    private static readonly TimeSpan Ample = TimeSpan.FromSeconds(20);

    [Fact]
    public void Steps_follow_one_another_while_real_time_stands_still()
    {
        var work = Work();
        var before = Clock.RealTime;
        Haste.Run(Ample);
        Assert.True(work.IsCompletedSuccessfully);
        Assert.Equal(before, Clock.RealTime);

        static async Task Work()
        {
            // The haste lasts until Work ends, so the 30 frames and the half second both fall
            // within it.
            using var haste = Haste.Begin(static () => true);
            for (var i = 0; i < 30; i++) await Delay.NextFrame();
            await Delay.Seconds(0.5);
        }
    }

    [Fact]
    public void An_answer_from_outside_is_waited_for_and_a_question_to_the_player_ends_it()
    {
        var (isAnswered, isAsking) = (false, false);
        var work = Work();
        Haste.Run(Ample);
        // The wait for the answer counts no frame, the first NextFrame counts one, and isAsking
        // then ends the run, which leaves the second NextFrame pending.
        Assert.Equal((true, true, 1), (isAnswered, isAsking, Clock.Frame));
        Assert.False(work.IsCompleted);

        async Task Work()
        {
            using var haste = Haste.Begin(() => !isAsking);
            using (Clock.Hold())
                isAnswered = await Task.Run(static () =>
                {
                    Thread.Sleep(20);
                    return true;
                }).AfterThisCall();
            await Delay.NextFrame();
            isAsking = true;
            await Delay.NextFrame();
        }
    }
}
