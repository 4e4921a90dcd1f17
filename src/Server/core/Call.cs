using System.Globalization;
using System.Text.Json;
using Microsoft.AspNetCore.Http;
using Tovrin.Protocol;

namespace Tovrin.Server;

/// <summary>One request. Its token is tested inside each transaction, so no other sign-in can slip in between.</summary>
/// <param name="tokens">Nothing for an open call.</param>
internal sealed class Call(HttpRequest request, byte[] body, Database database, AccessTokens? tokens, ServerClock clock)
{
    private string? _account;

    /// <summary>The caller, known within <see cref="Read"/> and <see cref="Write"/>.</summary>
    public string Account => _account ?? throw new InvalidOperationException("The caller is not known yet.");

    public ServerClock Clock => clock;

    public long Now => clock.UnixNow;

    public HttpRequest Request => request;

    public T Read<T>(Func<Session, T> work) => database.Read(Known(work));

    public Task<T> Write<T>(Func<Session, T> work) => database.WriteAsync(data =>
    {
        var result = Known(work)(data);
        clock.Remember(data);
        return result;
    });

    public byte[] RawBody => body;

    public T Body<T>() => JsonSerializer.Deserialize<T>(Limits.SoundJson(body), Wire.Options) ?? throw Missing("a body");

    /// <summary>A body in the packed form.</summary>
    public T PackedBody<T>(int limit) =>
        JsonSerializer.Deserialize<T>(Limits.SoundJson(ApiClientUtils.GZipDecompress(Convert.FromBase64String(Body<string>()), limit)), Wire.Options)
        ?? throw Missing("a body");

    public string Route(string name) => (string)request.RouteValues[name]!;

    public string Query(string name) => request.Query[name] is [{ Length: > 0 } value, ..] ? value : throw Missing(name);

    public int QueryNumber(string name) => Number(Query(name), name);

    /// <summary>All values of a name that may stand several times.</summary>
    public int[] QueryNumbers(string name) => [.. request.Query[name].Select(value => Number(value, name))];

    public static Refusal Missing(string what) => new(ErrorCode.REQUIRED_PARAMETER_NOT_PRESENT, $"The call needs {what}.");

    private static int Number(string? text, string name) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : throw Missing($"{name} as a number");

    private Func<Session, T> Known<T>(Func<Session, T> work) => tokens is null ? work : data =>
    {
        _account = tokens.Check(data, request.Headers.Authorization);
        return work(data);
    };
}
