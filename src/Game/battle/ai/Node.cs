namespace Tovrin;

/// <summary>A node of a behaviour tree. A tree serves one unit at a time.</summary>
public abstract class Node
{
    /// <summary>Null while the tree waits in its pool.</summary>
    public UnitActor? unitActor { get; private set; }

    protected UnitActor Unit => unitActor!;

    /// <summary>Stunned, or told to stop.</summary>
    protected bool IsDisabled => Unit.IsStun() || Unit.UnitData.InstantStop;

    /// <summary>Acts or tests for its unit, and says whether that went through.</summary>
    public abstract bool Run();

    public virtual void SetUnitActor(UnitActor? unit) => unitActor = unit;

    protected void Stop() => Unit.Body?.Move(Vector2.Zero, false);

    protected void MoveTarget(Vector2 place, float rate, bool force)
    {
        if (Unit.Team == TEAM.PLAYER && Unit.GetCurrentState() != UNIT_STATE.TOWN) Unit.IdleTimer = 0;
        Unit.UnitBody?.SetSpeed(Unit.GetStat(UNIT_STAT.SPEED) * rate);
        Unit.Body?.Move(place, force);
    }
}

public abstract class CompositeNode(params Node[] childrens) : Node
{
    protected ReadOnlySpan<Node> Childrens => childrens;

    public override void SetUnitActor(UnitActor? unit)
    {
        base.SetUnitActor(unit);
        foreach (var child in childrens) child.SetUnitActor(unit);
    }
}

/// <summary>The first child that goes through is the choice.</summary>
public sealed class Selector(params Node[] childrens) : CompositeNode(childrens)
{
    /// <summary>Of a whole tree: which units it is for.</summary>
    public BT_TYPE type { get; init; }

    public override bool Run()
    {
        if (unitActor is null) return true;
        foreach (var child in Childrens)
            if (child.Run()) return true;
        return false;
    }
}

/// <summary>Goes through when every child does.</summary>
public sealed class AllOf(params Node[] childrens) : CompositeNode(childrens)
{
    public override bool Run()
    {
        foreach (var child in Childrens)
            if (!child.Run()) return false;
        return true;
    }
}
