/*
 * Checks that saves survive a sudden kill of the server process. Each round starts a new process
 * on the same folder, lets four players save in endless loops, kills it after a random moment and
 * waits for the loops to break off. The check comes at the start of the next round, when
 * SaveUntilCutOffAsync reads back what each player has and compares it with Confirmed. The players
 * and their tokens therefore live outside the rounds.
 */
using System.Diagnostics;
using System.Text.Json;
using System.Text.RegularExpressions;
using Tovrin.Protocol;
using Tovrin.Tests;

namespace Tovrin.Server.Tests;

/// <summary>The server runs as a program of its own, and is killed while players save as fast as they can.</summary>
public sealed class KillTrial : IDisposable
{
    private sealed class Player(AuthenticationTokens tokens)
    {
        public AuthenticationTokens Tokens => tokens;

        /// <summary>The last save that the server said it had.</summary>
        public int Confirmed { get; set; }
    }

    private readonly string _folder = Directory.CreateTempSubdirectory("tovrin-kill-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public async Task What_was_confirmed_is_there_after_a_kill_and_no_save_is_half_there()
    {
        var dice = Trials.Dice();
        var players = new List<Player>();
        for (var round = Trials.Rounds(3, 100); round > 0; round--)
        {
            using var server = Process.Start(new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "Tovrin.Server"))
            {
                ArgumentList = { "--Folder", _folder, "--Address", "http://127.0.0.1:0" },
                RedirectStandardOutput = true,
            })!;
            Task[] saving;
            try
            {
                // Port 0 makes the system choose the port, so the address has to be read from the
                // first line the server prints.
                var address = Regex.Match(await server.StandardOutput.ReadLineAsync() ?? "", @"http://[\d.:]+").Value;
                using var door = new Guest(address);
                while (players.Count < 4) players.Add(new Player(await door.CallAsync<AuthenticationTokens>("POST", "/api/signin/guest", "")));

                var underWay = players.ConvertAll(_ => new TaskCompletionSource());
                saving = [.. players.Select((player, i) => SaveUntilCutOffAsync(address, player, underWay[i]))];
                // WhenAny also ends when a player's loop fails before its first save; waiting for
                // the signal alone would hang then.
                await Task.WhenAll(underWay.Select((first, i) => Task.WhenAny(first.Task, saving[i])));
                await Task.Delay(dice.Next(100));
            }
            finally
            {
                server.Kill();
                await server.WaitForExitAsync();
            }
            // The loops have no end of their own, so this can only finish after the kill. It also
            // brings out their failed assertions.
            await Task.WhenAll(saving);
        }
    }

    /// <summary>The tokens are those of the first round: they must outlive the server, too.</summary>
    private static async Task SaveUntilCutOffAsync(string address, Player player, TaskCompletionSource underWay)
    {
        using var guest = new Guest(address);
        guest.Use(player.Tokens);
        var record = await guest.PlayerAsync();
        var step = record.PlayData?.GetProperty("step").GetInt32() ?? 0;
        // A kill can fall between the write and the answer. With 7 confirmed and 8 on its way,
        // both 7 and 8 are right; 6 is a lost save.
        Assert.InRange(step, player.Confirmed, player.Confirmed + 1);
        Assert.Equal(Game(step), record.PlayData?.GetRawText() ?? "{}");

        try
        {
            for (var signature = record.Signature; ; step++)
            {
                player.Confirmed = step;
                var patch = Guest.Patch(signature, JsonElement.Parse(Game(step)), Game(step + 1));
                signature = (await guest.CallAsync<SavePlayDataResponse>("PATCH", "/api/player", patch)).Signature;
                // Only from here on does a broken connection count as the kill; before the first
                // save the filter below lets it fail the test.
                underWay.TrySetResult();
            }
        }
        catch (Exception cut) when (cut is HttpRequestException or IOException or System.Net.Sockets.SocketException && underWay.Task.IsCompleted)
        {
        }
    }

    /// <summary>Games of changing length, so that a mixed one can't pass.</summary>
    private static string Game(int step) => step == 0 ? "{}" : $$"""{"step":{{step}},"padding":"{{new string((char)('a' + (step % 26)), step % 7 * 5000)}}"}""";
}
