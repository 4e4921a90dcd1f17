using Microsoft.AspNetCore.Http;

namespace Tovrin.Server;

/// <summary>Any web page can make a browser call this machine. Such a call names the page as its Origin, or the page's own name as its Host.</summary>
internal static class LoopbackGuard
{
    public static Task Pass(HttpContext http, RequestDelegate next)
    {
        var (host, origin) = (http.Request.Headers.Host.ToString(), http.Request.Headers.Origin);
        var own = $"{http.Request.Scheme}://{host}";
        if (Uri.TryCreate(own, UriKind.Absolute, out var address) && address.IsLoopback && (origin.Count == 0 || origin == own))
            return next(http);
        http.Response.StatusCode = StatusCodes.Status403Forbidden;
        return Task.CompletedTask;
    }
}
