/*
 * Sends the server requests that no proper game would send, and checks that it refuses them
 * without failing. Calls holds well-formed requests; the long test damages one place in each with
 * a value from BadValues or BadWords and accepts any status below 500. After each save that went
 * through it reads the player back, which shows that the save is readable and gives the signature
 * for the next. The other tests cover fixed bad requests, a packed giant and the headers of web
 * pages.
 */
using System.Text.RegularExpressions;
using Tovrin.Protocol;

namespace Tovrin.Server.Tests;

/// <summary>What anybody can send.</summary>
public partial class DoorTests : ServerTestBase
{
    /// <summary>
    /// Left open on purpose: each call adds its own members and the closing brace. SIGNATURE is
    /// replaced just before sending, for a fixed one would be stale after the first save.
    /// </summary>
    private const string Save = """{"DataVersion":65,"BeforeSignature":"SIGNATURE",""";
    private const string Summary = """{"UserName":"Ann","Summary":""";

    private static readonly (string Verb, string Path, string Body)[] Calls =
    [
        ("POST", "/api/signin/refresh", "\"key\""),
        ("POST", "/api/signin/google", "\"key\""),
        ("POST", "/api/connect/apple?overwrite=true", "\"key\""),
        ("POST", "/auth/login", """{"Name":"","Password":""}"""),
        ("POST", "/auth/token", "code=1"),
        ("GET", "/api/player/gzip?excludePlayData=0", ""),
        ("PATCH", "/api/player", Save + """ "DeleteMessageIds":["a"],"PatchEvents":[{"Trigger":"T","Diff":{"list":{"_t":"a","0":[1],"_0":["",1,3]}}}]}"""),
        ("PUT", "/api/player/gzip", Save + """ "Trigger":"T","PlayData":{"list":[1,{"a":"b"}]},"DeleteMessages":["a"]}"""),
        ("PUT", "/api/player/summary", Summary + """{"Hero":1,"S":0}}"""),
        ("GET", "/api/player/summary", ""),
        ("POST", "/api/coupon", "\"SOCKS\""),
        ("GET", "/api/coupon?missionID=1", ""),
        ("PUT", "/api/pointpub/recv?ids=1&ids=2", ""),
        ("PUT", "/api/ranking2/L/7", """{"Score":5}"""),
        ("GET", "/api/ranking2/L/7/base64?page=0", ""),
        ("GET", "/api/ranking2/L/7/lottery?count=3", ""),
        ("PUT", "/api/worldranking/L/7", """{"Score":5,"InfoJson":{"u":"Ann","d":[1]}}"""),
        ("GET", "/api/worldranking/L/7?rankScores=1&rankScores=2", ""),
        ("GET", "/api/partnerevent/1/7", ""),
        ("PUT", "/api/partnerevent/setpartner/1/7?partnerUKey=1&maxCount=3", ""),
        ("PUT", "/api/partnerevent/score/1/7?partnerUserId=1&score=3", ""),
        ("PUT", "/api/partnerevent/setaicount/1/7?aiCount=1", ""),
        ("POST", "/api/iap/google/check", """{"PurchaseToken":"t"}"""),
        ("GET", "/api/iap/till", ""),
        ("GET", "/api/iap/purse", ""),
        ("POST", "/api/iap/till", """{"Store":"google","ProductId":"shop_010001"}"""),
        ("PATCH", "/api/iap/apple", Save + """ "Receipt":"t","DiffPatchEvent":{"Diff":{"a":[1]}}}"""),
        ("GET", "/DN/22/_manifest.json", ""),
    ];

    /// <summary>
    /// Wrong types, numbers out of range, halves of surrogate pairs, names that repeat or differ
    /// only in case, deep nesting, and nothing at all. Each is put in place of a whole JSON value.
    /// </summary>
    private static readonly string[] BadValues =
        ["null", "[null]", "{}", "[]", "\"\"", "-1", "99999999999", "1e999", "true", "\"\\ud800\"", "{\"\\udc00\":[1]}", "{\"a\":1,\"a\":2,\"A\":3}", "\"\\u0000\"", Nested(28), Nested(60), ""];

    /// <summary>
    /// Put in place of digits in a path: the ends of the int range, a number beyond it, and escapes
    /// such as %ED%A0%80, which isn't valid UTF-8.
    /// </summary>
    private static readonly string[] BadWords = ["", "1", "-1", "2147483647", "-2147483648", "99999999999", "x", "%ED%A0%80", "%27", "..%2F..", "%20"];

    /// <summary>
    /// Each of these must give 400. Some have the wrong shape, others are well-formed but too much,
    /// such as 50 patches at once or a list of 800,000 zeros, about 1.6 MB of text.
    /// </summary>
    public static TheoryData<string, string, string> Malformed => new()
    {
        { "PATCH", "/api/player", """{"PatchEvents":null}""" },
        { "PATCH", "/api/player", """{"PatchEvents":[null]}""" },
        { "PATCH", "/api/player", """{"PatchEvents":[{"Diff":[{"a":"\ud800"}]}]}""" },
        { "PATCH", "/api/player", $$"""{"PatchEvents":[{{string.Join(',', Enumerable.Repeat("""{"Diff":{}}""", 50))}}]}""" },
        { "PATCH", "/api/player", $$$"""{"PatchEvents":[{"Diff":{"a":[[{{{string.Join(',', Enumerable.Repeat('0', 800_000))}}}]]}}]}""" },
        { "PUT", "/api/worldranking/L/S", "{}" },
        { "GET", "/api/worldranking/L/S?rankScores=1&rankScores=1", "" },
        { "PUT", "/api/player/summary", Summary + Nested(6) + "}" },
        { "PUT", "/api/player/summary", Summary + $$$"""{"a":"{{{new string('a', 2000)}}}"}}""" },
    };

    [Theory]
    [MemberData(nameof(Malformed))]
    public async Task Malformed_and_outsized_requests_are_refused(string verb, string path, string body)
    {
        using var guest = await Guest.SignInAsync(Server);
        Assert.Equal(400, (await guest.SendTextAsync(verb, path, body)).Status);
    }

    [Fact]
    public async Task No_mangled_request_is_an_error_of_the_server_or_leaves_a_save_that_cannot_be_read()
    {
        using var player = await Guest.SignInAsync(Server);
        using var stranger = new Guest(Server);
        // The fixed seed gives the same choices in each run. The signature is empty until the
        // first save has gone through.
        var (chance, signature) = (new Random(1), "");
        for (var i = 0; i < 4000; i++)
        {
            // The 28 calls take turns, so each comes up at least 142 times in the 4000 rounds.
            var (verb, path, body) = Calls[i % Calls.Length];
            var isPacked = (verb, path) == ("PUT", "/api/player/gzip");
            body = body.Replace("SIGNATURE", signature, StringComparison.Ordinal);
            // A call with a body has it damaged four times out of five, otherwise its path; a call
            // without one has only the path.
            if (body.Length > 0 && chance.Next(5) > 0)
            {
                // JsonValue captures inside a lookahead and consumes nothing, so the search goes
                // on within a value it has just found. {"a":[1,2]} offers the whole, [1,2], 1 and
                // 2. A name after a comma counts too, so names get damaged as well.
                body = Mangled(body, JsonValue(), BadValues);
            }
            else
            {
                path = Mangled(path, Digits(), BadWords);
            }
            // One request in eight comes from somebody who isn't signed in. The body is packed
            // only after it was damaged, so that the damage reaches the JSON reader and not just
            // the unpacking.
            var (status, text) = await (chance.Next(8) == 0 ? stranger : player).SendTextAsync(verb, path, isPacked ? Packed(body) : body);
            Assert.True(status < 500, $"{verb} {path} {body}: {status}");
            if (status == 200 && text.StartsWith("{\"Signature\"", StringComparison.Ordinal))
            {
                // Reading the player back fails if the save can't be read. Without the new
                // signature all later saves would be refused as stale, and their contents never
                // tried.
                signature = (await player.PlayerAsync()).Signature;
            }
        }

        string Mangled(string text, Regex parts, string[] others) =>
            parts.Matches(text) is { Count: > 0 } found && found[chance.Next(found.Count)].Groups[1] is var part
                ? text[..part.Index] + others[chance.Next(others.Length)] + text[(part.Index + part.Length)..]
                : text;
    }

    [Fact]
    public async Task A_packed_giant_is_not_unpacked_for_a_stranger_and_not_to_its_end_for_a_player()
    {
        using var player = await Guest.SignInAsync(Server);
        using var stranger = new Guest(Server);
        // One letter repeated packs to very little, but unpacked it is 21 characters longer than
        // Limits.Game.
        var giant = ApiClientUtils.CompressToCompressedBase64($$$"""{"PlayData":{"a":"{{{new string('a', Limits.Game)}}}"}}""");
        // The error speaks of the token and not of the body, so the token is looked at first.
        Assert.Equal(ErrorCode.INVALID_ACCESS_TOKEN, await stranger.CodeAsync("PUT", "/api/player/gzip", giant));
        Assert.Equal(ErrorCode.INPUT_FORMAT_MISMATCH, await player.CodeAsync("PUT", "/api/player/gzip", giant));
    }

    [Theory]
    [InlineData("Origin", "https://example.org", 403)]
    [InlineData("Origin", "http://127.0.0.1:1", 403)]
    [InlineData("Origin", "null", 403)]
    [InlineData("Host", "127.0.0.1.example.org", 403)]
    [InlineData("Host", "localhost:5090", 200)]
    public async Task Web_pages_make_no_account(string header, string value, int status)
    {
        // A guest sign-in needs neither body nor token, so the headers alone decide here. The
        // refused values include another port of the same machine, and a host that merely begins
        // with the machine's own address.
        using var page = new Guest(Server);
        Assert.Equal(status, (await page.SendTextAsync("POST", "/api/signin/guest", "", (header, value))).Status);
    }

    /// <summary>
    /// SendTextAsync gets the body as finished text, so the quotes of the JSON string are added by
    /// hand. Base64 has no character that would need an escape.
    /// </summary>
    private static string Packed(string json) => $"\"{ApiClientUtils.CompressToCompressedBase64(json)}\"";

    /// <summary>
    /// Nested(2) gives {"a":{"a":1}}.
    /// </summary>
    private static string Nested(int depth) => string.Concat(Enumerable.Repeat("{\"a\":", depth)) + "1" + new string('}', depth);

    /// <summary>Every value, also those inside others.</summary>
    [GeneratedRegex("""(?<=^|[:,\[])(?=("[^"]*"|\d+|[\[{](?>[^\[\]{}]+|(?<in>[\[{])|(?<-in>[\]}]))*(?(in)(?!))[\]}]))""")]
    private static partial Regex JsonValue();

    /// <summary>
    /// Digits in names count as well: /api/ranking2/L/7 offers 2 and 7, so a damaged path may also
    /// miss its route.
    /// </summary>
    [GeneratedRegex(@"(\d+)")]
    private static partial Regex Digits();
}
