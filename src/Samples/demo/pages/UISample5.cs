namespace Tovrin;

public class UISample5Model : UIModel;

public class UISample5State() : UISamplePageState<UISample5Model, UISample5View>(static screen => screen.viewSample5);

/// <summary>The popup that the table tool writes. No message is routed to it, so it is put on the screen directly.</summary>
public class UISample5View : IUIBaseView<UISample5Model>
{
    public void OnTemplateClick() => UIStateManager.Instance.GetCurState()?.AddPopup(typeof(UISamplePopupState));
}
