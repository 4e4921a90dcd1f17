/*
 * Shows links to the terms of use and the privacy policy, and stays locked until the player
 * confirms. The lock lives in the param: Initialize sets it, the view hides the close button by
 * it, and confirming lifts it.
 */
namespace Tovrin;

/// <summary>Can't be closed before it is confirmed.</summary>
public class ExampleUITermsAgreePopupParam() : ExamplePopupParam<ExampleUITermsAgreePopupParam>("TemplateUITermsAgreePopup")
{
    public override void Initialize()
    {
        base.Initialize();
        IsLockClose = true;
    }
}

public class ExampleUITermsAgreePopupModel : ExamplePopupModel<ExampleUITermsAgreePopupParam>;

public class ExampleUITermsAgreePopupState : ExampleLockedPopupState<ExampleUITermsAgreePopupModel, ExampleUITermsAgreePopupView>;

public class ExampleUITermsAgreePopupView : ExamplePopupView<ExampleUITermsAgreePopupModel>
{
    private SceneObject btnClose = null!;

    public override void OnRefresh() => btnClose.SetActive(!Model.Param.IsLockClose);

    public void OnTermsOfUseClick() => UtilDunmere.OpenURL(UtilDunmere.TERMS_URL);

    public void OnPrivacyPolicyClick() => UtilDunmere.OpenURL(UtilDunmere.PRIVACY_URL);

    public void OnConfirmClick()
    {
        // Lifted before OnRefresh, which reads it to bring the close button back.
        Model.Param.IsLockClose = false;
        OnRefresh();
        Model.Param.Confirm();
    }
}
