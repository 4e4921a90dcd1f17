namespace Tovrin;

public partial class UIStateManager
{
    /// <summary>What the back key asks when nothing is open: whether to leave.</summary>
    public static void PauseGame()
    {
        if (Clock.Scale == 0) return;
        Send(EventMessageKeys.OpenOkCancelPopup, UIOkCancelPopupParam.Create(
            UtilDunmere.Localize("LocalizeUICommon000044"), UtilDunmere.Localize("LocalizeUICommon000043"), HostApplication.Quit, static () => { }));
    }
}
