using System.Diagnostics.CodeAnalysis;
using System.Net.Http.Headers;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>
/// One request over HTTP: its headers, its time limit, and what each kind of answer means. The main client keeps the player's
/// refresh token on the device; the instant one looks at other accounts and stores nothing.
/// </summary>
/// <param name="baseUrl">The game server's address, without a slash at its end.</param>
public sealed partial class HttpApiClient(
    string baseUrl, IApiLogger? apiLogger, IHttpApiCommonErrorProcessor commonErrorProcessor, BlockSaveUserDataFlag blockSaveUserDataFlag, bool instant)
    : ApiClientBase, IDisposable
{
    private const string PurchasePath = "/api/iap";

    private static readonly Held<RequestLimits> TimeLimits = new(() => new RequestLimits());

    private static readonly Held<double> HeldLag = new(() => 0);

    private readonly HttpClient _http = Connection.To(baseUrl, Timeout.InfiniteTimeSpan);
    private readonly IApiLogger _apiLogger = apiLogger ?? new BasicApiLogger();
    private ulong _requestId;

    /// <summary>Real time, not the game's. Tests shorten it.</summary>
    public static RequestLimits Limits => TimeLimits.Value;

    public string BaseUrl => baseUrl;

    /// <summary>Off while another account's game is being fetched: the device keeps its key until that game is here.</summary>
    internal bool KeepsRefreshToken { get; set; } = !instant;

    private sealed record Reply(int Status, string Text, bool Packed);

    public override async Task<T?> RequestAsync<T>(ApiMethod method, string path, object? requestBody, ApiOption option) where T : default
    {
        if (option.AuthenticationRequired && string.IsNullOrEmpty(AccessToken)) await WaitQuit(ErrorCode.INVALID_ACCESS_TOKEN);
        var reply = await SendAsync(method, path, requestBody, Limits.General, option);
        var hasCode = reply.Text.Contains("ErrorCode", StringComparison.Ordinal);

        if (path.StartsWith(PurchasePath, StringComparison.Ordinal))
        {
            DebugLogger.LogOnlyDevMode("iap", reply.Text);
            if (reply.Status is > 0 and < 211) return GetResponse<T>(reply);
            throw reply.Status > 0 && hasCode ? ClientErrorCodeException.Read(reply.Text) : new HttpStatusCodeException(path, reply.Status, reply.Text);
        }

        if (reply.Status is > 0 and < 300) return GetResponse<T>(reply);
        if (reply.Status is 300 or 400 or 500) Log.Error($"@@@@@ SERVER ERROR {reply.Status}\n{reply.Text}");
        if (reply.Status != 400 || !hasCode) throw new HttpStatusCodeException(path, reply.Status, reply.Text);
        return await DispatchErrorAsync<T>(path, reply);
    }

    public override Task OnRefreshTokenChangedAsync(string? refreshToken)
    {
        if (KeepsRefreshToken) PlayerPrefsManager.RefreshToken = refreshToken ?? "";
        return Task.CompletedTask;
    }

    public void Dispose()
    {
        commonErrorProcessor.Dispose();
        _http.Dispose();
    }

    private static T? GetResponse<T>(Reply reply) =>
        reply.Packed ? JsonDeserializeFromCompressedBase64<T>(reply.Text) : Wire.Read<T>(reply.Text);

    /// <summary>An access token lasts for a year, and a computer's clock may leap over that while the game runs. The login is as good as before.</summary>
    private async Task<Reply> SendAsync(ApiMethod method, string path, object? requestBody, TimeSpan limit, ApiOption option)
    {
        var reply = await SendAsync(method, path, requestBody, limit);
        if (!KeepsRefreshToken || !option.AuthenticationRequired || !reply.Text.Contains($"\"ErrorCode\":{(int)ErrorCode.INVALID_ACCESS_TOKEN}", StringComparison.Ordinal) || !await HasExpiredAsync()) return reply;
        await this.RefreshTokens(PlayerPrefsManager.RefreshToken);
        return await SendAsync(method, path, requestBody, limit);
    }

    private async Task<bool> HasExpiredAsync() =>
        new AuthenticationTokens { UserId = "", AccessToken = AccessToken }.DecodeAccessToken().ExpireAt <= await this.GetServerUtcTimeAsync();

    /// <summary>Sends and reads the answer as text. Status 0: none came in time, or none at all.</summary>
    private async Task<Reply> SendAsync(ApiMethod method, string path, object? requestBody, TimeSpan limit)
    {
        var body = requestBody is null ? "" : JsonSerializer.Serialize(requestBody, requestBody.GetType(), Wire.Options);
        var secret = IsSecret(path);
        var number = _requestId++;
        var shown = new LoggedRequest(method.ToString(), baseUrl + path, secret ? "***" : body, !string.IsNullOrEmpty(AccessToken));
        _apiLogger.TryRequest(number, shown.Verb, baseUrl, path, shown.Body);

        using var request = new HttpRequestMessage(new HttpMethod(method.ToString().ToUpperInvariant()), baseUrl + path)
        {
            Content = new ByteArrayContent(Encoding.UTF8.GetBytes(body)),
        };
        request.Content.Headers.ContentType = new MediaTypeHeaderValue("application/json");
        if (!string.IsNullOrEmpty(AccessToken)) request.Headers.Authorization = new AuthenticationHeaderValue("bearer", AccessToken);
        _apiLogger.BeforeRequest(number, shown);

        var reply = new Reply(0, "", false);
        using (Clock.Hold())
        using (var late = new CancellationTokenSource(limit))
        {
            try
            {
                // However quick the answer, it never comes within the call that asked: callers count on their locks until then.
                using var response = await _http.SendAsync(request, late.Token).AfterThisCall();
                var text = Encoding.UTF8.GetString(await response.Content.ReadAsByteArrayAsync(late.Token));
                reply = new Reply((int)response.StatusCode, text, response.Headers.Contains(ApiClientUtils.COMPRESS_HEADER_KEY));
            }
            catch (Exception error) when (error is HttpRequestException or OperationCanceledException or IOException)
            {
                Log.Warning($"No answer from {path}: {error.Message}");
            }
        }
        if (Lag > 0) await Delay.RealSeconds(Lag);
        _apiLogger.AfterResponse(number, shown, secret ? "***" : reply.Text);
        return reply;
    }

    /// <summary>Seconds for which a headless game plays on before an answer reaches it, as it does in a window. Only trials set it.</summary>
    internal static double Lag
    {
        get => HeldLag.Value;
        set => HeldLag.Value = value;
    }

    private static bool IsSecret(string path) =>
        path.StartsWith("/api/signin", StringComparison.Ordinal) || path.StartsWith("/api/connect", StringComparison.Ordinal)
        || path.StartsWith("/auth", StringComparison.Ordinal);
}

/// <summary>How long a request may take, in real time.</summary>
public sealed class RequestLimits
{
    public TimeSpan General { get; set; } = TimeSpan.FromSeconds(60);

    /// <summary>For saves and the awaited heartbeat.</summary>
    public TimeSpan Strict { get; set; } = TimeSpan.FromSeconds(15);
}
