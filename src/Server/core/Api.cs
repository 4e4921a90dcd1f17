using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Routing;
using Tovrin.Protocol;

namespace Tovrin.Server;

/// <summary>What a call answers beside plain JSON with status 200.</summary>
/// <param name="MayPack">The client reads this answer packed, too.</param>
internal sealed record Answer(object? Body, int Status = StatusCodes.Status200OK, bool MayPack = false);

/// <summary>Maps the calls: reads the body, runs the work, writes the answer or the refusal.</summary>
internal sealed class Api(IEndpointRouteBuilder routes, Database database, AccessTokens tokens, ServerClock clock)
{
    /// <summary>Shorter answers travel plain.</summary>
    private const int PackFrom = 4096;

    public AccessTokens Tokens => tokens;

    /// <summary>A call that needs no token; one that comes along is ignored.</summary>
    public void Open(string verb, string path, Func<Call, Task<object?>> work) => Map(verb, path, false, work);

    /// <summary>A call of a signed-in player.</summary>
    public void Player(string verb, string path, Func<Call, Task<object?>> work) => Map(verb, path, true, work);

    private void Map(string verb, string path, bool needsToken, Func<Call, Task<object?>> work) =>
        routes.MapMethods(path, [verb], async http =>
        {
            Answer answer;
            try
            {
                // A stranger's body is never read. A call without one meets the test in its first transaction.
                if (needsToken && http.Request.ContentLength is not 0 && !HttpMethods.IsGet(verb))
                    database.Read(data => tokens.Check(data, http.Request.Headers.Authorization));
                var body = HttpMethods.IsGet(verb) ? [] : await ReadAsync(http, needsToken ? Limits.PlayerBody : Limits.OpenBody);
                var call = new Call(http.Request, body, database, needsToken ? tokens : null, clock);
                var result = await work(call);
                await clock.RememberAsync();
                answer = result as Answer ?? new Answer(result);
            }
            catch (Refusal refusal)
            {
                answer = new Answer(refusal.Body, StatusCodes.Status400BadRequest);
            }
            catch (Exception error) when (error is JsonException or FormatException or InvalidDataException or BadHttpRequestException)
            {
                answer = new Answer(new Refusal(ErrorCode.INPUT_FORMAT_MISMATCH, error.Message).Body, StatusCodes.Status400BadRequest);
            }
            await WriteAsync(http.Response, answer);
        });

    private static async Task<byte[]> ReadAsync(HttpContext http, int limit)
    {
        if (http.Features.Get<IHttpMaxRequestBodySizeFeature>() is { IsReadOnly: false } size) size.MaxRequestBodySize = limit;
        using var body = new MemoryStream();
        await http.Request.Body.CopyToAsync(body);
        return body.ToArray();
    }

    private static async Task WriteAsync(HttpResponse response, Answer answer)
    {
        var text = Wire.Write(answer.Body);
        if (answer.MayPack && text.Length >= PackFrom)
        {
            response.Headers[ApiClientUtils.COMPRESS_HEADER_KEY] = "1";
            text = $"\"{ApiClientUtils.CompressToCompressedBase64(text)}\"";
        }
        var bytes = Encoding.UTF8.GetBytes(text);
        response.StatusCode = answer.Status;
        response.ContentType = "application/json; charset=utf-8";
        response.ContentLength = bytes.Length;
        await response.Body.WriteAsync(bytes);
    }
}
