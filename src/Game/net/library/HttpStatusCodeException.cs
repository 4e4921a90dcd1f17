namespace Tovrin;

/// <summary>A request failed without a verdict of the game server. Status 0: no answer came.</summary>
public sealed class HttpStatusCodeException(string path, long statusCode, string responseBody)
    : Exception($"api {statusCode} > {path}, {responseBody}")
{
    public string Path => path;

    public long StatusCode => statusCode;

    public string ResponseBody => responseBody;
}
