/*
 * Opens a page through Services.WebPages as soon as the popup enters, then stays so that the
 * player can open it again. The top bar is hidden from OnEnter to OnExit, and OnClickClose asks
 * the state manager to remove the popup.
 */
namespace Tovrin;

/// <summary>A web page beside the game.</summary>
public class UIPopupWebViewParam : UIBasePopupParam<UIPopupWebViewParam>
{
    public string url { get; private set; } = "";

    public static UIPopupWebViewParam Create(string url)
    {
        var param = Create();
        param.url = url;
        return param;
    }
}

public class UIPopupWebViewModel : UIBasePopupModel<UIPopupWebViewParam>;

[OpenedBy(EventMessageKeys.OpenPopWebView, blur: true)]
public class UIPopupWebViewState : UIBasePopupState<UIPopupWebViewModel, UIPopupWebViewView>;

public class UIPopupWebViewView : UIBasePopupView<UIPopupWebViewModel>
{
    private string _address = "";
    private bool _hadTopBar;

    public override void OnEnter(UIPopupWebViewModel model)
    {
        base.OnEnter(model);
        IsCloseLock = true;
        (_hadTopBar, WorldBehind.IsTopBarShown) = (WorldBehind.IsTopBarShown, false);
        _address = model.Param.url;
        OnClickOpen();
    }

    /// <summary>Once more, for those who have closed the page.</summary>
    public void OnClickOpen() => Services.WebPages.Open(_address);

    public override void OnExit()
    {
        // The earlier state comes back rather than a plain true, so a bar that was already hidden
        // stays hidden.
        WorldBehind.IsTopBarShown = _hadTopBar;
        base.OnExit();
    }

    public void OnClickClose()
    {
        // The lock that OnEnter set is lifted before the removal is asked for.
        IsCloseLock = false;
        UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UIPopupWebViewState));
    }
}
