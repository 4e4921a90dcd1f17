using Tovrin.Protocol;

namespace Tovrin;

/// <summary>Signing in with an identity, linking one to this account, and changing to the account that has it.</summary>
public sealed partial class APIManager
{
    private Action<bool>? signInCallback;

    /// <summary>Replaces this device's game by that of the account that the identity belongs to.</summary>
    public void GoogleSignIn(Action<bool> callback, string eventName) => Ask(LOGIN_TYPE.GOOGLE, callback, eventName, SignInAsync);

    public void AppleSignIn(Action<bool> callback, string eventName) => Ask(LOGIN_TYPE.APPLE, callback, eventName, SignInAsync);

    /// <summary>Links an identity to this account.</summary>
    public void GoogleConnect(Action<bool> callback, string eventName) => Connect(LOGIN_TYPE.GOOGLE, callback, eventName);

    public void AppleConnect(Action<bool> callback, string eventName) => Connect(LOGIN_TYPE.APPLE, callback, eventName);

    /// <summary>Takes the game of another account over. If that fails, everything is as before.</summary>
    public Task<bool> LoadPlayerData(LOGIN_TYPE loginType, string token) => SignInAsync(loginType, token);

    private void Connect(LOGIN_TYPE type, Action<bool> callback, string eventName)
    {
        if (IsLinked(type)) callback(true);
        else Ask(type, callback, eventName, ConnectAsync);
    }

    /// <summary>A new request takes the place of one that still waits.</summary>
    private void Ask(LOGIN_TYPE type, Action<bool> callback, string eventName, Func<LOGIN_TYPE, string, Task<bool>> next)
    {
        signInCallback = callback;
        Action<string> got = credential => AnswerAsync(type, credential, next).Forget();
        if (type == LOGIN_TYPE.GOOGLE) FirebaseManager.Instance.SignInWithGoogle(got, eventName);
        else AppleSignInManager.Instance.Login(got, eventName);
    }

    private async Task AnswerAsync(LOGIN_TYPE type, string credential, Func<LOGIN_TYPE, string, Task<bool>> next)
    {
        var success = false;
        try
        {
            var isRefused = credential.Length == 0 || credential == FirebaseManager.Canceled || credential.Contains(FirebaseManager.Error, StringComparison.Ordinal);
            success = !isRefused && await next(type, credential);
        }
        catch (ClientErrorCodeException refusal)
        {
            Log.Error($"@@@@@ {type} Error  {(int)refusal.ErrorCode}");
            UIManager.ShowToast(UtilDunmere.Localize("LocalizeUICommon000008"));
        }
        catch (Exception failure) when (IsNoAnswer(failure))
        {
            Log.Error(failure.Message);
            UIManager.ShowToast(UtilDunmere.Localize("LocalizeUICommon000008"));
        }
        finally
        {
            UIManager.Instance.HideLoading();
            signInCallback?.Invoke(success);
        }
    }

    private async Task<bool> SignInAsync(LOGIN_TYPE type, string credential)
    {
        if (await SwitchAsync(type, credential) is not { } player) return false;
        await GreetAsync(player);
        // A player who signs in at the title has had no other login.
        LiveField.Party?.RegisterLoginAfterRepeatProcessors();
        return true;
    }

    private async Task<bool> ConnectAsync(LOGIN_TYPE type, string credential)
    {
        ConnectToken = credential;
        SetLinked(type, true);
        // It begins here, where name and password are known: the player may take all night to write them.
        var busy = Busy();
        try
        {
            if (type == LOGIN_TYPE.GOOGLE) await ApiClient.GoogleConnectAsync(credential, overwrite: false);
            else await ApiClient.AppleConnectAsync(credential, overwrite: false);
        }
        catch
        {
            SetLinked(type, false);
            throw;
        }
        finally
        {
            busy.Dispose();
        }
        // The identity may belong to another account: then the player chooses between both games first.
        await Delay.Until(() => UIStateManager.Instance.GetCurState()?.FindSubPopup(typeof(UIDataComparisonPopupState)) is null);
        await Delay.NextFrame();
        UserDataManager.Instance.OnSaveData(UserDataType.USER);
        return IsLinked(type);
    }

    /// <summary>No save meets the change of accounts, and the device keeps the former account's key until the new game is in its file.</summary>
    private async Task<PlayerRecord?> SwitchAsync(LOGIN_TYPE type, string token)
    {
        var saves = UserDataAPIManager.Instance;
        using var turn = await saves.TakeTurnAsync();
        var before = Identity.Of(this);
        PlayerRecord? player = null;
        ApiClient.KeepsRefreshToken = false;
        try
        {
            var tokens = type switch
            {
                LOGIN_TYPE.GOOGLE => await ApiClient.GoogleSignInAsync(token),
                LOGIN_TYPE.APPLE => await ApiClient.AppleSignInAsync(token),
                _ => await ApiClient.RefreshTokens(token),
            };
            if (string.IsNullOrEmpty(tokens.RefreshToken)) return null;
            saves.ForgetCopy();
            UserID = tokens.UserId;
            player = await LoadPlayerAsync(tokens, type, force: true);
            if (player is not null) FirebaseManager.Instance.SetUserID(tokens.UserId);
            return player;
        }
        finally
        {
            ApiClient.KeepsRefreshToken = true;
            if (player is null) before.PutBack(this);
        }
    }

    private static bool IsLinked(LOGIN_TYPE type) => UserDataManager.User is { } user && (type == LOGIN_TYPE.GOOGLE ? user.ggLogin : user.apLogin);

    private static void SetLinked(LOGIN_TYPE type, bool linked)
    {
        if (UserDataManager.User is not { } user) return;
        if (type == LOGIN_TYPE.GOOGLE) user.ggLogin = linked;
        else user.apLogin = linked;
    }

    /// <summary>Who the player is, here and on the server.</summary>
    private sealed record Identity(
        string? AccessToken, string? ClientUserId, string RefreshToken, string? UserId, bool Google, bool Apple, bool HadAccount, object? Copy)
    {
        public static Identity Of(APIManager manager) => new(
            manager.ApiClient.AccessToken, manager.ApiClient.UserId, PlayerPrefsManager.RefreshToken, manager.UserID,
            IsLinked(LOGIN_TYPE.GOOGLE), IsLinked(LOGIN_TYPE.APPLE), Preferences.Switch(UserDataManager.ACCOUNT), UserDataAPIManager.Instance.RememberCopy());

        public void PutBack(APIManager manager)
        {
            manager.ApiClient.OnAccessTokenChanged(AccessToken);
            manager.ApiClient.OnUserIdChanged(ClientUserId);
            manager.UserID = UserId;
            PlayerPrefsManager.RefreshToken = RefreshToken;
            SetLinked(LOGIN_TYPE.GOOGLE, Google);
            SetLinked(LOGIN_TYPE.APPLE, Apple);
            Preferences.Set(UserDataManager.ACCOUNT, HadAccount);
            UserDataAPIManager.Instance.PutBackCopy(Copy);
        }
    }
}
