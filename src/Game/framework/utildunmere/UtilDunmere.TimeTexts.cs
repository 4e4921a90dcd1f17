namespace Tovrin;

/// <summary>Durations come in seconds.</summary>
public static partial class UtilDunmere
{
    private const string DayUnit = "LocalizeUICommon000037", HourUnit = "LocalizeUICommon000002", MinuteUnit = "LocalizeUICommon000003", SecondUnit = "LocalizeUICommon000004";

    /// <summary>"02:05", for the clock of a run and what it has measured. All that a player waits for says its units.</summary>
    public static string GetTimeMSText(double time) => $"{Length(time).Ticks / TimeSpan.TicksPerMinute:D2}:{Length(time).Seconds:D2}";

    /// <summary>The two largest units, as buttons name them: "6 d 4 h", "20 min", "7 s".</summary>
    public static string GetTimeDHMSTextLocalizeSplit(double time) => Length(time) switch
    {
        { Days: > 0 } length => Units(length.Days, DayUnit, length.Hours, HourUnit),
        { Hours: > 0 } length => Units(length.Hours, HourUnit, length.Minutes, MinuteUnit),
        { Minutes: > 0 } length => Units(length.Minutes, MinuteUnit, length.Seconds, SecondUnit),
        var length => Unit(length.Seconds, SecondUnit),
    };

    private static string Units(int count, string unit, int rest, string smaller) => Unit(count, unit) + (rest > 0 ? " " + Unit(rest, smaller) : "");

    /// <summary>Korean, Japanese and Chinese put no space between the two, the others one at which no line ends.</summary>
    private static string Unit(int count, string unit) => Localize(unit) is [>= '\u1100', ..] and var close ? $"{count}{close}" : $"{count}\u00A0{Localize(unit)}";

    /// <summary>What is over has nothing left, though the clock may not have turned yet.</summary>
    private static TimeSpan Length(double seconds) => new((long)Math.Round(Math.Max(seconds, 0) * 1000) * TimeSpan.TicksPerMillisecond);
}
