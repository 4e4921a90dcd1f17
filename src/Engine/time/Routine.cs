using System.Collections;

namespace Tovrin.Engine;

/// <summary>
/// Work spread over frames: an iterator that is stepped once a frame until it ends. It may yield null (next frame),
/// a <see cref="Wait"/>, another iterator or routine, or a task.
/// </summary>
public sealed class Routine
{
    private static readonly Held<List<Routine>> Running = new(() => []);

    private readonly Stack<IEnumerator> _steps = new();
    private readonly bool _runsWhileOff;
    private Func<IEnumerator>? _again;
    private Wait.Begun _wait;
    private bool _stepping;

    private Routine(IEnumerator steps, Component? owner, string? tag, bool runsWhileOff)
    {
        _steps.Push(steps);
        Owner = owner;
        Tag = tag;
        _runsWhileOff = runsWhileOff;
    }

    public Component? Owner { get; }

    public string? Tag { get; }

    /// <summary>False once it ran out or was stopped, however that came about.</summary>
    public bool IsRunning { get; private set; } = true;

    /// <summary>The first step runs inside this call.</summary>
    public static Routine Start(IEnumerator steps, Component? owner = null, string? tag = null, bool runsWhileOff = false) =>
        Begin(new Routine(steps, owner, tag, runsWhileOff));

    /// <summary>Work that must never end: a second after an error in it, it begins anew.</summary>
    public static Routine Keep(Func<IEnumerator> work, Component? owner = null, string? tag = null, bool runsWhileOff = false) =>
        Begin(new Routine(work(), owner, tag, runsWhileOff) { _again = work });

    private static Routine Begin(Routine routine)
    {
        Running.Value.Add(routine);
        routine.Step();
        return routine;
    }

    public void Stop()
    {
        if (!IsRunning) return;
        IsRunning = false;
        if (_stepping) return; // stopped from inside itself: closed when its step returns
        Close();
    }

    /// <summary>Stops those that match all that is given; with nothing given, every routine.</summary>
    public static void StopAll(Component? owner = null, string? tag = null)
    {
        var running = Running.Value;
        for (var (i, count) = (0, running.Count); i < count; i++)
            if ((owner is null || running[i].Owner == owner) && (tag is null || running[i].Tag == tag)) running[i].Stop();
    }

    internal static void OwnerSwitchedOff(Component owner)
    {
        var running = Running.Value;
        for (var i = running.Count - 1; i >= 0; i--)
            if (i < running.Count && running[i].Owner == owner && !running[i]._runsWhileOff) running[i].Stop();
    }

    internal static void StepAll()
    {
        var running = Running.Value;
        var count = running.Count;
        for (var i = 0; i < count; i++) running[i].Step();
        running.RemoveAll(static routine => !routine.IsRunning);
    }

    private void Step()
    {
        if (!IsRunning || _stepping) return;
        _stepping = true;
        try
        {
            while (IsRunning && _wait.IsOver())
            {
                _wait = default;
                var steps = _steps.Peek();
                if (!steps.MoveNext())
                {
                    (_steps.Pop() as IDisposable)?.Dispose();
                    if (_steps.Count == 0) IsRunning = false;
                    continue;
                }
                switch (steps.Current)
                {
                    case null:
                        _wait = Wait.NextFrame.Begin();
                        break;
                    case Wait wait:
                        _wait = wait.Begin();
                        break;
                    case IEnumerator inner:
                        _steps.Push(inner);
                        continue;
                    case Routine other:
                        _wait = End(other).Begin();
                        break;
                    case Task task:
                        _wait = End(task).Begin();
                        break;
                    default:
                        throw new InvalidOperationException($"A routine cannot wait for a {steps.Current.GetType().Name}");
                }
            }
        }
        catch (Exception error)
        {
            var again = IsRunning ? _again : null;
            IsRunning = false;
            Faults.Report(error, $"Routine {Tag ?? _steps.LastOrDefault()?.GetType().Name}");
            if (again is null) return;
            Close();
            _steps.Push(again());
            (_wait, IsRunning) = (Wait.Seconds(1).Begin(), true);
        }
        finally
        {
            _stepping = false;
            if (!IsRunning) Close();
        }
    }

    private static Wait End(Routine other) => Wait.While(() => other.IsRunning);

    private static Wait End(Task task) => Wait.Until(() => task.IsCompleted);

    // Iterators with a finally block must get to run it.
    private void Close()
    {
        while (_steps.TryPop(out var steps)) (steps as IDisposable)?.Dispose();
    }
}
