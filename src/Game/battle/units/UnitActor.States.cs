namespace Tovrin;

public partial class UnitActor
{
    /// <summary>A lesson has laid him down: he decides nothing until it wakes him.</summary>
    public bool IsLying { get; set; }

    public UNIT_STATE GetCurrentState() => _currentState;

    /// <summary>The only way from one state to another. Asking for the present one does nothing.</summary>
    public virtual void SetState(UNIT_STATE state)
    {
        if (state == _currentState) return;
        switch (state)
        {
            case UNIT_STATE.IDLE:
                SetIdle();
                break;
            case UNIT_STATE.MOVE:
                CurrentSkill = null;
                Target = null;
                break;
            case UNIT_STATE.DEAD:
                if (!Die()) return;
                break;
            case UNIT_STATE.RETURN_BASE:
                if (Team == TEAM.PLAYER) HeroManager.Instance.FlagEffect(HeroManager.Instance.Object.Position, 0);
                break;
            case UNIT_STATE.TOWN:
                IdleTimer = 100;
                break;
            case UNIT_STATE.TELEPORT:
                IdleTimer = 0;
                break;
        }
        _currentState = state;
    }

    public void SetIdle()
    {
        CurrentSkill = null;
        Target = null;
        ClearRange();
        if (!IsDead()) UnitBody?.SetIdle();
    }

    /// <summary>Whatever it was doing is over: it stands and has to decide anew.</summary>
    public void BreakOff()
    {
        if (IsDead()) return;
        DisableEffect();
        SetState(UNIT_STATE.IDLE);
        SetIdle();
        Body?.Move(Vector2.Zero, false);
    }

    /// <summary>Lets go of a target that has fallen.</summary>
    public void ClearTarget()
    {
        if (Target is not null && (!Target.Exists() || Target.IsDead())) Target = null;
    }
}
