namespace Tovrin;

/// <summary>What all example popups share. Their prefabs lie in "Prefab/Template" and hang in the demo's own scene.</summary>
public abstract class ExamplePopupParam<T>(string template) : UIBasePopupParam<T> where T : ExamplePopupParam<T>, new()
{
    public override void Initialize()
    {
        base.Initialize();
        (PopupRoot, PopupPath, PopupName) = (ExampleUIManager.Instance.UIPopupRoot, "Prefab/Template/", template);
    }

    /// <summary>Calls back at most once.</summary>
    public void Confirm()
    {
        var callback = OnConfirmCallback;
        OnConfirmCallback = null;
        callback?.Invoke();
    }
}

public abstract class ExamplePopupModel<TParam> : UIBasePopupModel<TParam> where TParam : ExamplePopupParam<TParam>, new()
{
    public override void OnEnter(UIBasePopupParam param)
    {
        base.OnEnter(param);
        ExamplePopupLog.Entered(GetType(), "Model");
    }
}

public abstract class ExamplePopupState<TModel, TView> : UIBasePopupState<TModel, TView>
    where TModel : UIBasePopupModel, new()
    where TView : UIBasePopupView<TModel>
{
    public override void OnEnter()
    {
        ExamplePopupLog.Entered(typeof(TModel), "State");
        base.OnEnter();
    }
}

/// <summary>Refuses every request to close while its parameters say so.</summary>
public abstract class ExampleLockedPopupState<TModel, TView> : ExamplePopupState<TModel, TView>
    where TModel : UIBasePopupModel, new()
    where TView : UIBasePopupView<TModel>
{
    public override bool IsLockClose() => Model?.BaseParam.IsLockClose == true;
}

public abstract class ExamplePopupView<TModel> : UIBasePopupView<TModel> where TModel : UIBasePopupModel
{
    public override void OnEnter(TModel model)
    {
        ExamplePopupLog.Entered(typeof(TModel), "View");
        base.OnEnter(model);
        OnRefresh();
    }
}

/// <summary>The log shows in which order state, model and view of a popup are entered.</summary>
internal static class ExamplePopupLog
{
    public static void Entered(Type model, string who) => Log.Info(model.FullName!.Replace("Model", "State", StringComparison.Ordinal) + who);
}
