using System.Text.Json;
using Tovrin.Tests.Impatience;

namespace Tovrin.Tests.Machine;

/// <summary>
/// The machine player plays days: three hours on the first, then two visits a day, with the game closed between them. Each visit has
/// its own source of chance, so a day plays the same whether it follows the one before or begins from that one's folder.
/// </summary>
public abstract class DaysTest : PlayTest
{
    private const string ChronicleFile = "chronicle.json";

    /// <summary>Steps between two readings of all that is written on the screen.</summary>
    private const int ReadingSteps = 60;

    private static readonly TimeSpan Morning = TimeSpan.FromHours(9), Evening = TimeSpan.FromHours(19);

    protected Chronicle Chronicle { get; private set; } = new();

    protected Diary Diary => Chronicle.Diary;

    /// <summary>Midnight before the first day.</summary>
    protected DateTimeOffset Start { get; set; } = new(2027, 1, 13, 0, 0, 0, TimeSpan.Zero);

    protected int Dice { get; set; } = 1;

    /// <summary>Hears the machine player's account of each chore.</summary>
    protected Action<string> Tell { get; set; } = static line => TestContext.Current.TestOutputHelper?.WriteLine(line);

    /// <summary>Happens at the title of each start.</summary>
    protected Action? Launched { get; set; }

    protected void PlayDay(int day)
    {
        Diary.Day = day;
        if (day == 1) Visit(Morning, minutes: 180);
        else
            foreach (var hour in (TimeSpan[])[Morning, Evening]) Visit(hour, minutes: 25);
    }

    /// <summary>On the diary's day: he plays for this long, then until the chores are done, and closes the game.</summary>
    protected void Visit(TimeSpan hour, int minutes, bool pays = false)
    {
        Open(Start.AddDays(Diary.Day - 1) + hour);
        var (player, ledger, doors) = (MachinePlayer.Visit(minutes * 60, Diary, Tell, pays), new Ledger(), new Doors());
        Frame.Run((minutes * 60) + 7200, () =>
        {
            doors.Look();
            if (Clock.Frame % ReadingSteps == 0 && !Clock.IsHeld && WorldScene.IsRunning)
            {
                ledger.Look();
                Note([.. Flaws.OnScreen(), .. Flaws.InPopups(), .. Flaws.InGoods()]);
            }
            return player.IsDone || player.Failure is not null || Faults.Count > 100;
        });
        Note([.. Diary.GivenUp, .. Diary.Standstills, player.IsDone ? null : player.Failure ?? "The visit has no end"]);
        Diary.GivenUp.Clear();
        Diary.Standstills.Clear();
        Chronicle.Visits.Add(ledger.Close(Diary.Day) with { Doors = doors.Close(), Lost = doors.Lost });
        Tell($"{Chronicle.Visits[^1]}");
        Close();
        var owned = Belongings.Now();
        Note(Belongings.Difference(SaveFile(), ServerCopy()) is { } apart ? [$"File and server differ: {apart}"] : []);

        Open(Time.GetUtcNow());
        Until(static () => WorldScene.IsRunning, "the world stands again");
        Note(Belongings.Difference(owned, Belongings.Now()) is { } change ? [$"A restart changes what he owns: {change}"] : []);
        Close();
    }

    /// <summary>Leaves the closed game as a data folder in which it is an hour later now.</summary>
    protected void Keep(string folder)
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        Copy(HomeFolder, folder);
        Copy(StopServer(), Path.Combine(folder, "server"));
        FolderCalendar.Set(folder, Time.GetUtcNow().AddHours(1));
        File.WriteAllText(Path.Combine(folder, ChronicleFile), JsonSerializer.Serialize(Chronicle));
    }

    /// <summary>Before the first visit: the days go on from a folder that <see cref="Keep"/> has left.</summary>
    protected void GoOnFrom(string folder)
    {
        MoveIn(folder);
        Chronicle = JsonSerializer.Deserialize<Chronicle>(File.ReadAllText(Path.Combine(folder, ChronicleFile)))!;
        Chronicle.Findings.Clear();
    }

    /// <summary>The next launch finds this data folder, its server's too.</summary>
    protected void MoveIn(string folder)
    {
        Copy(folder, HomeFolder);
        Directory.Move(Path.Combine(HomeFolder, "server"), StopServer());
    }

    protected void AssertNothingFound() => Assert.True(Chronicle.Findings.Count == 0, string.Join('\n', Chronicle.Findings));

    protected void Note(IEnumerable<string?> findings)
    {
        foreach (var finding in findings.OfType<string>().Where(finding => !Chronicle.Findings.Exists(known => known.EndsWith(finding, StringComparison.Ordinal))))
        {
            Chronicle.Findings.Add($"Day {Diary.Day}: {finding}");
            Tell($"FOUND {finding}");
        }
    }

    protected static void Copy(string from, string to)
    {
        Directory.CreateDirectory(to);
        foreach (var file in Directory.GetFiles(from)) File.Copy(file, Path.Combine(to, Path.GetFileName(file)), overwrite: true);
        foreach (var folder in Directory.GetDirectories(from)) Copy(folder, Path.Combine(to, Path.GetFileName(folder)));
    }

    private static List<string> SaveFile()
    {
        var file = new LocalSaveAnticheat();
        file.Open(UserDatas.FILE_NAME, UserDatas.FILE_VERSION, isEncryption: true);
        return [.. Belongings.In(file.Load<JsonElement>())];
    }

    private static List<string> ServerCopy()
    {
        var asked = APIManager.Instance.ApiClient.GetPlayerAsync();
        Wait(asked);
        return [.. Belongings.In(asked.Result!.PlayData!.Value)];
    }

    private void Open(DateTimeOffset at)
    {
        Seed = (Dice * 1000) + Chronicle.Visits.Count;
        KillAndLaunch(at - Time.GetUtcNow());
        Faults.Strict = false;
        Launched?.Invoke();
    }

    protected void Close()
    {
        HostApplication.Quit();
        Until(static () => HostApplication.IsQuitting, "the game has ended");
        Note(Flaws.InLog(Logged));
        Logged.Clear();
    }
}
