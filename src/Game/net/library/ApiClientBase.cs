using System.Globalization;
using System.Text.RegularExpressions;
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>
/// Who is signed in, and how a request is made. All endpoints are extension operations on this class.
/// The refresh token is handed on and forgotten.
/// </summary>
public abstract partial class ApiClientBase
{
    public string? UserId { get; private set; }

    public string? AccessToken { get; private set; }

    /// <summary>Sends one request. A caller gets the decoded answer, nothing, an exception, or never an answer: then the game is about to close.</summary>
    public abstract Task<T?> RequestAsync<T>(ApiMethod method, string path, object? requestBody, ApiOption option);

    public Task<T?> RequestAsync<T>(ApiMethod method, string path, object? requestBody = null, bool requiredAuthentication = true) =>
        RequestAsync<T>(method, path, requestBody, requiredAuthentication ? ApiOption.Default : ApiOption.Anonymous);

    public virtual void OnAccessTokenChanged(string? accessToken) => AccessToken = accessToken;

    public virtual void OnUserIdChanged(string? userId) => UserId = userId;

    public abstract Task OnRefreshTokenChangedAsync(string? refreshToken);

    public string GetRequiredAccessToken() =>
        string.IsNullOrEmpty(AccessToken) ? throw new InvalidOperationException("Invalid Client AccessToken") : AccessToken;

    public static string JsonSerializeToCompressedBase64<T>(T value) => ApiClientUtils.CompressToCompressedBase64(Wire.Write(value));

    public static T? JsonDeserializeFromCompressedBase64<T>(string text) => Wire.Read<T>(ApiClientUtils.DecompressFromCompressedBase64(text));

    public static string UrlEncode(string text) => Uri.EscapeDataString(text);

    public static string UrlEncode(DateTime time) => UrlEncode(time.ToString("yyyy-MM-ddTHH:mm:ss.fffffffzzz", CultureInfo.InvariantCulture));

    /// <summary>Splits at the tabs that stand outside double quotes; the quotes stay.</summary>
    public static List<string> SplitTsv(string text) => [.. TsvSplitPatten().Split(text)];

    [GeneratedRegex("\t(?=(?:[^\"]*\"[^\"]*\")*[^\"]*$)")]
    private static partial Regex TsvSplitPatten();
}
