/*
 * Fills the foot of the page and handles its buttons. ShowServices decides what is visible from
 * the player's level, the share reward and the addresses that exist, and the click methods pass
 * the work on to the option popup, the web view, the mail program or ShareManager. Sharing is the
 * one that reports back here, and _isSharing spans that wait.
 */
namespace Tovrin;

/// <summary>The foot of the profile: the account, and the ways to options, support and friends. What has no address has no button.</summary>
public partial class UIPortraitPopupView
{
    private Label IdText = null!;
    private Label VersionText = null!;
    private SceneObject ShareObj = null!;
    private SceneObject ShareRewardObj = null!;
    private SceneObject MailObj = null!;
    private SceneObject SupportObj = null!;
    private SceneObject CommunityObj = null!;
    private bool _isSharing;

    /// <summary>
    /// Worked out anew at each use, from the language in the player's options or, without options,
    /// that of the device.
    /// </summary>
    private static string SupportAddress => Oqupie_JWT.GetAddress(UserDataManager.UserOption?.SystemLanguage ?? SystemLanguages.OfDevice);

    public void OnClickCopy()
    {
        Pointer.Source?.Clipboard = IdText.Text;
        Toast.Cheer("LocalizeProfile_Copied");
    }

    public void OnClickOption() => UIStateManager.Send(EventMessageKeys.OpenOptionPopup);

    public Task OnClickOptionSave() => UIOptionPopupView.SaveByHand();

    public void OnClickMail() => UtilDunmere.OpenEmail(APIManager.Instance.UserID ?? "");

    public void OnClickSupport() => UIStateManager.Send(EventMessageKeys.OpenPopWebView, UIPopupWebViewParam.Create(SupportAddress));

    public void OnClickCommunity() => UIOptionPopupView.OpenCommunity();

    public void OnClickShare()
    {
        if (_isSharing) return;
        _isSharing = true;
        UIManager.Instance.ShowLoading();
        ShareManager.Instance.ShareFriend(SHARE_TYPE.OPTION, UserDataManager.User, ShareRewardObj.Position, _ =>
        {
            // The page may be gone by the time the answer comes. The loading screen is taken away
            // in either case; only the redraw needs a living page.
            _isSharing = false;
            UIManager.Instance.HideLoading();
            if (!IsDestroyed) ShowServices();
        }, UtilDunmere.SHARE_URL);
    }

    /// <summary>
    /// Runs at opening and after a share, not with the redraw of each second, so anything else that
    /// changes these conditions while the page is open must call it.
    /// </summary>
    private void ShowServices()
    {
        IdText.Text = $"UID: {APIManager.Instance.UserID}";
        var server = APIManager.SHOW_LEAGUE_ID == APIManager.LEAGUE_DEFAULT ? "Soft_1" : "Global_1";
        VersionText.Text = $"Version {GameVersion.Text}   {UtilDunmere.Localize("LocalizeUICommon000052")} : {server}";
        ShareObj.SetActive(UserDataManager.User.Level >= ShareManager.OpenLv);
        ShareRewardObj.SetActive(!UserDataManager.User.SR);
        MailObj.SetActive(UtilDunmere.Support_Email.Length > 0);
        SupportObj.SetActive(SupportAddress.Length > 0);
        CommunityObj.SetActive(UIOptionPopupView.CommunityAddress.Length > 0);
    }
}
