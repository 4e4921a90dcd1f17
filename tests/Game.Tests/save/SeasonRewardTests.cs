/*
 * Checks how a finished season is settled: the prize for the rank, the reset of the levels and the
 * step to the next season, which must happen together and just once. Settle starts the settlement
 * and waits for its callback, whose answer tells whether the player was ranked. The tests move the
 * time or the saved season first, and some make server requests fail in between.
 */
using System.Globalization;
using Tovrin.Server;

namespace Tovrin.Tests;

public class SeasonRewardTests : OnlineTest
{
    [Fact]
    public void A_season_is_paid_once_and_a_failed_request_changes_nothing()
    {
        Login();
        var season = APIManager.GetCurrentSeason();
        // The score has to be sent while the season still runs, since it gives the player the rank
        // that is paid a week later.
        Wait(Api.ApiClient.PutRankingScoreAsync(APIManager.V1, APIManager.DimensionLeagueOf(season), season.ToString(CultureInfo.InvariantCulture), 1_000_000));
        Time.Now += TimeSpan.FromDays(7);
        StartGame("home");
        Login();
        (User.dMaxLv, User.dLogLv) = (40, 55);
        User.AddResource(RESOURCE_TYPE.DIMENSIONAL_STONE, 9, "");
        var prize = UserDataManager.FindRankReward(0, 1)!.RewardDatas[0];
        int Held() => Logic_ItemNavigation.GetItemCount(prize.RewardID);

        // Without the ranking nothing may move. If lastSeason went on here, the prize would be
        // lost for good.
        Fail(new Fault { Path = "/api/ranking", Status = 503 });
        Assert.Equal((false, season, 0), (Settle(), User.lastSeason, Held()));

        Fail(new Fault { Path = "/api/player/summary", Status = 503 });
        Assert.Equal((true, season + 1, prize.RewardAmount), (Settle(), User.lastSeason, Held()));
        var reset = (int)UtilDunmere.Define("Define_RIFT_RESET_LV");
        // The new level lies halfway between the reset level and 55, the higher of the two levels
        // set above, rounded down. With a reset level of 20 that would be 20 + 35 / 2 = 37.
        Assert.Equal((reset + ((55 - reset) / 2), 0), (User.dLv, User.GetResource(RESOURCE_TYPE.DIMENSIONAL_STONE)));

        // A new start asks again, but lastSeason has moved on, so the prize is not given twice.
        StartGame("home");
        Login();
        Assert.Equal((false, prize.RewardAmount), (Settle(), Held()));
    }

    [Fact]
    public void A_player_without_a_place_moves_on_and_keeps_the_levels()
    {
        Login();
        (User.lastSeason, User.dLv, User.dMaxLv) = (User.lastSeason - 1, 90, 90);
        Assert.Equal((false, APIManager.GetCurrentSeason(), 90), (Settle(), User.lastSeason, User.dLv));
    }

    /// <summary>
    /// A row is found by its range and not by an exact match: rank 3 belongs to the row that begins
    /// at 2, and rank 500 to the one that begins at 101.
    /// </summary>
    [Theory]
    [InlineData(3, 2)]
    [InlineData(7, 4)]
    [InlineData(500, 101)]
    public void A_rank_gets_the_row_that_covers_it(int rank, int minRank) => Assert.Equal(minRank, UserDataManager.FindRankReward(1, rank)!.minRank);

    private static bool Settle()
    {
        // Null means that the callback has not come yet, which keeps a false answer apart from no
        // answer.
        bool? answer = null;
        UserDataManager.Instance.SeasonReward(ranked => answer = ranked);
        Until(() => answer is not null);
        Assert.False(Api.AsynServer);
        return answer!.Value;
    }
}
