namespace Tovrin;

/// <summary>Times are Unix seconds (UTC); now is the server's.</summary>
public static partial class UtilDunmere
{
    public const int w = 604800;

    /// <summary>Moves the change of week from Thursday, on which the count of time began, to Monday.</summary>
    public const int w1 = 259200;

    /// <summary>Changes on Monday at 00:00.</summary>
    public static int GetWeek(long time) => (int)((time + w1) / w);

    /// <summary>Calendar days from that time until today.</summary>
    public static int GetDayInterval(long targetTime) => (DateOf(APIManager.GetNowUnixTime()) - DateOf(targetTime)).Days;

    public static int GetTimeInterval(long targetTime) => (int)(APIManager.GetNowUnixTime() - targetTime);

    /// <summary>Seconds until the next midnight.</summary>
    public static long GetLeftTimeDayChange()
    {
        var now = APIManager.GetNowUnixTime();
        return new DateTimeOffset(DateOf(now).AddDays(1), TimeSpan.Zero).ToUnixTimeSeconds() - now;
    }

    public static bool IsEnableTime(long curTime, long openTime, long expireTime) => openTime <= curTime && curTime < expireTime;

    public static bool IsExpired(long curTime, long expireTime) => curTime >= expireTime;

    private static DateTime DateOf(long time) => DateTimeOffset.FromUnixTimeSeconds(time).UtcDateTime.Date;
}
