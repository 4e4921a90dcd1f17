/*
 * Asks for a last confirmation and then carries out the choice between two games. OnClickOk locks
 * the popup and starts ConnectAsync, which either links the account to this device's game or loads
 * the account's game in its place. Both ways use the ConnectToken held by APIManager and report
 * success as a bool. Success closes the popups that led here, while failure shows a toast and
 * leaves them open for another try.
 */
namespace Tovrin;

/// <summary>The last question before one of two games is given up.</summary>
public class UIDataSelectPopupParam : UIBasePopupParam<UIDataSelectPopupParam>
{
    public LOGIN_TYPE LoginType { get; private set; }

    /// <summary>True keeps this device's game, false loads the account's.</summary>
    public bool OverWrite { get; private set; }

    public static UIDataSelectPopupParam Create(LOGIN_TYPE loginType, bool overwrite)
    {
        var param = Create();
        (param.LoginType, param.OverWrite) = (loginType, overwrite);
        return param;
    }

    public override void Sample(SampleContent content) => OverWrite = content == SampleContent.Usual;
}

public class UIDataSelectPopupModel : UIBasePopupModel<UIDataSelectPopupParam>;

[OpenedBy(EventMessageKeys.OpenDataSelectdPopup)]
public class UIDataSelectPopupState : UIBasePopupState<UIDataSelectPopupModel, UIDataSelectPopupView>;

public class UIDataSelectPopupView : UIBasePopupView<UIDataSelectPopupModel>
{
    private Label DescText = null!;
    private UIWaitBtn ConfirmBtn = null!;

    public override void OnEnter(UIDataSelectPopupModel model)
    {
        base.OnEnter(model);
        DescText.Key = model.Param.OverWrite ? "LocalizeUIShell000045" : "LocalizeUIShell000046";
        ConfirmBtn.Initialize(OnClickOk);
    }

    /// <summary>While it connects it can neither be pressed again nor closed; after a failure it can.</summary>
    public void OnClickOk()
    {
        // The close lock also serves as the guard against a second press. It is set before the
        // first await, so two requests can't run at once.
        if (IsCloseLock) return;
        IsCloseLock = true;
        UIManager.Instance.ShowLoading();
        ConnectAsync(Model.Param.LoginType, Model.Param.OverWrite).Forget();
    }

    /// <summary>
    /// The result stays false if a request throws, so a caught failure and a refused load end in
    /// the same toast.
    /// </summary>
    private async Task ConnectAsync(LOGIN_TYPE type, bool overwrite)
    {
        var isDone = false;
        try
        {
            isDone = await (overwrite ? KeepThisGameAsync(type) : LoadOtherGameAsync(type));
        }
        catch (Exception failure) when (failure is ClientErrorCodeException || APIManager.IsNoAnswer(failure))
        {
            Log.Warning("The account was not linked: " + failure.Message);
        }
        finally
        {
            // Runs on every way out, also for exceptions that the filter above doesn't catch;
            // without it the popup would stay locked under the loading cover.
            UIManager.Instance.HideLoading();
            IsCloseLock = false;
        }
        if (!isDone)
        {
            UIManager.ShowToast(UtilDunmere.Localize("LocalizeUICommon000008"));
            return;
        }
        CameraManager.HideBlur();
        // Removed by type, since the options and the comparison may still be open beneath this
        // popup.
        foreach (var popup in (Type[])[typeof(UIOptionPopupState), typeof(UIDataComparisonPopupState), typeof(UIDataSelectPopupState)])
            UIStateManager.Send(EventMessageKeys.RemoveTypePopup, popup);
    }

    /// <summary>
    /// Sends the token with overwrite set. A failed request throws, so the preference and the save
    /// below it are reached only after the server has accepted.
    /// </summary>
    private static async Task<bool> KeepThisGameAsync(LOGIN_TYPE type)
    {
        var (client, token) = (APIManager.Instance.ApiClient, APIManager.Instance.ConnectToken ?? "");
        if (type == LOGIN_TYPE.GOOGLE) await client.GoogleConnectAsync(token, overwrite: true);
        else if (type == LOGIN_TYPE.APPLE) await client.AppleConnectAsync(token, overwrite: true);
        else return true;
        Preferences.Set(UserDataManager.ACCOUNT, true);
        LinkedAccount.Save(type, $"DATA_SELECT_OVERWRITE_{type}");
        return true;
    }

    /// <summary>
    /// Returns false before touching the map, the heroes or the preference if the load doesn't
    /// succeed.
    /// </summary>
    private static async Task<bool> LoadOtherGameAsync(LOGIN_TYPE type)
    {
        if (!await APIManager.Instance.LoadPlayerData(type, APIManager.Instance.ConnectToken ?? "")) return false;
        // The map and the heroes were built from the previous game, so they are refreshed after
        // the load, but only where their managers exist.
        if (MapManager.IsValid()) MapManager.Instance.ReLoadMap();
        if (HeroManager.IsValid()) HeroManager.Instance.SetDirty();
        Preferences.Set(UserDataManager.ACCOUNT, true);
        return true;
    }
}
