using System.Collections;

namespace Tovrin;

/// <summary>
/// A visual effect: the clip of its template's name, taken from the pool and given back when it has played. Clips that loop stay
/// until their time is over or somebody takes them away.
/// </summary>
public class EffectActor : Component
{
    private Routine? _end;
    private string _playing = "";

    public SpriteRenderer? Picture { get; set; }

    public Animator? Animator { get; set; }

    /// <summary>Before or behind the body that it hangs on.</summary>
    public float Depth { get; set; } = 0.2f;

    protected override void OnCreated()
    {
        Picture ??= Object.GetBelow<SpriteRenderer>();
        Animator ??= Object.GetBelow<Animator>();
    }

    protected override void OnSwitchedOn() => _playing = "";

    protected override void OnSwitchedOff() => _end = null;

    /// <summary>Whoever spawns one by its name and says nothing more sees it play, too.</summary>
    protected override void OnStep()
    {
        if (_playing.Length == 0) Play();
    }

    protected void Play()
    {
        _playing = Name;
        if (Animator is null) return;
        if (Picture is not null) Picture.Depth = Depth;
        Animator?.SetClip(Animator.Idle, Assets.Load<SpriteClip>(Name));
        Animator?.Play(Animator.Idle);
    }

    private bool Loops => Animator?.ClipOf(Animator.Idle)?.Loops == true;

    private float Length => (Animator?.Length ?? 0.5f) / MathF.Max(Animator?.Speed ?? 1, 0.01f);

    public void StartEffect(TableEffectData? tableEffectData, float angle, float time)
    {
        if (tableEffectData is not { } row || UserDataManager.UserOption?.IsFx == false)
        {
            PoolManager.EffectPool.Despawn(this);
            return;
        }
        Object.LocalRotation = row.isRotation ? angle : 0;
        if (Animator is not null) Animator.Speed = row.effectSpeed > 0 ? row.effectSpeed : 1;
        if (!string.IsNullOrEmpty(row.sound)) SoundManager.OnPlay(row.sound);
        Play();
        EndAfter(row.effectLoop == LOOP_TYPE.LOOP ? time > 0 && row.isSkillTime ? time : row.effectDuration : Length);
    }

    /// <summary>Plays once and goes.</summary>
    public void StartAlive()
    {
        Play();
        EndAfter(Length);
    }

    public void StartTime(float time) => EndAfter(MathF.Floor(time));

    private void EndAfter(float seconds)
    {
        _end?.Stop();
        _end = StartRoutine(End());

        IEnumerator End()
        {
            yield return Wait.Seconds(MathF.Max(seconds, 0.05f));
            OnExit();
        }
    }

    public virtual void OnExit()
    {
        _end?.Stop();
        PoolManager.EffectPool.Despawn(this);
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
