namespace Tovrin.Tests.Machine;

/// <summary>The first month of a player who never pays, from an empty data folder to the story's last line.</summary>
public class MonthTrial : DaysTest
{
    private const int Days = 30;

    /// <summary>Days until he is back with his purse: long enough to be missed, and late in a pass's season.</summary>
    private const int Absence = 16;

    /// <summary>Where each day's data folder is left, with the player's account of the day.</summary>
    private static string Shelf => Environment.GetEnvironmentVariable("TOVRIN_MONTH") ?? Repository.PathOf("out/month");

    /// <summary>For whoever mends a day: the month goes on from the folder of this one.</summary>
    private static int After => int.TryParse(Environment.GetEnvironmentVariable("TOVRIN_MONTH_AFTER"), out var day) ? day : 0;

    [Fact]
    public void The_month_is_played_to_its_end_and_meets_everything()
    {
        Trials.OnlyInSoak();
        PlayMonth(Shelf);
        Diary.Day += Absence;
        Visit(TimeSpan.FromHours(9), minutes: 5, pays: true);
        Note(Sights.All.Except(Diary.Firsts.Keys).Select(static sight => $"He never met the {sight}"));
        AssertNothingFound();
    }

    private void PlayMonth(string shelf)
    {
        string Folder(int day) => Path.Combine(shelf, $"day{day}");
        Directory.CreateDirectory(shelf);
        var account = Path.Combine(shelf, "account.txt");
        Tell = line => File.AppendAllLines(account, [$"{Diary.Day,2} {line}"]);
        if (After > 0) GoOnFrom(Folder(After));
        else File.Delete(account);
        for (var day = After + 1; day <= Days; day++)
        {
            var before = Environment.CpuUsage.TotalTime;
            PlayDay(day);
            Keep(Folder(day));
            Chronicle.WriteSheets(shelf);
            Tell($"The day took {(Environment.CpuUsage.TotalTime - before).TotalSeconds:0} s of processor time");
        }
    }
}
