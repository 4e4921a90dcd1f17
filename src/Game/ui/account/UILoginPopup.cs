namespace Tovrin;

/// <summary>Signs in with an account, or links one to the game on this device.</summary>
public class UILoginPopupParam : UIBasePopupParam<UILoginPopupParam>
{
    public const string SettingsKey = "SETTING_CONNECT";

    /// <summary>Where the player came from, for the statistics.</summary>
    public string Key { get; set; } = SettingsKey;

    /// <summary>True links, false signs in.</summary>
    public bool Connect { get; set; }

    public Action<bool>? OnSuccess { get; set; }

    public static UILoginPopupParam Create(string key, bool connect, Action<bool>? onSuccess)
    {
        var param = Create();
        (param.Key, param.Connect, param.OnSuccess) = (key, connect, onSuccess);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (Key, Connect, OnSuccess) = (SettingsKey, true, null);
    }

    public override void Sample(SampleContent content) => Connect = content != SampleContent.Usual;
}

public class UILoginPopupModel : UIBasePopupModel<UILoginPopupParam>;

[OpenedBy(EventMessageKeys.OpenLoginPopup, blur: true)]
public class UILoginPopupState : UIBasePopupState<UILoginPopupModel, UILoginPopupView>;

public class UILoginPopupView : UIBasePopupView<UILoginPopupModel>
{
    private Label DescText = null!;

    /// <summary>What a link is good for. An account in the game's own server leads to no other computer.</summary>
    internal static string Promise => ServerAddresses.IsOwn ? "LocalizeUIAccount000010" : "LocalizeUILogin000001";

    public override void OnEnter(UILoginPopupModel model)
    {
        base.OnEnter(model);
        DescText.Key = model.Param.Connect ? Promise : "LocalizeUILogin000005";
    }

    public void OnClickGoogle() => Ask(LOGIN_TYPE.GOOGLE, APIManager.Instance.GoogleConnect, APIManager.Instance.GoogleSignIn);

    public void OnClickApple() => Ask(LOGIN_TYPE.APPLE, APIManager.Instance.AppleConnect, APIManager.Instance.AppleSignIn);

    private void Ask(LOGIN_TYPE type, Action<Action<bool>, string> link, Action<Action<bool>, string> signIn)
    {
        // The answer may come when the popup is closed and its parameters belong to another.
        var (isLink, onSuccess) = (Model.Param.Connect, Model.Param.OnSuccess);
        (isLink ? link : signIn)(OnAnswer, Model.Param.Key);

        void OnAnswer(bool success)
        {
            onSuccess?.Invoke(success);
            UIManager.Instance.HideLoading();
            if (!success) return;
            Preferences.Set(UserDataManager.ACCOUNT, true);
            if (!isLink) LinkedAccount.Save(type, $"LOGINPOPUP_{type}_SIGNIN");
            UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UILoginPopupState));
        }
    }
}
