/*
 * Moves the computer's clock by whole or broken days between two starts of the game and checks
 * what is left of the save. One test goes back and then forward again, and compares one line of
 * text that holds what was bought or reached. The other goes ten days ahead, returns, and then
 * walks on day by day. Each start stops the server in between and logs in again before it plays,
 * and only then is the state read.
 */
namespace Tovrin.Tests;

/// <summary>The computer's clock is wrong at one start of the game, and right again at the next.</summary>
public class WrongClockTests : PlayTest
{
    private const long Day = 86400;

    private static UserShop Shop => UserDataManager.UserShop;

    private static UserInventory Bag => UserDataManager.UserInventory;

    private static long Now => APIManager.GetNowUnixTime();

    /// <summary>
    /// The rows put the clock behind both starts (12, 12.4 and 7 days) or just an hour back within
    /// the same day (1 / 24).
    /// </summary>
    [Theory]
    [InlineData(12)]
    [InlineData(12.4)]
    [InlineData(7)]
    [InlineData(1 / 24.0)]
    public void One_start_in_the_past_takes_nothing_that_was_bought_or_reached(double daysBehind)
    {
        // Pass, candle and week have all begun within the days that the clock will be behind.
        var rows = TableAccess.RowsOf(TableAccess.GetTableEventInfoDictionary()).Where(static row => row.EventType == EVENT_TYPE.HeroTower).ToList();
        // The clock is only ever skipped forward to the chosen moment, so passes that had begun
        // before the sample's time are left out.
        var passes = TableAccess.RowsOf(TableAccess.GetTablePassGroupDictionary()).Where(static pass => pass.startTime > SampleGame.Now).ToList();
        // The moment is one day after the later of the two starts and less than seven days after
        // the earlier one. With an event from day 10 and a pass from day 12 it is day 13, so seven
        // days back is day 6, before both. More than three days of the event must remain.
        var begin = passes.SelectMany(pass => rows.Select(row => (Row: row, Time: Math.Max(row.startTime, pass.startTime) + Day))
            .Where(one => one.Time < Math.Min(one.Row.startTime, pass.startTime) + (7 * Day) && one.Time + (3 * Day) < one.Row.endTime)).MinBy(static one => one.Time);
        Time.Skip(TimeSpan.FromSeconds(begin.Time - SampleGame.Now));
        StartInWorld(() =>
        {
            User.Level = 30;
            Shop.CheckSeasonPass();
            (Shop.CurrentPassActive, Shop.PassLv, Shop.gPassData.CurrentPassActive, Shop.gPassData.level) = (true, 9, true, 5);
            UserDataManager.UserEvent.AddEventData(begin.Row.Key);
            UserDataManager.UserEvent.eData[begin.Row.Key].worldData!.LvM = 20;
            Logic_Event.AddSeasonEventItem(begin.Row.eventAsset, 77, "", 0);
            (User.dLv, User.dMaxLv) = (60, 60);
            User.AddResource(RESOURCE_TYPE.DIMENSIONAL_STONE, 1226, null);
            UserDataManager.UserQuest.WeekReward = 2;
        });
        Play(30);
        string State() => string.Join(' ', Shop.CurrentPassKey, Shop.CurrentPassActive, Shop.PassLv, Shop.gPassData.CurrentPassActive, Shop.gPassData.level,
            UserDataManager.UserEvent.GetEventData(begin.Row.Key)?.worldData?.LvM, Bag.GetInventoryItemCount(begin.Row.eventAsset),
            User.dLv, User.dMaxLv, User.GetResource(RESOURCE_TYPE.DIMENSIONAL_STONE), UserDataManager.UserQuest.WeekReward);
        var (before, time) = (State(), Now);
        // Proves that the values set above really reached the text, so that the comparisons below
        // cannot succeed on empty fields.
        Assert.Contains("20 77 60 60 1226 2", before, StringComparison.Ordinal);

        // The second shift undoes the first. The state must hold in both rounds, also while the
        // clock is still wrong.
        foreach (var away in (double[])[-daysBehind, daysBehind])
        {
            Restart(TimeSpan.FromDays(away), between: () => StopServer());
            Wait(APIManager.Instance.LoginAsync());
            UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
            // Asking outright for the season rewards must change nothing in State, whatever the
            // clock says.
            UserDataManager.Instance.SeasonReward(null);
            UserDataManager.Instance.SeasonDefenceReward(null);
            Play(30);
            Assert.Equal(before, State());
            // After the login the game's time may not follow the shifted clock: even in the round
            // that is behind it lies within a day after the old time.
            Assert.InRange(Now, time, time + Day);
        }
    }

    [Fact]
    public void After_one_start_ten_days_ahead_letters_and_gifts_come_each_day_and_nothing_stays_locked()
    {
        StartInWorld(() => User.Level = 30);
        Shop.AddProductData(ShopKeys.Monthly, save: false);
        Shop.GetProductData(ShopKeys.Monthly)!.Deliver();
        Play(5);

        Restart(TimeSpan.FromDays(10), between: () => StopServer());
        Wait(APIManager.Instance.LoginAsync());
        Play(30);
        var pass = Shop.GetMonthlyFeeData(ShopKeys.Monthly)!;
        (User.portrait.changeTime, UserDataManager.UserHero.ContractDatas.Entry(CONTRACT_TYPE.PASS).Time) = (Now, Now);

        // The two times stamped just above now lie ten days in the future, and must not keep the
        // portrait or the contract locked on the days that follow.
        Restart(TimeSpan.FromDays(-10), between: () => StopServer());
        for (var day = 1; day <= 3; day++)
        {
            var (left, gift) = (Shop.GetMonthlyFeeData(ShopKeys.Monthly)!.DaysLeft, Shop.sdpData.GetLeftDay());
            Restart(TimeSpan.FromDays(1), between: () => StopServer());
            Wait(APIManager.Instance.LoginAsync());
            Play(30);
            pass = Shop.GetMonthlyFeeData(ShopKeys.Monthly)!;
            Assert.Equal((true, left - 1), (pass.HasReceivedReward(), pass.DaysLeft));
            // The day of the gift goes up by one and wraps after the last: if it was limitDays,
            // the remainder is 0 and the new day has to be 1.
            Assert.Equal(gift % Logic_7DP.limitDays, Shop.sdpData.GetLeftDay() - 1);
            Assert.True(User.portrait.Changeable() && UserDataManager.UserHero.IsAvailableTime(CONTRACT_TYPE.PASS));
            Assert.Contains(Bag.MailDatas, static mail => mail.Title == "LUCK" && mail.CanOpen(Now));
        }
    }
}
