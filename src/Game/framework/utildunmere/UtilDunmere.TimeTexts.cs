namespace Tovrin;

/// <summary>Durations come in seconds. Counts have two digits at least, days one.</summary>
public static partial class UtilDunmere
{
    private const string DayUnit = "LocalizeUICommon000037", HourUnit = "LocalizeUICommon000002", MinuteUnit = "LocalizeUICommon000003", SecondUnit = "LocalizeUICommon000004";

    /// <summary>"100:05", minutes and seconds.</summary>
    public static string GetTimeMSText(double time) => $"{Minutes(time)}:{SecondPart(time)}";

    /// <summary>"75 s".</summary>
    public static string GetSecondsText(long time) => Unit($"{time}", SecondUnit);

    public static string GetTimeMSTextLocalize(double time) => $"{Unit(Minutes(time), MinuteUnit)} {Unit(SecondPart(time), SecondUnit)}";

    public static string GetTimeHMTextLocalize(double time) => $"{Unit(Hours(time), HourUnit)} {Unit(MinutePart(time), MinuteUnit)}";

    public static string GetTimeHMSTextLocalize(double time) => $"{GetTimeHMTextLocalize(time)} {Unit(SecondPart(time), SecondUnit)}";

    /// <summary>Hours and minutes when it takes more than an hour, else minutes and seconds.</summary>
    public static string GetTimeHMSTextLocalizeSplit(double time) => IsOverAnHour(time) ? GetTimeHMTextLocalize(time) : GetTimeMSTextLocalize(time);

    /// <summary>"01:35" is taken for minutes, so the text around it says that these are hours.</summary>
    public static string GetTimeHMTextSplit(double time) => $"{Hours(time)}:{MinutePart(time)}";

    /// <inheritdoc cref="GetTimeHMSTextLocalizeSplit"/>
    public static string GetTimeHMSTextSplit(double time) => IsOverAnHour(time) ? GetTimeHMTextSplit(time) : GetTimeMSText(time);

    public static string GetTimeHMS_TextSplit(double time, double maxTime) => GetTimeHMMText(Math.Min((float)time, (float)maxTime));

    /// <summary>"01:02:03".</summary>
    public static string GetTimeHMMText(double time) => $"{GetTimeHMTextSplit(time)}:{SecondPart(time)}";

    /// <summary>The two largest units: days and hours, hours and minutes, or minutes and seconds.</summary>
    public static string GetTimeDHMSTextLocalizeSplit(double time) => Length(time) switch
    {
        { Days: > 0 } length => $"{Unit($"{length.Days}", DayUnit)} {Unit($"{length.Hours:D2}", HourUnit)}",
        { Hours: > 0 } => GetTimeHMTextLocalize(time),
        _ => GetTimeMSTextLocalize(time),
    };

    /// <summary>The largest unit alone.</summary>
    public static string GetTimeDHMSTextLocalize(double time) => Length(time) switch
    {
        { Days: > 0 } length => Unit($"{length.Days}", DayUnit),
        { Hours: > 0 } => Unit(Hours(time), HourUnit),
        _ => Unit(Minutes(time), MinuteUnit),
    };

    public static string GetDHSOrHMStextSplitTwoDays(double remain) => remain > OfferTime.TwoDays ? GetTimeDHMSTextLocalizeSplit(remain) : GetTimeHMSTextLocalizeSplit(remain);

    /// <summary>Korean, Japanese and Chinese put no space between the two, the others one at which no line ends.</summary>
    private static string Unit(string count, string unit) => Localize(unit) is [>= '\u1100', ..] and var close ? count + close : $"{count}\u00A0{Localize(unit)}";

    /// <summary>What is over has nothing left, though the clock may not have turned yet.</summary>
    private static TimeSpan Length(double seconds) => new((long)Math.Round(Math.Max(seconds, 0) * 1000) * TimeSpan.TicksPerMillisecond);

    private static bool IsOverAnHour(double time) => Length(time).Ticks > TimeSpan.TicksPerHour;

    private static string Hours(double time) => $"{Length(time).Ticks / TimeSpan.TicksPerHour:D2}";

    private static string Minutes(double time) => $"{Length(time).Ticks / TimeSpan.TicksPerMinute:D2}";

    private static string MinutePart(double time) => $"{Length(time).Minutes:D2}";

    private static string SecondPart(double time) => $"{Length(time).Seconds:D2}";
}
