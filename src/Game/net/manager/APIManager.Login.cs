using System.Text.Json;
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>Puts the player on the server when the game starts.</summary>
public sealed partial class APIManager
{
    private const double RetrySeconds = 5;
    private const double TokenSeconds = 10;

    /// <summary>Whether the last login made a guest account.</summary>
    private bool guest;

    /// <summary>Goes on until it succeeds; then, once, it calls <paramref name="onComplete"/>.</summary>
    public void Login(Action? onComplete = null)
    {
        Run().Forget();

        async Task Run()
        {
            await LoginAsync();
            onComplete?.Invoke();
        }
    }

    /// <summary>Ends when the player is signed in and his game is loaded.</summary>
    public async Task LoginAsync()
    {
        // Each time from the sign-in on: the server may have been put back to a day before this account, and then takes no token of it.
        PlayerRecord? player;
        while ((player = await SignInAndLoadAsync()) is null) await WaitForNetworkAsync();
        SaveMigration.MoveToPresets(UserDataManager.UserData);
        await GreetAsync(player);
        if (guest) LogLogin(ParameterValue.LOADING, ParameterValue.GUEST, ParameterValue.SUCCESS);
    }

    private async Task<PlayerRecord?> SignInAndLoadAsync()
    {
        var tokens = await SignInAtStartAsync();
        UserID = tokens.UserId;
        FirebaseManager.Instance.SetUserID(tokens.UserId);
        if (string.IsNullOrEmpty(tokens.AccessToken))
        {
            await Delay.RealSeconds(TokenSeconds);
            await ApiClient.WaitQuit(ErrorCode.INVALID_ACCESS_TOKEN);
        }
        return await GetPlayerData(tokens, guest ? LOGIN_TYPE.GUEST : LOGIN_TYPE.REFRESH, force: false);
    }

    /// <summary>What a player gets after each sign-in. Without it the game can be played all the same.</summary>
    private async Task GreetAsync(PlayerRecord player)
    {
        await TryAsync("Coupons", () => PostCouponAsync(player.ReceivedCoupons));
        await TryAsync("The summary", UpdateSummary);
        await TryAsync("The rankings", () => UpdateRanking(true, -1));
        UserDataManager.UserEvent.SettleRanks().Forget();
    }

    private static async Task TryAsync(string what, Func<Task> step)
    {
        try
        {
            await step();
        }
        catch (Exception failure) when (failure is ClientErrorCodeException || IsNoAnswer(failure))
        {
            Log.Error($"{what} left out at the sign-in: {failure.Message}");
        }
    }

    internal static void LogLogin(string category, string type, string detail, string? error = null)
    {
        var log = LogData.Create("Log_LOGIN").Add(ParameterKey.LOGIN_CAT, category).Add(ParameterKey.LOGIN_TYPE, type).Add(ParameterKey.DTL, detail);
        LogManager.Send(error is null ? log : log.Add(ParameterKey.ERROR, error));
    }

    private async Task<AuthenticationTokens> SignInAtStartAsync()
    {
        if (PlayerPrefsManager.RefreshToken is { Length: > 0 } refreshToken)
        {
            // Only the server's word ends an account. After any other failure a guest sign-in would overwrite the only key to it.
            while (true)
            {
                try
                {
                    return await ApiClient.RefreshTokens(refreshToken);
                }
                catch (ClientErrorCodeException refusal)
                {
                    Log.Error($"@@@@@ RefreshTokens Error  {(int)refusal.ErrorCode}");
                    PlayerPrefsManager.RefusedRefreshToken = refreshToken;
                    break;
                }
                catch (Exception failure) when (IsNoAnswer(failure))
                {
                    Log.Error(failure.Message);
                    await WaitForNetworkAsync();
                }
            }
        }
        else if (await TryGuestSignInAsync() is { } tokens)
        {
            guest = true;
            return tokens;
        }

        guest = false;
        while (true)
        {
            Log.Info("@@@@@ Retry Guest Login");
            var tokens = await TryGuestSignInAsync();
            await Delay.RealSeconds(RetrySeconds);
            if (tokens is null) continue;
            guest = true;
            return tokens;
        }
    }

    private async Task<AuthenticationTokens?> TryGuestSignInAsync()
    {
        try
        {
            return await ApiClient.GuestSignInAsync();
        }
        catch (ClientErrorCodeException refusal)
        {
            Log.Error($"@@@@@ GuestSignInAsync Error  {(int)refusal.ErrorCode}");
        }
        catch (Exception failure) when (IsNoAnswer(failure))
        {
            Log.Error($"@@@@@ HttpStatusCodeException Error  {failure.Message}");
        }
        return null;
    }

    /// <summary>Shows that the server can't be reached; after the player has seen it, some seconds pass.</summary>
    private static async Task WaitForNetworkAsync()
    {
        await UIStateManager.Instance.WaitOkPopupCloseAsync(UtilDunmere.Localize("LocalizeUICommon000018"), UtilDunmere.Localize("LocalizeUICommon000019"));
        await Delay.RealSeconds(RetrySeconds);
    }

    /// <summary>No answer, or one that nobody can read.</summary>
    internal static bool IsNoAnswer(Exception failure) => failure is HttpStatusCodeException or JsonException or FormatException or InvalidDataException;
}
