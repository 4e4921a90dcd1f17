namespace Tovrin;

/// <summary>Says what the system is about to ask. Closing it is the confirmation.</summary>
public class ExampleUIAttPromptPopupParam() : ExamplePopupParam<ExampleUIAttPromptPopupParam>("TemplateUIAttPromptPopup");

public class ExampleUIAttPromptPopupModel : ExamplePopupModel<ExampleUIAttPromptPopupParam>;

public class ExampleUIAttPromptPopupState : ExamplePopupState<ExampleUIAttPromptPopupModel, ExampleUIAttPromptPopupView>;

public class ExampleUIAttPromptPopupView : ExamplePopupView<ExampleUIAttPromptPopupModel>
{
    public override void OnCloseClick()
    {
        Model.Param.IsLockClose = false;
        base.OnCloseClick();
        Model.Param.Confirm();
    }
}
