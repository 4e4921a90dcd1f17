using System.Text.Json;
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>
/// Saves need a clear failure: here each one is an exception, after the common error processor has seen its code.
/// </summary>
public sealed partial class HttpApiClient
{
    public async Task<T?> RequestAsync2<T>(ApiMethod method, string path, object? requestBody, ApiOption option)
    {
        if (option.AuthenticationRequired && string.IsNullOrEmpty(AccessToken))
        {
            await commonErrorProcessor.WaitQuitAsync(ErrorCode.INVALID_ACCESS_TOKEN);
            throw new ClientErrorCodeException(ErrorCode.INVALID_ACCESS_TOKEN);
        }
        var reply = await SendAsync(method, path, requestBody, Limits.Strict, option);
        if (reply.Status < 211) return ReadStrict<T>(reply);
        if (!reply.Text.Contains("ErrorCode", StringComparison.Ordinal)) throw new HttpStatusCodeException(path, reply.Status, reply.Text);

        ClientErrorCodeException refusal;
        try
        {
            refusal = ClientErrorCodeException.Read(reply.Text);
            await commonErrorProcessor.TryCommonErrorProcessAsync(refusal.ErrorCode);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error($"{path} answered an unreadable error: {error.Message}\n{reply.Text}");
            await commonErrorProcessor.WaitQuitAsync(ErrorCode.REQUEST_BODY_NOT_SERIALIZABLE);
            throw new ClientErrorCodeException(ErrorCode.REQUEST_BODY_NOT_SERIALIZABLE);
        }
        throw refusal;
    }

    /// <summary>A garbled answer is as good as none: nobody knows what the server did. A heartbeat takes any text.</summary>
    private static T? ReadStrict<T>(Reply reply)
    {
        if (reply.Status == 0) throw new ClientErrorCodeException(ErrorCode.CLIENT_WEB_REQUEST, "No answer.");
        if (typeof(T) == typeof(Empty)) return (T)(object)Empty.Instance;
        try
        {
            return GetResponse<T>(reply);
        }
        catch (Exception error) when (error is JsonException or FormatException or InvalidDataException)
        {
            throw new ClientErrorCodeException(ErrorCode.CLIENT_WEB_REQUEST, error.Message);
        }
    }
}
