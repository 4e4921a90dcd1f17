namespace Tovrin;

/// <summary>Durations come in seconds. Counts have two digits at least, days one.</summary>
public static partial class UtilDunmere
{
    private const double Hour = 3600;
    private const double TwoDays = 172800;

    /// <summary>"100:05", minutes and seconds.</summary>
    public static string GetTimeMSText(double time) => $"{Minutes(time)}:{SecondPart(time)}";

    public static string GetTimeMSTextLocalize(double time) => $"{Minutes(time)}{MinuteWord} {SecondPart(time)}{SecondWord}";

    public static string GetTimeHMTextLocalize(double time) => $"{Hours(time)}{HourWord} {MinutePart(time)}{MinuteWord}";

    public static string GetTimeHMSTextLocalize(double time) => $"{GetTimeHMTextLocalize(time)} {SecondPart(time)}{SecondWord}";

    /// <summary>Hours and minutes when it takes more than an hour, else minutes and seconds.</summary>
    public static string GetTimeHMSTextLocalizeSplit(double time) =>
        Length(time).TotalSeconds > Hour ? GetTimeHMTextLocalize(time) : GetTimeMSTextLocalize(time);

    public static string GetTimeHMTextSplit(double time) => $"{Hours(time)}:{MinutePart(time)}";

    /// <inheritdoc cref="GetTimeHMSTextLocalizeSplit"/>
    public static string GetTimeHMSTextSplit(double time) => Length(time).TotalSeconds > Hour ? GetTimeHMTextSplit(time) : GetTimeMSText(time);

    public static string GetTimeHMS_TextSplit(double time, double maxTime) => GetTimeHMMText(Math.Min((float)time, (float)maxTime));

    /// <summary>"01:02:03".</summary>
    public static string GetTimeHMMText(double time) => $"{GetTimeHMTextSplit(time)}:{SecondPart(time)}";

    /// <summary>The two largest units: days and hours, hours and minutes, or minutes and seconds.</summary>
    public static string GetTimeDHMSTextLocalizeSplit(double time) => Length(time) switch
    {
        { Days: > 0 } length => $"{length.Days}{DayWord} {length.Hours:D2}{HourWord}",
        { Hours: > 0 } => GetTimeHMTextLocalize(time),
        _ => GetTimeMSTextLocalize(time),
    };

    /// <summary>The largest unit alone.</summary>
    public static string GetTimeDHMSTextLocalize(double time) => Length(time) switch
    {
        { Days: > 0 } length => $"{length.Days}{DayWord}",
        { Hours: > 0 } => $"{Hours(time)}{HourWord}",
        _ => $"{Minutes(time)}{MinuteWord}",
    };

    public static string GetDHSOrHMStextSplitTwoDays(double remain) =>
        remain > TwoDays ? GetTimeDHMSTextLocalizeSplit(remain) : GetTimeHMSTextLocalizeSplit(remain);

    private static string DayWord => Localize("LocalizeUICommon000037");

    private static string HourWord => Localize("LocalizeUICommon000002");

    private static string MinuteWord => Localize("LocalizeUICommon000003");

    private static string SecondWord => Localize("LocalizeUICommon000004");

    /// <summary>What is over has nothing left, though the clock may not have turned yet.</summary>
    private static TimeSpan Length(double seconds) => new((long)Math.Round(Math.Max(seconds, 0) * 1000) * TimeSpan.TicksPerMillisecond);

    private static string Hours(double time) => $"{Length(time).Ticks / TimeSpan.TicksPerHour:D2}";

    private static string Minutes(double time) => $"{Length(time).Ticks / TimeSpan.TicksPerMinute:D2}";

    private static string MinutePart(double time) => $"{Length(time).Minutes:D2}";

    private static string SecondPart(double time) => $"{Length(time).Seconds:D2}";
}
