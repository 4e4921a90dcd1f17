/*
 * Checks what time the server tells when the computer's clock is wrong at one start and different
 * at the next. Most of the tests set Time, restart the server and ask it over HTTP; some start
 * servers of their own on other folders and read server.Clock. What one start has learned reaches
 * the next only through the files in the folder, so the order of the starts matters. The expected
 * values are days after the first start, and small steps in them decide the outcome.
 */
using Tovrin.Protocol;

namespace Tovrin.Server.Tests;

/// <summary>The computer's clock may be wrong at any start; the game's own server must not take its time back.</summary>
public class ClockTests : ServerTestBase
{
    /// <summary>
    /// The rows count in days, so an hour is 1/24. In "an hour behind" the second start reads 1 -
    /// 1/24, and day 1 is still expected, as the time told stands rather than going back.
    /// </summary>
    private const double Hour = 1 / 24.0;

    /// <summary>The computer's clock at each start, and what the server then makes of it, both in days after the first start.</summary>
    public static TheoryData<string, (double Computer, double Told)[]> Starts => new()
    {
        { "right", [(1, 1), (3, 3)] },
        { "an hour behind", [(1, 1), (1 - Hour, 1), (1.5, 1.5)] },
        { "days behind, and right again", [(1, 1), (1.25 - 12, 1.25), (1.5, 1.5), (20, 20)] },
        { "days and hours behind, and right again", [(1, 1), (1.25 - 12.5, 1.75), (1.5, 1.75), (1.75, 2), (4, 4)] },
        { "ahead, and right again", [(41, 41), (1.25, 41.25), (2, 42), (1.25, 42), (2.5, 42.5), (50, 50)] },
        { "ahead, right, behind, right", [(41, 41), (1.5, 41.5), (2 - 8, 42), (2.5, 42.5)] },
        { "ahead, and right for five days", [(366, 366), (1.5, 366.5), (6, 371)] },
        { "forty years ahead for two days, and right again", [(14610.25, 0.25), (14611.25, 1.25), (1.5, 1.5), (3, 3)] },
    };

    /// <summary>
    /// Some rows, worked out: 1.25 - 12 has the same time of day as 1.25, so after day 1 the server
    /// is to tell 1.25. 1.25 - 12.5 = -11.25 has the time of day .75, and the next such moment
    /// after day 1 is 1.75. 14610 days are forty years of 365.25; such a leap isn't believed, and
    /// 14610.25 gives 0.25.
    /// </summary>
    [Theory]
    [MemberData(nameof(Starts))]
    public async Task Time_never_goes_back_and_is_right_again_as_soon_as_it_can(string clock, (double Computer, double Told)[] starts)
    {
        var first = Time.Now;
        var latest = await AskAsync();
        Assert.Equal(first.UtcDateTime, latest);
        foreach (var (computer, told) in starts)
        {
            Time.Now = first.AddDays(computer);
            await RestartAsync();
            var now = await AskAsync();
            Assert.True(now >= latest, $"{clock}: {computer} takes time back");
            // Each start leaves the clock five minutes further on. The longest row has six starts,
            // so at most 5 * 5 = 25 minutes can be carried into the last one, which stays under
            // the limit of 30.
            Assert.True(Math.Abs((first.UtcDateTime.AddDays(told) - now).TotalMinutes) < 30, $"{clock}: {computer} gives {(now - first.UtcDateTime).TotalDays}");
            Time.Now = Time.Now.AddMinutes(5);
            latest = await AskAsync();
            // While it runs the server follows its clock exactly; only a start may bring a
            // correction.
            Assert.Equal(now.AddMinutes(5), latest);
        }
    }

    [Theory]
    [InlineData(40)]
    [InlineData(365)]
    public async Task A_date_that_the_computer_keeps_for_a_week_is_the_right_one(int ahead)
    {
        var first = Time.Now;
        await AskAsync();
        // With 40 days ahead: day 1 is a step back, and the server stays at 40. At 7.5 the
        // computer has kept its new date for 6.5 days, which gives 46.5. At 8.5 it is 7.5 days,
        // more than a week, and the date is taken as right.
        foreach (var (day, told) in ((double, double)[])[(ahead, ahead), (1, ahead), (7.5, ahead + 6.5), (8.5, 8.5), (9, 9)])
        {
            Time.Now = first.AddDays(day);
            await RestartAsync();
            Assert.Equal(first.AddDays(told).UtcDateTime, await AskAsync());
        }
    }

    [Fact]
    public async Task A_new_player_in_a_mistyped_year_has_the_right_one_at_his_next_start()
    {
        var right = Time.Now;
        var folder = Path.Combine(Folder, "mistyped");
        // Here time does go back, by 35 years, on the same folder. No account is ever made in it,
        // unlike a folder with a game to protect.
        foreach (var time in (DateTimeOffset[])[right.AddYears(35), right.AddYears(35).AddHours(1), right])
        {
            await using var server = await GameServer.StartAsync(folder, new TestTime { Now = time });
            Assert.Equal(time.ToUnixTimeSeconds(), server.Clock.UnixNow);
        }
    }

    [Fact]
    public async Task After_a_kill_and_with_a_clock_put_back_time_goes_on_from_the_last_save()
    {
        using var guest = await Guest.SignInAsync(Server);
        Time.Now = Time.Now.AddSeconds(40);
        // The save comes 40 seconds after the sign-in, so a server that remembered only the
        // sign-in would be 40 seconds short at the end.
        await guest.CallAsync<SavePlayDataResponse>("PATCH", "/api/player", Guest.Patch(null, System.Text.Json.JsonElement.Parse("{}"), """{"gift":1}"""));
        var saved = Time.Now;

        // What a killed process leaves: the files as they lie there.
        var left = Directory.CreateDirectory(Path.Combine(Folder, "left")).FullName;
        foreach (var file in Directory.GetFiles(Folder))
        {
            // The running server still has these files open for writing, and a reader that didn't
            // share that would be refused.
            await using var open = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            await using var copy = File.Create(Path.Combine(left, Path.GetFileName(file)));
            await open.CopyToAsync(copy);
        }
        // The clock of the second server is a day behind, yet it must go on from the very second
        // of the save.
        await using var server = await GameServer.StartAsync(left, new TestTime { Now = saved.AddDays(-1) });
        Assert.Equal(saved.ToUnixTimeSeconds(), server.Clock.UnixNow);
    }

    [Fact]
    public async Task Wrong_guesses_from_a_time_ahead_lock_no_name()
    {
        // On its own a server goes by its machine's clock, which may be put back.
        await using var server = await GameServer.StartAsync(new ServerSettings { Folder = Path.Combine(Folder, "own"), Address = "http://127.0.0.1:0", DevKey = "dev" });
        using var guest = new Guest(server);
        await guest.SendAsync("POST", "/auth/create", new LocalCredentials("Wick", "ladder"));
        // The wrong guesses are made a day ahead. Once the clock is back, a lock that ends by that
        // later time would last a day too long, so the right password has to work at once.
        server.Clock.Shift(86400);
        for (var i = 0; i < 10; i++)
        {
            await guest.SendAsync("POST", "/auth/login", new LocalCredentials("Wick", $"guess {i}"));
        }
        Assert.Equal(429, (await guest.SendAsync("POST", "/auth/login", new LocalCredentials("Wick", "ladder"))).Status);
        server.Clock.Shift(-86400);
        Assert.Equal(200, (await guest.SendAsync("POST", "/auth/login", new LocalCredentials("Wick", "ladder"))).Status);
    }

    private async Task<DateTime> AskAsync()
    {
        // The guest is made anew for each question, so that it speaks to the server that runs
        // after a restart. It needs no sign-in, as anybody may ask the time.
        using var guest = new Guest(Server);
        var (_, text) = await guest.SendTextAsync("GET", "/api/time", "");
        return System.Text.Json.JsonSerializer.Deserialize<DateTime>(text, Wire.Options);
    }
}
