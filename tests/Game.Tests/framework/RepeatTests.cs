/*
 * Tests when a repeated job is due, by feeding it times in seconds through Tick and counting its
 * runs. The job counts a run before its work starts, so work that fails or never ends is counted
 * too.
 */
namespace Tovrin.Tests.Framework;

public class RepeatTests : GameTest
{
    /// <summary>
    /// The term is 300 and the wait after a failure 10, both counted from the given time.
    /// </summary>
    private sealed class Job(long lastCheckTime) : RepeatByTermProcessor(300, 10, lastCheckTime)
    {
        public int Runs { get; private set; }

        public bool IsAllowed { get; set; } = true;

        public Func<Task<bool>> Work { get; set; } = () => Task.FromResult(true);

        protected override bool CheckEnableProcess() => IsAllowed;

        protected override Task<bool> InternalProcessAsync(long currentTime)
        {
            Runs++;
            return Work();
        }
    }

    private static int RunsAt(Job job, params long[] times)
    {
        foreach (var time in times) job.Tick(time);
        return job.Runs;
    }

    [Fact]
    public void A_job_runs_when_its_term_is_over_and_soon_again_when_it_failed()
    {
        var job = new Job(1000) { Work = () => Task.FromResult(false) };
        // The term must be exceeded, not just reached: from 1000 the job is due at 1301. After a
        // failure the wait of 10 is treated alike, so 1311 is too early and 1312 runs.
        Assert.Equal(0, RunsAt(job, 1300));
        Assert.Equal(1, RunsAt(job, 1301, 1311));
        Assert.Equal(2, RunsAt(job, 1312));

        Faults.Strict = false;
        // Work that throws counts as failed, and the next try comes 11 seconds later as well.
        job.Work = () => throw new InvalidOperationException("no answer");
        Assert.Equal(3, RunsAt(job, 1323, 1333));
        Assert.Equal(4, RunsAt(job, 1334));
    }

    [Fact]
    public void A_job_never_runs_twice_at_once_and_counts_from_its_start()
    {
        var answer = new TaskCompletionSource<bool>();
        var job = new Job(0) { Work = () => answer.Task };
        // The first run is still open at 2000, so the tick does nothing although the term is long
        // over.
        Assert.Equal(1, RunsAt(job, 301, 2000));
        answer.SetResult(true);
        // Lets the job take in the result before the next tick. The term counts from the start at
        // 301, so 601 is too early and 602 runs.
        Steps(1);
        Assert.Equal(1, RunsAt(job, 601));
        Assert.Equal(2, RunsAt(job, 602));

        job = new Job(0) { IsAllowed = false };
        // A refused check waits like a failure: refused at 301, not asked again at 311, and run at
        // 312 once it is allowed.
        Assert.Equal(0, RunsAt(job, 301, 311));
        job.IsAllowed = true;
        Assert.Equal(1, RunsAt(job, 312));
    }
}
