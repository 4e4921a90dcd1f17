/*
 * Moves units over several frames. Action settles hit effects, starts the subclass's Move routine
 * and returns, so Move itself must call Complete when it is over. Routines wrap units in Moved,
 * which remembers the life they were in, and ask IsThere before touching them after a wait. What a
 * routine switches on, such as InstantStop or charging, it must switch off at the end if the unit
 * is still there.
 */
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

    /// <summary>A unit in one of its lives: the pool may make somebody else of it before the movement ends.</summary>
    protected readonly struct Moved(UnitActor unit)
    {
        private readonly int _life = unit.LifeCount;

        public UnitActor Unit => unit;

        public bool IsThere => unit.Exists() && unit.LifeCount == _life;

        public void Hold()
        {
            unit.BreakOff();
            unit.UnitData.InstantStop = true;
        }

        public void Release()
        {
            // A unit in a new life must not lose a stop that belongs to that life.
            if (!IsThere) return;
            unit.BreakOff();
            unit.UnitData.InstantStop = false;
        }

        /// <summary>Thrown up with a speed, it is back on the ground when the time is over.</summary>
        public void Fly(float risingSpeed, float seconds, float part)
        {
            // Zero at both ends and highest halfway: a speed of 8 over 1 second lifts to 8 * 0.5 *
            // 0.5 = 2.
            if (IsThere) unit.UnitBody?.Lift(risingSpeed * seconds * part * (1 - part));
        }
    }

    /// <summary>
    /// Settled once, at the start: a unit that turns immune later stays in the array.
    /// </summary>
    protected Moved[] Movable(Func<UnitData, bool> isImmune) => [.. Units.Where(unit => IsMovable(unit, isImmune)).Select(static unit => new Moved(unit))];

    protected static bool IsMovable(UnitActor unit, Func<UnitData, bool> isImmune) => !unit.IsDead() && !unit.IsInVincibility() && !isImmune(unit.TotalStat);
}

/// <summary>Pulls its targets to a point, each as long as nothing keeps it where it is.</summary>
public sealed class Skill_Attract : MovingSkill
{
    protected override IEnumerator Move()
    {
        var (to, speed, pulled) = (TargetPos, actionValue.Value, Units.Select(static unit => new Moved(unit)).ToArray());
        for (var timer = Row.skillDuration; timer > 0; timer -= Clock.Delta)
        {
            // Immunity is asked again in every frame, so a target that becomes immune stops being
            // pulled and can be caught again later. Nobody is held, so there is nothing to
            // release.
            foreach (var one in pulled)
                if (one.IsThere && IsMovable(one.Unit, static stats => stats.immuneKnock)) one.Unit.Body?.ForceMove(to, speed);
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
        if (Targets.GetFirst().OrNull() is not { } target || UnitActor.UnitBody is not { } body)
        {
            // The routine ends without Complete, so the action is marked idle to tell that no
            // report will come.
            skillAction.IsIdle = true;
            yield break;
        }
        var (jumper, unit) = (new Moved(UnitActor), UnitActor);
        var (start, goal) = (unit.Object.Position, target.Object.Position);
        // Stops short of the target on the jumper's side: with a direction of length 1, a leap
        // from (0, 0) to (5, 0) lands at (4, 0).
        var landing = goal + (start - goal).Direction();
        // Here skillAdditional serves as speed and skillRateValue as the least time: 4 units at 8
        // take 0.5 seconds. The lower bounds keep zeros in the row from causing a division by
        // zero.
        var seconds = MathF.Max(Vector2.Distance(landing, start) / MathF.Max(Row.skillAdditional, 0.01f), MathF.Max(Row.skillRateValue, 0.05f));
        body.SetDirection(start.X > goal.X);
        unit.UnitData.InstantStop = true;
        body.SetGrounded(false);
        for (var time = 0f; time < seconds && jumper.IsThere; time += Clock.Delta)
        {
            unit.Object.Position = Vector2.Lerp(start, landing, time / seconds);
            jumper.Fly(Row.skillDuration, seconds, time / seconds);
            yield return null;
        }
        // The object may belong to another unit by now, so its flags stay untouched and nothing is
        // reported.
        if (!jumper.IsThere) yield break;
        body.SetGrounded(true);
        // The last frame ends before the full time, so this closes the remaining gap.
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
        // Here skillDuration is the time in the air and skillAdditional the rising speed.
        var (lifted, seconds) = (Movable(stats => stats.immuneAir), Row.skillDuration);
        foreach (var one in lifted)
        {
            one.Hold();
            one.Unit.UnitBody?.SetGrounded(false);
        }
        for (var time = 0f; time < seconds; time += Clock.Delta)
        {
            foreach (var one in lifted) one.Fly(Row.skillAdditional, seconds, time / seconds);
            yield return null;
        }
        foreach (var one in lifted)
        {
            if (one.IsThere) one.Unit.UnitBody?.SetGrounded(true);
            one.Release();
        }
        Complete();
    }
}

/// <summary>The owner rushes ahead.</summary>
public sealed class Skill_Dash : MovingSkill
{
    protected override IEnumerator Move()
    {
        // Here skillDuration is the speed and skillAdditional the distance: 6 at 12 takes 0.5
        // seconds.
        var (runner, unit, speed) = (new Moved(UnitActor), UnitActor, MathF.Max(Row.skillDuration, 0.01f));
        var way = Targets.GetFirst().OrNull() is { } target ? (target.Object.Position - unit.Object.Position).Direction() : unit.GetCenterForward();
        unit.UnitData.InstantStop = true;
        unit.Body?.SetDirection(way.X < 0);
        unit.UnitBody?.SetCharging(true);
        for (var timer = Row.skillAdditional / speed; timer > 0 && runner.IsThere && !unit.IsDead(); timer -= Clock.Delta)
        {
            unit.Body?.ForceMove(unit.Object.Position + way, speed);
            yield return null;
        }
        // Death ends the loop as well, but a dead unit that is still there has its flags cleared
        // and its end reported.
        if (!runner.IsThere) yield break;
        unit.UnitBody?.SetCharging(false);
        unit.UnitData.InstantStop = false;
        Complete();
    }
}

/// <summary>Pushes its targets away.</summary>
public sealed class Skill_Knockback : MovingSkill
{
    protected override IEnumerator Move()
    {
        var (origin, speed, pushed) = (UnitActor.Object.Position, MathF.Max(Row.skillDuration, 0.01f), Movable(stats => stats.immuneKnock));
        // Fixed before the first push, so each target keeps a straight course even if the owner
        // moves.
        var ways = Array.ConvertAll(pushed, one => (one.Unit.Object.Position - origin).Direction());
        foreach (var one in pushed) one.Hold();
        for (var timer = Row.skillAdditional / speed; timer > 0; timer -= Clock.Delta)
        {
            for (var i = 0; i < pushed.Length; i++)
                if (pushed[i].IsThere) pushed[i].Unit.Body?.ForceMove(pushed[i].Unit.Object.Position + ways[i], speed);
            yield return null;
        }
        foreach (var one in pushed) one.Release();
        Complete();
    }
}
