namespace Tovrin.Tests.Machine;

/// <summary>The first month of a player who never pays, from an empty data folder to the story's last line.</summary>
public abstract class MonthTest : DaysTest
{
    protected const int Days = 30;

    /// <summary>Where each day's data folder is left, with the player's account of the days.</summary>
    protected static string Shelf => Environment.GetEnvironmentVariable("TOVRIN_MONTH") ?? Repository.PathOf("out/month");

    /// <summary>For whoever mends a day: the month goes on from the folder of this one.</summary>
    private static int After => int.TryParse(Environment.GetEnvironmentVariable("TOVRIN_MONTH_AFTER"), out var day) ? day : 0;

    /// <param name="staysOn">Whether he plays this day too, after the month.</param>
    protected void PlayMonth(string shelf, Func<int, bool>? staysOn = null)
    {
        string Folder(int day) => Path.Combine(shelf, $"day{day}");
        Directory.CreateDirectory(shelf);
        var account = Path.Combine(shelf, "account.txt");
        Tell = line => File.AppendAllLines(account, [$"{Diary.Day,2} {line}"]);
        if (After > 0) GoOnFrom(Folder(After));
        else File.Delete(account);
        for (var day = After + 1; day <= Days || staysOn?.Invoke(day) == true; day++)
        {
            var before = Environment.CpuUsage.TotalTime;
            PlayDay(day);
            Keep(Folder(day));
            Chronicle.WriteSheets(shelf);
            Tell($"The day took {(Environment.CpuUsage.TotalTime - before).TotalSeconds:0} s of processor time");
        }
    }
}
