/*
 * Checks which tokens the server takes and which it turns away, and that the /dev calls need their
 * key. The tests sign a guest in over HTTP, swap tokens with Use and compare the error codes that
 * come back. Time is the test's own clock, so a token can grow old without waiting.
 */
using Tovrin.Protocol;

namespace Tovrin.Server.Tests;

public class AccountTests : ServerTestBase
{
    [Fact]
    public async Task A_refresh_keeps_the_account_and_takes_it_from_other_machines()
    {
        using var first = await Guest.SignInAsync(Server);
        using var second = new Guest(Server);
        var older = first.Tokens;
        first.Use(await first.CallAsync<AuthenticationTokens>("POST", "/api/signin/refresh", older.RefreshToken));
        // A refresh may bring a new access token, but the user and the refresh token must stay, or
        // the next refresh would have nothing to go by.
        Assert.Equal((older.UserId, older.RefreshToken), (first.Tokens.UserId, first.Tokens.RefreshToken));

        // Requests may be under way with the former token of the same sign-in.
        second.Use(older);
        Assert.Equal("\"ok\"", (await second.SendAsync("GET", "/api/heartbeat")).Text);

        Assert.Equal(ErrorCode.INVALID_TOKEN, await first.CodeAsync("POST", "/api/signin/refresh", "none of ours"));
        await first.SendAsync("POST", "/dev/expire", older.RefreshToken);
        Assert.Equal(ErrorCode.EXPIRED_TOKEN, await first.CodeAsync("POST", "/api/signin/refresh", older.RefreshToken));
    }

    [Fact]
    public async Task Only_an_untouched_token_of_a_living_account_opens_the_game()
    {
        using var guest = await Guest.SignInAsync(Server);
        var good = guest.Tokens.AccessToken!;
        Assert.Equal(guest.Tokens.UserId, guest.Tokens.DecodeAccessToken().UserId);
        // Nothing at all, three parts of nonsense, a good token without its last character, and
        // one with a character too many in front.
        foreach (var bad in new[] { "", "a.b.c", good[..^1], "x" + good })
        {
            guest.Use(new AuthenticationTokens { UserId = "", AccessToken = bad });
            Assert.Equal(ErrorCode.INVALID_ACCESS_TOKEN, await guest.CodeAsync("GET", "/api/heartbeat"));
        }
        // The untouched token comes back first, so that only the year that has passed can be the
        // reason for the refusal.
        guest.Use(new AuthenticationTokens { UserId = "", AccessToken = good });
        Time.Now = Time.Now.AddYears(1);
        Assert.Equal(ErrorCode.INVALID_ACCESS_TOKEN, await guest.CodeAsync("GET", "/api/heartbeat"));
        // The time is told even to a guest whose token has run out. The test clock starts on
        // 2027-01-15 at 08:00, hence 2028 after one year.
        Assert.Equal("\"2028-01-15T08:00:00Z\"", (await guest.SendAsync("GET", "/api/time")).Text);
    }

    [Fact]
    public async Task Developers_need_the_key()
    {
        using var guest = await Guest.SignInAsync(Server);
        var (status, _) = await guest.SendAsync("POST", "/dev/time", 60, devKey: "guess");
        Assert.Equal(400, status);
        // One minute past 08:00 also proves that the refused call moved nothing; otherwise it
        // would be 08:02.
        Assert.Equal("\"2027-01-15T08:01:00Z\"", (await guest.SendAsync("POST", "/dev/time", 60)).Text);
    }
}
