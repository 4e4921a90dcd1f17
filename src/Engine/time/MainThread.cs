using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Tovrin.Engine;

/// <summary>Brings awaited work back to the main thread: all of the game's own logic runs there, inside the frame.</summary>
public static class MainThread
{
    private static readonly Held<Queue> Work = new(() => new Queue());

    /// <summary>Makes the calling thread the main one. Once, before the first frame.</summary>
    public static void Claim() => SynchronizationContext.SetSynchronizationContext(Work.Value);

    /// <summary>From any thread: runs the action in the next frame.</summary>
    public static void Post(Action action) => Work.Value.Post(static state => ((Action)state!)(), action);

    internal static void RunWaiting()
    {
        if (SynchronizationContext.Current != Work.Value) Claim();
        Work.Value.Run();
    }

    private sealed class Queue : SynchronizationContext
    {
        private readonly ConcurrentQueue<(SendOrPostCallback Action, object? State)> _actions = new();

        public override void Post(SendOrPostCallback d, object? state) => _actions.Enqueue((d, state));

        public override void Send(SendOrPostCallback d, object? state)
        {
            if (Current == this) d(state);
            else throw new NotSupportedException("Nobody may block on the main thread: use Post");
        }

        public override SynchronizationContext CreateCopy() => this;

        public void Run()
        {
            for (var count = _actions.Count; count > 0 && _actions.TryDequeue(out var work); count--)
            {
                try
                {
                    work.Action(work.State);
                }
                catch (Exception error)
                {
                    Faults.Report(error, "Awaited work");
                }
            }
        }
    }
}

public static class TaskExtensions
{
    /// <summary>
    /// For the work of another thread: however quickly that is done, it never ends within the call that began it.
    /// Otherwise what follows would come before or after the rest of the frame as the threads happen to run.
    /// </summary>
    public static ConfiguredTaskAwaitable<T> AfterThisCall<T>(this Task<T> work) =>
        work.ConfigureAwait(ConfigureAwaitOptions.ContinueOnCapturedContext | ConfigureAwaitOptions.ForceYielding);

    /// <summary>For tasks that nobody awaits: their errors are logged instead of lost.</summary>
    public static async void Forget(this Task task)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception error)
        {
            Faults.Report(error, "Task");
        }
    }
}
