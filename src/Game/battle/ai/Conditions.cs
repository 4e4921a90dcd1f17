namespace Tovrin;

public sealed class CheckDeadCondition : Node
{
    public override bool Run() => Unit.IsDead();
}

public sealed class CheckTown : Node
{
    public override bool Run() => !MapManager.Instance.IsDungeon && Unit.GetCurrentState() is UNIT_STATE.TOWN or UNIT_STATE.TELEPORT;
}

/// <summary>The player steers, or the party is on its way somewhere.</summary>
public sealed class CheckMoveJoystick : Node
{
    public override bool Run()
    {
        if (IsDisabled || !HeroManager.Instance.IsSteered) return false;
        Unit.SetState(UNIT_STATE.MOVE);
        return true;
    }
}

public sealed class CheckMoveCenter : Node
{
    public override bool Run() => !IsDisabled && Vector2.DistanceSquared(HeroManager.Instance.GroupPoint, Unit.Object.Position) > 5;
}

/// <summary>A hero has strayed too far, or is on his way back.</summary>
public sealed class CheckMapDistance : Node
{
    public override bool Run() => !IsDisabled && (Unit.GetCurrentState() == UNIT_STATE.RETURN_BASE
        || (Unit.GetCurrentState() != UNIT_STATE.ACTION && Unit.GetBasePositionDistance() > Unit.GetRoamDistSqr() && !Unit.IsHome));
}

/// <summary>A beast's target has left its reach, or the beast is on its way home.</summary>
public sealed class CheckTargetDistance : Node
{
    public override bool Run() => !IsDisabled && !Unit.IsTaunt() && (Unit.GetCurrentState() == UNIT_STATE.RETURN_BASE
        || (MapManager.Instance.IsWorld && Unit.Target is not null && !Unit.CheckTargetDist()));
}

/// <param name="unit">Within the skill's reach; otherwise in touch.</param>
public sealed class CheckRangeCondition(bool unit) : Node
{
    private const float Touch = 0.95f;

    public override bool Run() =>
        Unit.Target.Exists() && Unit.CurrentSkill is { } skill && Unit.GetTargetPositionDistance() <= (unit ? skill.GetSkillDistSqrt() : Touch);
}

/// <summary>Was it hit since it last fled?</summary>
public sealed class WaitAttackedCondition : Node
{
    public override bool Run()
    {
        if (Unit.Target is null || Unit.Body is not { IsDamaged: true } body) return false;
        if (Unit.WaitRunTimer >= 1)
        {
            Unit.WaitRunTimer = 0;
            Unit.InitRandomDir();
        }
        body.IsDamaged = false;
        return true;
    }
}
