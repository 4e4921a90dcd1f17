/*
 * Lets a test talk to the server over real HTTP as one player and look at the raw answers.
 * CallAsync and CodeAsync go through SendAsync, which turns the body into JSON, and then
 * SendTextAsync, which sends it and unpacks a compressed reply; form posts take their own path.
 * The access token sits in the default headers of the one HttpClient, so after Use each request of
 * this guest carries it. Until then Tokens is null and calls go out unsigned.
 */
using System.Net;
using System.Net.Http.Headers;
using System.Net.Sockets;
using System.Text;
using System.Text.Json;
using Tovrin.Protocol;

namespace Tovrin.Server.Tests;

/// <summary>A bare HTTP client that is signed in as a player.</summary>
internal sealed class Guest : IDisposable
{
    private readonly HttpClient _http;
    private readonly string _address;

    public Guest(GameServer server) : this(server.Address)
    {
    }

    /// <param name="from">The address that the server sees.</param>
    public Guest(string address, IPAddress? from = null)
    {
        _address = address;
        Tokens = null!;
        // With a source address given, ConnectAsync opens the connections, so one machine can
        // appear to the server as several callers.
        _http = from is null ? new() : new(new SocketsHttpHandler { ConnectCallback = (call, end) => ConnectAsync(from, call.DnsEndPoint, end) });
    }

    public AuthenticationTokens Tokens { get; set; }

    public static async Task<Guest> SignInAsync(GameServer server)
    {
        var guest = new Guest(server);
        // The empty string is sent as the JSON text "" (two quotes), whereas a null body would
        // send no characters at all.
        guest.Use(await guest.CallAsync<AuthenticationTokens>("POST", "/api/signin/guest", ""));
        return guest;
    }

    /// <summary>
    /// Changes both the stored tokens and the header. Signing in through CallAsync alone changes
    /// neither, so the caller must pass the result here.
    /// </summary>
    public void Use(AuthenticationTokens tokens)
    {
        Tokens = tokens;
        _http.DefaultRequestHeaders.Authorization = new AuthenticationHeaderValue("bearer", tokens.AccessToken);
    }

    public async Task<T> CallAsync<T>(string verb, string path, object? body = null)
    {
        var (status, text) = await SendAsync(verb, path, body);
        return status == 200 ? Wire.Read<T>(text)! : throw new InvalidOperationException($"{status} {text}");
    }

    /// <summary>The error code of a refused call, NONE for a good one.</summary>
    public async Task<ErrorCode> CodeAsync(string verb, string path, object? body = null)
    {
        var (status, text) = await SendAsync(verb, path, body);
        // Status and text must agree: a 200 that mentions ErrorCode fails the test, and so does a
        // refusal without one.
        Assert.Equal(status == 200, !text.Contains("ErrorCode", StringComparison.Ordinal));
        return status == 200 ? ErrorCode.NONE : Wire.Read<ErrorResponse>(text)!.ErrorCode;
    }

    public async Task<(int Status, string Text)> SendFormAsync(string path, Dictionary<string, string> form)
    {
        using var content = new FormUrlEncodedContent(form);
        using var response = await _http.PostAsync(_address + path, content);
        return ((int)response.StatusCode, await response.Content.ReadAsStringAsync());
    }

    public Task<(int Status, string Text)> SendAsync(string verb, string path, object? body = null, string? devKey = null) =>
        SendTextAsync(verb, path, body is null ? "" : JsonSerializer.Serialize(body, Wire.Options), ("Dev-Key", devKey ?? "dev"));

    /// <summary>The body goes as it is, JSON or not.</summary>
    public async Task<(int Status, string Text)> SendTextAsync(string verb, string path, string body, params (string Name, string Value)[] headers)
    {
        using var request = new HttpRequestMessage(new HttpMethod(verb), _address + path)
        {
            Content = new StringContent(body, Encoding.UTF8, "application/json"),
        };
        foreach (var (name, value) in headers)
        {
            request.Headers.Add(name, value);
        }
        using var response = await _http.SendAsync(request);
        var text = await response.Content.ReadAsStringAsync();
        // Callers get plain text either way, because the header tells whether the body must be
        // unpacked first.
        return ((int)response.StatusCode, response.Headers.Contains(ApiClientUtils.COMPRESS_HEADER_KEY) ? ApiClientUtils.DecompressFromCompressedBase64(text) : text);
    }

    public Task<PlayerRecord> PlayerAsync() => CallAsync<PlayerRecord>("GET", "/api/player/gzip");

    public static PatchPlayDataRequest Patch(string? before, JsonElement from, string to, params string[] deleted) => new()
    {
        DataVersion = 65,
        BeforeSignature = before,
        DeleteMessageIds = deleted.Length == 0 ? null : [.. deleted],
        PatchEvents = [new DiffPatchEvent { Trigger = "TEST", Diff = JsonDiff.Diff(from, JsonDocument.Parse(to).RootElement) }],
    };

    public void Dispose() => _http.Dispose();

    private static async ValueTask<Stream> ConnectAsync(IPAddress from, DnsEndPoint server, CancellationToken end)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
        // Port 0 lets the system choose a free port; only the address is fixed.
        socket.Bind(new IPEndPoint(from, 0));
        await socket.ConnectAsync(server, end);
        // The stream owns the socket, so closing the connection closes both.
        return new NetworkStream(socket, ownsSocket: true);
    }
}
