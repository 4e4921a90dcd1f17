/*
 * Tests the end of the game and the calls to the server around it. Each test logs in first, as
 * saves and summaries need a player, and then lets time run until the game quits or an answer
 * arrives.
 */
using Tovrin.Protocol;
using Tovrin.Server;

namespace Tovrin.Tests.Framework;

public class QuitTests : OnlineTest
{
    [Fact]
    public void The_game_ends_saved_even_if_a_server_save_never_does()
    {
        Login();
        // Takes the turn to save and never gives it back, so the save at the end waits in vain.
        // Quitting must give up after about 15 seconds: not yet at 14.9, but by 15.1, with the
        // data stored locally.
        _ = Wait(Saves.TakeTurnAsync());
        User.lastDay = 7;

        HostApplication.Quit();

        Frame.Run(14.9);
        Assert.False(HostApplication.IsQuitting);
        Frame.Run(0.2);
        Assert.True(HostApplication.IsQuitting);
        Assert.Contains("\"lastDay\":7", UserDataManager.Instance.LastSaved);
    }

    [Fact]
    public void The_end_brings_the_last_changes_to_the_server()
    {
        Login();
        User.lastDay = 7;
        HostApplication.Quit();
        Until(() => HostApplication.IsQuitting);
        // Reads the player back from the server, since the local copy would hold the 7 in any
        // case.
        Assert.Equal(7, UserDataManager.ReadOther(Wait(Api.ApiClient.GetPlayerAsync())!.PlayData).user.lastDay);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_summary_that_is_refused_is_told_and_leaves_nothing_busy(bool refused)
    {
        Login();
        if (refused) Fail(new Fault { Path = "/api/player/summary", Method = "PUT", Status = 503 });
        string? end = null;
        UtilDunmere.PutPlayerSummary(new PlayerSummary { UserName = "Crock" }, () => end = "stored", () => end = "refused");
        // The flag is up as soon as the call returns and must come down after either answer.
        Assert.True(Api.AsynServer);
        Until(() => end != null);
        Assert.Equal(refused ? "refused" : "stored", end);
        Assert.False(Api.AsynServer);
    }
}
