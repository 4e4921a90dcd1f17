/*
 * A wait that is over at once gives a completed task; the others stay in Open until StepAll finds
 * them over or cancelled. StepAll sorts the whole list before it completes a task, because
 * awaiting code may run inside the completion and begin new waits.
 */
namespace Tovrin.Engine;

/// <summary>
/// The waits of <see cref="Wait"/> for async methods. They resume on the main thread, inside the frame, in the order in
/// which they were begun. A cancelled one throws as tasks do.
/// </summary>
public static class Delay
{
    private static readonly Held<List<Entry>> Open = new(() => []);
    private static readonly Held<Queue<Entry>> Ended = new(() => []);

    private readonly record struct Entry(Wait.Begun Wait, TaskCompletionSource Done, CancellationToken Stop);

    public static Task NextFrame(CancellationToken stop = default) => Frames(1, stop);

    public static Task Frames(int count, CancellationToken stop = default) => Begin(Wait.Frames(count), stop);

    public static Task Seconds(double seconds, CancellationToken stop = default) => Begin(Wait.Seconds(seconds), stop);

    public static Task RealSeconds(double seconds, CancellationToken stop = default) => Begin(Wait.RealSeconds(seconds), stop);

    public static Task Until(Func<bool> test, CancellationToken stop = default) => Begin(Wait.Until(test), stop);

    private static Task Begin(Wait wait, CancellationToken stop)
    {
        // Checked first, so that a cancelled caller begins no wait.
        if (stop.IsCancellationRequested) return Task.FromCanceled(stop);
        var begun = wait.Begin();
        if (begun.IsOver()) return Task.CompletedTask;
        var done = new TaskCompletionSource();
        Open.Value.Add(new Entry(begun, done, stop));
        return done.Task;
    }

    internal static void StepAll()
    {
        var open = Open.Value;
        var count = open.Count;
        if (count == 0) return;
        var (ended, kept) = (Ended.Value, 0);
        for (var i = 0; i < count; i++)
        {
            if (open[i].Stop.IsCancellationRequested || IsOver(open[i].Wait)) ended.Enqueue(open[i]);
            else open[kept++] = open[i];
        }
        // A test may have added waits behind count. Only the gap goes: with five entries and two
        // over, kept is 3 and two are removed.
        open.RemoveRange(kept, count - kept);
        while (ended.TryDequeue(out var entry))
        {
            // Code resumed earlier in this loop may have cancelled this entry since it was queued.
            if (entry.Stop.IsCancellationRequested) entry.Done.TrySetCanceled(entry.Stop);
            else entry.Done.TrySetResult();
        }
    }

    /// <summary>
    /// A test that throws here is reported and counts as over, so its task succeeds; in Begin the
    /// exception reaches the caller instead.
    /// </summary>
    private static bool IsOver(Wait.Begun wait)
    {
        try
        {
            return wait.IsOver();
        }
        catch (Exception error)
        {
            Faults.Report(error, "Delay.Until");
            return true;
        }
    }
}
