namespace Tovrin;

/// <summary>The game's side of the flow: the world as main state, the steps of the story as sub-states.</summary>
public class GameStateManager : StateManager<GameStateManager, BaseGameState, BaseGameSubState>
{
    public BaseGameState? GetCurrentState() => MainFSM.CurrentState as BaseGameState;

    /// <summary>The main state first, then the sub-states, the oldest first; one that joins meanwhile hears it too.</summary>
    protected override void Deliver(EventMessage msg)
    {
        GetCurrentState()?.OnEvent(msg);
        for (var i = 0; i < SubFSM.CurrentStates.Count; i++) (SubFSM.CurrentStates[i] as IMessageState)?.OnEvent(msg);
    }
}

public abstract class BaseGameState : FiniteState<GameStateManager>, IMessageState
{
    public GameStateManager Owner => Machine!.Owner;

    public virtual void OnEvent(EventMessage msg) { }
}

public abstract class BaseGameSubState : FiniteState<GameStateManager>, IMessageState
{
    public GameStateManager Owner => Machine!.Owner;

    public virtual void OnEvent(EventMessage msg) { }

    public void Remove() => Machine?.SetRemoveState(this);

    public void RemoveStateImmediately() => Machine?.SetRemoveStateImmediately(this);
}
