/*
 * Checks routines, which are iterators that run up to a yield and go on when what they yielded is
 * over, and async work beside them. The iterators write their progress into _did, and the tests
 * compare it after a set number of steps. As a step is 1/60 second, those numbers are also lengths
 * of time.
 */
using System.Collections;

namespace Tovrin.Engine.Tests;

public class RoutineTests : EngineTest
{
    private readonly List<string> _did = [];

    private class Owner : Component;

    private IEnumerator Count(string name)
    {
        try
        {
            for (var i = 0; ; i++)
            {
                _did.Add($"{name}{i}");
                yield return null;
            }
        }
        finally
        {
            // The endless loop gets here only when the iterator is disposed, so this entry shows
            // that the routine closed it and did not merely drop it.
            _did.Add($"{name} closed");
        }
    }

    [Fact]
    public void The_first_step_runs_at_once_and_switching_the_owner_off_ends_it()
    {
        var owner = new SceneObject("owner").Add<Owner>();
        var ends = owner.StartRoutine(Count("a"));
        var goesOn = owner.StartRoutine(Count("b"), runsWhileOff: true);
        Assert.Equal(["a0", "b0"], _did);
        owner.Object.SetActive(false);
        Assert.False(ends.IsRunning);
        Steps(1);
        Assert.Equal(["a0", "b0", "a closed", "b1"], _did);
        owner.Object.Destroy();
        Steps(1);
        Assert.False(goesOn.IsRunning);
    }

    [Fact]
    public void Game_time_waits_stand_still_with_the_clock_and_real_ones_go_on()
    {
        IEnumerator Two()
        {
            yield return Wait.RealSeconds(0.5);
            _did.Add("real");
            yield return Wait.Seconds(0.5);
            _did.Add("game");
        }
        Clock.Scale = 0;
        Routine.Start(Two());
        Steps(120);
        Assert.Equal(["real"], _did);
        Clock.Scale = 2;
        // 15 steps are 0.25 seconds, which at double scale make up the 0.5 seconds of game time.
        Steps(15);
        Assert.Equal(["real", "game"], _did);
    }

    [Fact]
    public void It_can_stop_itself_by_tag_and_wait_for_others()
    {
        IEnumerator Self()
        {
            yield return null;
            // Stopping the running routine doesn't cut it short: it goes on to its next yield, and
            // only what follows that is lost.
            Routine.StopAll(tag: "x");
            _did.Add("still here");
            yield return null;
            _did.Add("never");
        }
        IEnumerator Waiting(Routine other)
        {
            yield return other;
            yield return Inner();
            _did.Add("after");
        }
        IEnumerator Inner()
        {
            yield return Wait.Frames(2);
            _did.Add("inner");
        }
        // The inner Start runs first, so Self is at its first yield when Waiting begins to wait
        // for it; being stopped counts as its end.
        Routine.Start(Waiting(Routine.Start(Self(), tag: "x")));
        Steps(6);
        Assert.Equal(["still here", "inner", "after"], _did);
    }

    [Fact]
    public void Kept_work_begins_anew_a_second_after_an_error()
    {
        IEnumerator Work()
        {
            _did.Add("begins");
            yield return null;
            throw new InvalidDataException("broken");
        }
        Faults.Strict = false;
        var kept = Routine.Keep(Work);
        // Work throws in its first step and the pause of a second counts from there, so 60 steps
        // don't reach the new beginning and 65 do. The second run has thrown too by then, hence
        // two faults.
        Steps(60);
        Assert.Equal(["begins"], _did);
        Steps(5);
        Assert.Equal(["begins", "begins"], _did);
        Assert.Equal((true, 2), (kept.IsRunning, Faults.Count));
        kept.Stop();
        Steps(120);
        Assert.Equal(2, _did.Count);
    }

    [Fact]
    public void Awaited_work_comes_back_to_the_main_thread_and_holds_the_clock()
    {
        var (main, resumed, began) = (Environment.CurrentManagedThreadId, 0, Clock.RealTime);
        async Task Work()
        {
            using (Clock.Hold()) await Task.Run(() => Thread.Sleep(20));
            await Delay.Seconds(0.1);
            resumed = Environment.CurrentManagedThreadId;
        }
        MainThread.Claim();
        var work = Work();
        Assert.True(Frame.Run(10, () => work.IsCompleted));
        Assert.Equal(main, resumed);
        Assert.Equal(0.1, Clock.RealTime - began, 0.05);
    }
}
