namespace Tovrin;

/// <summary>A state that hears named messages.</summary>
public interface IMessageState
{
    void OnEvent(EventMessage msg);
}

/// <summary>
/// Runs one main state and any number of sub-states beside it, and brings them their messages. A change of the main state leaves
/// the sub-states alone. Changes wait for the next frame, unless they are asked for immediately.
/// </summary>
[StepOrder(Frame.MachinesFirst)]
public abstract class StateManager<TManager, TState, TSubState> : MonoSingletonWithCreateDontDestory<TManager>
    where TManager : StateManager<TManager, TState, TSubState>, new()
    where TState : FiniteState<TManager>, IMessageState
    where TSubState : FiniteState<TManager>, IMessageState
{
    protected StateManager()
    {
        MainFSM = new((TManager)this, KeepsHistory);
        SubFSM = new((TManager)this);
    }

    public SingleFiniteStateMachine<TManager> MainFSM { get; }

    public MultiFiniteStateMachine<TManager> SubFSM { get; }

    /// <summary>Whether the main machine remembers the way back.</summary>
    protected virtual bool KeepsHistory => false;

    // Main state

    public void SetNextState<T>(IEventParam? nextParams = null) where T : TState
    {
        Log.Info($"ChangeState : {typeof(T).FullName}");
        MainFSM.SetNextState(typeof(T), nextParams);
    }

    public void SetNextStateImmediately<T>(IEventParam? nextParams = null) where T : TState
    {
        Log.Info($"ChangeState : {typeof(T).FullName}");
        MainFSM.SetNextStateImmediately(typeof(T), nextParams);
    }

    // Sub-states

    public TSubState? AddSubState(Type type, IEventParam? nextParams = null)
    {
        Log.Info($"AddSubState : {type.FullName}");
        return SubFSM.SetNextState(type, nextParams) as TSubState;
    }

    public T? AddSubState<T>(IEventParam? nextParams = null) where T : TSubState => AddSubState(typeof(T), nextParams) as T;

    public TSubState? AddSubStateImmediately(Type type, IEventParam? nextParams = null)
    {
        Log.Info($"AddSubState : {type.FullName}");
        return SubFSM.SetNextStateImmediately(type, nextParams) as TSubState;
    }

    public T? AddSubStateImmediately<T>(IEventParam? nextParams = null) where T : TSubState => AddSubStateImmediately(typeof(T), nextParams) as T;

    /// <summary>The queued or current sub-state of this class or derived from it, unless it is about to leave.</summary>
    public T? GetSubState<T>() where T : TSubState => SubFSM.GetCurrState(typeof(T)) as T;

    /// <summary>Every sub-state of exactly this class leaves.</summary>
    public void RemoveSubState(Type type)
    {
        Log.Info($"RemoveSubState : {type.FullName}");
        SubFSM.SetRemoveState(type);
    }

    public void RemoveSubState<T>() where T : TSubState => RemoveSubState(typeof(T));

    public void RemoveSubStateImmediately(Type type)
    {
        Log.Info($"RemoveSubState : {type.FullName}");
        SubFSM.SetRemoveStateImmediately(type);
    }

    public void RemoveSubStateImmediately<T>() where T : TSubState => RemoveSubStateImmediately(typeof(T));

    // Messages. They arrive inside the call. Without a manager nothing happens, and none is made.

    public static void Send(string msg)
    {
        if (IsValid()) SendNow(msg, null);
    }

    /// <summary>A single value that is a parameter record goes as it is; all others are wrapped by their static type.</summary>
    public static void Send<T1>(string msg, T1 t1)
    {
        if (IsValid()) SendNow(msg, EventParam.Wrap(t1));
    }

    public static void Send<T1, T2>(string msg, T1 t1, T2 t2)
    {
        if (IsValid()) SendNow(msg, EventParam.Create(t1, t2));
    }

    public static void Send<T1, T2, T3>(string msg, T1 t1, T2 t2, T3 t3)
    {
        if (IsValid()) SendNow(msg, EventParam.Create(t1, t2, t3));
    }

    /// <summary>For an answer: the sender reads <c>OutParams</c> and then removes the message itself.</summary>
    public static EventMessage? SendDontRemove(string msg, IEventParam? ps)
    {
        if (!IsValid()) return null;
        var message = EventMessageManager.CreateMessage(msg, ps);
        Instance.OnEvent(message, false);
        return message;
    }

    /// <summary>Brings the message to the states that are current.</summary>
    public void OnEvent(EventMessage? msg, bool isAutoRemove)
    {
        if (msg == null)
        {
            Log.Error("null message.");
            return;
        }
        Deliver(msg);
        if (isAutoRemove) msg.Remove();
    }

    protected abstract void Deliver(EventMessage msg);

    private static void SendNow(string msg, IEventParam? ps) => Instance.OnEvent(EventMessageManager.CreateMessage(msg, ps), true);

    // Steps

    protected override void OnStep()
    {
        MainFSM.Tick();
        SubFSM.Tick();
    }

    protected override void OnLateStep()
    {
        MainFSM.LateTick();
        SubFSM.LateTick();
    }
}
