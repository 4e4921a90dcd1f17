/*
 * Gets, renews and stores the tokens of a sign-in. GetAuthURL leads to the consent page, and
 * SetAccessCode exchanges the code that comes back; RefreshAccessToken later renews with the
 * refresh token. Both go through AskForTokens, which changes the tokens in memory only, so
 * SaveTokens has to follow if they are to last. In a later run Init takes them from the store and
 * calls back when the access token is old.
 */
using System.Globalization;
using System.Text.Json;

namespace Tovrin.TableTool;

/// <summary>The tool's side of the OAuth 2.0 authorisation-code flow (RFC 6749).</summary>
public sealed class DBOAuth(QuenrikPreference preference, DriveSettings drive, HttpClient http, TimeProvider time)
{
    /// <summary>How many seconds an access token is taken to live.</summary>
    public const int ACCESS_TOKEN_TIMEOUT = 3600;

    /// <summary>
    /// Names of entries in the credential store. The third holds the moment the token was obtained,
    /// not a length of time.
    /// </summary>
    private const string Access = "accessToken", Refresh = "refreshToken", Obtained = "accessTokenTimeout";

    public string CLIENT_ID { get; } = preference.DB_CLIENT_ID;

    public string SCOPE => drive.scope;

    public string REDIRECT_URI => drive.redirectAddress;

    public string AccessToken { get; private set; } = "";

    public string RefreshToken { get; private set; } = "";

    private string CLIENT_SECRET { get; } = preference.DB_SECRET;

    public static bool HasAuthenticated(string? accessToken) => !string.IsNullOrEmpty(accessToken);

    /// <summary>
    /// The chain runs from right to left, so the access token is emptied last; an exception from
    /// the store leaves the remaining entries as they were.
    /// </summary>
    public static void ClearAuth(ICredentialStore store) => store[Access] = store[Refresh] = store[Obtained] = "";

    /// <summary>The consent page; its answer brings <paramref name="state"/> back.</summary>
    public string GetAuthURL(string state)
    {
        (string Name, string Value)[] query = [("response_type", "code"), ("client_id", CLIENT_ID), ("redirect_uri", REDIRECT_URI), ("scope", SCOPE), ("state", state)];
        // The values are escaped because the redirect address and the scope may hold signs that
        // mean something in a query. An address that already has a query is continued with an
        // ampersand.
        return drive.consentAddress + (drive.consentAddress.Contains('?') ? '&' : '?') + string.Join('&', query.Select(static part => $"{part.Name}={Uri.EscapeDataString(part.Value)}"));
    }

    /// <summary>
    /// The provider compares this redirect address with the one in GetAuthURL, so both must send
    /// the same.
    /// </summary>
    public void SetAccessCode(string code) => AskForTokens("the sign-in", new() { ["grant_type"] = "authorization_code", ["code"] = code, ["redirect_uri"] = REDIRECT_URI });

    /// <summary>
    /// Needs a refresh token in memory, from Init or an earlier exchange.
    /// </summary>
    public void RefreshAccessToken() => AskForTokens("to renew the sign-in", new() { ["grant_type"] = "refresh_token", ["refresh_token"] = RefreshToken });

    /// <summary>With the tokens of the credential store.</summary>
    public void Init(Action<DBOAuth>? onRefreshAccessToken) => Init(preference.Store[Access], preference.Store[Refresh], preference.Store[Obtained], onRefreshAccessToken);

    /// <param name="accessTokenTimeout">When the access token was obtained. One that can't be read, or lies ahead, counts as old.</param>
    public void Init(string accessToken, string refreshToken, string accessTokenTimeout, Action<DBOAuth>? onRefreshAccessToken)
    {
        // Without an access token nothing is set and the callback isn't called, even if a refresh
        // token was given.
        if (!HasAuthenticated(accessToken)) return;
        (AccessToken, RefreshToken) = (accessToken, refreshToken);
        // Obtained at 12:00:00, a token is young until 12:59:59; at 13:00:00 the 3600 seconds are
        // full and it is old.
        var isYoung = DateTimeOffset.TryParse(accessTokenTimeout, CultureInfo.InvariantCulture, out var obtained)
            && (time.GetUtcNow() - obtained).TotalSeconds is >= 0 and < ACCESS_TOKEN_TIMEOUT;
        // The tokens are already set, so the callback can call RefreshAccessToken on the object it
        // is given.
        if (!isYoung) onRefreshAccessToken?.Invoke(this);
    }

    /// <summary>For tokens that have just been obtained.</summary>
    public void SaveTokens()
    {
        // The time is written last: if the store refuses a token, the old time stays and no old
        // token passes for a new one.
        var store = preference.Store;
        (store[Refresh], store[Access], store[Obtained]) = (RefreshToken, AccessToken, time.GetUtcNow().ToString("o", CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Adds the client's id and secret to the caller's form, and puts what into the error message.
    /// The tokens are replaced only after both checks, so a refused request leaves the former ones
    /// in place.
    /// </summary>
    private void AskForTokens(string what, Dictionary<string, string> form)
    {
        (form["client_id"], form["client_secret"]) = (CLIENT_ID, CLIENT_SECRET);
        using var request = new HttpRequestMessage(HttpMethod.Post, drive.tokenAddress) { Content = new FormUrlEncodedContent(form) };
        using var answer = http.Send(request);
        if (!answer.IsSuccessStatusCode) throw new ToolException($"The provider refused {what} ({(int)answer.StatusCode}). ./tables signout, then ./tables signin, begins anew.");
        // The pattern catches an unreadable answer as well as a missing or empty access token.
        if (TokensIn(answer.Content.ReadAsStream()) is not { access_token.Length: > 0 } tokens) throw new ToolException("The provider's answer holds no token.");
        // A renewal need not bring a new refresh token.
        (AccessToken, RefreshToken) = (tokens.access_token, tokens.refresh_token ?? RefreshToken);
    }

    private static Tokens? TokensIn(Stream answer)
    {
        try
        {
            return JsonSerializer.Deserialize<Tokens>(answer);
        }
        catch (JsonException)
        {
            // An answer that isn't valid JSON is treated like one without a token, so the caller
            // has a single failure to report.
            return null;
        }
    }

    /// <summary>
    /// Spelled as in the provider's JSON, since the serializer matches names by exact case; other
    /// fields of the answer are ignored.
    /// </summary>
    private sealed record Tokens(string? access_token, string? refresh_token);
}
