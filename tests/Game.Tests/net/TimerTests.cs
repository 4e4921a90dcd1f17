/*
 * Starts the game's timer and lets frames run past set moments, to see what expires, returns or
 * pays out. Sheets are swapped for a few rows whose times lie seconds ahead of Now, so they must
 * be in place before StartTimer.
 */
using Tovrin.Protocol;

namespace Tovrin.Tests;

/// <summary>What the calendar does to a game that just runs.</summary>
public class TimerTests : OnlineTest
{
    private const string Gift = "SUG0002";

    private static long Now => APIManager.GetNowUnixTime();

    /// <summary>
    /// Levels 24 and 34 still get the offer, 23 and 35 do not. The package must also have ended
    /// before, and the row must be the gift's own.
    /// </summary>
    [Theory]
    [InlineData(24, Gift, true, true)]
    [InlineData(34, Gift, true, true)]
    [InlineData(23, Gift, true, false)]
    [InlineData(35, Gift, true, false)]
    [InlineData(24, Gift, false, false)]
    [InlineData(24, "SUG0001", true, false)]
    public void The_gift_package_is_offered_again_a_day_after_it_began(int level, string row, bool hasEnded, bool offered)
    {
        UseSheets(("SUG", BaseTableSUGData.Columns, [Row(row, ("purchaseTimeMinite", 60))]));
        // The day since the start is up in five seconds: nothing may be offered after three, but
        // it must be after eight. The offer then lasts 60 minutes, hence due + 3600.
        var (shop, due) = (UserDataManager.UserShop, Now + 5);
        (User.Level, shop.stepUpTime) = (level, due - 86400);
        if (hasEnded) shop.ExpireStepUpDatas.Add(Gift);

        Api.StartTimer();
        Frame.Run(3);
        Assert.Empty(shop.StepUpDatas);
        Frame.Run(5);

        Assert.Equal(offered ? [(Gift, due + 3600)] : [], shop.StepUpDatas.Select(package => (package.Key, package.Time)));
        Assert.Equal((offered, hasEnded && !offered), (shop.stepUpTime == -1, shop.ExpireStepUpDatas.Contains(Gift)));
    }

    [Fact]
    public void An_event_ends_on_time_and_a_season_of_the_abyss_pays_once()
    {
        UseSheets(
            ("EventPreset", BaseTableEventPresetData.Columns, [Row("plain")]),
            ("EventInfo", BaseTableEventInfoData.Columns, [Row("fair", ("eventPreset", "plain"), ("startTime", 1), ("endTime", Now + 20))]),
            ("AbyssSchedule", BaseTableAbyssScheduleData.Columns, [Row("dark", ("rankingLeague", "DEEP"), ("endTime", Now + 20), ("rewardTime", Now + 100))]),
            ("RankReward", BaseTableRankRewardData.Columns, [Row("all", ("minRank", 1), ("rewardKeys", "Item002005"), ("rewardAmounts", 5))]));
        Login();
        UserDataManager.UserEvent.eData["fair"] = new EventData { eventKey = "fair" };
        UserDataManager.UserAbyss.AbsSeasonKey = "dark";
        UserDataManager.UserAbyss.OnStart();
        Wait(Api.ApiClient.PutAbyssRankingScoreAsync("DEEP", "0", new PutRankingWorldRequest { InfoJson = new(), Score = 3 }));

        UserDataManager.UserInventory.MailDatas.Clear();
        Api.StartTimer();
        Frame.Run(10);
        Assert.Equal((1, 0), (UserDataManager.UserEvent.eData.Count, UserDataManager.UserInventory.MailDatas.Count));
        // Passes the end at 20 and the reward time at 100. The timer keeps running well beyond
        // both, so a single mail means a single payment.
        Frame.Run(200);
        Assert.Empty(UserDataManager.UserEvent.eData);
        Assert.Equal("dark", Assert.Single(UserDataManager.UserInventory.MailDatas).Title);
    }
}
