using System.Text.Json;
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>The server's copy of the player after a sign-in, and the end of an account.</summary>
public sealed partial class APIManager
{
    /// <summary>
    /// Reads the server's copy and decides between it and the game on this device. No save meets this: it holds the save queue's turn.
    /// </summary>
    /// <param name="force">The server's copy wins.</param>
    /// <returns>Nothing when it couldn't be read; then nothing has changed.</returns>
    public async Task<PlayerRecord?> GetPlayerData(AuthenticationTokens tokens, LOGIN_TYPE loginType, bool force)
    {
        using var turn = await UserDataAPIManager.Instance.TakeTurnAsync();
        return await LoadPlayerAsync(tokens, loginType, force);
    }

    private async Task<PlayerRecord?> LoadPlayerAsync(AuthenticationTokens tokens, LOGIN_TYPE loginType, bool force)
    {
        var saves = UserDataAPIManager.Instance;
        if (await ReadPlayerAsync() is not { } player) return null;
        saves.UpdatePlayerData(player.PlayData, player.Signature);

        if (player.PlayData is not { ValueKind: JsonValueKind.Object } game || !game.EnumerateObject().Any())
        {
            // A new account: this device's game fills it.
            if (UserDataManager.User is { } local) local.lastDay = GetNowUnixTime();
            ServerSave.Upload("GETPLAYERDATA_EMPTY").Forget();
        }
        else if (player.DataVersion > UserDataManager.DATA_VERSION)
        {
            await RefuseNewerGameAsync(player.DataVersion);
        }
        else if (UserDataManager.Instance.ConsiderServerCopy(game, player.DataVersion, force) == ServerCopyVerdict.Unreadable)
        {
            // A change of accounts is called off, and the player stays with the former one.
            if (force)
            {
                UIManager.ShowToast(UtilDunmere.Localize("LocalizeUIAccount000009"));
                return null;
            }
            await RefuseUnreadableGameAsync();
        }

        if (UserDataManager.User is { } user)
        {
            user.ggLogin = !string.IsNullOrEmpty(player.GoogleId) || loginType == LOGIN_TYPE.GOOGLE;
            user.apLogin = !string.IsNullOrEmpty(player.AppleId) || loginType == LOGIN_TYPE.APPLE;
        }
        if (loginType is LOGIN_TYPE.GOOGLE or LOGIN_TYPE.APPLE) Preferences.Set(UserDataManager.ACCOUNT, 1);
        // The token comes last: if the game ended before, the next start would bring the former game to the new account.
        if (!force) UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        if (!force || UserDataManager.Instance.SaveNow()) PlayerPrefsManager.RefreshToken = tokens.RefreshToken ?? "";
        return player;
    }

    private async Task<PlayerRecord?> ReadPlayerAsync()
    {
        try
        {
            var player = await ApiClient.GetPlayerAsync();
            if (!string.IsNullOrEmpty(player?.UserId)) return player;
            Log.Error("@@@@@ GetPlayerAsync Error  no player in the answer");
        }
        catch (ClientErrorCodeException refusal)
        {
            Log.Error($"@@@@@ GetPlayerAsync Error  {(int)refusal.ErrorCode}");
        }
        catch (Exception failure) when (IsNoAnswer(failure))
        {
            Log.Error(failure.Message);
        }
        return null;
    }

    /// <summary>The copy was written by a newer game, which this one would damage.</summary>
    private Task RefuseNewerGameAsync(int version)
    {
        _blockSaveUserDataFlag?.SetBlock();
        return FinalPrompt.ShowAsync(
            UtilDunmere.Localize("LocalizeUICommon000029"),
            UtilDunmere.LocalizeFormat("LocalizeUICommon000064", UserDataManager.DATA_VERSION, version),
            HostApplication.EndNow);
    }

    /// <summary>Nothing is saved over a copy that couldn't be read. A game on this device is played on, and saved here only.</summary>
    private async Task RefuseUnreadableGameAsync()
    {
        UserDataAPIManager.Instance.ForgetCopy();
        if (UserDataManager.User.IsPrologue())
        {
            _blockSaveUserDataFlag?.SetBlock();
            await SaveNotices.NothingToPlayAsync();
        }
        SaveNotices.ServerCopyUnreadable();
    }

    /// <summary>Deletes the account on the server, then the game here.</summary>
    public void DeleteAccount() => DeleteAccountAsync().Forget();

    private async Task DeleteAccountAsync()
    {
        using (new BlockLoadingScope(UIManager.Instance))
        {
            if (!await DeleteOnServerAsync())
            {
                UIManager.ShowToast(UtilDunmere.Localize("LocalizeUICommon000008"));
                return;
            }
            UserDataManager.Instance.InitDatas();
            UserDataManager.Instance.SaveNow(yieldToServer: true, delete: true);
            _blockSaveUserDataFlag?.SetBlock();
        }
        var deleted = UtilDunmere.Localize("LocalizeUIOption000011");
        UIStateManager.Instance.Open(UIOkCancelPopupParam.Tell(
            deleted,
            $"{deleted} {UtilDunmere.Localize("LocalizeUICommon000026")}\n{UtilDunmere.Localize("LocalizeUICommon000043")}",
            HostApplication.Quit));
    }

    private async Task<bool> DeleteOnServerAsync()
    {
        using var busy = Busy();
        try
        {
            if (UserDataManager.User.ggLogin) await ApiClient.GoogleConnectDeleteAsync();
            if (UserDataManager.User.apLogin) await ApiClient.AppleConnectDeleteAsync();
            await ApiClient.DeleteAccountAsync();
            return true;
        }
        catch (Exception failure) when (failure is ClientErrorCodeException || IsNoAnswer(failure))
        {
            Log.Error($"The account wasn't deleted: {failure.Message}");
            return false;
        }
    }
}
