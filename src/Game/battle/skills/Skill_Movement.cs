using System.Collections;

namespace Tovrin;

/// <summary>Moves units from a routine, and lets go of them at its end.</summary>
public abstract class MovingSkill : SkillBase
{
    public override void Action()
    {
        base.Action();
        Routine.Start(Move());
    }

    protected abstract IEnumerator Move();

    /// <summary>The unit vector from one place to another; nothing between two that are the same.</summary>
    protected static Vector2 Way(Vector2 from, Vector2 to) => Vector2.DistanceSquared(from, to) < 1e-10f ? Vector2.Zero : Vector2.Normalize(to - from);

    protected static void Hold(UnitActor unit)
    {
        unit.SetState(UNIT_STATE.IDLE);
        unit.SetIdle();
        unit.UnitData.InstantStop = true;
    }

    protected static void Release(UnitActor unit)
    {
        if (!unit.Exists()) return;
        if (!unit.IsDead())
        {
            unit.SetState(UNIT_STATE.IDLE);
            unit.SetIdle();
        }
        unit.UnitData.InstantStop = false;
    }
}

/// <summary>Pulls its targets to a point.</summary>
public sealed class Skill_Attract : MovingSkill
{
    protected override IEnumerator Move()
    {
        var (to, speed) = (TargetPos, actionValue.Value);
        for (var timer = Row.skillDuration; timer > 0; timer -= Clock.Delta)
        {
            foreach (var unit in Units)
                if (!unit.IsInVincibility() && !unit.TotalStat.immuneKnock) unit.Body?.ForceMove(to, speed);
            yield return null;
        }
        Complete();
    }
}

/// <summary>The owner leaps beside the first target.</summary>
public sealed class Skill_Jump : MovingSkill
{
    protected override IEnumerator Move()
    {
        if (Targets.GetFirst().OrNull() is not { } target || UnitActor.UnitBody is not { } body) yield break;
        var unit = UnitActor;
        var (start, goal) = (unit.Object.Position, target.Object.Position);
        var landing = goal + Way(goal, start);
        var seconds = MathF.Max(Vector2.Distance(landing, start) / MathF.Max(Row.skillAdditional, 0.01f), MathF.Max(Row.skillRateValue, 0.05f));
        var rise = Row.skillDuration;
        body.SetDirection(start.X - goal.X > 0);
        unit.UnitData.InstantStop = true;
        if (body.NavAgent is not null) body.NavAgent.SwitchedOn = false;
        for (var time = 0f; time < seconds && unit.Exists(); time += Clock.Delta)
        {
            var part = time / seconds;
            unit.Object.Position = Vector2.Lerp(start, landing, part);
            // Thrown up with the rising speed, it is back on the ground when the time is over.
            body.Object.LocalPosition = body.LocalOrigin + new Vector2(0, rise * seconds * part * (1 - part));
            yield return null;
        }
        if (!unit.Exists()) yield break;
        body.Object.LocalPosition = body.LocalOrigin;
        if (body.NavAgent is not null) body.NavAgent.SwitchedOn = true;
        body.Warp(landing);
        unit.UnitData.InstantStop = false;
        Complete();
    }
}

/// <summary>Throws its targets into the air.</summary>
public sealed class Skill_Airborne : MovingSkill
{
    protected override IEnumerator Move()
    {
        var lifted = Units.Where(unit => !unit.IsDead() && !unit.IsInVincibility() && !unit.TotalStat.immuneAir).ToArray();
        foreach (var unit in lifted) Hold(unit);
        var (seconds, rise) = (MathF.Max(Row.skillDuration, 0.05f), Row.skillAdditional);
        for (var time = 0f; time < seconds; time += Clock.Delta)
        {
            var part = time / seconds;
            foreach (var unit in lifted)
                if (unit.Exists() && unit.Body is { } body) body.Object.LocalPosition = body.LocalOrigin + new Vector2(0, rise * seconds * part * (1 - part));
            yield return null;
        }
        foreach (var unit in lifted)
        {
            Release(unit);
            if (unit.Exists() && unit.Body is { } body) body.Object.LocalPosition = body.LocalOrigin;
        }
        Complete();
    }
}

/// <summary>The owner rushes ahead.</summary>
public sealed class Skill_Dash : MovingSkill
{
    protected override IEnumerator Move()
    {
        var (unit, speed) = (UnitActor, MathF.Max(Row.skillDuration, 0.01f));
        var dir = Targets.GetFirst().OrNull() is { } target ? Way(unit.Object.Position, target.Object.Position) * MathF.Max(Row.skillAdditional, 1) : unit.GetCenterForward();
        unit.UnitData.InstantStop = true;
        unit.Body?.SetDirection(dir.X < 0);
        for (var timer = Row.skillAdditional / speed; timer > 0 && unit.Exists(); timer -= Clock.Delta)
        {
            unit.Body?.ForceMove(unit.Object.Position + dir, speed);
            yield return null;
        }
        unit.UnitData.InstantStop = false;
        Complete();
    }
}

/// <summary>Pushes its targets away.</summary>
public sealed class Skill_Knockback : MovingSkill
{
    protected override IEnumerator Move()
    {
        var (origin, speed) = (UnitActor.Object.Position, MathF.Max(Row.skillDuration, 0.01f));
        var pushed = Units.Where(unit => !unit.IsDead() && !unit.IsInVincibility() && !unit.TotalStat.immuneKnock)
            .Select(unit => (Unit: unit, Way: Way(origin, unit.Object.Position))).ToArray();
        foreach (var (unit, _) in pushed) Hold(unit);
        for (var timer = Row.skillAdditional / speed; timer > 0; timer -= Clock.Delta)
        {
            foreach (var (unit, way) in pushed)
                if (unit.Exists()) unit.Body?.ForceMove(unit.Object.Position + way, speed);
            yield return null;
        }
        foreach (var (unit, _) in pushed) Release(unit);
        Complete();
    }
}
