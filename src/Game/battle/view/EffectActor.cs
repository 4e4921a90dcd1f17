using System.Collections;

namespace Tovrin;

/// <summary>
/// A visual effect: the clip of its template's name, taken from the pool and given back when it has played. One that was only
/// spawned, and not started, is its owner's to end.
/// </summary>
public class EffectActor : Component
{
    /// <summary>Effects on bodies are drawn around the middle of a figure of this height.</summary>
    private const float DrawnFigureHeight = 2.2f;

    private SpriteRenderer? _picture;
    private DrawLayer _ownLayer;
    private Routine? _end;
    private bool _isPlaying;
    private int _use;

    /// <summary>A hold on an effect that may end by itself: after that it no longer reaches the pooled object.</summary>
    public readonly struct Loan(EffectActor? effect)
    {
        private readonly int _use = effect?._use ?? 0;

        public void End()
        {
            if (effect.Exists() && effect._use == _use) effect.OnExit();
        }
    }

    [ByCode]
    public Animator? Animator { get; private set; }

    private static bool IsWanted => !UserDataManager.IsLoaded || UserDataManager.UserOption.IsFx;

    private float Length => (Animator?.Length ?? 0.5f) / MathF.Max(Animator?.Speed ?? 1, 0.01f);

    /// <summary>Plays once, at a place in the world. It is only for show: without a camera nothing happens.</summary>
    public static void PlayAt(string name, Vector2 place, float size = 1)
    {
        if (WorldCamera.Main is null || !IsWanted || PoolManager.EffectPool.Spawn<EffectActor>(name, null, place) is not { } effect) return;
        effect.Object.LocalScale = new Vector2(size);
        effect.StartAlive();
    }

    /// <summary>One that goes with a body, fitted to its size.</summary>
    public static EffectActor? SpawnOn(string name, UnitBody body)
    {
        var size = Math.Clamp(body.Height / DrawnFigureHeight, 0.95f, 2.2f) / body.Scale;
        var effect = PoolManager.EffectPool.Spawn<EffectActor>(name, body.Object,
            new Vector2(0, MathF.Min(size * DrawnFigureHeight, body.Height * 1.2f / body.Scale) / 2));
        if (effect is null) return null;
        effect.Object.LocalScale = new Vector2(size);
        effect.StandWith(body.Actor?.Object);
        return effect;
    }

    /// <summary>It is covered by whoever stands before these feet, and covers their owner.</summary>
    public void StandWith(SceneObject? feet)
    {
        if (_picture is not null) (_picture.Feet, _picture.DrawLayer) = (feet, feet is null ? _ownLayer : DrawLayer.Objects);
    }

    protected override void OnCreated()
    {
        (Animator, _picture) = (Object.GetBelow<Animator>(), Get<SpriteRenderer>());
        _ownLayer = _picture?.DrawLayer ?? default;
    }

    /// <summary>Whoever spawns one by its name and says nothing more sees it play, too.</summary>
    protected override void OnLateStep()
    {
        if (!_isPlaying) Play();
    }

    protected override void OnSwitchedOff() => _isPlaying = false;

    protected void Play()
    {
        _isPlaying = true;
        if (Animator is null) return;
        // The one state that stays on its last frame when its clip doesn't loop.
        Animator.SetClip(Animator.Die, Assets.Load<SpriteClip>(Name));
        Animator.Play(Animator.Die);
    }

    public void StartEffect(TableEffectData? tableEffectData, float angle, float time)
    {
        if (tableEffectData is not { } row || !IsWanted)
        {
            OnExit();
            return;
        }
        Object.LocalRotation = row.isRotation ? angle : 0;
        if (Animator is not null) Animator.Speed = row.effectSpeed > 0 ? row.effectSpeed : 1;
        SoundManager.OnPlay(row.sound, place: Object.Position);
        Play();
        if (row.effectLoop == LOOP_TYPE.LOOP) EndAfter(time > 0 && row.isSkillTime ? time : row.effectDuration, again: true);
        else EndAfter(Length);
    }

    /// <summary>Plays once and goes.</summary>
    public void StartAlive()
    {
        Play();
        EndAfter(IsWanted ? Length : 0);
    }

    /// <summary>Goes after so many whole seconds.</summary>
    public void StartTime(float time) => EndAfter(MathF.Floor(time));

    private void EndAfter(float seconds, bool again = false)
    {
        _end?.Stop();
        // Also while its carrier sleeps or rests in a pool: it must not wake up with him.
        _end = StartRoutine(CorEnd(seconds, again), runsWhileOff: true);
    }

    private IEnumerator CorEnd(float seconds, bool again)
    {
        // Who started it may still be placing it.
        yield return null;
        for (seconds -= Clock.Delta; seconds > 1e-4f && Object.IsActive; seconds -= Clock.Delta)
        {
            if (again && Animator is { Progress: >= 1 }) Play();
            yield return null;
        }
        OnExit();
    }

    public void OnExit()
    {
        _end?.Stop();
        (_end, _isPlaying) = (null, false);
        _use++;
        StandWith(null);
        if (Animator is not null) Animator.Speed = 1;
        PoolManager.EffectPool.Despawn(this);
        (Object.LocalRotation, Object.LocalScale) = (0, Vector2.One);
    }
}

/// <summary>Plays once in a given size.</summary>
public sealed class InstantEffectActor : EffectActor
{
    public void StartEffect(float size)
    {
        Object.LocalScale = new Vector2(size);
        StartAlive();
    }
}

/// <summary>A glow that stays on a unit until its owner ends it.</summary>
public sealed class SpecialItemEffectActor : EffectActor
{
    public void StartEffect(float size)
    {
        Object.LocalScale = new Vector2(size);
        Play();
    }
}
