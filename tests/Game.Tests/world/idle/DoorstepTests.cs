/*
 * Checks what a doorstep offers, pays and remembers, through its record and its sums and with no
 * popup open. Time passes by moving the record's lastTime back or the server clock forward; then a
 * newly built Doorstep is asked what it holds or told to claim it. The record, the user's
 * resources and the clock are static, so a claim through one Doorstep shows in the next one built.
 * Rehearse decides how the save behind a claim ends.
 */
namespace Tovrin.Tests.World;

/// <summary>The record and the sums, without a screen. It is 10:00 UTC.</summary>
public class DoorstepTests : GameTest
{
    /// <summary>
    /// xUnit builds a new instance for each test and each row of a theory, so no case inherits the
    /// static record another one has changed.
    /// </summary>
    public DoorstepTests() => SampleGame.NewPlayer();

    private static LostTreasureBoxData Record => Doorstep.Record;

    /// <summary>
    /// A negative number puts the stamp into the future, as the -3600 row below does.
    /// </summary>
    private static void Away(int seconds) => Record.lastTime = APIManager.GetNowUnixTime() - seconds;

    /// <summary>
    /// Two hours at 6 make 12, and a tenth of that, 1.2, adds 1. Half a bonus item goes to the even
    /// side: 5 with 2.5 gives 7, while 7 with 3.5 gives 11. 1199 seconds at 6 are 1.998 and count
    /// as 1; 1000 hours stop at 72, which is twelve hours' worth.
    /// </summary>
    [Theory]
    [InlineData(6, 0.1f, 7200, 13)]
    [InlineData(5, 0.5f, 3600, 7)]
    [InlineData(7, 0.5f, 3600, 11)]
    [InlineData(6, 0, 1199, 1)]
    [InlineData(0, 0.1f, 7200, 0)]
    [InlineData(6, 0, 3_600_000, 72)]
    public void Whole_items_gather_by_the_hour_up_to_the_cap_and_the_bonus_rounds_to_even(int perHour, float ratio, int seconds, int count)
    {
        Assert.Equal(count, Doorstep.Gathered(perHour, seconds, ratio));
    }

    [Theory]
    [InlineData(599, false)]
    [InlineData(600, true)]
    [InlineData(-3600, false)]
    public void Nothing_can_be_taken_in_the_first_ten_minutes(int seconds, bool canBeTaken)
    {
        Away(seconds);
        Assert.Equal(canBeTaken, new Doorstep().IsSave());
        // A stamp from the future must have been pulled back by now, or the wait would only begin
        // once the clock had caught up with it.
        Assert.True(Record.lastTime <= APIManager.GetNowUnixTime());
    }

    [Fact]
    public async Task A_rare_reward_comes_from_its_time_of_day_once_a_day_also_without_a_slot()
    {
        // The start times are seconds of the day. At 10:00, which is 36000, those of 0 and 21600
        // have begun and the one of 43200 has not.
        RowTest.Rows("IdleReward", ["IdleReward000000", "rareRewardItem=Item002005,Item002006,Item009013", "rareRewardAmount=10,1,1", "rareRewardTime=0,21600,43200"]);
        // The list is emptied rather than filled with false, so the claim has to record its marks
        // although no slot exists for them.
        Record.specialReward.Clear();
        Away(3600);
        Assert.Equal([true, true, false], new Doorstep().Rare.Select(rare => rare.Count > 0));
        Assert.True(await new Doorstep().Claim());
        Assert.All(new Doorstep().Rare, rare => Assert.Equal(0, rare.Count));
        // The same two come back once the marks are cleared, so it was the marks and not the clock
        // that withheld them.
        Record.ClearSpecialList();
        Assert.Equal([true, true, false], new Doorstep().Rare.Select(rare => rare.Count > 0));
    }

    [Fact]
    public async Task Whoever_plays_only_in_the_evening_gets_every_rare_reward_wherever_he_lives()
    {
        Assert.Equal(3, new Doorstep().Rare.Count);
        for (var hour = 0; hour < 24; hour++)
        {
            // Each step is a day and an hour, so 24 steps visit every hour of the day; step 14,
            // for example, lands on midnight.
            APIManager.ServerClock!.Adjust(SampleGame.Now + (hour * 25 * Doorstep.Hour));
            Record.ClearSpecialList();
            Assert.All(new Doorstep().Rare, static rare => Assert.True(rare.Count > 0));
            Assert.True(await new Doorstep().Claim());
        }
    }

    [Fact]
    public async Task A_refused_roll_leaves_record_and_wallet_as_they_were_with_the_marks_of_earlier_claims()
    {
        var user = UserDataManager.User;
        user.AddResource(RESOURCE_TYPE.DIA, 50, null);
        (Record.specialReward, Record.isGet) = ([true, false, false], true);
        Away(3600);
        // The state is kept as text because the record is one shared object: held by reference, it
        // would equal itself whatever had changed. The object array makes the serializer write
        // each element by its runtime type.
        string State() => System.Text.Json.JsonSerializer.Serialize((object[])[Record, user.GetResource(RESOURCE_TYPE.DIA), user.GetResource(RESOURCE_TYPE.GOLD)]);
        var before = State();
        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.ApiFail);
        Assert.False(await new Doorstep(Doorstep.HoursBought).ClaimRoll(5, isDia: true));
        Assert.Equal(before, State());
    }

    /// <summary>
    /// The weights these reels give are 5, 3, 2, 1.5 and 1.5. Halves go to the even side: 13 times
    /// 1.5 is 19.5 and pays 20, 11 times 1.5 is 16.5 and pays 16. A product with a Slot and the
    /// experience keep their count under any of these weights.
    /// </summary>
    [Theory]
    [InlineData(9, 6, 9, 13, 65)]
    [InlineData(8, 8, 5, 13, 39)]
    [InlineData(9, 6, 4, 13, 26)]
    [InlineData(9, 7, 8, 13, 20)]
    [InlineData(9, 7, 8, 11, 16)]
    public void The_reels_multiply_only_what_gathers_by_the_hour(int first, int middle, int last, int count, int paid)
    {
        var weight = new IdleRewardRoll(first, middle, last).CheckRollingResult();
        Assert.Equal(paid, new Doorstep.Product("Item002000", count).Times(weight));
        Assert.Equal(count, new Doorstep.Product("Item002005", count, Slot: 0).Times(weight));
        Assert.Equal(count, new Doorstep.Product(Doorstep.ExperienceKey, count).Times(weight));
    }

    [Fact]
    public void Experience_carries_over_levels_both_ways_and_stops_at_the_last_with_a_full_bar()
    {
        // The bars of levels 0 and 1 together. With 1 point already there, adding this and 4 more
        // fills both and leaves 5 on level 2; subtracting the same amount leads back to level 0
        // with 1.
        var twoLevels = LostTreasureBoxData.RowOf(0)!.reqExp + LostTreasureBoxData.RowOf(1)!.reqExp;
        Record.SetSpecialList(true, 0);
        Record.AddExp(1);
        Record.AddExp(twoLevels + 4);
        // What was taken today stays taken on every level.
        Assert.Equal((2, 5, true), (Record.level, Record.expNow, Record.GetSpecial(0)));
        Record.SubtractExp(twoLevels + 4);
        Assert.Equal((0, 1), (Record.level, Record.expNow));
        Record.AddExp(1_000_000_000);
        Assert.Null(LostTreasureBoxData.RowOf(Record.level + 1));
        Assert.Equal(LostTreasureBoxData.RowOf(Record.level)!.reqExp, Record.expNow);
        // One more point on a full last bar must not wipe the day's marks either.
        Record.AddExp(1);
        Assert.True(Record.GetSpecial(0));
    }

    /// <summary>
    /// With a beforeCount of 20, one day gives 6 and three days give 27. Ten days give 32, far from
    /// ten times the first day's 6, because the days that count are limited.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 6)]
    [InlineData(3, 27)]
    [InlineData(10, 32)]
    public void A_share_of_the_boxes_of_at_most_three_days_is_kept(int days, int boxes)
    {
        Record.beforeCount = 20;
        Assert.Equal(boxes, Record.GetReceivableTreasureBoxCount(days));
    }
}
