using System.Collections;

namespace Tovrin;

/// <summary>The body of a fighting unit: it walks, turns, flashes when hit, and shows grades, frost and tools.</summary>
public abstract partial class UnitBody : ActorBody, IAttackListener
{
    /// <summary>Blows, shots and colliders all lie this high above the ground, however tall a figure is.</summary>
    public const float CenterHeight = 0.6f;

    private const int ChargingPriority = 10;
    private const int SteeredPriority = 20;
    private const float ForceStop = 0.5f;

    /// <summary>Between two blows a unit has no target for a moment; it keeps its room so long.</summary>
    private const float FightLingers = 0.8f;

    private double _fightsUntil;
    private float _templateRadius;
    private int _priority;
    private float _room;
    private Vector2? _destination;

    public Action<float>? OnEvent { get; set; }

    public Action? OnEndEvent { get; set; }

    public Action? OnDeadEvent { get; set; }

    /// <summary>The attack animation now applied: 0 default skill, 1 gathering, 2 skill A, 3 skill B; -1 after a change by name.</summary>
    public int currentIndex { get; protected set; } = -1;

    public Walker? NavAgent { get; set; }

    /// <summary>The sign of the object's x scale gives the side it faces; art faces left.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>Never turns to the right: bosses.</summary>
    public bool ConstDir { get; set; }

    public string SkinKey { get; protected set; } = "";

    public string AnimKey { get; set; } = "";

    public Vector2 MoveDir { get; protected set; }

    /// <summary>Squared, from the last order to move.</summary>
    public float MoveDist { get; protected set; }

    protected Routine? DeadHandle { get; set; }

    public UnitActor? Unit => Actor as UnitActor;

    protected Footing Footing { get; } = new();

    protected SceneObject Feet => NavAgent?.Object ?? Actor?.Object ?? Object;

    protected override void OnCreated()
    {
        base.OnCreated();
        NavAgent ??= Object.GetAbove<Walker>();
        Collider ??= Object.GetAbove<Collider>() ?? Object.GetBelow<Collider>();
        _templateRadius = NavAgent?.Radius ?? 0;
        _figureScale = Figure.LocalScale.Y;
    }

    public override void SetBody(string key)
    {
        if (TableAccess.GetTableUnitData(key) is not { } row) throw new InvalidDataException($"Table Unit has no row {key}");
        _priority = row.TableUnitStatData?.priority ?? 50;
        _radius = row.prefab.Contains("Monster", StringComparison.Ordinal) ? _templateRadius : UtilDunmere.Define("Define_HERO_COLLIDER_IDLE", 1);
        (ConstDir, _fightsUntil) = (false, 0);
        SetCharging(false);
        SetScale(row.scale);
        SetDirection(true);
        AnimKey = row.prefab + "_Attack";
        ResetLook(row);
        StopRoutines();
        Actor!.Object.Layer = Team is TEAM.PLAYER or TEAM.PREVIEW_MONSTER ? "MoveUnit" : "MoveMonster";
        if (Collider is not null) Logic_Reloader.Remember(Collider, Actor);
    }

    // Movement

    public override void Move(Vector2 point, bool force) => Walk(point, false);

    public override void MoveDirection(Vector2 point, bool force) => Walk(point, true);

    protected void Walk(Vector2 point, bool anew)
    {
        if (IsAttack)
        {
            IsAttack = false;
            Actor?.DisableEffect();
            if (Unit is { } unit)
            {
                unit.CurrentSkill?.DespawnRange();
                unit.CurrentSkill = null;
            }
        }
        SetGathering(false);
        if (point == Vector2.Zero)
        {
            NavAgent?.Stop();
            _destination = null;
            TakeRoom(UnitManager.IdleColliderSize);
            return;
        }
        if (anew || _destination != point || NavAgent?.IsWalking == false) NavAgent?.GoTo(point);
        _destination = point;
        MoveDir = point - Feet.Position;
        MoveDist = MoveDir.LengthSquared();
        TakeRoom(MoveDist > 0 ? UnitManager.MoveColliderSize : UnitManager.IdleColliderSize);
        if (MoveDist <= 0.001f) return;
        // Straight up or down it keeps its side: jostling would turn it round and round.
        if (MathF.Abs(MoveDir.X) > 0.15f) SetDirection(MoveDir.X < 0);
    }

    private void TakeRoom(float radius)
    {
        _room = radius;
        if (Team == TEAM.PLAYER && NavAgent is not null) NavAgent.Radius = NavAgent.IsFighting ? radius : radius * UnitManager.Instance.Looseness;
    }

    protected override void OnStep()
    {
        if (Actor?.Target is UnitActor) _fightsUntil = Clock.Time + FightLingers;
        var fights = Clock.Time < _fightsUntil && Unit?.GetCurrentState() != UNIT_STATE.RETURN_BASE;
        if (NavAgent is null || NavAgent.IsFighting == fights) return;
        NavAgent.IsFighting = fights;
        if (_room > 0) TakeRoom(_room);
    }

    /// <summary>Who charges goes through the crowd.</summary>
    public void SetCharging(bool charging)
    {
        if (NavAgent is not null) NavAgent.Priority = charging ? ChargingPriority : _priority;
    }

    /// <summary>A steered hero doesn't strike back, so a few beasts in a lane would pin him for good: he shoulders past all but the giants.</summary>
    public void SetSteered(bool steered)
    {
        if (steered) _fightsUntil = 0;
        if (NavAgent is { Priority: not ChargingPriority }) NavAgent.Priority = steered ? Math.Min(SteeredPriority, _priority) : _priority;
    }

    /// <summary>In the air it takes no room on the ground.</summary>
    public void SetGrounded(bool grounded)
    {
        if (NavAgent is not null) NavAgent.SwitchedOn = grounded && Actor?.IsDead() == false;
        if (grounded) Lift(0);
    }

    public void Lift(float height) => Object.LocalPosition = LocalOrigin + new Vector2(0, height);

    /// <summary>For joy.</summary>
    public void Hop()
    {
        if (Actor?.IsDead() == false && IsActive) Tween.Value(0, MathF.PI, 0.35f, arc => Lift(0.9f * MathF.Sin(arc)), Object).With(Ease.Linear);
    }

    public override void ForceMove(Vector2 pos, float speed)
    {
        var away = pos - Feet.Position;
        var distance = away.Length();
        if (distance <= ForceStop) return;
        var step = away / distance * speed * Clock.Delta;
        // In the air, too, the walls hold him.
        if (NavAgent is not null) NavAgent.Slide(step);
        else Feet.Position += step;
    }

    public void SetSpeed(float speed)
    {
        if (NavAgent is null) return;
        if (Unit is { } unit) speed = unit.IsBondage() ? 0 : speed * unit.GetSlow();
        NavAgent.Speed = speed;
    }

    public bool IsNavMeshMove() => DeadHandle is not { IsRunning: true } && NavAgent is { IsActive: true };

    /// <summary>The length of the way between two places, -1 when there is none.</summary>
    /// <param name="budget">A way that takes a longer search counts as none.</param>
    public static float CalculatePathDistance(Vector2 start, Vector2 target, int budget = WayFinder.UsualBudget)
    {
        var way = Ways.Find(start, target, budget);
        if (way.Count == 0 || Vector2.DistanceSquared(way[^1], target) > 4) return -1;
        var length = 0f;
        foreach (var corner in way)
        {
            length += Vector2.Distance(start, corner);
            start = corner;
        }
        return length;
    }

    public override void Warp(Vector2 pos)
    {
        if (NavAgent is not null) NavAgent.Warp(pos);
        else Feet.Position = pos;
    }

    public override void SetDirection(bool left)
    {
        Object.LocalScale = new Vector2(ConstDir || left ? Scale : -Scale, Scale);
        Badge?.Mirrored = Object.LocalScale.X < 0;
    }

    // Attack

    public override bool OnAttack(Action<float>? onEvent, Action? onEndEvent) => !IsAttack;

    public override bool OnDamaged()
    {
        if (Actor?.ActorType == ACTOR_TYPE.UNIT) IsDamaged = true;
        return false;
    }

    public virtual void OnAttackEvent() { }

    public override void OnAttackEndFunction()
    {
        if (Actor?.IsDead() == false) OnAttackEnd();
    }

    public virtual void OnAttackEnd()
    {
        if (Actor?.IsDead() != false) return;
        OnEvent = null;
        StartRoutine(End(OnEndEvent));

        // The end comes two frames late; by then the next attack may have begun, and that one is not over.
        IEnumerator End(Action? ended)
        {
            yield return Wait.Frames(2);
            if (OnEndEvent != ended) yield break;
            SetGathering(false);
            OnEndEvent = null;
            IsAttack = false;
            ended?.Invoke();
        }
    }

    public virtual void SetAnimation(TableSkillGroupData? skillGroupData, string[] animationKeys) => ChangeAnimation(0, RESOURCE_TYPE.NONE);

    public virtual void ChangeAnimation(string animKey) { }

    /// <summary>Chooses the attack animation of a slot.</summary>
    /// <returns>When its first hit comes, in seconds; 0 = it has none of that slot.</returns>
    public abstract float ChangeAnimation(int index, RESOURCE_TYPE resourceType);

    public virtual bool IsPlayByName(string name) => false;

    // Life

    public override void OnDead(Action? onDead)
    {
        if (Unit?.TableUnitData.deathSound is { Length: > 0 } sound) SoundManager.OnPlay(sound, place: Object.Position);
        OnDeadEvent = onDead;
        SetGathering(false);
        ShowFall();
        DeadHandle = StartRoutine(CorDead());
        if (NavAgent is not null)
        {
            NavAgent.Stop();
            NavAgent.SwitchedOn = false;
        }
    }

    /// <summary>How long its fall takes, once that has begun.</summary>
    protected abstract float FallSeconds { get; }

    private IEnumerator CorDead()
    {
        if (Team != TEAM.PLAYER)
        {
            yield return Wait.Frames(2);
            yield return Wait.Seconds(FallSeconds);
            // The living walk over it.
            Drawing.DrawLayer = DrawLayer.Shadows;
            OnDeadEnd();
            yield return Darken(0.7f);
        }
        else if (!MapManager.Instance.IsDungeon) OnDeadEnd();
        else
        {
            yield return Darken(1);
            yield return Tween.Fade(Drawing, 0, 0.5f).Ended;
            OnDeadEnd();
        }
    }

    private IEnumerator Darken(float seconds)
    {
        var from = Drawing.Tint;
        for (var time = 0f; time < seconds + Clock.Delta; time += Clock.Delta)
        {
            Drawing.Tint = Color.Mix(from, ResourceManager.DeadColor, MathF.Min(time / seconds, 1)).Faded(Drawing.Tint.A);
            yield return null;
        }
    }

    public void OnDeadEnd()
    {
        var ended = OnDeadEvent;
        OnDeadEvent = null;
        ended?.Invoke();
    }

    public override void OnRebirth()
    {
        StopRoutines();
        Tween.StopAll(Drawing);
        SetDefaultColor();
        if (NavAgent is not null) NavAgent.SwitchedOn = true;
        Lift(0);
        Drawing.DrawLayer = DrawLayer.Objects;
        SetDamage(Color.White);
        ClearCallbacks();
    }

    public virtual void SetIdle()
    {
        SetDefaultColor();
        ClearCallbacks();
    }

    private void ClearCallbacks()
    {
        SetGathering(false);
        OnEvent = null;
        OnEndEvent = OnDeadEvent = null;
        IsAttack = false;
    }

    public virtual float SetSkin(string skin)
    {
        SkinKey = skin;
        return 0;
    }

    public string GetSkin() => SkinKey;

    public void SetDefaultColor()
    {
        if (Drawing.Tint == _tint) return;
        Tween.StopAll(Drawing);
        Drawing.Tint = _tint;
    }

    public void Fade(float endValue, float duration, Action? onComplete) => Tween.Fade(Drawing, endValue, duration).OnEnd(onComplete);
}
