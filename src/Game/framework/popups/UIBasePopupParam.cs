namespace Tovrin;

/// <summary>What the gallery shows of a popup.</summary>
public enum SampleContent
{
    Usual,
    Empty,
    Longest,
}

/// <summary>The arguments of one opening of a popup.</summary>
public abstract class UIBasePopupParam
{
    /// <summary>Where the view hangs; the popup canvas as a rule.</summary>
    public SceneObject? PopupRoot { get; set; }

    /// <summary>The prefab of the view.</summary>
    public string PopupName { get; set; } = "";

    /// <summary>Its folder, with "/" at the end.</summary>
    public string PopupPath { get; set; } = "";

    public Action? OnConfirmCallback { get; set; }

    public Action? OnCancelCallback { get; set; }

    public Action? OnCloseCallback { get; set; }

    public bool IsLockClose { get; set; }

    /// <summary>Runs at every opening: a popup with fields of its own resets them here.</summary>
    public virtual void Initialize()
    {
        OnConfirmCallback = null;
        OnCancelCallback = null;
        OnCloseCallback = null;
        IsLockClose = false;
    }

    public virtual void OnExit() { }

    /// <summary>Fills in what the gallery shows.</summary>
    public virtual void Sample(SampleContent content) { }

    /// <summary>As a message brings it.</summary>
    internal abstract IEventParam AsEventParam();
}

/// <summary>
/// Comes from a pool and goes back to it when the popup closes, before the view's exit: what the exit needs is copied on entry.
/// The view is the prefab "Prefab/UI/Popup/" + the class name without "Param"; others say so in <see cref="Initialize"/>.
/// </summary>
public abstract class UIBasePopupParam<T> : UIBasePopupParam where T : UIBasePopupParam<T>, new()
{
    private static readonly string ViewName = typeof(T).Name.EndsWith("Param", StringComparison.Ordinal) ? typeof(T).Name[..^5] : typeof(T).Name;

    public static T Create()
    {
        var param = ObjectPoolManager<T>.Instance.Get();
        param.Initialize();
        return param;
    }

    public static void Dispose(T t) => ObjectPoolManager<T>.Instance.Return(t);

    public override void Initialize()
    {
        base.Initialize();
        PopupRoot = UIManager.Instance.PopupCanvas;
        PopupPath = "Prefab/UI/Popup/";
        PopupName = ViewName;
    }

    public override void OnExit()
    {
        base.OnExit();
        Dispose((T)this);
    }

    internal override IEventParam AsEventParam() => EventParam.Create((T)this);
}

public static class UIBasePopupContextExtention
{
    public static T AddConfirmCallback<T>(this T t, Action? action) where T : UIBasePopupParam => With(t, () => t.OnConfirmCallback += action);

    public static T AddCancelCallback<T>(this T t, Action? action) where T : UIBasePopupParam => With(t, () => t.OnCancelCallback += action);

    public static T SetConfirmCallback<T>(this T t, Action? action) where T : UIBasePopupParam => With(t, () => t.OnConfirmCallback = action);

    public static T SetCancelCallback<T>(this T t, Action? action) where T : UIBasePopupParam => With(t, () => t.OnCancelCallback = action);

    public static T SetCloseCallback<T>(this T t, Action? action) where T : UIBasePopupParam => With(t, () => t.OnCloseCallback = action);

    public static T SetLockClose<T>(this T t, bool flag) where T : UIBasePopupParam => With(t, () => t.IsLockClose = flag);

    public static T SetPopupName<T>(this T t, string name) where T : UIBasePopupParam => With(t, () => t.PopupName = name);

    public static T SetPopupPath<T>(this T t, string path) where T : UIBasePopupParam => With(t, () => t.PopupPath = path);

    public static T SetPoupRoot<T>(this T t, SceneObject? node) where T : UIBasePopupParam => With(t, () => t.PopupRoot = node);

    private static T With<T>(T t, Action set)
    {
        set();
        return t;
    }
}
