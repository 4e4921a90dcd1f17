using System.Collections;

namespace Tovrin;

/// <summary>How the shop shows and counts the time that an offer has left. Above two days it names only the days.</summary>
public static class OfferTime
{
    public const long TwoDays = 172_800;

    public static long Until(long end) => end - APIManager.GetNowUnixTime();

    /// <summary>"47 h 05 min".</summary>
    public static string DaysOrHours(long left) => left > TwoDays ? UtilDunmere.GetTimeDHMSTextLocalize(left) : UtilDunmere.GetTimeHMTextLocalize(left);

    /// <summary>"47:05:59".</summary>
    public static string DaysOrSeconds(long left) => left > TwoDays ? UtilDunmere.GetTimeDHMSTextLocalize(left) : UtilDunmere.GetTimeHMMText(left);

    /// <summary>"47 h 05 min", and in the last hour "05 min 59 s".</summary>
    public static string DaysOrWords(long left) => left > TwoDays ? UtilDunmere.GetTimeDHMSTextLocalize(left) : UtilDunmere.GetTimeHMSTextLocalizeSplit(left);

    /// <summary>A time as the end of a sale.</summary>
    public static string EndsIn(string time) => UtilDunmere.LocalizeFormat("LocalizeUISeasonPass000001", time);

    public static string Left(string time) => UtilDunmere.LocalizeFormat("LocalizeUICommon000027", time);

    /// <summary>
    /// Shows the seconds until a time, once a second. The end never comes in the frame of the start,
    /// so it may close the popup that is just opening, or redraw the page that is just being drawn.
    /// </summary>
    public static IEnumerator CountDown(long end, Action<long> show, Action onEnd)
    {
        show(Math.Max(Until(end), 0));
        if (Until(end) <= 0) yield return Wait.Frames(1);
        while (Until(end) > 0)
        {
            yield return Wait.Seconds(1);
            show(Math.Max(Until(end), 0));
        }
        onEnd();
    }

    /// <summary>Now, and from then on once a second.</summary>
    public static IEnumerator EverySecond(Action show)
    {
        for (; ; )
        {
            show();
            yield return Wait.Seconds(1);
        }
    }
}
