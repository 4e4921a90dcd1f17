/*
 * Covers the work that a sign-in sets off beyond the account itself. Sheets and version files
 * decide which coupons and rankings exist, a sign-in or refresh makes the calls, and the wiretap
 * shows which requests left the game. Sheets must be in use before the sign-in that reads them,
 * and recorded paths are taken away in between so that each check sees only its own requests.
 */
using Tovrin.Protocol;
using Tovrin.Server;

namespace Tovrin.Tests;

/// <summary>What follows a sign-in: coupons, the player's name and looks, and the rankings.</summary>
public class GreetingTests : OnlineTest
{
    /// <summary>
    /// Keeps the order of sending, which the coupon test compares too.
    /// </summary>
    private string[] Posted => [.. Wiretap.Requests.Where(request => request.Path == "/api/coupon").Select(request => Wire.Read<string>(request.Body)!)];

    [Fact]
    public void Open_coupons_are_posted_until_they_are_received_and_come_as_mail()
    {
        var now = Time.Now.ToUnixTimeSeconds();
        // The rows differ in one point each: EARLY opens in 15 minutes, SOCKS is closed here but
        // opened by the version file below, and the server has never heard of UNKNOWN.
        UseSheets(("Coupon", BaseTableCouponData.Columns, [Coupon("UNKNOWN", now), Coupon("EARLY", now + 900), Coupon("SOCKS", 9999999999), Coupon("SOUP", now)]));
        Dev<Empty>("coupon", new { Code = "SOUP", Mail = new MailMessage { Title = "soup" } });
        // Written after UseSheets, which replaces version.json as well; the table version stays 22
        // so that the sheets remain current. LATE ends at this very second and counts as closed,
        // while SOCKS starts at this second and counts as open.
        Asset("version.json", $$"""{"TableVersion":22,"DN":[{"O":0,"E":{{now}},"C":"LATE"},{"O":{{now}},"E":{{now + 900}},"C":"SOCKS"}]}""");
        Wait(Api.CheckVersionAsync(VERSION_CHECK_TYPE.BUILD, false));

        Login();
        // The code from the version file goes out first, then the open rows of the table in their
        // order.
        Assert.Equal(["SOCKS", "UNKNOWN", "SOUP"], Posted);
        // Empties the record, so the next comparison sees the second sign-in alone. Received codes
        // are not sent again; UNKNOWN was refused and is tried anew.
        Wiretap.TakePaths();
        Login();
        Assert.Equal(["UNKNOWN"], Posted);

        UserDataManager.UserInventory.MailDatas.Clear();
        Wait(Api.CheckMailAsync());
        // The coupon only puts a mail on the server, so the reward of 50 is paid when that mail is
        // opened, not when the code is accepted.
        Assert.Equal(["LocalizeCouponTitle000000", "soup"], UserDataManager.UserInventory.MailDatas.Select(mail => mail.Title));
        var gleams = User.GetResource(RESOURCE_TYPE.DIA);
        UserDataManager.UserInventory.MailDatas[0].GetReward();
        Assert.Equal(gleams + 50, User.GetResource(RESOURCE_TYPE.DIA));

        Dictionary<string, string> Coupon(string code, long opens) => Row("Coupon" + code, ("cID", code), ("openTime", opens), ("expireTime", 9999999999));
    }

    [Fact]
    public void The_shipped_server_knows_every_coupon_of_the_table_and_every_rival_has_a_hero()
    {
        Login();
        Assert.All(TableAccess.GetTableCouponDictionary()!.Values, row => Assert.NotEqual(350, (int?)Wait(Api.ApiClient.PostCouponAsync(row.cID))!["Error"]));

        var heroes = TableAccess.GetTableUnitDictionary()!.Values.Where(unit => unit.Key.StartsWith("Unit000", StringComparison.Ordinal)).Select(unit => unit.category);
        // Needed before the check below, which would pass on an empty list without looking at a
        // single rival.
        Assert.NotEmpty(Api.RaidRankingView!.Entries!);
        Assert.All(Api.RaidRankingView.Entries!, entry => Assert.Contains(Wire.Read<UserRankInfo>(entry.Summary!).Hero, heroes));
    }

    [Theory]
    [InlineData("/api/player/summary")]
    [InlineData("/api/ranking")]
    public void The_game_begins_without_them(string path)
    {
        // Only one call fails, and the sign-in must still finish without a question, leaving the
        // player at the default rank of 999.
        Fail(new Fault { Path = path, Status = 503 });
        Login();
        Assert.False(Api.AsynServer);
        Assert.Equal(999, Api.MyRanking.Rank);
    }

    [Fact]
    public void Name_and_place_come_back_with_the_next_sign_in()
    {
        Login();
        var named = false;
        // Without a name the callback has to wait for the player's input, so it must not have run
        // yet. The hero shown is the category of the strongest one owned.
        Api.SetNickname(() => named = true);
        var strongest = UserDataManager.UserHero.GetCurrentHero().MaxBy(hero => hero.Power)!;
        Assert.Equal((false, "NONE", TableAccess.GetTableUnitData(strongest.HeroKey)!.category), (named, Api.Nickname, Api.UserInfo.Hero));

        (Api.Nickname, Api.UserInfo) = ("LadleOfDoom", Api.UserInfo with { Hero = 17 });
        // Name and looks travel with the summary and the score with its own call; both must be on
        // the server before the restart drops what the game holds in memory.
        Wait(Api.PutSummaryAsync());
        Wait(Api.ApiClient.PutRankingScoreAsync(APIManager.V1, APIManager.LEAGUE_ID, $"{APIManager.GetCurrentSeason()}", 9_000_000));
        StartGame("home");
        Login();

        // Now the name is known from the server, so the callback runs at once without asking.
        Api.SetNickname(() => named = true);
        Assert.Equal((true, "LadleOfDoom", 1, 9_000_000), (named, Api.MyRanking.UserName, Api.MyRanking.Rank, Api.MyRanking.Score));
        Assert.Equal(17, Wire.Read<UserRankInfo>(Api.RankingView!.Entries![0].Summary!).Hero);
        // No score was put into these two, so they keep their defaults, which differ: 999 for
        // defence and 10001 for the abyss.
        Assert.Equal((999, 10001), (Api.MyDefRanking.Rank, Api.MyAbyssRanking.Rank));
        // A summary without the field must read as -1, not as the 0 that an int would otherwise
        // get.
        Assert.Equal(-1, Wire.Read<UserRankInfo>("""{"Hero":1,"S":0,"P":0}""").PortraitSkin);
    }

    [Fact]
    public void A_refresh_asks_for_every_ranking_of_the_player_but_only_once_a_minute()
    {
        var now = Time.Now.ToUnixTimeSeconds();
        UseSheets(
            ("EventPreset", BaseTableEventPresetData.Columns, [Row("ranked", ("hasRank", 1)), Row("plain")]),
            ("EventInfo", BaseTableEventInfoData.Columns, [Event("race", 7, "ranked"), Event("fair", 8, "plain")]),
            ("AbyssSchedule", BaseTableAbyssScheduleData.Columns, [Row("dark", ("eventCategory", 3), ("rankingLeague", "DEEP"), ("endTime", now + 900))]));
        Login();
        foreach (var key in new[] { "race", "fair" }) UserDataManager.UserEvent.eData[key] = new EventData { eventKey = key };
        UserDataManager.UserAbyss.AbsSeasonKey = "dark";
        UserDataManager.UserAbyss.OnStart();
        Wiretap.TakePaths();

        Wait(Api.UpdateRanking(false, 5));
        // The sign-in has just fetched the rankings, so a refresh within the same minute sends
        // nothing; 61 seconds of frames take it past the limit.
        Assert.Empty(Wiretap.Requests);
        Frame.Run(61);
        Wait(Api.UpdateRanking(false, 5));
        Assert.Equal(
            ["rankingV1/NDR_L_2/5", "rankingV1/NDD_L_2/5", "rankingV1/EVENT/7", $"rankingV2/L_RAID_{UserDataManager.UserRaid.RaidTier}/5", "worldranking/DEEP/3"],
            Wiretap.TakePaths().Select(path => string.Join('/', path.Split('/')[2..5])));

        Dictionary<string, string> Event(string key, int index, string preset) => Row(key, ("Index", index), ("eventPreset", preset));
    }
}
