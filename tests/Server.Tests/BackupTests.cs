/*
 * Checks that a copy of the database, taken from the running server or from the file it leaves at
 * its end, brings the saved games back. In the first test ten players save in a loop while SQLite
 * makes the copy, and the counters of their confirmed saves bound what the copy may hold. Files
 * are swapped within RestartAsync, after which new guests go on with the tokens from before. The
 * last test needs no server: it closes a Database in the middle of a write.
 */
using System.Text.Json;
using Microsoft.Data.Sqlite;
using Tovrin.Protocol;

namespace Tovrin.Server.Tests;

/// <summary>Both ways to copy the database that the README tells.</summary>
public class BackupTests : ServerTestBase
{
    /// <summary>
    /// Hides System.IO.File within this class, which is why that one is written out in full below.
    /// </summary>
    private string File => Path.Combine(Folder, "server.db");

    [Fact]
    public async Task A_backup_taken_while_players_save_comes_back_and_is_played_on()
    {
        var players = await Task.WhenAll(Enumerable.Range(0, 10).Select(_ => Guest.SignInAsync(Server)));
        var (confirmed, ends) = (new int[players.Length], new CancellationTokenSource());
        var started = players.Select(_ => new TaskCompletionSource()).ToArray();
        var saving = players.Select(async (player, number) =>
        {
            // The counter goes up only after the answer has come, so a count of n means that steps
            // 0 to n - 1 are stored for certain.
            for (string? signature = null; !ends.IsCancellationRequested; confirmed[number]++)
            {
                signature = await SaveAsync(player, signature, confirmed[number]);
                // Called on each lap, but only the first counts; SetResult would throw on the
                // second.
                started[number].TrySetResult();
            }
        }).ToArray();
        // Without this wait the copy might catch a player who has no save yet, and there would be
        // no step to read.
        await Task.WhenAll(started.Select(first => first.Task));

        var before = confirmed.ToArray();
        var backup = Path.Combine(Folder, "backup.db");
        // Without pooling, Dispose really closes the file. A pooled connection would keep it open
        // while it is replaced below.
        using (var reader = new SqliteConnection($"Data Source={File};Pooling=False"))
        {
            reader.Open();
            using var copy = reader.CreateCommand();
            // Writes a consistent copy of one moment into a new file, while others go on writing
            // to the source.
            copy.CommandText = "VACUUM INTO ?1";
            copy.Parameters.AddWithValue("?1", backup);
            copy.ExecuteNonQuery();
        }
        var after = confirmed.ToArray();
        await ends.CancelAsync();
        await Task.WhenAll(saving);
        // This account is younger than the copy, so its token must be unknown after the restart.
        using var late = await Guest.SignInAsync(Server);

        await RestartAsync(() => System.IO.File.Move(backup, File, overwrite: true));
        for (var number = 0; number < players.Length; number++)
        {
            using var player = new Guest(Server);
            player.Use(players[number].Tokens);
            var stored = await player.PlayerAsync();
            var step = stored.PlayData!.Value.GetProperty("step").GetInt32();
            // With 4 saves confirmed before the copy and 6 after it, the step lies between 3 and
            // 6: step 3 was stored already, and step 6 may have been stored with its answer still
            // on the way.
            Assert.InRange(step, before[number] - 1, after[number]);

            // The game has gone on since. It hears of it, and brings all that it has.
            Assert.Equal(ErrorCode.PLAYDATA_SIGNATURE_MISMATCH, await player.CodeAsync("PATCH", "/api/player", Guest.Patch("of a lost save", stored.PlayData.Value, "{}")));
            // The whole game is sent on top of the signature that the restored save has, and the
            // patch after it builds on the new one.
            var whole = new PutPlayDataRequest { DataVersion = 65, BeforeSignature = stored.Signature, PlayData = JsonElement.Parse("""{"step":-1}""") };
            var next = await player.CallAsync<SavePlayDataResponse>("PUT", "/api/player/gzip", ApiClientUtils.CompressToCompressedBase64(Wire.Write(whole)));
            await player.CallAsync<SavePlayDataResponse>("PATCH", "/api/player", Guest.Patch(next.Signature, whole.PlayData.Value, """{"step":-2}"""));
            players[number].Dispose();
        }
        using var lost = new Guest(Server);
        Assert.Equal(ErrorCode.INVALID_TOKEN, await lost.CodeAsync("POST", "/api/signin/refresh", late.Tokens.RefreshToken));
    }

    [Fact]
    public async Task When_the_server_has_ended_its_one_file_holds_everything()
    {
        using var player = await Guest.SignInAsync(Server);
        await SaveAsync(player, null, 0);
        await RestartAsync(() =>
        {
            var kept = System.IO.File.ReadAllBytes(File);
            // Whatever SQLite still kept in a file beside the database is lost here, so the test
            // passes only if the server has moved it all into the one file.
            foreach (var file in Directory.GetFiles(Folder)) System.IO.File.Delete(file);
            System.IO.File.WriteAllBytes(File, kept);
        });
        using var again = new Guest(Server);
        again.Use(player.Tokens);
        Assert.Equal("""{"step":0}""", (await again.PlayerAsync()).PlayData.ToString());
    }

    [Fact]
    public async Task A_write_that_is_under_way_at_the_end_is_finished()
    {
        // Continuations must not run inside SetResult: the rest of the test could then call
        // Dispose on the writing thread, before the second insert.
        var (file, inside) = (Path.Combine(Folder, "own.db"), new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously));
        var database = new Database(file);
        var write = Task.Run(() => database.WriteAsync(data =>
        {
            data.Run("INSERT INTO accounts (id, created) VALUES ('late', 1)");
            inside.SetResult();
            // Gives Dispose time to begin while the write still holds its transaction open.
            Thread.Sleep(300);
            return data.Run("INSERT INTO accounts (id, created) VALUES ('later', 1)");
        }));
        await inside.Task;
        database.Dispose();
        Assert.Equal(1, await write);
        Assert.False(System.IO.File.Exists(file + "-wal"));
        using var again = new Database(file);
        Assert.Equal(2, again.Read(data => data.Number("SELECT COUNT(*) FROM accounts")));
    }

    private static async Task<string?> SaveAsync(Guest player, string? signature, int step) =>
        (await player.CallAsync<SavePlayDataResponse>("PATCH", "/api/player", Guest.Patch(signature, JsonElement.Parse(Game(step - 1)), Game(step)))).Signature;

    /// <summary>
    /// Step -1 is the empty game, so the first patch, from step -1 to 0, starts from nothing.
    /// </summary>
    private static string Game(int step) => step < 0 ? "{}" : $$"""{"step":{{step}}}""";
}
