/*
 * Turns a sign-in with the outside service into a credential. The interactive, silent and games
 * sign-ins differ only in the task they start; FinishAsync awaits it, logs how it ended, and has
 * ExchangeAsync trade the code for an access token. The callback then gets that token, or one of
 * the two constants here.
 */
using System.Text.Json.Serialization;
using Tovrin.Protocol;

namespace Tovrin;

public sealed partial class FirebaseManager
{
    /// <summary>What the callbacks of a sign-in get in place of a credential.</summary>
    public const string Canceled = "Canceled";

    /// <summary>
    /// Passed on only when a code was received but its exchange gave no token; a sign-in that fails
    /// earlier ends in Canceled.
    /// </summary>
    public const string Error = "Error";

    private sealed record Token([property: JsonPropertyName("access_token")] string? AccessToken);

    /// <summary>Lets the player sign in, and turns the result into a credential for the game server.</summary>
    /// <param name="callback">Gets the credential, "Canceled" or "Error"; once.</param>
    /// <param name="eventName">Where the player signs in, for the event log.</param>
    public void SignInWithGoogle(Action<string> callback, string eventName)
    {
        UIManager.Instance.ShowLoading();
        FinishAsync(Services.SignIn.SignInAsync(), callback, eventName).Forget();
    }

    /// <summary>
    /// Unlike SignInWithGoogle, this one and the next don't show the loading display.
    /// </summary>
    public void OnSignInSilently(Action<string> callback, string eventName) => FinishAsync(Services.SignIn.SignInSilentlyAsync(), callback, eventName).Forget();

    public void OnGamesSignIn(Action<string> callback, string eventName) => FinishAsync(Services.SignIn.SignInForGamesAsync(), callback, eventName).Forget();

    public async Task SignInWithGoogleOnFirebase(string identityToken) =>
        Log.Info(await Services.SignIn.SignInByIdentityAsync(identityToken) ? "Signed in by identity token" : "The identity token was refused");

    public void SignOutFromGoogle() => Services.SignIn.SignOut(disconnects: false);

    public void OnDisconnect() => Services.SignIn.SignOut(disconnects: true);

    private static async Task FinishAsync(Task<SignInAnswer> signIn, Action<string> callback, string eventName)
    {
        var answer = await signIn;
        // Without a code, Error tells two cases apart: null means the player gave up, and a text
        // means that the sign-in failed. Their two checks exclude each other, so the callback runs
        // once either way.
        if (answer.Code is null)
        {
            // Whoever has given up goes on at once.
            if (answer.Error is null) callback(Canceled);
            APIManager.LogLogin(eventName, ParameterValue.GOOGLE, ParameterValue.FAIL, answer.Error ?? Canceled);
            if (answer.Error is not null)
            {
                // The toast carries the reason, since the callback hears the same Canceled as when
                // the player gave up.
                UIManager.ShowToast($"SignIn Error : {answer.Error}\n{answer.Message}");
                callback(Canceled);
            }
            return;
        }
        var credential = await ExchangeAsync(answer.Code);
        if (credential is not null) APIManager.LogLogin(eventName, ParameterValue.GOOGLE, ParameterValue.SUCCESS);
        callback(credential ?? Error);
    }

    /// <summary>
    /// Gives null when the server refuses the code, can't be reached or sends unreadable JSON, and
    /// also when its reply holds no access_token; FinishAsync makes Error of that.
    /// </summary>
    private static async Task<string?> ExchangeAsync(string code)
    {
        var settings = QuenrikSDK.Settings.SignIn;
        using var hold = Clock.Hold();
        // A configured address wins; null or an empty one leads to the game server's own token
        // path.
        var server = settings.TokenAddress is { Length: > 0 } address ? address : ServerAddresses.Game + "/auth/token";
        using var http = Connection.To(server, HttpApiClient.Limits.General);
        using var form = new FormUrlEncodedContent(new Dictionary<string, string>
        {
            ["client_id"] = settings.ClientId,
            ["client_secret"] = settings.ClientSecret,
            ["grant_type"] = "authorization_code",
            ["code"] = code,
        });
        try
        {
            using var response = await http.PostAsync(server, form);
            if (response.IsSuccessStatusCode) return Wire.Read<Token>(await response.Content.ReadAsStringAsync())?.AccessToken;
            Log.Error($"The sign-in's code was refused: {(int)response.StatusCode}");
        }
        catch (Exception failure) when (failure is HttpRequestException or OperationCanceledException or IOException or System.Text.Json.JsonException)
        {
            // A request that runs out of time arrives here too, as an OperationCanceledException.
            Log.Error($"The sign-in's code got no credential: {failure.Message}");
        }
        return null;
    }
}
