/*
 * Opens mail, community and sharing from the settings, and decides which of their buttons are
 * seen. The community's address and the way it opens follow the chosen language, so ShowAddresses
 * runs with each ChangeLanguage.
 */
namespace Tovrin;

/// <summary>The ways out of the game: support, community, invitations. What has no address has no button.</summary>
public partial class UIOptionPopupView
{
    private SceneObject MailObj = null!;
    private SceneObject ShareObj = null!;
    private SceneObject ShareRewardObj = null!;
    private ActiveToggler communityToggler = null!;

    private static bool IsKorean => Option.SystemLanguage == SystemLanguage.Korean;

    internal static string CommunityAddress => IsKorean ? UtilDunmere.COMMUNITY_KR_URL : UtilDunmere.COMMUNITY_URL;

    public void OnClickMail() => UtilDunmere.OpenEmail(Api.UserID ?? "");

    public void OnClickCommunity() => OpenCommunity();

    internal static void OpenCommunity()
    {
        // Korean opens in a web view inside the game; other languages go through OpenURL.
        if (IsKorean) UIStateManager.Send(EventMessageKeys.OpenPopWebView, UIPopupWebViewParam.Create(CommunityAddress));
        else UtilDunmere.OpenURL(CommunityAddress);
    }

    public void OnClickShare()
    {
        // The lock also keeps a second touch from sharing twice; OnShared releases it.
        if (IsCloseLock) return;
        IsCloseLock = true;
        UIManager.Instance.ShowLoading();
        ShareManager.Instance.ShareFriend(SHARE_TYPE.OPTION, UserDataManager.User, ShareRewardObj.Position, OnShared, UtilDunmere.SHARE_URL);
    }

    private void OnShared(bool success)
    {
        // Only the redraw needs a living popup. The cover and the lock must go after a failure,
        // too, or the player would stay stuck.
        if (success && !IsDestroyed) ShowShare();
        UIManager.Instance.HideLoading();
        IsCloseLock = false;
    }

    private void ShowShare()
    {
        ShareRewardObj.SetActive(!UserDataManager.User.SR);
        ShareObj.SetActive(UserDataManager.User.Level >= ShareManager.OpenLv);
    }

    private void ShowAddresses()
    {
        MailObj.SetActive(UtilDunmere.Support_Email.Length > 0);
        communityToggler.Object.SetActive(CommunityAddress.Length > 0);
        communityToggler.SetToggle(IsKorean);
    }
}
