/*
 * Keeps a change in NextState until ApplyChange carries it out, either in Tick or inside an
 * immediate call. Forward changes and Rollback both go through Queue, and _isRunRollback tells
 * ApplyChange which of the two it has before it. A state that was left goes to StoredStates, while
 * Rollback works from the class and parameters in StateInfoStack, so going back may enter another
 * instance.
 */
namespace Tovrin;

/// <summary>Holds one current state, and with <paramref name="rollback"/> the way back to the earlier ones.</summary>
public sealed class SingleFiniteStateMachine<T>(T owner, bool rollback) : FiniteStateMachine<T>(owner) where T : class
{
    private bool _isRunRollback;

    public FiniteState<T>? CurrentState { get; private set; }

    public FiniteState<T>? NextState { get; private set; }

    public bool UsedRollback { get; } = rollback;

    public Stack<ChangeStateInfo> StateInfoStack { get; } = new();

    public override void Clear()
    {
        CurrentState?.OnExit();
        CurrentState = null;
        NextState = null;
    }

    public override void Tick()
    {
        ApplyChange();
        CurrentState?.OnUpdate();
    }

    public override void LateTick() => CurrentState?.OnLateUpdate();

    public override void FixedTick() => CurrentState?.OnFixedUpdate();

    public override void DrawGizmos() => CurrentState?.OnDrawGizmos();

    public override void GUI() => CurrentState?.OnGUI();

    /// <summary>The current state is never reused: asking for its class gives another instance.</summary>
    public override FiniteState<T> GetState(Type type)
    {
        // A queued state of the same class is taken back and queued again with the new parameters,
        // unless storage has one to offer.
        if (NextState?.GetType() != type || StoredStates.Exists(stored => stored.GetType() == type))
            return base.GetState(type);

        var queued = NextState;
        NextState = null;
        return queued;
    }

    public override FiniteState<T> SetNextState(Type type, IEventParam? stateParams = null)
    {
        // A plain change that replaces a waiting rollback has to be recorded, so the mark is
        // cleared.
        _isRunRollback = false;
        return Queue(type, stateParams);
    }

    public override FiniteState<T> SetNextStateImmediately(Type type, IEventParam? stateParams = null)
    {
        var state = SetNextState(type, stateParams);
        ApplyChange();
        return state;
    }

    public override FiniteState<T> SetNextStateImmediatelyWithoutOnEnter(Type type, IEventParam? stateParams = null)
    {
        var state = SetNextState(type, stateParams);
        state.IsOnEnter = false;
        ApplyChange();
        return state;
    }

    public override bool IsCurrentState(Type type) => type.IsInstanceOfType(CurrentState);

    public override bool IsNextState(Type type) => type.IsInstanceOfType(NextState);

    public override bool IsPreState(Type type) => StateInfoStack.TryPeek(out var last) && last.StateType == type;

    public Type? GetNextState() => NextState?.GetType();

    public Type? GetPrevState()
    {
        if (StateInfoStack.TryPeek(out var last)) return last.StateType;
        Log.Warning("[FiniteStateMachine] Cannot Get Prev State. Stack empty.");
        return null;
    }

    public override bool Rollback(bool immediately)
    {
        // With A, B and C entered in turn, the stack holds A and B. Going back pops B and leaves C
        // unrecorded, so the next rollback leads to A.
        if (!StateInfoStack.TryPop(out var last)) return false;

        // Marks the change, so that the state left by going back isn't recorded again.
        _isRunRollback = true;
        Queue(last.StateType, last.StateParams);
        if (immediately) ApplyChange();
        return true;
    }

    private FiniteState<T> Queue(Type type, IEventParam? stateParams)
    {
        var state = GetState(type);
        NextState = state;
        state.SetParams(stateParams);
        return state;
    }

    private void ApplyChange()
    {
        if (NextState == null) return;

        if (CurrentState is { } left)
        {
            if (UsedRollback && !_isRunRollback) StateInfoStack.Push(left.GenerateChangeStateInfo());
            // The state is still current here and not yet stored: asking for its class in OnExit
            // gives another instance, and a change queued there replaces NextState before it is
            // read below.
            left.OnExit();
            StoredStates.Add(left);
        }

        CurrentState = NextState;
        // Both are cleared before Arrive, so that a change the new state asks for while arriving
        // isn't wiped out.
        NextState = null;
        _isRunRollback = false;
        CurrentState.Arrive();
    }
}
