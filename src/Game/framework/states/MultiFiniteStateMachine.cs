/*
 * Moves states between storage, a queue and the current list: GetState takes one out of storage or
 * makes it, its parameters are set, it becomes current and arrives, and after OnExit it is stored
 * again. Waiting requests sit in NextStates and RemoveStates until Tick; the immediate methods act
 * inside the call. States may ask for further changes while they are called, so the loops that
 * call them use a copy or check their index.
 */
namespace Tovrin;

/// <summary>Holds any number of current states side by side. In one step every removal comes before every addition.</summary>
public sealed class MultiFiniteStateMachine<T>(T owner) : FiniteStateMachine<T>(owner) where T : class
{
    // Copies of the list being _walked: the states that are called may change it.
    private readonly List<FiniteState<T>> _walked = [];
    private readonly List<FiniteState<T>> _arriving = [];
    private readonly List<FiniteState<T>> _leaving = [];

    /// <summary>In the order in which they became current.</summary>
    public List<FiniteState<T>> CurrentStates { get; } = [];

    public List<FiniteState<T>> NextStates { get; } = [];

    /// <summary>
    /// These are still in CurrentStates, and still get their late and fixed steps, until the next
    /// Tick takes them out.
    /// </summary>
    public List<FiniteState<T>> RemoveStates { get; } = [];

    public override void Clear()
    {
        // OnExit may change CurrentStates, hence the copy. Queued states go to storage without
        // OnExit, as they never arrived.
        foreach (var state in CurrentStates.ToArray())
            state.OnExit();
        StoredStates.AddRange(CurrentStates);
        StoredStates.AddRange(NextStates);
        CurrentStates.Clear();
        NextStates.Clear();
        RemoveStates.Clear();
    }

    public override void Tick()
    {
        // An addition asked for in an OnExit still joins in this Tick, while one asked for in
        // Arrive waits for the next. What joins here also gets OnUpdate in the same Tick.
        ApplyRemovals();
        ApplyAdditions();
        Walk(static state => state.OnUpdate());
    }

    public override void LateTick() => Walk(static state => state.OnLateUpdate());

    public override void FixedTick() => Walk(static state => state.OnFixedUpdate());

    public override void DrawGizmos() => Walk(static state => state.OnDrawGizmos());

    public override void GUI() => Walk(static state => state.OnGUI());

    public override FiniteState<T> SetNextState(Type type, IEventParam? stateParams = null)
    {
        var state = GetState(type);
        state.SetParams(stateParams);
        NextStates.Add(state);
        return state;
    }

    public override FiniteState<T> SetNextStateImmediately(Type type, IEventParam? stateParams = null) => AddNow(GetState(type), stateParams);

    public override FiniteState<T> SetNextStateImmediatelyWithoutOnEnter(Type type, IEventParam? stateParams = null)
    {
        var state = GetState(type);
        state.IsOnEnter = false;
        return AddNow(state, stateParams);
    }

    public override void SetRemoveState(FiniteState<T>? state)
    {
        if (state == null)
            Log.Error("Error : Not Found State.");
        else if (!Unqueue(state) && !RemoveStates.Contains(state))
            RemoveStates.Add(state);
    }

    public override void SetRemoveState(Type type)
    {
        foreach (var state in CurrentStates)
        {
            if (state.GetType() == type) SetRemoveState(state);
        }

        UnqueueAll(type);
    }

    public override void SetRemoveStateImmediately(FiniteState<T> state)
    {
        // Whatever else waited for this state is settled too: it must neither leave twice nor be stored twice.
        if (Unqueue(state) || !CurrentStates.Remove(state)) return;
        RemoveStates.Remove(state);
        state.OnExit();
        StoredStates.Add(state);
    }

    public void SetRemoveStateImmediately(Type type)
    {
        // An OnExit may take out further states. With three states, if removing index 2 takes out
        // another one as well, one is left: index 1 fails the check and index 0 is still looked
        // at.
        for (var i = CurrentStates.Count - 1; i >= 0; i--)
        {
            if (i < CurrentStates.Count && CurrentStates[i].GetType() == type) SetRemoveStateImmediately(CurrentStates[i]);
        }

        UnqueueAll(type);
    }

    /// <summary>The first queued or current state of the class or derived from it; null when it is about to leave.</summary>
    public override FiniteState<T>? GetCurrState(Type type)
    {
        var found = NextStates.Find(type.IsInstanceOfType) ?? CurrentStates.Find(type.IsInstanceOfType);
        return found != null && RemoveStates.Contains(found) ? null : found;
    }

    public override bool IsCurrentState(Type type) => CurrentStates.Exists(state => state.GetType() == type);

    public override bool IsNextState(Type type) => NextStates.Exists(state => state.GetType() == type);

    private FiniteState<T> AddNow(FiniteState<T> state, IEventParam? stateParams)
    {
        state.SetParams(stateParams);
        // Joins the list first, so that the state can already be found, or removed, during its own
        // Arrive.
        CurrentStates.Add(state);
        state.Arrive();
        return state;
    }

    private bool Unqueue(FiniteState<T> state)
    {
        if (!NextStates.Remove(state)) return false;
        StoredStates.Add(state);
        return true;
    }

    private void UnqueueAll(Type type)
    {
        for (var i = NextStates.Count - 1; i >= 0; i--)
        {
            if (NextStates[i].GetType() == type) Unqueue(NextStates[i]);
        }
    }

    private void ApplyRemovals()
    {
        if (RemoveStates.Count == 0) return;
        Move(RemoveStates, _leaving);
        // Takes each leaving state out of CurrentStates and drops those that were no longer in it,
        // which have had their OnExit already. All are out of the list before the first OnExit
        // runs.
        _leaving.RemoveAll(state => !CurrentStates.Remove(state));
        foreach (var state in _leaving)
            state.OnExit();
        // Stored only after the last OnExit, so that a class asked for in one of them can't bring
        // back an instance that is still leaving.
        StoredStates.AddRange(_leaving);
    }

    private void ApplyAdditions()
    {
        if (NextStates.Count == 0) return;
        Move(NextStates, _arriving);
        foreach (var state in _arriving)
        {
            CurrentStates.Add(state);
            state.Arrive();
        }
    }

    private void Walk(Action<FiniteState<T>> step)
    {
        if (CurrentStates.Count == 0) return;
        // A state that joins during the walk waits for the next one; a state that leaves during it
        // still gets this step.
        _walked.Clear();
        _walked.AddRange(CurrentStates);
        foreach (var state in _walked)
            step(state);
    }

    private static void Move(List<FiniteState<T>> from, List<FiniteState<T>> to)
    {
        to.Clear();
        to.AddRange(from);
        from.Clear();
    }
}
