namespace Tovrin;

/// <summary>A popup of the <see cref="UIPopupManager"/>.</summary>
public abstract class UIBasePopup : Component
{
    public abstract void SetParams(IEventParam? param);

    public abstract void OnEnter();

    public abstract void OnExit();
}

/// <summary>Does for a model and a view what a popup's state does, so that both serve either way.</summary>
public abstract class UIBasePopup<TModel, TView> : UIBasePopup
    where TModel : UIBasePopupModel, new()
    where TView : UIBasePopupView<TModel>
{
    private static readonly Action CloseTop = static () => UIPopupManager.Instance.ClosePopup();

    public TModel? Model { get; private set; }

    /// <summary>Its prefab may bring one along.</summary>
    public TView? View { get; set; }

    protected IEventParam? Param { get; private set; }

    public override void SetParams(IEventParam? param) => Param = param;

    public override void OnEnter()
    {
        OnEnterModel();
        Model!.AddCloseCallback(CloseTop);
        OnEnterView();
        View?.OnEnter(Model);
    }

    public override void OnExit()
    {
        Model?.OnExit();
        Model = null;
        View?.Object.Destroy();
        View?.OnExit();
        View = null;
    }

    /// <summary>With parameters, the derived popup hands them to the model.</summary>
    protected virtual void OnEnterModel()
    {
        Model ??= new TModel();
        if (Param is not null) return;
        Log.Error("Param Is Null // Type : " + typeof(TModel).Name);
        Model.TakeParam(null);
    }

    protected virtual void OnEnterView() => View ??= Util.LoadInstantiate<TView>(UIPopupManager.Folder + Model!.PopupName, Object);
}
