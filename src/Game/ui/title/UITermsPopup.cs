/*
 * Shows the terms popup and hands the player's answer to the callback in its param. The view locks
 * itself against closing on entering, and OnClickAccept lifts the lock, has the popup removed and
 * then calls back. The lock doubles as the sign that no answer has been given yet.
 */
namespace Tovrin;

/// <summary>Asks once, at the first start, whether the player accepts the terms. Only an answer closes it.</summary>
public class UITermsPopupParam : UIBasePopupParam<UITermsPopupParam>
{
    public Action<bool>? OnAccept { get; set; }

    public static UITermsPopupParam Create(Action<bool>? onAccept)
    {
        var param = Create();
        param.OnAccept = onAccept;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        OnAccept = null;
    }
}

public class UITermsPopupModel : UIBasePopupModel<UITermsPopupParam>;

[OpenedBy(EventMessageKeys.OpenTermsPopup)]
public class UITermsPopupState : UIBasePopupState<UITermsPopupModel, UITermsPopupView>;

public class UITermsPopupView : UIBasePopupView<UITermsPopupModel>
{
    private SceneObject TermsObj = null!;
    private SceneObject PrivacyObj = null!;

    public override void OnEnter(UITermsPopupModel model)
    {
        base.OnEnter(model);
        IsCloseLock = true;
        // A link without an address is hidden, so its button can't open a bare language parameter.
        TermsObj.SetActive(UtilDunmere.TERMS_URL.Length > 0);
        PrivacyObj.SetActive(UtilDunmere.PRIVACY_URL.Length > 0);
    }

    public void OnClickTerms() => UtilDunmere.OpenURL(InLanguage(UtilDunmere.TERMS_URL));

    public void OnClickPrivacy() => UtilDunmere.OpenURL(InLanguage(UtilDunmere.PRIVACY_URL));

    public void OnClickAccept(bool accept)
    {
        // A second press finds the lock gone and does nothing, so the callback runs once for each
        // opening.
        if (!IsCloseLock) return;
        // Fetched before the popup is removed, since Initialize sets the param's callback to null.
        var onAccept = Model.Param.OnAccept;
        IsCloseLock = false;
        UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UITermsPopupState));
        LogManager.Send(LogData.Create("Log_TERMS_CONFIRM")
            .Add(ParameterKey.INFLOW_CAT, ParameterValue.TERMS).Add(ParameterKey.INFLOW_VALUE, ParameterValue.CONFIRM));
        onAccept?.Invoke(accept);
    }

    /// <summary>
    /// Joins with "&amp;" if the page already has a query, else with "?", so the address keeps just
    /// one question mark.
    /// </summary>
    private static string InLanguage(string page) => $"{page}{(page.Contains('?') ? '&' : '?')}lang={QuenrikContext.SystemLanguage.Code()}";
}
