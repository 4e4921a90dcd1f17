/*
 * Shows a message whose texts and buttons come from its parameter object. Initialize gives the
 * defaults, the Set methods overwrite them, and the view's OnRefresh copies the outcome into
 * labels and button visibility. A confirm click goes to the parameter's Confirm, which runs the
 * callback.
 */
namespace Tovrin;

[Flags]
public enum ExamplePopupButtonFlags
{
    /// <summary>
    /// Each button has its own bit, so values combine: ConfirmOrClose is 4 | 2 = 6 and
    /// ConfirmOrCancel is 4 | 8 = 12.
    /// </summary>
    Close = 2,
    Confirm = 4,
    Cancel = 8,
    ConfirmOrClose = Confirm | Close,
    ConfirmOrCancel = Confirm | Cancel,
}

/// <summary>A message with up to three buttons. It stays open after its confirmation: the callback decides what comes next.</summary>
public class ExampleUIAlertPopupParam() : ExamplePopupParam<ExampleUIAlertPopupParam>("TemplateUIAlertPopup")
{
    public ExamplePopupButtonFlags ButtonType { get; set; }

    public string Title { get; set; } = "";

    public string Description { get; set; } = "";

    public string ConfirmText { get; set; } = "";

    public string CancelText { get; set; } = "";

    public static ExampleUIAlertPopupParam Create(string description) => Create().With(param => param.Description = description);

    /// <summary>
    /// Overwrites all five properties, so it has to run before the setters; later it would undo
    /// them.
    /// </summary>
    public override void Initialize()
    {
        base.Initialize();
        (ButtonType, Title, Description, ConfirmText, CancelText) = (ExamplePopupButtonFlags.ConfirmOrClose, "Notice", "Desc", "Confirm", "Cancel");
    }

    public ExampleUIAlertPopupParam SetButtonType(ExamplePopupButtonFlags type) => With(param => param.ButtonType = type);

    public ExampleUIAlertPopupParam SetTitle(string text) => With(param => param.Title = text);

    public ExampleUIAlertPopupParam SetConfirmText(string text) => With(param => param.ConfirmText = text);

    public ExampleUIAlertPopupParam SetCancelText(string text) => With(param => param.CancelText = text);

    /// <summary>
    /// Changes this object and returns it, so a chain of setters works on one instance and makes no
    /// copies.
    /// </summary>
    private ExampleUIAlertPopupParam With(Action<ExampleUIAlertPopupParam> set)
    {
        set(this);
        return this;
    }
}

public class ExampleUIAlertPopupModel : ExamplePopupModel<ExampleUIAlertPopupParam>;

public class ExampleUIAlertPopupState : ExamplePopupState<ExampleUIAlertPopupModel, ExampleUIAlertPopupView>;

public class ExampleUIAlertPopupView : ExamplePopupView<ExampleUIAlertPopupModel>
{
    /// <summary>
    /// OnRefresh skips the ones that are null, so a view may lack some of these parts.
    /// </summary>
    private Label? textTitle, textDescription, textConfirm, textCancel;
    private SceneObject? btnConfirm, btnCancel, btnClose;

    public override void OnRefresh()
    {
        var param = Model.Param;
        textTitle?.Text = param.Title;
        textDescription?.Text = param.Description;
        textConfirm?.Text = param.ConfirmText;
        textCancel?.Text = param.CancelText;
        // With ConfirmOrCancel (12), bits 4 and 8 are set and 2 is not, so Confirm and Cancel show
        // and Close is hidden.
        btnConfirm?.SetActive(param.ButtonType.HasFlag(ExamplePopupButtonFlags.Confirm));
        btnCancel?.SetActive(param.ButtonType.HasFlag(ExamplePopupButtonFlags.Cancel));
        btnClose?.SetActive(param.ButtonType.HasFlag(ExamplePopupButtonFlags.Close));
    }

    /// <summary>
    /// Does not ask to close, so a callback that wants the popup gone has to see to that itself.
    /// </summary>
    public void OnConfirmClick() => Model.Param.Confirm();
}
