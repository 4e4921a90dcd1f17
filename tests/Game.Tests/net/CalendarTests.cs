/*
 * Pins the calendar arithmetic of the game to exact seconds: day, week and season numbers, the
 * countdowns to their ends, and the league an account falls into. Every test first installs a
 * fresh server clock at a chosen Unix time and then reads the results from APIManager. Running
 * frames moves that clock on, while the device's time is set apart from it.
 */
namespace Tovrin.Tests;

public class CalendarTests : GameTest
{
    private static void SetTime(long now)
    {
        APIManager.ServerClock = new ServerClock();
        APIManager.ServerClock.Adjust(now);
    }

    private static long At(int year, int month, int day, int hour = 0, int minute = 0, int second = 0) =>
        new DateTimeOffset(year, month, day, hour, minute, second, TimeSpan.Zero).ToUnixTimeSeconds();

    [Theory]
    [InlineData(1674432000, 19380, DayOfWeeks.Mon, 2769, 0)]
    [InlineData(1674431999, 19379, DayOfWeeks.Sun, 2768, -1)]
    public void Days_weeks_and_seasons_follow_the_server(long now, int day, DayOfWeeks weekday, int week, int season)
    {
        SetTime(now);
        // The device claims to be in 1970, so correct results can only come from the server clock.
        // 1674432000 is Monday 23 January 2023, 00:00 UTC, where week 2769 and season 0 begin; one
        // second earlier is still Sunday of season -1.
        DeviceTime.Take(() => DateTimeOffset.UnixEpoch);
        Assert.Equal((day, weekday, week, season), (APIManager.GetCurrentDay(), APIManager.GetDayOfWeek(), APIManager.GetNowWeek(), APIManager.GetCurrentSeason()));
        // Half a second is left over on purpose: whole seconds are reported, so 125.5 gives 125.
        Frame.Run(125.5);
        Assert.Equal(now + 125, APIManager.GetNowUnixTime());
        // A device 60 seconds ahead is within the limit of 60, and one 61 seconds behind is
        // outside it.
        DeviceTime.Take(() => DateTimeOffset.FromUnixTimeSeconds(now + 125 + 60));
        Assert.False(APIManager.ServerClock!.CheckDiffForUtcNowOffset(60));
        DeviceTime.Take(() => DateTimeOffset.FromUnixTimeSeconds(now + 125 - 61));
        Assert.True(APIManager.ServerClock!.CheckDiffForUtcNowOffset(60));
    }

    [Fact]
    public void Countdowns_reach_the_next_midnight_monday_and_month()
    {
        SetTime(At(2026, 7, 1, 9, 59, 59));
        APIManager.Instance.StartTimer();
        // Just over one second lets the timer tick at 10:00:00 on a Wednesday: 14 hours to
        // midnight are 50400 seconds, and four more days to Monday make 396000.
        Frame.Run(1.01);
        var api = APIManager.Instance;
        Assert.Equal((50400, 396000, 396000), (api.NextDay, api.NextWeek, api.NextSeason));

        SetTime(At(2026, 1, 31, 23, 59, 58));
        api.StartTimer();
        var seen = new List<long>();
        for (var second = 0; second < 4; second++)
        {
            Frame.Run(1);
            seen.Add(api.NextMonth);
        }
        // The countdown runs through 0 to -1 before it takes its new target, so the fourth value
        // is 28 days less 2 seconds, 2419198.
        Assert.Equal([1, 0, -1, At(2026, 3, 1) - At(2026, 2, 1, 0, 0, 2)], seen);
    }

    /// <summary>Week of now, time at which the age building was built (a week number, or Unix seconds), dimension and defence league.</summary>
    [Theory]
    [InlineData(2800, 2797, "NDR_L_2", "NDD_L_2")]
    [InlineData(2800, 2795, "NDR_L", "NDD_L_2")]
    [InlineData(2800, 1677823199, "DR_L", "DD_L")]
    [InlineData(2780, 1683000000, "NDR_L_2", "NDD_L_2")]
    [InlineData(2780, 1677823200, "NDR_L", "NDD_L")]
    [InlineData(2775, 2775, "DR_L", "DD_L")]
    [InlineData(2775, 0, "NDR_L_2", "NDD_L_2")]
    public void Accounts_are_ranked_among_those_of_their_age(int week, long built, string dimension, string defence)
    {
        // Weeks start on Monday, and 1 January 1970 was a Thursday, so week 0 begins three days
        // (259200 seconds) earlier. Week 2800 thus starts at 1693180800.
        SetTime(week * 604800L - 259200);
        SampleGame.NewPlayer();
        // Values below 10000 are week numbers and go through the same formula; larger ones are
        // Unix seconds already. Zero leaves the building out, and such an account is ranked in the
        // youngest leagues.
        if (built > 0) UserDataManager.UserBuilding.BuildingDatas["WorldBuilding099100"] = new() { createTime = built < 10000 ? (built * 604800) - 259200 : built };
        Assert.Equal((dimension, defence), (APIManager.LEAGUE_ID, APIManager.DEF_LEAGUE_ID));
    }
}
