/*
 * Puts the game's HTTP client through good, failing, silent and garbled answers and checks what
 * the running game makes of each. Most tests log in, plant a Fault with Fail and then send a
 * request, because a fault has to be in place before the call it is meant for. Wait is used where
 * a call finishes, with a value or an exception; Until is used where the game stops behind a
 * prompt and the request stays open. Question, SaveBlock and the Wiretap lists show the outcome.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.Json.Nodes;
using Tovrin.Protocol;
using Tovrin.Server;

namespace Tovrin.Tests;

/// <summary>What a request looks like on the line, and what each kind of answer does to the game.</summary>
public class RequestTests : OnlineTest
{
    private const string AnyPath = "/api/player/summary";

    /// <summary>
    /// The fault is planted on the path without its query, while the request keeps the query:
    /// "/api/player/summary?key=iap" is matched by a fault on "/api/player/summary". A Path already
    /// set in the given fault is overwritten.
    /// </summary>
    private Task<JsonObject?> Answered(Fault fault, string path = AnyPath)
    {
        Fail(fault with { Path = path.Split('?')[0] });
        return Api.ApiClient.RequestAsync<JsonObject>(ApiMethod.Get, path);
    }

    /// <summary>
    /// Talks to a bare socket instead of the test server, so that the request line, headers and
    /// body can be checked as sent.
    /// </summary>
    [Fact]
    public void A_guest_signs_in_with_an_empty_text_and_from_then_on_shows_the_token()
    {
        // Port 0 lets the system choose a free port; LocalEndpoint below gives the client the real
        // one.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        // Runs in the background because accepting and receiving block. The tuple is evaluated
        // left to right, so the first connection gets the sign-in answer and the second the time.
        var heard = Task.Run(() => (Hear("""{"UserId":"u","AccessToken":"a.b.c","RefreshToken":"r"}""", "\"\""), Hear("\"2026-01-05T00:00:00Z\"", "")));
        using var client = new HttpApiClient($"http://{listener.LocalEndpoint}", null, new HttpApiCommonErrorProcessor(SaveBlock), SaveBlock, instant: true);

        Wait(client.GuestSignInAsync());
        Assert.Equal(new DateTime(2026, 1, 5), Wait(client.GetServerUtcTimeAsync()));

        var (signIn, time) = heard.Result;
        Assert.StartsWith("POST /api/signin/guest ", signIn);
        Assert.DoesNotContain("Authorization", signIn);
        Assert.All(["GET /api/time ", "\r\nAuthorization: bearer a.b.c\r\n", "\r\nContent-Type: application/json\r\n", "\r\nContent-Length: 0\r\n"], part => Assert.Contains(part, time));
        Assert.Equal("", PlayerPrefsManager.RefreshToken);

        // Serves exactly one connection and returns its request. The expected body marks where
        // reading stops, so no length header has to be parsed.
        string Hear(string answer, string body)
        {
            using var line = listener.AcceptSocket();
            // A client that sends too little makes the receive throw after 30 seconds instead of
            // hanging the test.
            line.ReceiveTimeout = 30_000;
            var (request, buffer) = ("", new byte[4096]);
            while (!request.EndsWith("\r\n\r\n" + body, StringComparison.Ordinal) && line.Receive(buffer) is > 0 and var count) request += Encoding.UTF8.GetString(buffer, 0, count);
            // The loop also ends when the client closes the line, so this tells a whole request
            // from a broken one.
            Assert.EndsWith("\r\n\r\n" + body, request);
            // Content-Length counts characters, which equals the bytes only while the answers are
            // plain ASCII. "Connection: close" makes the client open a new connection for the next
            // call, as Hear expects.
            line.Send(Encoding.UTF8.GetBytes($"HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: {answer.Length}\r\n\r\n{answer}"));
            return request;
        }
    }

    [Fact]
    public void The_logger_sees_no_token()
    {
        Login();
        StartGame("home");
        Login();

        var seen = string.Join(' ', Wiretap.Answers.Concat(Wiretap.Requests.Select(request => request.Body)));
        Assert.DoesNotContain(PlayerPrefsManager.RefreshToken, seen);
        // Looks only for the part after the last dot, so a log that shows the rest of the token
        // still passes.
        Assert.DoesNotContain(Api.ApiClient.AccessToken!.Split('.')[^1], seen);
    }

    [Fact]
    public void A_packed_answer_is_unpacked()
    {
        Login();
        // The text takes 10,000 bytes in UTF-8, and its non-ASCII letters would show a wrong
        // decoding.
        UserDataManager.UserInventory.MailDatas.Add(new MailData { Desc = new string('ä', 5000), ExpireTime = long.MaxValue });
        Wait(SaveAsync());

        var player = Wait(Api.ApiClient.GetPlayerAsync())!;
        // Base64 of gzip data begins this way, so the answer did travel packed, while the client's
        // result below is readable.
        Assert.StartsWith("\"H4sI", Wiretap.Answers[^1]);
        Assert.Equal(new string('ä', 5000), UserDataManager.ReadOther(player.PlayData).userInventory.MailDatas[^1].Desc);
    }

    /// <summary>
    /// Status 211 is refused although it lies in the 2xx range. A 503 with the same code gives
    /// ClientErrorCodeException on the "/api/iap/" path, but "iap" in the query of another path
    /// does not.
    /// </summary>
    [Theory]
    [InlineData(AnyPath, 404, ErrorCode.NOT_FOUND, typeof(HttpStatusCodeException))]
    [InlineData(AnyPath, 400, ErrorCode.NONE, typeof(HttpStatusCodeException))]
    [InlineData(AnyPath + "?key=iap", 503, ErrorCode.IAP_VERIFY_ERROR, typeof(HttpStatusCodeException))]
    [InlineData("/api/iap/google/check", 503, ErrorCode.IAP_VERIFY_ERROR, typeof(ClientErrorCodeException))]
    [InlineData("/api/iap/google/check", 211, ErrorCode.NONE, typeof(HttpStatusCodeException))]
    public void An_error_page_is_never_taken_for_the_answer(string path, int status, ErrorCode code, Type failure)
    {
        Login();
        Assert.Throws(failure, () => Wait(Answered(new Fault { Status = status, Code = code }, path)));
    }

    [Fact]
    public void A_silent_server_is_given_up()
    {
        Login();
        HttpApiClient.Limits.General = HttpApiClient.Limits.Strict = TimeSpan.FromMilliseconds(100);
        // Two silent answers, one for each of the calls below.
        Fail(new Fault { Path = "/api/", Delay = Timeout.Infinite, Times = 2 });

        // No response means no status, hence 0. The heartbeat reports the same timeout as an error
        // code instead.
        Assert.Equal(0, Assert.Throws<HttpStatusCodeException>(() => Wait(Api.ApiClient.GetPlayerAsync())).StatusCode);
        Assert.Equal(ErrorCode.CLIENT_WEB_REQUEST, Assert.Throws<ClientErrorCodeException>(() => Wait(Api.ApiClient.CheckHeartbeat2Async())).ErrorCode);
    }

    [Fact]
    public void A_clock_that_leaps_over_a_year_while_the_game_runs_ends_no_login()
    {
        Login();
        // The calls are kept as functions so that each starts only after its own leap of 400 days.
        foreach (var call in (Func<Task>[])[Api.ApiClient.CheckHeartbeat2Async, () => Api.ApiClient.GetPlayerAsync(), () => SaveAsync(static () => User.TwLv = 3), Api.LoginAsync])
        {
            Time.Now = Time.Now.AddDays(400);
            Wait(call());
            Assert.Equal((null, false), (Question, SaveBlock.Get()));
        }
        Assert.Equal(3, User.TwLv);
    }

    /// <summary>
    /// The member names the field of the result that carries the code; null means that the result
    /// itself is null.
    /// </summary>
    [Theory]
    [InlineData(ErrorCode.ACCOUNT_IS_NOT_CONNECTED, null)]
    [InlineData(ErrorCode.PLAYDATA_SIGNATURE_MISMATCH, null)]
    [InlineData(ErrorCode.EXPIRED_COUPON, "Error")]
    [InlineData(ErrorCode.COUPON_LIMITED, "Error")]
    [InlineData(ErrorCode.INVALID_ACCESS_TOKEN, "ErrorCode")]
    [InlineData(ErrorCode.FULL, "ErrorCode")]
    [InlineData(ErrorCode.USERNAME_ALREADY_EXISTS, "ErrorCode")]
    public void Some_refusals_let_the_game_go_on(ErrorCode code, string? member)
    {
        Login();
        // A marker: only USERNAME_ALREADY_EXISTS among these cases resets it, to "NONE".
        Api.Nickname = "Crock";

        var result = Wait(Answered(new Fault { Code = code }));

        if (member is null) Assert.Null(result);
        else Assert.Equal((int)code, (int)result![member]!);
        Assert.Equal((null, code == ErrorCode.USERNAME_ALREADY_EXISTS ? "NONE" : "Crock"), (Question, Api.Nickname));
    }

    /// <summary>
    /// An unknown code is told by its number, and JSON that breaks off is told as
    /// REQUEST_BODY_NOT_SERIALIZABLE. Where serverDecides is true, saving is blocked and the next
    /// start finds updateTime at 0.
    /// </summary>
    [Theory]
    [InlineData("""{"ErrorCode":104}""", "OVERWRITEN_TOKEN", true)]
    [InlineData("""{"ErrorCode":1007}""", "INVALID_PLAYDATA_VERSION", true)]
    [InlineData("""{"ErrorCode":118,"Parameter":{"UserId":"u7","Message":{"reason":"elbows"}}}""", "elbows", true)]
    [InlineData("""{"ErrorCode":402}""", "CONNECT_REQUIRED", false)]
    [InlineData("""{"ErrorCode":9999}""", "9999", false)]
    [InlineData("""{"ErrorCode":""", "REQUEST_BODY_NOT_SERIALIZABLE", false)]
    public void The_others_end_it_behind_a_prompt_that_can_be_pressed(string body, string told, bool serverDecides)
    {
        Login();
        Wait(SaveAsync(() => User.TwLv = 3));
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        var token = PlayerPrefsManager.RefreshToken;
        // The loading cover is raised first, so the check below proves that the prompt takes it
        // away and can be pressed.
        UIManager.Instance.ShowLoading();
        Api.AsynServer = true;

        var request = Answered(new Fault { Status = 400, Body = body });
        Until(() => Question is not null);
        Assert.Contains(told, Question);
        Assert.Equal((false, serverDecides), (UIManager.Instance.IsLoading, SaveBlock.Get()));
        Confirm();
        Until(() => HostApplication.IsQuitting);
        // The request never completes, so the code that awaits it does not run on with a missing
        // answer.
        Assert.False(request.IsCompleted);

        StartGame("home");
        // Code 104, for example, gives updateTime 0 but keeps TwLv 3; only the "elbows" case loses
        // the 3. The refresh token survives in all cases.
        Assert.Equal((serverDecides, told == "elbows" ? 0 : 3, token), (User.updateTime == 0, User.TwLv, PlayerPrefsManager.RefreshToken));
    }

    [Fact]
    public void A_game_of_a_newer_build_is_left_alone()
    {
        Login();
        // Sent past the normal save, because the game itself writes version 65 and the server has
        // to hold 66.
        Wait(Api.ApiClient.PutPlayer2Async(new PutPlayDataRequest { DataVersion = 66, BeforeSignature = Saves.LastSignature, PlayData = Saves.LastPlayData }));
        StartGame("home");

        var login = Api.LoginAsync();
        Until(() => Question is not null);
        Assert.Equal((UtilDunmere.LocalizeFormat("LocalizeUICommon000064", 65, 66), true, false), (Question, SaveBlock.Get(), login.IsCompleted));
    }

    [Fact]
    public void What_must_not_be_lost_is_tried_in_rounds_with_a_word_to_the_player_between()
    {
        var (began, tries) = (Clock.RealTime, new List<double>());
        // Five tries per round, three seconds apart. The second throws, which counts as a failed
        // try and does not end the round.
        var result = new RetryRequestService(UIManager.Instance).RunRetryAsync(() =>
        {
            tries.Add(Math.Round(Clock.RealTime - began));
            return tries.Count == 2 ? throw new IOException("no line") : Task.FromResult(tries.Count);
        }, count => count > 5, 5, 3);

        Until(() => Question is not null);
        // Time runs on with the prompt open, and no try may be added until it is confirmed. The
        // sixth try then returns 6, the first count above 5.
        Frame.Run(30);
        Assert.Equal([0, 3, 6, 9, 12], tries);
        Confirm();
        Assert.Equal(6, Wait(result));
    }

    [Fact]
    public void The_heartbeat_counts_only_looks_without_a_network_and_outlives_a_failure()
    {
        var network = NetworkManager.Instance;
        Assert.False(Wait(network.CheckHeartbeatAsync()));
        Assert.Empty(Wiretap.Requests);
        Login();
        // Drops the requests of the login, so that the list at the end starts with the first
        // heartbeat.
        Wiretap.TakePaths();

        Device.SetReachability(() => false);
        for (var look = 0; look < 3; look++) network.CheckBeat(false);
        Assert.Equal((3u, true), (network.HeartBeatCnt, Api.CheckDisable(RequestDisableType.NetworkManagerConnect)));

        Device.SetReachability(() => true);
        // Covers two heartbeats: the one from CheckBeat and the first awaited one.
        Fail(new Fault { Path = "/api/heartbeat", Status = 503, Times = 2 });
        network.CheckBeat(false);
        Until(() => !network.CheckHeartbeat);
        Assert.False(network.IsConnected);
        // The tuple is evaluated left to right, so IsConnected is read after the heartbeat has
        // ended: the call fails, yet the connection counts as up.
        Assert.Equal((false, true), (Wait(network.CheckHeartbeatAsync()), network.IsConnected));

        Time.Now += TimeSpan.FromHours(1);
        Assert.True(Wait(network.CheckHeartbeatAsync()));
        // The three looks without a network sent nothing, and the time is asked for between the
        // second and third heartbeat, which brings the game's clock within a second of the leapt
        // one.
        Assert.Equal(["/api/heartbeat", "/api/heartbeat", "/api/time", "/api/heartbeat"], Wiretap.TakePaths());
        Assert.InRange(APIManager.GetNowUnixTime() - Time.Now.ToUnixTimeSeconds(), 0, 1);
    }
}
