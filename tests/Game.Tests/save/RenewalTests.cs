/*
 * Checks what a new day, a new week and the end of a season reset, and what they leave alone. The
 * calendar tests spoil the counters, set the time of the last visit, move the server clock and let
 * the game run until it notices the change by itself. The season test calls EndSeason directly.
 */
namespace Tovrin.Tests;

public class RenewalTests : PlayTest
{
    /// <summary>
    /// The first row spans 23 hours within one UTC day and renews nothing. The second crosses
    /// midnight within a minute, and the third does so from Sunday to Monday, which also starts a
    /// week.
    /// </summary>
    [Theory]
    [InlineData("2027-01-13T00:00:00Z", "2027-01-13T23:00:00Z", false, false)]
    [InlineData("2027-01-12T23:59:00Z", "2027-01-13T00:00:00Z", true, false)]
    [InlineData("2027-01-17T23:59:00Z", "2027-01-18T00:00:00Z", true, true)]
    public void A_turn_of_the_calendar_renews_what_belongs_to_it_and_nothing_else(string last, string now, bool isNewDay, bool isNewWeek)
    {
        StartSample();
        var (shop, quests, heroes) = (UserDataManager.UserShop, UserDataManager.UserQuest, UserDataManager.UserHero);
        (shop.TreasureBoxDailyMaxCount, shop.rPubCount, shop.lostBox.count, heroes.AdRsrtCnt, User.dCnt) = (3, 3, 0, 3, 3);
        (quests.DailyReward, quests.WeekReward, shop.lostBox.getLevel) = (2, 2, 1);
        // An open craft popup is part of the test, as a new day has to close it.
        UIStateManager.Send(EventMessageKeys.OpenCraftPopup);
        Play(1);
        User.lastTime = DateTimeOffset.Parse(last, null).ToUnixTimeSeconds();
        APIManager.ServerClock!.Adjust(DateTimeOffset.Parse(now, null).ToUnixTimeSeconds());
        Play(25);

        Assert.Equal(isNewDay ? (0, 0, 2, 0, 0) : (3, 3, 0, 3, 3), (shop.TreasureBoxDailyMaxCount, shop.rPubCount, shop.lostBox.count, heroes.AdRsrtCnt, User.dCnt));
        Assert.Equal((isNewDay ? 0 : 2, isNewWeek ? 0 : 2, 1), (quests.DailyReward, quests.WeekReward, shop.lostBox.getLevel));
        Assert.Equal(!isNewDay, Popup<UICraftPopupState>() is not null);
    }

    [Fact]
    public void An_error_in_a_new_day_neither_keeps_it_from_the_others_nor_brings_it_again()
    {
        StartSample();
        Faults.Strict = false;
        // The missing Craft makes the renewal fail partway, and the rewards must still be cleared.
        User.Craft = null!;
        var quests = UserDataManager.UserQuest;
        quests.DailyReward = quests.WeekReward = 2;
        User.lastTime = DateTimeOffset.Parse("2027-01-17T23:59:00Z", null).ToUnixTimeSeconds();
        APIManager.ServerClock!.Adjust(DateTimeOffset.Parse("2027-01-18T00:00:00Z", null).ToUnixTimeSeconds());
        Play(12);
        Assert.Equal((0, 0), (quests.DailyReward, quests.WeekReward));
        // A renewal that ran again after its error would set this back to 0.
        quests.DailyReward = 1;
        Play(25);
        Assert.Equal(1, quests.DailyReward);
    }

    [Theory]
    [InlineData(FIELD_TYPE.DIMENSION, true)]
    [InlineData(FIELD_TYPE.RAID, false)]
    public void Only_its_own_season_takes_the_stones_and_half_of_the_climb(FIELD_TYPE season, bool isTaken)
    {
        SampleGame.Load();
        var reset = UtilDunmere.DefineInt("Define_RIFT_RESET_LV");
        // A climb of 10 above the reset level shrinks to 5 when the season matches, and stays at
        // 10 otherwise.
        User.dMaxLv = reset + 10;
        User.AddResource(RESOURCE_TYPE.DIMENSIONAL_STONE, 5, RSN_KEY.DROP);
        UserDataManager.Instance.EndSeason(season);
        Assert.Equal((reset + (isTaken ? 5 : 10), isTaken), (User.dMaxLv, User.GetResource(RESOURCE_TYPE.DIMENSIONAL_STONE) == 0));
    }
}
