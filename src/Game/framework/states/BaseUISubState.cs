namespace Tovrin;

/// <summary>A HUD or a popup.</summary>
public abstract class BaseUISubState : UIState
{
    private UIBasePopupView? _view;

    /// <summary>The popup directly below this one in its chain.</summary>
    public BaseUISubState? PreState { get; internal set; }

    /// <summary>Counts the popups of its chain in the order in which they began to open.</summary>
    internal int Turn { get; set; }

    /// <summary>The popup directly above this one in its chain.</summary>
    public BaseUISubState? NextState { get; internal set; }

    public virtual UIBasePopupView? OwnerView => _view;

    public void SetView(UIBasePopupView? view) => _view = view;

    /// <summary>The popup refused to close.</summary>
    public virtual void OnBlockClosePopup() { }

    public override void OnExit()
    {
        base.OnExit();
        RemoveAllPopup();
    }

    public void Remove() => Machine?.SetRemoveState(this);

    public void RemoveStateImmediately() => Machine?.SetRemoveStateImmediately(this);
}

/// <summary>A sub-state whose view stands in the scene already: the HUD.</summary>
public abstract class BaseUISubState<TModel, TView> : BaseUISubState
    where TModel : UIModel, new()
    where TView : IUIBaseView<TModel>
{
    /// <summary>Stays for the next entry.</summary>
    public TModel Model { get; private set; } = null!;

    public TView? View { get; private set; }

    public override void OnEnter()
    {
        base.OnEnter();
        OnEnterModel();
        OnEnterView();
    }

    protected virtual void OnEnterModel() => Model ??= new TModel();

    protected virtual void OnEnterView()
    {
        View ??= GetView();
        if (View == null) Log.Error("View Is Null // Name " + typeof(TView).Name);
        else View.OnEnter(Model);
    }

    protected virtual TView? GetView() => Scene.Find<TView>();

    public override void OnExit()
    {
        base.OnExit();
        View.OrNull()?.OnExit();
        View = null;
    }
}
