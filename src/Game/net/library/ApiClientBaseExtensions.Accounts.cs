/*
 * Wraps the time, sign-in and account endpoints as calls on the client. Each sign-in runs through
 * SignInAsync, which posts without authentication and then hands the new tokens and user id to the
 * client. HttpApiClient itself uses GetServerUtcTimeAsync and RefreshTokens to replace an expired
 * access token in the middle of a request.
 */
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>Time, sign-in and account calls.</summary>
public static partial class ApiClientBaseExtensions
{
    /// <summary>
    /// Has to stay anonymous: HttpApiClient asks for this time to judge a refused access token, and
    /// an authenticated request could land in that same check again.
    /// </summary>
    public static Task<DateTime> GetServerTimeAsync(this ApiClientBase client) =>
        client.RequestAsync<DateTime>(ApiMethod.Get, "/api/time", requiredAuthentication: false);

    /// <summary>A time without zone counts as this device's local time.</summary>
    public static async Task<DateTime> GetServerUtcTimeAsync(this ApiClientBase client) => (await client.GetServerTimeAsync()).ToUniversalTime();

    public static Task CheckHeartbeatAsync(this ApiClientBase client) => client.RequestAsync<string>(ApiMethod.Get, "/api/heartbeat");

    public static Task<AuthenticationTokens> GuestSignInAsync(this ApiClientBase client) => client.SignInAsync("/api/signin/guest", "");

    /// <summary>
    /// HttpApiClient compares this exact path: a refused refresh token reaches the caller as an
    /// exception only from here, and elsewhere ends the game.
    /// </summary>
    public static Task<AuthenticationTokens> RefreshTokens(this ApiClientBase client, string refreshToken) =>
        client.SignInAsync("/api/signin/refresh", refreshToken);

    public static Task<AuthenticationTokens> GoogleSignInAsync(this ApiClientBase client, string accessToken) =>
        client.SignInAsync("/api/signin/google", accessToken);

    public static Task<AuthenticationTokens> GoogleCodeSignInAsync(this ApiClientBase client, IReadOnlyDictionary<string, string> parameters) =>
        client.SignInAsync("/api/signin/googleCode", parameters);

    public static Task<AuthenticationTokens> AppleSignInAsync(this ApiClientBase client, string tokenId) =>
        client.SignInAsync("/api/signin/apple", tokenId);

    /// <param name="overwrite">Takes the identity from the account that has it.</param>
    public static Task GoogleConnectAsync(this ApiClientBase client, string accessToken, bool overwrite) =>
        client.RequestAsync<Empty>(ApiMethod.Post, "/api/connect/google" + Overwrite(overwrite), accessToken);

    /// <summary>
    /// The query comes after the provider, as in "/api/connect/apple?overwrite=true", so the checks
    /// on the start of the path still match.
    /// </summary>
    public static Task AppleConnectAsync(this ApiClientBase client, string tokenId, bool overwrite) =>
        client.RequestAsync<Empty>(ApiMethod.Post, "/api/connect/apple" + Overwrite(overwrite), tokenId);

    public static Task<string?> GetConnectedAuthenticationProviderAsync(this ApiClientBase client) =>
        client.RequestAsync<string>(ApiMethod.Get, "/api/connect");

    /// <summary>
    /// Also completes normally when no account was connected, because HttpApiClient answers that
    /// code with default.
    /// </summary>
    public static Task GoogleConnectDeleteAsync(this ApiClientBase client) => client.RequestAsync<Empty>(ApiMethod.Delete, "/api/connect/google");

    public static Task AppleConnectDeleteAsync(this ApiClientBase client) => client.RequestAsync<Empty>(ApiMethod.Delete, "/api/connect/apple");

    /// <summary>The refresh token that the client keeps stays where it is.</summary>
    public static async Task DeleteAccountAsync(this ApiClientBase client)
    {
        // The request needs the access token, so the client forgets it only afterwards. If the
        // request throws, the player stays signed in.
        await client.RequestAsync<string>(ApiMethod.Delete, "/api/account");
        client.OnAccessTokenChanged(null);
        client.OnUserIdChanged(null);
    }

    /// <summary>
    /// Anonymous, so it also works after DeleteAccountAsync has cleared the access token.
    /// </summary>
    public static Task RestoreAccountAsync(this ApiClientBase client, string restoreToken) =>
        client.RequestAsync<string>(ApiMethod.Post, "/api/account/restore", restoreToken, requiredAuthentication: false);

    public static Task<string?> EchoValueAsync(this ApiClientBase client, string message) =>
        client.RequestAsync<string>(ApiMethod.Post, "/api/values", message);

    /// <summary>
    /// Brings its own question mark, so it fits only a path that has no query yet.
    /// </summary>
    private static string Overwrite(bool overwrite) => overwrite ? "?overwrite=true" : "";

    /// <summary>Only an answer with tokens changes who is signed in.</summary>
    private static async Task<AuthenticationTokens> SignInAsync(this ApiClientBase client, string path, object body)
    {
        // HttpApiClient answers some error codes with default; the throw turns that into a failure
        // before anything on the client changes.
        var tokens = await client.RequestAsync<AuthenticationTokens>(ApiMethod.Post, path, body, requiredAuthentication: false)
            ?? throw new InvalidDataException($"{path} answered no tokens.");
        client.OnAccessTokenChanged(tokens.AccessToken);
        client.OnUserIdChanged(tokens.UserId);
        // Awaited last, so the refresh token is handed over before the caller goes on.
        // HttpApiClient writes it to the device only while KeepsRefreshToken is on.
        await client.OnRefreshTokenChangedAsync(tokens.RefreshToken);
        return tokens;
    }
}
