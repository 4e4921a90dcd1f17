/*
 * Runs a small web service on the loopback address that plays the drive's provider for
 * SharedDriveTests. Consent hands out a code by redirect, Token trades the code or the refresh
 * token for an access token, and Export gives the workbook to whoever holds a token still in date.
 * It is also the TimeProvider handed to the tool, so both sides share one clock, which moves only
 * when a test sets Now. Fault makes one chosen step go wrong.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Logging;

namespace Tovrin.Tests;

/// <summary>A drive's provider on this computer: a consent page, codes that work once, tokens that live an hour, and one workbook.</summary>
internal sealed class DriveStandIn : TimeProvider, IDisposable
{
    /// <summary>
    /// The secret and the tokens share a piece of text by which SharedDriveTests searches files and
    /// output for leaks.
    /// </summary>
    public const string ClientId = "the-tool", Secret = "hush-secret", Book = "Our sheets";

    private const string RefreshToken = "hush-refresh";

    private readonly WebApplication _service;
    private readonly HashSet<string> _codes = [];
    private readonly Dictionary<string, DateTimeOffset> _tokens = [];

    public DriveStandIn()
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        // Port 0 lets the system choose a free one, so Address is of use only after the start
        // below.
        builder.WebHost.UseUrls("http://127.0.0.1:0");
        _service = builder.Build();
        _service.MapGet("/consent", Consent);
        _service.MapPost("/token", Token);
        _service.MapGet("/export/{name}", Export);
        // Started on the thread pool, so that blocking here cannot hold up a continuation that
        // wants the caller's context.
        Task.Run(() => _service.StartAsync()).Wait();
    }

    public string Address => _service.Urls.Single();

    public byte[] Workbook { get; set; } = [];

    public DateTimeOffset Now { get; set; } = DateTimeOffset.FromUnixTimeSeconds(SampleGame.Now);

    /// <summary>"state", "renewal" or "download": what is to go wrong.</summary>
    public string Fault { get; set; } = "";

    public int Renewals { get; private set; }

    public override DateTimeOffset GetUtcNow() => Now;

    public void Dispose() => Task.Run(async () => await _service.DisposeAsync()).Wait();

    private Task Consent(HttpContext call)
    {
        var (query, code) = (call.Request.Query, Guid.NewGuid().ToString());
        _codes.Add(code);
        call.Response.Redirect($"{query["redirect_uri"]}?code={code}&state={(Fault == "state" ? "forged" : query["state"])}");
        return Task.CompletedTask;
    }

    private async Task Token(HttpContext call)
    {
        var form = await call.Request.ReadFormAsync();
        var renews = form["grant_type"] == "refresh_token";
        // Remove is true only the first time, which makes a code work once. It is reached only
        // when id and secret are right, so a wrong secret does not use up the code.
        if (form["client_id"] != ClientId || form["client_secret"] != Secret || !(renews ? form["refresh_token"] == RefreshToken && Fault != "renewal" : _codes.Remove(form["code"]!)))
        {
            call.Response.StatusCode = 400;
            return;
        }
        var token = $"hush-{_tokens.Count}";
        (_tokens[token], Renewals) = (Now.AddHours(1), Renewals + (renews ? 1 : 0));
        // A renewal sends no new refresh token, so the client has to keep the one it has.
        await call.Response.WriteAsJsonAsync<object>(renews ? new { access_token = token } : new { access_token = token, refresh_token = RefreshToken });
    }

    private async Task Export(HttpContext call)
    {
        // An unknown token yields the default date, long before Now, and is refused like an
        // expired one. A token is already out of date at the full hour.
        if (_tokens.GetValueOrDefault($"{call.Request.Headers.Authorization}".Replace("Bearer ", "")) <= Now || $"{call.Request.RouteValues["name"]}" != Book)
        {
            call.Response.StatusCode = 401;
            return;
        }
        call.Response.ContentLength = Workbook.Length;
        // Under "download" the full length is announced but half is sent, so the client sees the
        // body break off.
        await call.Response.Body.WriteAsync(Workbook.AsMemory(0, Fault == "download" ? Workbook.Length / 2 : Workbook.Length));
    }
}
