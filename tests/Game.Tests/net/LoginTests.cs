/*
 * Follows an account through sign-in, saving and restart, mostly when something goes wrong on the
 * way. A test queues faults on the server, starts the sign-in and answers the questions that the
 * game puts up. Restarting on the same device keeps its files, while another device name begins
 * with an empty folder. The account and its saved game must survive any failure that the server
 * itself did not declare final.
 */
using Tovrin.Protocol;
using Tovrin.Server;

namespace Tovrin.Tests;

public class LoginTests : OnlineTest
{
    [Fact]
    public void A_guest_plays_saves_and_comes_back()
    {
        Login();
        var account = Api.UserID;
        // This value stands for the player's progress: once saved, it must come back after memory
        // has been cleared by the restart.
        User.lastDay = 7;
        Assert.Equal(SavePatchResultType.Success, Wait(SaveAsync()));

        StartGame("home");
        Login();
        Assert.Equal((account, 7), (Api.UserID, User.lastDay));
    }

    /// <summary>Only the server's own word may cost a player the account.</summary>
    [Theory]
    [InlineData(500, ErrorCode.NONE, null, true)]
    [InlineData(200, ErrorCode.NONE, "<html>captive portal</html>", true)]
    [InlineData(400, ErrorCode.NOT_EXISTS_ACCOUNT, null, false)]
    [InlineData(400, ErrorCode.EXPIRED_TOKEN, null, false)]
    public void A_failed_refresh_keeps_the_account_unless_the_server_ended_it(int status, ErrorCode code, string? body, bool kept)
    {
        Login();
        var (account, token) = (Api.UserID, PlayerPrefsManager.RefreshToken);
        StartGame("home");
        Fail(new Fault { Path = "/api/signin/refresh", Status = status, Code = code, Body = body });
        var done = false;
        Api.Login(() => done = true);
        // A kept account leads to a question, and confirming it tries again; the fault is used up
        // by then, so the second try succeeds. When the server ended the account no question
        // comes, and waiting for one would fail.
        if (kept) Confirm();
        Until(() => done);
        Assert.Equal(kept, Api.UserID == account);
        // The token is set aside as refused only when the account was really ended; after a
        // passing failure nothing is noted.
        Assert.Equal(kept ? "" : token, PlayerPrefsManager.RefusedRefreshToken);
        Assert.False(HostApplication.IsQuitting);
    }

    /// <summary>A backup came back while this game started.</summary>
    [Fact]
    public void An_account_that_a_restored_server_does_not_know_gives_way_to_a_new_one()
    {
        User.lastDay = 7;
        // The invented answer hands out an account and tokens that the server does not hold, so
        // the calls after it are refused.
        Fail(new Fault { Path = "/api/signin/guest", Body = """{"UserId":"gone","AccessToken":"a.b.c","RefreshToken":"lost"}""" });
        var done = false;
        Api.Login(() => done = true);
        Confirm();
        // Waits for the saves too, because the last check makes one of its own and must find the
        // new account writable.
        Until(() => done && !Saves.IsBusy);
        Assert.NotEqual("gone", Api.UserID);
        Assert.Equal(SavePatchResultType.Success, Wait(SaveAsync()));
    }

    /// <summary>An unreadable server copy is no new account: the device's game must not go over the real one.</summary>
    [Fact]
    public void A_failed_read_of_the_player_uploads_nothing()
    {
        Login();
        User.lastDay = 7;
        Wait(SaveAsync());

        StartGame("away");
        // Has to come after StartGame, which makes the new folder the current one, and before the
        // sign-in that reads the token.
        PlayerPrefsManager.RefreshToken = TokenOfHome();
        // The three faults are used up in turn, one for each read: a refusal, a broken connection
        // and valid JSON that holds no player.
        Fail(new Fault { Path = "/api/player/gzip", Status = 503, Body = """{"title":"busy"}""" });
        Fail(new Fault { Path = "/api/player/gzip", Cut = true });
        Fail(new Fault { Path = "/api/player/gzip", Body = "{}" });
        var done = false;
        Api.Login(() => done = true);
        for (var i = 0; i < 3; i++)
        {
            Until(() => Question is not null);
            // While the question is open the server copy is unknown, so a save must be turned
            // away. Each confirmation triggers the next read, and the fourth gets the real copy
            // with day 7.
            Assert.Equal(SavePatchResultType.BlockedOthers, Wait(SaveAsync()));
            Confirm();
        }
        Until(() => done);
        Assert.Equal(7, User.lastDay);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_start_with_another_server_costs_no_account(bool isTokenOfEarlierBuild)
    {
        Login();
        var (account, token) = (Api.UserID, PlayerPrefsManager.RefreshToken);
        if (isTokenOfEarlierBuild)
        {
            // Moves the token to the plain key, as the only place where the game can find it.
            Preferences.Remove(PlayerPrefsManager.TokenKey);
            Preferences.Set("RefreshToken", token);
        }
        // Runs on a pool thread, so that blocking on the result can't wait for a continuation that
        // needs this thread.
        var other = Task.Run(() => GameServer.StartAsync(DataFolder.File("other"), Time)).Result;
        StartGame("home", server: other);
        Login();
        Assert.NotEqual(account, Api.UserID);
        Task.Run(async () => await other.DisposeAsync()).Wait();

        StartGame("home");
        Login();
        // The first account returns although a second server gave out another in between, and the
        // plain key is gone whichever way the token was stored.
        Assert.Equal((account, false), (Api.UserID, Preferences.Has("RefreshToken")));
    }

    private static string TokenOfHome()
    {
        // The devices' folders lie side by side, so the path goes up from the current one to
        // "home". That device must have signed in before, or there is no entry to read; names and
        // values are obscured, so both are resolved through the token's key.
        var here = DataFolder.Path;
        var file = Path.Combine(here, "..", "home", "preferences.json");
        return Obscured.Reveal(PlayerPrefsManager.TokenKey, System.Text.Json.Nodes.JsonNode.Parse(File.ReadAllText(file))![Obscured.Name(PlayerPrefsManager.TokenKey)]!.ToString());
    }
}
