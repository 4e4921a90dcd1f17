/*
 * Runs the account side of the settings: linking, deleting after two questions, and saving by hand
 * to the server. OnRefresh draws the link buttons from the user's data, and OnLinked calls it
 * again once a connection attempt has ended. SaveByHand is static and keeps its time stamp in
 * UserDataManager, so its pause holds beyond the life of this popup.
 */
namespace Tovrin;

/// <summary>Linking, saving by hand, and deleting.</summary>
public partial class UIOptionPopupView
{
    /// <summary>
    /// Both pauses are in seconds, as they are reckoned with Unix time.
    /// </summary>
    private const int SavePause = 60;
    private const int PauseAfterFailure = 10;

    private SceneObject LoginObj = null!;
    private UIButtonBase GoogleBtn = null!;
    private Label GoogleBtnText = null!;
    private Label PromiseText = null!;

    /// <summary>Only in layouts for devices that know the second kind of identity.</summary>
    public UIButtonBase? AppleBtn { get; set; }

    public Label? AppleBtnText { get; set; }

    private static APIManager Api => APIManager.Instance;

    public override void OnRefresh()
    {
        PromiseText.Key = UILoginPopupView.Promise;
        ShowLink(GoogleBtn, GoogleBtnText, UserDataManager.User.ggLogin);
        ShowLink(AppleBtn, AppleBtnText, UserDataManager.User.apLogin);
    }

    public void OnActiveLogin(bool value) => LoginObj.SetActive(value);

    public void OnClickGoogleConnect()
    {
        if (!Api.AsynServer) Api.GoogleConnect(OnLinked, UILoginPopupParam.SettingsKey);
    }

    public void OnClickAppleConnect()
    {
        if (!Api.AsynServer) UIManager.ShowToast(UtilDunmere.Localize("LocalizeUIOption000018"));
    }

    public void OnClickDeleteAccount()
    {
        if (!APIManager.IsInternetConnected(isToast: true) || Api.AsynServer) return;
        var title = UtilDunmere.Localize("LocalizeUIOption000011");
        // Only a yes to both questions reaches Api.DeleteAccount: this one opens the next through
        // AskAgain. The empty lambdas are there to give each question its cancel button.
        UIStateManager.Send(EventMessageKeys.OpenOkCancelPopup, UIOkCancelPopupParam.Create(title, UtilDunmere.Localize("LocalizeUILogin000006"), AskAgain, () => { }));

        void AskAgain() => UIStateManager.Send(
            EventMessageKeys.OpenDeletePopup, UIDeletelPopupParam.Create(title, UtilDunmere.Localize("LocalizeUILogin000007"), Api.DeleteAccount, () => { }));
    }

    public Task OnClickSave() => SaveByHand();

    /// <summary>At most once a minute, from whichever screen.</summary>
    internal static async Task SaveByHand()
    {
        var data = UserDataManager.Instance;
        // Seconds still to wait: after a save at 1000, a touch at 1045 gives 1000 + 60 - 1045 =
        // 15, and a toast instead of a save.
        var left = data.OPTION_SERVER_DATA_SAVE_TIME + SavePause - APIManager.GetNowUnixTime();
        if (left > 0)
        {
            UIManager.ShowToast(OfferTime.Left(UtilDunmere.GetSecondsText(left)));
            return;
        }
        // Stamped before the upload is awaited, so that a second touch meanwhile is turned away.
        data.OPTION_SERVER_DATA_SAVE_TIME = APIManager.GetNowUnixTime();
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        if (await ServerSave.Upload("OPTION_SAVE")) return;
        UIManager.ShowToast(UtilDunmere.Localize("LocalizeUICommon000008"));
        // Sets the stamp back so that only 10 seconds remain: a failure at 2000 stores 1950, and
        // 1950 + 60 - 2000 = 10.
        data.OPTION_SERVER_DATA_SAVE_TIME = APIManager.GetNowUnixTime() - SavePause + PauseAfterFailure;
    }

    private void OnLinked(bool success)
    {
        UIManager.Instance.HideLoading();
        if (success)
        {
            Preferences.Set(UserDataManager.ACCOUNT, true);
            Toast.Cheer("LocalizeUIOption000007");
        }
        // The popup may be gone by the time the answer comes. The loading cover and the stored
        // preference are dealt with before this, as they don't depend on it.
        if (IsDestroyed) return;
        OnActiveLogin(false);
        OnRefresh();
    }

    private static void ShowLink(UIButtonBase? button, Label? caption, bool isLinked)
    {
        button?.IsEnabled = !isLinked;
        caption?.Key = isLinked ? "LocalizeUIOption000007" : "LocalizeUIOption000010";
    }
}
