/*
 * Tests local accounts, linked identities and the limits on password attempts. Most tests drive
 * the server through Guest clients: a local sign-in yields a code, TokenAsync trades the code for
 * a credential, and the credential is then connected to a player or used to sign in. The last test
 * skips HTTP and calls a PasswordDesk directly, holding its attempts open to see who is seated and
 * who is turned away.
 */
using System.Net;
using Tovrin.Protocol;

namespace Tovrin.Server.Tests;

public class LinkTests : ServerTestBase
{
    /// <summary>The whole road: a local account, linked on one machine, signed in to on another.</summary>
    [Fact]
    public async Task A_linked_account_opens_on_another_machine_and_closes_on_the_first()
    {
        using var home = await Guest.SignInAsync(Server);
        using var away = new Guest(Server);
        var code = await home.CallAsync<LocalCode>("POST", "/auth/create", new LocalCredentials("Crock", "still warm"));
        var credential = await TokenAsync(home, code.Code);
        // A code works once: the second exchange is refused, which TokenAsync reports as null.
        Assert.Null(await TokenAsync(home, code.Code));

        await home.CallAsync<Empty>("POST", "/api/connect/google", credential);
        Assert.Equal(ErrorCode.ACCOUNT_ALREADY_AUTHENTICATION_CONNECTED, await home.CodeAsync("POST", "/api/connect/google", credential));
        Assert.Equal("Crock", (await home.PlayerAsync()).GoogleId);

        // The account was created as "Crock"; signing in as "crock" must lead to the same player.
        code = await away.CallAsync<LocalCode>("POST", "/auth/login", new LocalCredentials("crock", "still warm"));
        away.Use(await away.CallAsync<AuthenticationTokens>("POST", "/api/signin/google", await TokenAsync(away, code.Code)));
        Assert.Equal(home.Tokens.UserId, away.Tokens.UserId);
        // The sign-in on the second machine replaces the first one's access token, but its refresh
        // token still works and brings it back in.
        Assert.Equal(ErrorCode.OVERWRITEN_TOKEN, await home.CodeAsync("GET", "/api/heartbeat"));
        home.Use(await home.CallAsync<AuthenticationTokens>("POST", "/api/signin/refresh", home.Tokens.RefreshToken));
        Assert.Equal(ErrorCode.NONE, await home.CodeAsync("GET", "/api/heartbeat"));
    }

    [Fact]
    public async Task An_identity_moves_only_when_told_to()
    {
        using var first = await Guest.SignInAsync(Server);
        using var second = await Guest.SignInAsync(Server);
        var credential = await first.CallAsync<string>("POST", "/dev/credential", new { Provider = "apple", Identity = "someone" });
        // A credential is bound to its provider, so one made for apple is refused by the google
        // route.
        Assert.Equal(ErrorCode.GOOGLE_AUTHENTICATION_FAIL, await first.CodeAsync("POST", "/api/connect/google", credential));
        Assert.Equal(ErrorCode.INVALID_APPLE_TOKEN_ID, await first.CodeAsync("POST", "/api/signin/apple", "made up"));

        await first.CallAsync<Empty>("POST", "/api/connect/apple", credential);
        Assert.Equal(ErrorCode.AUTHENTICATION_ID_ANOTHER_ACCOUNT_CONNECTED, await second.CodeAsync("POST", "/api/connect/apple", credential));
        await second.CallAsync<Empty>("POST", "/api/connect/apple?overwrite=true", credential);
        // With overwrite the identity moves rather than being shared: the first player ends up
        // with none.
        Assert.Equal((null, "someone"), ((await first.PlayerAsync()).AppleId, (await second.PlayerAsync()).AppleId));

        var gone = second.Tokens.RefreshToken;
        Assert.Equal("\"\"", (await second.SendAsync("DELETE", "/api/account")).Text);
        Assert.Equal(ErrorCode.INVALID_ACCESS_TOKEN, await second.CodeAsync("GET", "/api/heartbeat"));
        Assert.Equal(ErrorCode.NOT_EXISTS_ACCOUNT, await second.CodeAsync("POST", "/api/signin/refresh", gone));
        // The credential outlives the deleted account and opens a new one. The result is not
        // passed to Use, so second.Tokens still holds the old UserId for the comparison.
        Assert.NotEqual(second.Tokens.UserId, (await second.CallAsync<AuthenticationTokens>("POST", "/api/signin/apple", credential)).UserId);
    }

    [Fact]
    public async Task Nobody_guesses_a_password_or_keeps_its_owner_out()
    {
        using var guest = new Guest(Server);
        await guest.CallAsync<LocalCode>("POST", "/auth/create", new LocalCredentials("Wick", "ladder"));
        Assert.Equal(409, (await guest.SendAsync("POST", "/auth/create", new LocalCredentials("wick", "other"))).Status);

        var tries = await Task.WhenAll(Enumerable.Range(0, 14).Select(n => guest.SendAsync("POST", "/auth/login", new LocalCredentials("Wick", $"guess {n}"))));
        // Ten wrong guesses are answered with 401 and the other four with 429. The guesses run at
        // once, so the test counts the answers and does not rely on their order.
        Assert.Equal((10, 4), (tries.Count(answer => answer.Status == 401), tries.Count(answer => answer.Status == 429)));
        // Once the limit is reached even the right password gets 429, so a guesser can't learn
        // that it was right.
        Assert.Equal(429, (await guest.SendAsync("POST", "/auth/login", new LocalCredentials("Wick", "ladder"))).Status);
        // Another name from the same address still gets 401, so the limit does not cover the
        // address as a whole.
        Assert.Equal(401, (await guest.SendAsync("POST", "/auth/login", new LocalCredentials("Nobody", "ladder"))).Status);
        // The same name from a second loopback address gets in: the guesser's limit does not lock
        // the owner out.
        using (var owner = new Guest(Server.Address, IPAddress.Parse("127.0.0.2")))
        {
            Assert.Equal(200, (await owner.SendAsync("POST", "/auth/login", new LocalCredentials("Wick", "ladder"))).Status);
        }
        // The owner's success must not clear the guesser's count, nor may a different case of the
        // name get round it. Only the ten minutes below end the wait.
        Assert.Equal(429, (await guest.SendAsync("POST", "/auth/login", new LocalCredentials("wick", "guess"))).Status);
        Time.Now = Time.Now.AddMinutes(10);
        Assert.Equal(200, (await guest.SendAsync("POST", "/auth/login", new LocalCredentials("Wick", "ladder"))).Status);
    }

    [Fact]
    public async Task Passwords_are_tried_one_by_one_and_a_flood_is_turned_away_but_not_the_others()
    {
        var (desk, hold) = (new PasswordDesk(), new TaskCompletionSource());
        var (inside, most) = (0, 0);
        // These addresses differ only in their last part and share one /64, and the desk must
        // treat them as one caller with SeatsOfOneAddress seats.
        var flood = Enumerable.Range(0, PasswordDesk.Seats).Select(host => TryFromAsync($"2001:db8::{host}")).ToArray();
        var others = Enumerable.Range(0, PasswordDesk.Seats - PasswordDesk.SeatsOfOneAddress).Select(host => TryFromAsync($"::ffff:192.0.2.{host}"));
        Task<object?>[] seated = [.. flood.Take(PasswordDesk.SeatsOfOneAddress), .. others];
        Assert.All(await Task.WhenAll([.. flood.Skip(PasswordDesk.SeatsOfOneAddress), TryFromAsync("192.0.2.99")]), answer => Assert.Equal(503, Assert.IsType<Answer>(answer).Status));
        Assert.DoesNotContain(seated, one => one.IsCompleted);

        hold.SetResult();
        Assert.All(await Task.WhenAll(seated), answer => Assert.Equal("tried", answer));
        Assert.Equal(1, most);
        // Finished attempts must give their seats back, or this one would get a 503.
        Assert.Equal("tried", await TryFromAsync("2001:db8::1"));

        Task<object?> TryFromAsync(string address) => desk.ServeAsync(IPAddress.Parse(address), TryAsync);

        async Task<object?> TryAsync()
        {
            // Each attempt waits on hold while it is counted, so two running together would push
            // most to 2.
            most = Math.Max(most, ++inside);
            await hold.Task;
            inside--;
            return "tried";
        }
    }

    private static async Task<string?> TokenAsync(Guest guest, string code)
    {
        var (status, text) = await guest.SendFormAsync("/auth/token", new() { ["client_id"] = "tovrin", ["client_secret"] = "", ["grant_type"] = "authorization_code", ["code"] = code });
        return status == 200 ? (string?)System.Text.Json.Nodes.JsonNode.Parse(text)!["access_token"] : null;
    }
}
