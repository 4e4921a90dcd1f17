/*
 * Decides what becomes of a status 400 answer that carries an error code, once RequestAsync has
 * sorted out purchases and other statuses. The first DispatchErrorAsync parses the error and
 * throws the codes that the sign-in handles; the second picks a reaction by code. A caller then
 * gets default, a value read from the error body, or an exception, or the game ends at a prompt.
 * Codes that no case takes are tried as partner toasts before they end the game.
 */
using System.Text.Json;
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>What each error code of a general request does to the game, and what the caller gets.</summary>
public sealed partial class HttpApiClient
{
    private async Task<T?> DispatchErrorAsync<T>(string path, Reply reply)
    {
        try
        {
            var error = Wire.Read<ErrorResponse>(reply.Text)!;
            if (IsForCaller(path, error.ErrorCode)) throw new ClientErrorCodeException(error.ErrorCode, error.Description, error.Parameter);
            // The await has to stay inside the try: an error body that cannot be read as T fails
            // in there, and the catch turns it into the quit prompt.
            return await DispatchErrorAsync<T>(path, reply, error);
        }
        catch (Exception failure) when (failure is not (ClientErrorCodeException or HttpStatusCodeException or OperationCanceledException))
        {
            Log.Error($"{failure}\n{reply.Text}");
            await WaitQuit(ErrorCode.REQUEST_BODY_NOT_SERIALIZABLE);
            throw;
        }
    }

    /// <summary>Refused tokens and credentials have a way on that only the sign-in knows.</summary>
    private static bool IsForCaller(string path, ErrorCode code) => code switch
    {
        ErrorCode.INVALID_TOKEN or ErrorCode.EXPIRED_TOKEN or ErrorCode.NOT_EXISTS_ACCOUNT or ErrorCode.ACCOUNT_IS_DELETE_RESERVED => path == "/api/signin/refresh",
        ErrorCode.GOOGLE_AUTHENTICATION_FAIL or ErrorCode.INVALID_APPLE_TOKEN_ID =>
            path is "/api/signin/google" or "/api/signin/apple" || path.StartsWith("/api/connect/", StringComparison.Ordinal),
        _ => false,
    };

    private async Task<T?> DispatchErrorAsync<T>(string path, Reply reply, ErrorResponse error)
    {
        // The path tells which provider a connect request was for:
        // "/api/connect/google?overwrite=true" sets isGoogle only.
        var isGoogle = path.Contains("google", StringComparison.Ordinal);
        var isApple = path.Contains("apple", StringComparison.Ordinal);
        switch (error.ErrorCode)
        {
            case ErrorCode.OVERWRITEN_TOKEN or ErrorCode.APPLICATION_UPDATE_REQUIRED or ErrorCode.INVALID_PLAYDATA_VERSION:
                // Saves before the block is set, as the block is there to stop later saves.
                UserDataManager.Instance.SaveNow(yieldToServer: true);
                blockSaveUserDataFlag.SetBlock();
                await WaitQuit(error.ErrorCode);
                return default;

            case ErrorCode.ACCOUNT_IS_NOT_CONNECTED:
            // The condition belongs to CONNECT_REQUIRED alone. Without an initialised map that
            // code leaves the switch and ends at WaitQuit.
            case ErrorCode.CONNECT_REQUIRED when MapManager.IsValid() && MapManager.Instance.Init:
                return default;

            case ErrorCode.USERNAME_ALREADY_EXISTS:
                APIManager.Instance.Nickname = APIManager.NO_NICKNAME;
                await Delay.NextFrame();
                return GetResponse<T>(reply);

            case ErrorCode.PLAYDATA_SIGNATURE_MISMATCH:
                UserDataAPIManager.Instance.UpdateSignatureByError(ClientErrorCodeException.Read(reply.Text));
                return default;

            // Goes by the numeric order of the enum, so a code added between these two is answered
            // here as well. PostCouponAsync receives an object with the number as its one
            // property.
            case >= ErrorCode.NOT_EXISTS_COUPON and <= ErrorCode.COUPON_LIMITED:
                return Wire.Read<T>($$"""{"Error":{{(int)error.ErrorCode}}}""");

            case ErrorCode.ACCOUNT_CUTOFF or ErrorCode.CONNECT_ACCOUNT_CUTOFF:
                await ShowBlockedAsync(error);
                return default;

            // Has to stand before the next case, which takes the same code for paths that name
            // neither provider.
            case ErrorCode.ACCOUNT_ALREADY_AUTHENTICATION_CONNECTED when isGoogle || isApple:
                if (UserDataManager.User is { } user)
                {
                    // Or-ing only adds: a Google path sets ggLogin and leaves apLogin as it was.
                    user.ggLogin |= isGoogle;
                    user.apLogin |= isApple;
                }
                UserDataManager.Instance.OnSaveData(UserDataType.USER);
                Toast.Cheer("LocalizeUIOption000007");
                return Wire.Read<T>(reply.Text);

            case ErrorCode.AUTHENTICATION_ID_ANOTHER_ACCOUNT_CONNECTED or ErrorCode.ACCOUNT_ALREADY_AUTHENTICATION_CONNECTED:
                await CompareAccountsAsync(isGoogle ? LOGIN_TYPE.GOOGLE : isApple ? LOGIN_TYPE.APPLE : null);
                return GetResponse<T>(reply);

            case ErrorCode.IAP_VERIFY_ERROR:
                await Delay.NextFrame();
                return GetResponse<T>(reply);

            case ErrorCode.INVALID_ACCESS_TOKEN:
                return GetResponse<T>(reply);
        }

        // These refusals are told apart by name, not by number. The caller still gets the error
        // body read as T, so a result alone does not prove success.
        if (PartnerToast(error.ErrorCodeName) is { } toast)
        {
            UIManager.ShowToast(UtilDunmere.Localize(toast));
            return GetResponse<T>(reply);
        }
        await WaitQuit(error.ErrorCode);
        return default;
    }

    private static string? PartnerToast(string? errorCodeName) => errorCodeName switch
    {
        "NOT_FOUND" => "LocalizeSeasonEventToast000015",
        "FULL" => "LocalizeSeasonEventToast000016",
        "ALREADY_PARTNER" => "LocalizeSeasonEventToast000017",
        "INVALID_UKEY" => "LocalizeSeasonEventToast000014",
        _ => null,
    };

    /// <summary>The game on this device begins anew, but the device keeps its login.</summary>
    private Task ShowBlockedAsync(ErrorResponse error)
    {
        // A missing parameter or key leaves null here, and the prompt then shows the word "null".
        var userId = (string?)error.Parameter?["UserId"];
        var reason = (string?)error.Parameter?["Message"]?["reason"];
        if (error.Parameter is not null) Log.Error($"ID : {userId}\nReason:{reason}");
        ResetGame();
        blockSaveUserDataFlag.SetBlock();
        return FinalPrompt.ShowAsync(
            UtilDunmere.Localize("LocalizeUICommon000031"),
            UtilDunmere.LocalizeFormat("LocalizeUICommon000032", reason ?? "null", userId ?? "null"),
            () =>
            {
                // Clears again on confirmation, so that nothing the game changed behind the open
                // prompt outlives it.
                ResetGame();
                HostApplication.EndNow();
            });
    }

    private static void ResetGame()
    {
        // Read before InitDatas and put back before the save, so the login survives whatever
        // InitDatas does to it.
        var refreshToken = PlayerPrefsManager.RefreshToken;
        UserDataManager.Instance.InitDatas();
        PlayerPrefsManager.RefreshToken = refreshToken;
        UserDataManager.Instance.SaveNow(yieldToServer: true, delete: true);
    }
}
