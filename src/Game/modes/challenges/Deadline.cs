namespace Tovrin;

/// <summary>The end of the day or the season in which a screen was opened. What it shows is stale from then on.</summary>
public readonly record struct Deadline(long End)
{
    public static Deadline Day => new(APIManager.MidnightAfter(APIManager.GetNowUnixTime()));

    public static Deadline Season => new(APIManager.MondayAfter(APIManager.GetNowUnixTime()));

    /// <summary>Seconds.</summary>
    public long Left => Math.Max(0, End - APIManager.GetNowUnixTime());

    public bool IsOver => Left == 0;

    public string LongText(string key = "LocalizeUIDimension000001") => UtilDunmere.LocalizeFormat(key, UtilDunmere.GetTimeDHMSTextLocalizeSplit(Left));

    /// <summary>The day's tickets beside their most; without any, the time until the next comes.</summary>
    public static string Tickets(int held, int most, string waitKey = "LocalizeModes_NextTicket") =>
        held > 0 ? $"{held}/{most}" : UtilDunmere.LocalizeFormat(waitKey, UtilDunmere.GetTimeHMSTextLocalize(Day.Left));
}
