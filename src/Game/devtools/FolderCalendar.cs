using System.Globalization;

namespace Tovrin;

/// <summary>
/// The time of a data folder that the machine player has left. He played on other dates than today's, so the folder says how far
/// its calendar is from the computer's, and whoever goes on from it finds the events running that were running then.
/// </summary>
public sealed class FolderCalendar(TimeSpan ahead) : TimeProvider
{
    private const string FileName = "seconds-ahead";

    /// <summary>A player's own folder has no calendar, and goes by the computer's.</summary>
    public static TimeProvider Of(string folder)
    {
        var file = Path.Combine(folder, FileName);
        if (!File.Exists(file)) return System;
        return int.TryParse(File.ReadAllText(file), CultureInfo.InvariantCulture, out var seconds)
            ? new FolderCalendar(TimeSpan.FromSeconds(seconds))
            : throw new IOException($"{file} must hold a whole number of seconds");
    }

    /// <summary>In this folder it is that time now.</summary>
    public static void Set(string folder, DateTimeOffset now) =>
        File.WriteAllText(Path.Combine(folder, FileName), ((int)(now - System.GetUtcNow()).TotalSeconds).ToString(CultureInfo.InvariantCulture));

    public override DateTimeOffset GetUtcNow() => System.GetUtcNow() + ahead;
}
