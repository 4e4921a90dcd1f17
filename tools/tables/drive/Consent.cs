using System.Net;
using System.Security.Cryptography;
using System.Text;

namespace Tovrin.TableTool;

/// <summary>Sends the developer to the consent page, and takes its answer on this computer.</summary>
internal static class Consent
{
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(5);

    /// <returns>The code that is to be exchanged for tokens.</returns>
    public static string Ask(DBOAuth oauth, Action<string> openPage)
    {
        var state = RandomNumberGenerator.GetHexString(32);
        using var door = new HttpListener { Prefixes = { oauth.REDIRECT_URI.TrimEnd('/') + "/" } };
        door.Start();
        openPage(oauth.GetAuthURL(state));
        while (true)
        {
            var call = door.GetContextAsync();
            if (!call.Wait(Patience)) throw new ToolException("The consent page did not answer.");
            var (query, page) = (call.Result.Request.QueryString, call.Result.Response);
            // A browser also asks for an icon.
            if (query.Count == 0)
            {
                page.StatusCode = 404;
                page.Close();
                continue;
            }
            var fault = query["state"] != state ? "The answer does not belong to this sign-in." : string.IsNullOrEmpty(query["code"]) ? "The sign-in was refused." : null;
            page.ContentType = "text/plain; charset=utf-8";
            page.Close(Encoding.UTF8.GetBytes(fault ?? "Thank you. This page can be closed."), willBlock: true);
            return fault is null ? query["code"]! : throw new ToolException(fault);
        }
    }
}
