namespace Tovrin;

/// <summary>
/// Runs the states of a manager, which are named by their class. A change waits for the next <see cref="Tick"/>, unless it is asked for immediately.
/// </summary>
public abstract class FiniteStateMachine<T>(T owner) where T : class
{
    public T Owner { get; } = owner;

    /// <summary>States that were left and wait for their next use.</summary>
    public List<FiniteState<T>> StoredStates { get; } = [];

    public abstract void Clear();

    public abstract void Tick();

    public abstract void LateTick();

    public abstract void FixedTick();

    public abstract void DrawGizmos();

    public abstract void GUI();

    public abstract FiniteState<T> SetNextState(Type type, IEventParam? stateParams = null);

    public abstract FiniteState<T> SetNextStateImmediately(Type type, IEventParam? stateParams = null);

    public abstract FiniteState<T> SetNextStateImmediatelyWithoutOnEnter(Type type, IEventParam? stateParams = null);

    public abstract bool IsCurrentState(Type type);

    public abstract bool IsNextState(Type type);

    public virtual void SetRemoveState(FiniteState<T>? state) => Log.Error("unexpected error.");

    public virtual void SetRemoveState(Type type) => Log.Error("unexpected error.");

    public virtual void SetRemoveStateImmediately(FiniteState<T> state) => Log.Error("unexpected error.");

    public virtual FiniteState<T>? GetCurrState(Type type) => null;

    public virtual bool IsPreState(Type type) => false;

    public virtual bool Rollback(bool immediately) => false;

    /// <summary>The stored state of exactly this class, else a new one.</summary>
    public virtual FiniteState<T> GetState(Type type)
    {
        var index = StoredStates.FindIndex(stored => stored.GetType() == type);
        if (index >= 0)
        {
            var stored = StoredStates[index];
            StoredStates.RemoveAt(index);
            return stored;
        }

        var state = (FiniteState<T>)Activator.CreateInstance(type)!;
        state.Init(this);
        return state;
    }
}
