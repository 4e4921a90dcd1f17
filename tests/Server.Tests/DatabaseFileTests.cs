/*
 * Checks what a start does with a database that is damaged, too new or readable by others. The
 * tests let a server create the file and end it, change the file by hand, and start again on the
 * same folder. Given only a folder, StartAsync sets a damaged file aside and begins afresh; given
 * ServerSettings, it fails and touches nothing. Comparing bytes before and after shows that no
 * player's data was altered.
 */
using System.Security.Cryptography;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Tovrin.Server.Tests;

public class DatabaseFileTests : ServerTestBase
{
    /// <summary>
    /// SQLite's default page size. The offsets of the noise below are right only as long as the
    /// database uses it.
    /// </summary>
    private const int Page = 4096;

    /// <param name="page">The one that is noise; the last belongs to the save.</param>
    [Theory]
    [InlineData(0, true)]
    [InlineData(3, true)]
    [InlineData(-1, true)]
    [InlineData(0, false)]
    [InlineData(3, false)]
    public async Task A_damaged_file_is_set_aside_inside_a_game_and_left_alone_by_a_server_on_its_own(int page, bool isInsideGame)
    {
        // The characters %, # and ? have a meaning in a URI, so this name also checks that the
        // path is taken as it stands.
        var folder = Path.Combine(Folder, "100% of #1 ü?");
        var file = Path.Combine(folder, "server.db");
        await using (var first = await GameServer.StartAsync(folder))
        {
            using var guest = await Guest.SignInAsync(first);
            // Random hex can't be packed below half its length, so the value needs some 20,000
            // bytes and has to run over several pages.
            await guest.SendAsync("PATCH", "/api/player", Guest.Patch(null, JsonElement.Parse("{}"), $$"""{"a":"{{RandomNumberGenerator.GetHexString(40_000)}}"}"""));
        }
        await using (var whole = await GameServer.StartAsync(folder))
        {
            // The undamaged file must open as it is; otherwise a fresh start further down would
            // prove nothing.
            Assert.False(whole.HasStartedAfresh);
        }
        var bytes = File.ReadAllBytes(file);
        // A page of a long value begins with the number of the next, which stays.
        new Random(1).NextBytes(page < 0 ? bytes.AsSpan(bytes.Length - Page + 4) : bytes.AsSpan(page * Page, Page));
        File.WriteAllBytes(file, bytes);

        if (isInsideGame)
        {
            await using var server = await GameServer.StartAsync(folder);
            using var guest = await Guest.SignInAsync(server);
            Assert.True(server.HasStartedAfresh);
        }
        else
        {
            var failure = await Assert.ThrowsAsync<IOException>(() => GameServer.StartAsync(new ServerSettings { Folder = folder, Address = "http://127.0.0.1:0" }));
            Assert.DoesNotContain('\n', failure.Message);
        }
        // Inside a game the noisy file lives on under its new name. On its own the server may
        // leave just one file in the folder, the damaged one, byte for byte.
        Assert.Equal(bytes, File.ReadAllBytes(Assert.Single(Directory.GetFiles(folder, isInsideGame ? "server.db.bad-*" : "*"))));
    }

    [Fact]
    public async Task A_file_of_a_newer_game_is_left_alone()
    {
        var folder = Path.Combine(Folder, "newer");
        // Starts and ends a server only to have a valid file made, which the version below then
        // turns into one of the future.
        await using (await GameServer.StartAsync(folder)) { }
        var file = Path.Combine(folder, "server.db");
        using (var writer = new SqliteConnection($"Data Source={file};Pooling=False"))
        {
            writer.Open();
            using var command = writer.CreateCommand();
            command.CommandText = "PRAGMA user_version = 99";
            command.ExecuteNonQuery();
        }
        var bytes = File.ReadAllBytes(file);
        var failure = await Assert.ThrowsAsync<IOException>(() => GameServer.StartAsync(folder));
        Assert.Contains("newer version", failure.Message);
        Assert.Equal(bytes, File.ReadAllBytes(file));
    }

    [Fact]
    public async Task Only_the_owner_can_read_the_key_of_the_tokens()
    {
        if (OperatingSystem.IsWindows())
        {
            return;
        }
        // The six lowest bits are the rights of the group and of everybody else; none may be set.
        var (folder, others) = (Path.Combine(Folder, "new"), (UnixFileMode)0b111_111);
        // Makes an existing file readable for all, so that the restart has to narrow it and not
        // just create new ones well.
        File.SetUnixFileMode(Path.Combine(Folder, "server.db"), (UnixFileMode)0b110_100_100);
        await RestartAsync();
        await using var fresh = await GameServer.StartAsync(folder);
        // Both servers still run, so the pattern also catches the files that SQLite keeps beside
        // the database, in this folder and in the new one.
        foreach (var path in Directory.GetFiles(Folder, "server.db*", SearchOption.AllDirectories).Append(folder))
        {
            Assert.Equal(UnixFileMode.None, File.GetUnixFileMode(path) & others);
        }
    }
}
