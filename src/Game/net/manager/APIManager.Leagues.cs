/*
 * Chooses the league and season under which the player's rankings are read. The choice rests on
 * AccountTime, the creation time of one building, compared with fixed times or with the current
 * week. Nothing is stored, so a league can change between two calls as weeks pass. Without that
 * building the dimension and defence leagues are the newest ones.
 */
using System.Globalization;

namespace Tovrin;

/// <summary>Players are ranked among those whose accounts are of about the same age.</summary>
public sealed partial class APIManager
{
    public const string LEAGUE_DEFAULT = "DR_L";
    public const string LEAGUE_NEW = "NDR_L";
    public const string LEAGUE_NEW_2 = "NDR_L_2";
    public const string DEFENCE_DEFAULT = "DD_L";
    public const string DEFENCE_NEW = "NDD_L";
    public const string DEFENCE_NEW_2 = "NDD_L_2";
    public const string RAID_LEAGUE_ID = "L_RAID_";
    public const string EVT_LEAGUE_ID = "EVENT";
    public const string V1 = "V1";
    public const string V2 = "V2";

    /// <summary>Its time of building tells the age of the account.</summary>
    private const string AgeBuilding = BuildingKeys.FirstLamp;

    /// <summary>
    /// The first two are compared with GetNowWeek, the next two with season numbers, and the three
    /// times below with Unix times.
    /// </summary>
    private const int SV_SPLIT = 2775;
    private const int NEW_SYSTEM_SEASON = 2791;
    private const int SERVER_SPLIT_SEASON = 6;
    private const int SplitSeason = 21;
    private const int NewestWeeks = 4;
    private const long GL_TIME = 1677823200;
    private const long NW_TIME = 1682899200;
    private const long EventRankingStart = 1722211200;

    private static long? AccountTime => UserDataManager.UserMainWorldBuilding?.GetBuildingData(AgeBuilding)?.createTime;

    /// <summary>The league of the dimension ranking.</summary>
    public static string LEAGUE_ID => AccountTime is not { } created || (GetNowWeek() > SV_SPLIT && IsNewest(created)) ? LEAGUE_NEW_2
        : GetNowWeek() <= SV_SPLIT || created < GL_TIME ? LEAGUE_DEFAULT : LEAGUE_NEW;

    /// <summary>
    /// Unlike LEAGUE_ID, the newest league here depends on a fixed time. After week 2775 an account
    /// created at 1680000000 lies between GL_TIME and NW_TIME and gets NDD_L.
    /// </summary>
    public static string DEF_LEAGUE_ID => AccountTime is not { } created || (GetNowWeek() > SV_SPLIT && created >= NW_TIME) ? DEFENCE_NEW_2
        : GetNowWeek() <= SV_SPLIT || created < GL_TIME ? DEFENCE_DEFAULT : DEFENCE_NEW;

    /// <summary>The league that the profile names.</summary>
    public static string SHOW_LEAGUE_ID => AccountTime < GL_TIME ? LEAGUE_DEFAULT : LEAGUE_NEW;

    public static string EVENT_LEAGUE => GetNowUnixTime() < EventRankingStart ? "EVENT_TEST" : EVT_LEAGUE_ID;

    /// <summary>Null between the seasons.</summary>
    public static string? ABYSS_LEAGUE => UserDataManager.UserAbyss.Season is not { } season ? null
        : season.GetState() == AbyssEventState.Wait ? "ABYSS_TEST" : season.rankingLeague;

    /// <summary>
    /// While the season is in its Wait state this is -1 and ABYSS_LEAGUE is "ABYSS_TEST", so the
    /// two must be used together.
    /// </summary>
    public static int ABYSS_SEASON => UserDataManager.UserAbyss.Season is { } season && season.GetState() != AbyssEventState.Wait ? season.eventCategory : -1;

    /// <summary>The first season that counts for this account.</summary>
    public static int BeginSeason => (AccountTime is { } created ? UtilDunmere.GetWeek(created) : 0) - FIRST_SEASON + NewestWeeks;

    /// <summary>The league in which the player spent an earlier season of the dimension.</summary>
    public static string DimensionLeagueOf(int season)
    {
        // With BeginSeason 30, season 28 gives NDR_L_2 and season 31 today's LEAGUE_ID. An unknown
        // account time makes the comparison false, so season 21 then counts as newest.
        var wasNewest = season == SplitSeason ? !(AccountTime < NW_TIME) : BeginSeason >= 1 && season <= BeginSeason;
        return wasNewest ? LEAGUE_NEW_2 : season <= SERVER_SPLIT_SEASON ? LEAGUE_DEFAULT : LEAGUE_ID;
    }

    /// <summary>
    /// From week 2791 on the newest league is a moving window: an account of week 2800 is in it up
    /// to week 2804 and out in 2805.
    /// </summary>
    private static bool IsNewest(long created) => GetNowWeek() >= NEW_SYSTEM_SEASON
        ? GetNowWeek() - UtilDunmere.GetWeek(created) <= NewestWeeks
        : created >= NW_TIME;

    private static string Season(int season) => season.ToString(CultureInfo.InvariantCulture);
}
