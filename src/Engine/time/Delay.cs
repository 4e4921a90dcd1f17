namespace Tovrin.Engine;

/// <summary>
/// The waits of <see cref="Wait"/> for async methods. They resume on the main thread, inside the frame, in the order in
/// which they were begun. A cancelled one throws as tasks do.
/// </summary>
public static class Delay
{
    private static readonly Held<List<(Func<bool> Ready, TaskCompletionSource Done, CancellationToken Stop)>> Open = new(() => []);

    public static Task NextFrame(CancellationToken stop = default) => Frames(1, stop);

    public static Task Frames(int count, CancellationToken stop = default) => Begin(Wait.Frames(count), stop);

    public static Task Seconds(double seconds, CancellationToken stop = default) => Begin(Wait.Seconds(seconds), stop);

    public static Task RealSeconds(double seconds, CancellationToken stop = default) => Begin(Wait.RealSeconds(seconds), stop);

    public static Task Until(Func<bool> test, CancellationToken stop = default) => Begin(Wait.Until(test), stop);

    private static Task Begin(Wait wait, CancellationToken stop)
    {
        if (stop.IsCancellationRequested) return Task.FromCanceled(stop);
        Func<bool> ready = wait.Begin().IsOver;
        if (ready()) return Task.CompletedTask;
        var done = new TaskCompletionSource();
        Open.Value.Add((ready, done, stop));
        return done.Task;
    }

    internal static void StepAll()
    {
        var open = Open.Value;
        var count = open.Count;
        if (count == 0) return;
        List<(TaskCompletionSource Done, CancellationToken Stop)>? ended = null;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var (ready, done, stop) = open[i];
            if (stop.IsCancellationRequested || IsReady(ready)) (ended ??= []).Add((done, stop));
            else open[kept++] = open[i];
        }
        open.RemoveRange(kept, count - kept);
        if (ended is null) return;
        foreach (var (done, stop) in ended)
        {
            if (stop.IsCancellationRequested) done.TrySetCanceled(stop);
            else done.TrySetResult();
        }
    }

    private static bool IsReady(Func<bool> ready)
    {
        try
        {
            return ready();
        }
        catch (Exception error)
        {
            Faults.Report(error, "Delay.Until");
            return true;
        }
    }
}
