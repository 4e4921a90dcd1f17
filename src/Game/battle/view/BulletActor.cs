/*
 * Runs a pooled bullet from launch to return. Launch spawns it; Initialize stores the flight's
 * data, builds or reuses the skill and starts one flight routine, plus CorPulse for area skills. A
 * touch passes the filters of OnTouchEntered to StartSkill, after which the bullet either pierces
 * and flies on, or ends, with a chain launching a successor first. Flights and touches share
 * _complete, which shuts touches out while it is set. Objects are reused, so Initialize must set
 * anew whatever a flight changes.
 */
using System.Collections;

namespace Tovrin;

/// <summary>
/// Flies, and fires a skill of its own where it hits or ends: damage, areas and crowd control all come from ordinary skill rows.
/// It may pierce, hop on to others, circle, or come back.
/// </summary>
public sealed partial class BulletActor : Component, ITouchListener
{
    [ByCode]
    private UnitActor _owner = null!;
    private TableBulletData _row = null!;
    private SkillAction _action = null!;
    private ActorSkill _skill = null!;
    private SceneObject? _target;
    private Actor? _targetActor;
    private int _targetLife;
    /// <summary>
    /// Who was struck by the bullet this one hopped from; it would otherwise hit him again on
    /// leaving.
    /// </summary>
    private Actor? _ignore;
    private Vector2 _origin;
    /// <summary>
    /// A point, except for the two circling flights, which read X as an angle in degrees.
    /// </summary>
    private Vector2 _destination;
    private SKILL_TARGET_TYPE _targetType;
    private float _damage;
    private float _dist;
    private float _speed;
    private int _chainCount;
    private int _skillIndex;
    /// <summary>
    /// Set until a flight calls Open, so that touches before then are dropped.
    /// </summary>
    private bool _complete = true;

    [ByCode]
    public CircleCollider Collider { get; set; } = null!;

    public SpriteRenderer? Picture { get; set; }

    public static void Launch(UnitActor owner, TableBulletData row, Vector2 origin, Vector2 destination, SkillAction action,
        float damage, SceneObject? target, int chainCount, Actor? ignore) =>
        PoolManager.ActorPool.Spawn<BulletActor>(row.GetPrefab(owner.GetSkin()), null, origin)?.Initialize(owner, row, origin,
            destination, action, damage, target, chainCount, ignore);

    protected override void OnCreated()
    {
        Collider ??= Object.GetBelow<CircleCollider>()!;
        Picture ??= Object.GetBelow<SpriteRenderer>();
        Collider.Watches = SkillAction.TARGET_LAYERMASK;
    }

    public void Initialize(UnitActor owner, TableBulletData bulletData, Vector2 origin, Vector2 destination, SkillAction skillAction,
        float damage, SceneObject? target, int chainCount, Actor? ignoreTarget)
    {
        (_owner, _row, _origin, _destination, _action, _damage, _target, _chainCount, _ignore) =
            (owner, bulletData, origin, destination, skillAction, damage, target, chainCount, ignoreTarget);
        _targetActor = target?.Get<Actor>();
        _targetLife = _targetActor?.LifeCount ?? 0;
        // Passives raise distance and speed once, at launch; a later change doesn't reach a bullet
        // in the air.
        _dist = Passive(SKILL_STAT.B_DIST).Raise(_row.bulletDist);
        _speed = Passive(SKILL_STAT.B_SPEED).Raise(_row.bulletSpeed);
        _targetType = _row.Parameters.TryGetValue(BULLET_PARAM.TARGET, out var kinds)
            ? (SKILL_TARGET_TYPE)UtilDunmere.ToIntRound(kinds) : SKILL_TARGET_TYPE.NONE;
        _skillIndex = _row.Parameters.TryGetValue(BULLET_PARAM.PIERCE_ACTION, out var index) ? UtilDunmere.ToIntRound(index) : -1;
        // The pool may hand the bullet to another owner or row; the skill is kept only while both
        // still match.
        if (_skill?.Unit != owner || _skill.TableSkillData != _row.SkillData) _skill = new ActorSkill(owner, _row.SkillData);
        _skill.SetSkillRate(_damage, _skillIndex);
        if (Picture is not null) Picture.Sprite = ResourceManager.GetSprite(Name);
        (Object.LocalScale, Object.LocalRotation) = (Vector2.One, 0);
        if (IsArea) StartRoutine(CorPulse());
        StartRoutine(_row.shootType switch
        {
            SHOOT_TYPE.ARC => CorArc(),
            SHOOT_TYPE.BOOMERANG => CorBoomerang(),
            SHOOT_TYPE.ROTATION => CorRotation(),
            SHOOT_TYPE.ROT_EXPAND => CorExpand(),
            _ => CorDirect(),
        });
    }

    private SkillPassive Passive(SKILL_STAT stat) => SkillPassive.Of(_owner, _action.SkillKey, stat);

    private bool IsArea => _row.SkillData?.skillCastType is CAST_TYPE.AOE or CAST_TYPE.AOE_TARGET;

    /// <summary>Pooled units come back as others: a homing bullet must not hunt the next user of the same object.</summary>
    private bool HasLostTarget =>
        _target is not null && (!_target.Exists() || !_target.IsActive || _targetActor is { } actor && (actor.IsDead() || actor.LifeCount != _targetLife));

    private IEnumerator CorPulse()
    {
        if (_row.SkillData!.skillDelay > 0) yield return Wait.Seconds(_row.SkillData.skillDelay);
        // Two seconds with an interval of 0.5 give 4 shots. The flight runs beside this and may
        // outlast it, or cut it short through OnDespawn.
        for (var left = _skill.Duration; left > 1e-4f; left -= MathF.Max(_skill.Interver, Clock.StepSeconds))
        {
            yield return _skill.Interver > 0 ? Wait.Seconds(_skill.Interver) : null;
            StartSkill(null);
        }
    }

    public void StartSkill(Actor? target)
    {
        var place = target is not null && _row.colPos == COL_POS.TARGET ? target.GetCenterPosition() : Object.Position;
        // Set again for each shot, since a pierce may have lowered the damage in between.
        _skill.SetSkillRate(_damage, _skillIndex);
        _skill.SkillAction(place, 0, target, Vector2.UnitX.Turned(Object.LocalRotation));
    }

    public void OnTouchLeft(Collider own, Collider other) { }

    public void OnTouchEntered(Collider own, Collider other)
    {
        // Area bullets take no notice of touches, as their pulses do the hitting on the way.
        if (_complete || IsArea || Logic_Reloader.GetActor(other) is not { } actor || actor == _owner || actor == _ignore
            || actor.IsDead() || actor.ActorType == ACTOR_TYPE.RESOURCE) return;
        if (actor.ActorType == ACTOR_TYPE.BUILDING && MapManager.Instance.CurrentField == FIELD_TYPE.DEFENCE) return;
        // Target kinds given in the row replace the action's own check; one shared bit is enough.
        if (_targetType == SKILL_TARGET_TYPE.NONE ? !_action.CheckTarget(actor) : (UtilDunmere.GetTargetType(_owner, actor) & _targetType) == 0) return;
        // Fired before Pierces lowers the damage, so the loss counts only from the next target on.
        StartSkill(actor);
        if (_row.HitEffect is { } effect)
            UtilDunmere.StartEffect(effect, effect.effectTarget == TARGET_TYPE.MINE ? _owner : actor, TARGET_TYPE.MINE, _owner.GetSkin(), 0, null, 0);
        if (Pierces()) return;
        // Comes before the despawn: a bullet already back in the pool could be spawned as its own
        // successor and have its data written over.
        Hop(actor);
        _complete = true;
        OnDespawn();
    }

    private bool Pierces()
    {
        if (_row.bulletType != BULLET_TYPE.PIERCE || !_row.Parameters.TryGetValue(BULLET_PARAM.PIERCE_RATE, out var rate)
            || !_row.Parameters.TryGetValue(BULLET_PARAM.PIERCE_DECREASE, out var factor)) return false;
        // A rate of 0.3 lets it through when the roll is 0.3 or less.
        if (Chance.Unit > Passive(SKILL_STAT.B_PIERCE_RATE).Raise(rate)) return false;
        // Multiplied at each pierce: 100 with a factor of 0.8 goes on with 80, then 64.
        _damage *= Passive(SKILL_STAT.B_PIERCE_DECREASE).Raise(factor);
        return true;
    }

    private void Hop(Actor hit)
    {
        if (_row.bulletType != BULLET_TYPE.CHAIN || !_row.Parameters.TryGetValue(BULLET_PARAM.CHAIN_DIST, out var radius)
            || !_row.Parameters.TryGetValue(BULLET_PARAM.CHAIN_COUNT, out var hops)) return;
        // A count of 3 lets the bullets numbered 0, 1 and 2 hop, so a chain strikes at most four
        // times.
        if (Passive(SKILL_STAT.B_CHAIN_CNT).Raise(hops) <= _chainCount) return;
        var kinds = _action.SkillActionData!.TargetType;
        var layers = (kinds.HasFlag(SKILL_TARGET_TYPE.ENEMY) ? UnitManager.AllUnitLayer : 0)
            | (kinds.HasFlag(SKILL_TARGET_TYPE.RESOURCE) ? PhysicsLayer.Mask("Resource") : 0)
            | (kinds.HasFlag(SKILL_TARGET_TYPE.BUILDING) ? PhysicsLayer.Mask("Building") : 0);
        if (UtilDunmere.FindTargetActorByNear(Object.Position, Passive(SKILL_STAT.B_CHAIN_DIST).Raise(radius), layers, _owner.Team, hit) is not { } next)
            return;
        // Only the actor just struck is handed on as the one to ignore, so a chain can come back
        // to an earlier one. Damage goes on unchanged.
        Launch(_owner, _row, Object.Position, next.GetCenterPosition(), _action, _damage, next.Object, _chainCount + 1, hit);
    }

    /// <summary>
    /// The common end of flights and hits. Stopping the routines ends both flight and pulses, which
    /// would otherwise go on moving and firing an object that is back in the pool.
    /// </summary>
    public void OnDespawn()
    {
        _complete = true;
        StopRoutines();
        PoolManager.ActorPool.Despawn(this);
    }
}
