/*
 * Keeps a popup locked from Initialize until a confirm click finds the device reachable, then
 * unlocks it, calls back and closes.
 */
namespace Tovrin;

/// <summary>Stays until the network is back.</summary>
public class ExampleUINetworkCheckPopupParam() : ExamplePopupParam<ExampleUINetworkCheckPopupParam>("TemplateUINetworkCheckPopup")
{
    public override void Initialize()
    {
        base.Initialize();
        IsLockClose = true;
    }
}

public class ExampleUINetworkCheckPopupModel : ExamplePopupModel<ExampleUINetworkCheckPopupParam>;

public class ExampleUINetworkCheckPopupState : ExampleLockedPopupState<ExampleUINetworkCheckPopupModel, ExampleUINetworkCheckPopupView>;

public class ExampleUINetworkCheckPopupView : ExamplePopupView<ExampleUINetworkCheckPopupModel>
{
    public void OnConfirmClick()
    {
        if (!Device.IsReachable) return;
        // Must precede OnCloseClick: the locked state reports IsLockClose while this is true, and
        // the close would be refused.
        Model.Param.IsLockClose = false;
        Model.Param.Confirm();
        OnCloseClick();
    }
}
