namespace Tovrin;

/// <summary>
/// A state of a manager's machine. Its machine makes it once and hands it out again with its fields as they were: reset them in <see cref="OnEnter"/>.
/// </summary>
public abstract class FiniteState<T> where T : class
{
    /// <summary>Whether <see cref="OnEnter"/> runs when the state next becomes current.</summary>
    public bool IsOnEnter { get; internal set; } = true;

    public IEventParam? StateParams { get; protected set; }

    public FiniteStateMachine<T>? Machine { get; private set; }

    public virtual void Init(FiniteStateMachine<T> machine) => Machine = machine;

    public virtual void SetParams(IEventParam? stateParams) => StateParams = stateParams;

    public virtual string PrintLog() => "";

    public virtual void SetNextState(Type type, IEventParam? nextParams = null) => Machine?.SetNextState(type, nextParams);

    public virtual void SetNextStateImmediately(Type type, IEventParam? nextParams = null) => Machine?.SetNextStateImmediately(type, nextParams);

    public virtual void SetNextStateImmediatelyWithoutOnEnter(Type type, IEventParam? nextParams = null) =>
        Machine?.SetNextStateImmediatelyWithoutOnEnter(type, nextParams);

    public virtual void OnEnter() { }

    public virtual void OnExit() => StateParams = null;

    public virtual void OnReset() => IsOnEnter = true;

    public virtual void OnUpdate() { }

    public virtual void OnLateUpdate() { }

    public virtual void OnFixedUpdate() { }

    public virtual void OnDrawGizmos() { }

    public virtual void OnGUI() { }

    public bool HasParam(int idx) => idx < (StateParams?.Length ?? 0);

    public ChangeStateInfo GenerateChangeStateInfo() => new(GetType(), StateParams);

    /// <summary>The state has become current: it enters, unless that was suppressed.</summary>
    internal void Arrive()
    {
        if (IsOnEnter) OnEnter();
        OnReset();
    }
}

/// <summary>A state that was left, with its parameters at that moment.</summary>
public sealed record ChangeStateInfo(Type StateType, IEventParam? StateParams);
