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

/// <summary>A sub-state with a model, which stays for the next entry, and a view that stands in the scene.</summary>
public abstract class BaseGameSubState<TModel, TView> : BaseGameSubState
    where TModel : UIModel, new()
    where TView : IUIBaseView<TModel>
{
    public TModel Model { get; } = new();

    public TView? View { get; private set; }

    public override void OnEnter()
    {
        base.OnEnter();
        OnEnterModel();
        View ??= Scene.Find<TView>();
        if (View == null) Log.Error("View Is Null // Name " + typeof(TView).Name);
        else View.OnEnter(Model);
    }

    public override void OnExit()
    {
        base.OnExit();
        Model.OnExit();
        View.OrNull()?.OnExit();
        View = null;
    }

    protected virtual void OnEnterModel() => Model.OnEnter();
}
