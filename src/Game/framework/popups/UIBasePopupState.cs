/*
 * Runs a popup from entry to exit. OnEnter readies the model before the view, because the model
 * supplies the path and root from which the view is loaded. OnExit books the table while the model
 * is still there, then gives up the model and, last, the view.
 */
namespace Tovrin;

/// <summary>An open popup: it makes its model and its view on entry and gives both up on exit.</summary>
public abstract class UIBasePopupState<TModel, TView> : BaseUISubState
    where TModel : UIBasePopupModel, new()
    where TView : UIBasePopupView<TModel>
{
    private static readonly Action SendClose = static () => UIStateManager.Send(EventMessageKeys.ClosePopup);

    public TModel? Model { get; private set; }

    public TView? View { get; private set; }

    public override void OnEnter()
    {
        base.OnEnter();
        OnEnterModel();
        Model!.AddCloseCallback(SendClose);
        OnEnterView();
        // After a failed load View is still null here, and null is what gets passed on.
        SetView(View);
    }

    protected virtual void OnEnterModel()
    {
        // A model that is already set is kept and only takes the parameters.
        Model ??= new TModel();
        Model.TakeParam(StateParams);
    }

    protected virtual void OnEnterView()
    {
        if (View == null)
        {
            var path = Model!.PopupPath + Model.PopupName;
            View = Util.LoadInstantiate<TView>(path, Model.PopupRoot);
            if (View == null)
            {
                Log.Error("View Is Null // Name " + path);
                return;
            }
        }
        View.State = this;
        View.OnEnter(Model!);
        UIManager.Instance.TakeOverDim(View.Object);
    }

    public override void OnExit()
    {
        base.OnExit();
        // Book keeps its task, so a table booked earlier isn't booked twice; the exit doesn't wait
        // for it.
        View.OrNull()?.Book().Forget();
        if (View.OrNull() is { } leaving) UIManager.Instance.SeeOff(leaving.Object, leaving.InnerRect);
        Model?.OnExit();
        // The view holds its own reference to the model, so its OnExit below still reaches
        // BaseParam.
        Model = null;
        if (View.OrNull() is { } view)
        {
            // It ends with the frame, so it still works in its own exit.
            view.Object.Destroy();
            view.OnExit();
        }
        View = null;
        SetView(null);
    }
}
