/*
 * Fires an area skill in pulses from a pooled object. Place spawns it and hands it to Initialize,
 * whose routine waits out the skill's delay, then repeats wait, check, follow and fire until the
 * time is up or the target is gone, and gives the object back to the pool.
 */
using System.Collections;

namespace Tovrin;

/// <summary>The place where an area skill works: it fires the skill's actions again and again, and follows its target.</summary>
public sealed class AoeActor : Component
{
    private ActorSkill _skill = null!;
    private Actor? _target;
    private float _maxDuration;

    public static void Place(ActorSkill skill, Actor? target, Vector2 place, float duration)
    {
        if (PoolManager.ActorPool.Spawn<AoeActor>(null, place) is not { } area) return;
        if (skill.TableSkillData!.skillActionType == ORDER_TYPE.F_ONCE && target is not null)
        {
            area.Object.Position = target.GetCenterPosition();
            // This extra shot falls at once, ahead of the delay and the first interval; the pulses
            // still follow.
            skill.SkillActionIndex(0, area.Object.Position, target);
        }
        area.Initialize(skill, target, duration);
    }

    public void Initialize(ActorSkill actorSkill, Actor? targetActor, float duration)
    {
        (_skill, _target, _maxDuration) = (actorSkill, targetActor, duration);
        Routine.Start(CorArea(duration));
    }

    private IEnumerator CorArea(float duration)
    {
        var row = _skill.TableSkillData!;
        // Pooled actors can come back as others, so a changed count ends the area without another
        // pulse.
        var (targetLife, ownerLife) = (_target?.LifeCount, _skill.Unit?.LifeCount);
        if (row.skillDelay > 0) yield return Wait.Seconds(row.skillDelay);
        // A duration of 3 with an interval of 0.5 gives 6 pulses; the margin keeps a rounding
        // remnant from adding a seventh.
        for (var pulse = 0; duration > 1e-4f; pulse++)
        {
            yield return _skill.Interver > 0 ? Wait.Seconds(_skill.Interver) : null;
            if (_target?.LifeCount != targetLife || _skill.Unit?.LifeCount != ownerLife) break;
            // Without an interval it would never end.
            duration -= MathF.Max(_skill.Interver, Clock.StepSeconds);
            if (_target.Exists()) Object.Position = _target.GetCenterPosition();
            _skill.SkillAction(Object.Position, pulse, _target.OrNull(), Vector2.Zero);
            if (_target is null || (_target.Exists() && !_target.IsDead())) continue;
            // The next area gets the whole duration again, not what is left of this one.
            if (row.skillCastType == CAST_TYPE.AOE_TARGET_EXPAND && _skill.GetTargetActor(0) is { } next)
                Place(_skill, next, row.isConst ? _skill.GetOrigin() : next.GetCenterPosition(), _maxDuration);
            break;
        }
        PoolManager.ActorPool.Despawn(this);
    }
}
