namespace Tovrin;

/// <summary>Holds the parameters of one opening.</summary>
public abstract class UIBasePopupModel : IModel
{
    public UIBasePopupParam BaseParam { get; private set; } = null!;

    public SceneObject? PopupRoot => BaseParam.PopupRoot;

    public string PopupName => BaseParam.PopupName;

    public string PopupPath => BaseParam.PopupPath;

    public virtual void OnEnter(UIBasePopupParam param) => BaseParam = param;

    public virtual void OnExit() => BaseParam.OnExit();

    /// <summary>Replaces the close callback.</summary>
    public void AddCloseCallback(Action? action) => BaseParam.SetCloseCallback(action);

    /// <summary>Takes the parameters of the opening message, or default ones when it brought none of the right class.</summary>
    internal abstract void TakeParam(IEventParam? stateParams);
}

public abstract class UIBasePopupModel<TParam> : UIBasePopupModel where TParam : UIBasePopupParam<TParam>, new()
{
    public TParam Param => (TParam)BaseParam;

    internal override void TakeParam(IEventParam? stateParams) =>
        OnEnter(stateParams.TryCast<TParam>(out var param) ? param : UIBasePopupParam<TParam>.Create());
}
