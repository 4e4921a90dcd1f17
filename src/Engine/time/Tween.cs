using System.Numerics;

namespace Tovrin.Engine;

/// <summary>
/// Moves a value over time. It begins in the next tween step after it was made, reads its start value then, and ends with its
/// target. Settings are chained: <c>Tween.Scale(view, Vector2.One, 0.2f).With(Ease.OutBack).OnEnd(Open)</c>.
/// </summary>
public sealed class Tween
{
    private static readonly Held<List<Tween>> Running = new(() => []);

    private readonly Action _begin;
    private readonly Action<float> _set;
    private readonly float _seconds;
    private IMortal? _target;
    private object? _id;
    private Ease _ease = Tovrin.Engine.Ease.OutQuad;
    private float _delay;
    private float _passed;
    private int _rounds = 1;
    private bool _back;
    private bool _realTime;
    private bool _begun;
    private bool _hasOwnStart;
    private Action? _end;

    private Tween(IMortal? target, float seconds, Action begin, Action<float> set)
    {
        _target = target;
        _seconds = seconds;
        _begin = begin;
        _set = set;
        Running.Value.Add(this);
    }

    public bool IsRunning { get; private set; } = true;

    // What can move

    public static Tween Value(float from, float to, float seconds, Action<float> set, IMortal? target = null) =>
        new(target, seconds, () => { }, part => set(from + ((to - from) * part))) { _hasOwnStart = true };

    /// <summary>To a position inside its parent.</summary>
    public static Tween Move(SceneObject target, Vector2 to, float seconds)
    {
        var from = Vector2.Zero;
        return new(target, seconds, () => from = target.LocalPosition, part => target.LocalPosition = from + ((to - from) * part));
    }

    /// <summary>To a position in the world, in an arc of the given height.</summary>
    public static Tween Jump(SceneObject target, Vector2 to, float height, float seconds)
    {
        var from = Vector2.Zero;
        return new(target, seconds, () => from = target.Position,
            part => target.Position = from + ((to - from) * part) + new Vector2(0, height * 4 * part * (1 - part)));
    }

    public static Tween Scale(SceneObject target, Vector2 to, float seconds)
    {
        var from = Vector2.One;
        return new(target, seconds, () => from = target.LocalScale, part => target.LocalScale = from + ((to - from) * part));
    }

    public static Tween Scale(SceneObject target, float to, float seconds) => Scale(target, new Vector2(to), seconds);

    public static Tween Rotate(SceneObject target, float to, float seconds)
    {
        var from = 0f;
        return new(target, seconds, () => from = target.LocalRotation, part => target.LocalRotation = from + ((to - from) * part));
    }

    public static Tween Colour(ITinted target, Color to, float seconds)
    {
        var from = Color.White;
        return new(target as IMortal, seconds, () => from = target.Tint, part => target.Tint = Color.Mix(from, to, part));
    }

    public static Tween Fade(ITinted target, float to, float seconds)
    {
        var from = 1f;
        return new(target as IMortal, seconds, () => from = target.Tint.A, part => target.Tint = target.Tint.Faded(from + ((to - from) * part)));
    }

    /// <summary>Swells by <paramref name="by"/> and swings back to its size.</summary>
    public static Tween Punch(SceneObject target, float by, float seconds, int swings = 3)
    {
        var from = Vector2.One;
        return new Tween(target, seconds, () => from = target.LocalScale, part =>
            target.LocalScale = from * (1 + (by * MathF.Sin(part * swings * MathF.PI) * (1 - part)))).With(Tovrin.Engine.Ease.Linear);
    }

    public static Tween Wait(float seconds, Action? end = null, IMortal? target = null) =>
        new Tween(target, seconds, () => { }, _ => { }).OnEnd(end);

    /// <summary>One after the other.</summary>
    public static Tween InTurn(params Tween[] tweens)
    {
        for (var i = 1; i < tweens.Length; i++)
        {
            var next = tweens[i];
            Running.Value.Remove(next);
            tweens[i - 1]._end += () =>
            {
                if (next.IsRunning) Running.Value.Add(next);
            };
        }
        return tweens[^1];
    }

    // Settings

    public Tween With(Ease ease)
    {
        _ease = ease;
        return this;
    }

    public Tween After(float delay)
    {
        _delay = delay;
        return this;
    }

    /// <summary>Goes on while the game stands still.</summary>
    public Tween InRealTime()
    {
        _realTime = true;
        return this;
    }

    /// <summary>Again and again; -1 for ever. Back and forth, each way is one round.</summary>
    public Tween Repeat(int rounds, bool backAndForth = false)
    {
        _rounds = rounds;
        _back = backAndForth;
        return this;
    }

    public Tween OnEnd(Action? end)
    {
        _end += end;
        return this;
    }

    public Tween Id(object id)
    {
        _id = id;
        return this;
    }

    /// <summary>Ends with this object, and when its tweens are stopped.</summary>
    public Tween For(IMortal target)
    {
        _target = target;
        return this;
    }

    // Ending

    public void Stop(bool finish = false)
    {
        if (!IsRunning) return;
        IsRunning = false;
        if (!finish) return;
        if (!_begun) _begin();
        _set(EndsAtStart ? 0 : 1);
        _end?.Invoke();
    }

    private bool EndsAtStart => _back && _rounds > 0 && _rounds % 2 == 0;

    /// <summary>Stops all tweens of a target or with an id; with <paramref name="finish"/> they jump to their end and run its action.</summary>
    public static void StopAll(object targetOrId, bool finish = false)
    {
        foreach (var tween in Running.Value.Snapshot())
            if (ReferenceEquals(tween._target, targetOrId) || Equals(tween._id, targetOrId)) tween.Stop(finish);
    }

    public static bool IsMoving(object targetOrId) =>
        Running.Value.Exists(tween => tween.IsRunning && (ReferenceEquals(tween._target, targetOrId) || Equals(tween._id, targetOrId)));

    /// <summary>For routines: <c>yield return tween.Ended;</c></summary>
    public Wait Ended => Tovrin.Engine.Wait.While(() => IsRunning);

    internal static void StepAll()
    {
        var running = Running.Value;
        var count = running.Count;
        for (var i = 0; i < count && i < running.Count; i++) running[i].Step();
        for (var i = count; i < running.Count; i++) running[i].ShowStart();
        running.RemoveAll(static tween => !tween.IsRunning);
    }

    /// <summary>It was made by the end of another one, such as a button's. The next picture would show what it only leads to.</summary>
    private void ShowStart()
    {
        if (!IsRunning || !_hasOwnStart || _delay > 0 || _target is { IsDestroyed: true }) return;
        try
        {
            _set(_ease.At(0));
        }
        catch (Exception error)
        {
            IsRunning = false;
            Faults.Report(error, "Tween");
        }
    }

    private void Step()
    {
        if (!IsRunning) return;
        if (_target is { IsDestroyed: true })
        {
            IsRunning = false;
            return;
        }
        _passed += _realTime ? Clock.RealDelta : Clock.Delta;
        if (_passed < _delay) return;
        try
        {
            if (!_begun)
            {
                _begun = true;
                _begin();
            }
            var rounds = _seconds <= 0 ? _rounds : (_passed - _delay) / _seconds;
            if (_rounds >= 0 && rounds >= _rounds)
            {
                IsRunning = false;
                _set(_ease.At(EndsAtStart ? 0 : 1));
                _end?.Invoke();
                return;
            }
            var round = (int)rounds;
            var part = rounds - round;
            _set(_ease.At(_back && round % 2 == 1 ? 1 - part : part));
        }
        catch (Exception error)
        {
            IsRunning = false;
            Faults.Report(error, "Tween");
        }
    }
}
