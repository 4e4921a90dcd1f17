/*
 * Checks that a save survives a clock that was ahead and then went back. SetClock moves the server
 * clock and runs the start and the refreshes, so each call stands for a new start at that time.
 * The tests read the time once, jump away from it and return, and then look at shop, events, abyss
 * and user through the static shortcuts. A separate test walks the contracts of the save and lists
 * members that look like times but carry no kind for SavedTimes.
 */
using System.Reflection;
using System.Text.Json.Serialization.Metadata;

namespace Tovrin.Tests;

/// <summary>A save that has seen a later time than the clock's, as after a move to a server with another clock.</summary>
public class SavedTimesTests : GameTest
{
    private const long Day = 86400;

    private static User User => UserDataManager.User;

    private static UserShop Shop => UserDataManager.UserShop;

    private static UserEvent Events => UserDataManager.UserEvent;

    private static UserAbyss Abyss => UserDataManager.UserAbyss;

    /// <summary>The guest book that lies open for everybody.</summary>
    private static EventData? Book => Events.eData.Values.SingleOrDefault(static record => record.eventInfo is { EventType: EVENT_TYPE.Attendance, limitType: EVENT_LIMITS_TYPE.LIMIT_LEVEL });

    [Fact]
    public void Every_saved_number_that_may_be_a_time_says_what_it_tells()
    {
        // Remembers visited types, so that records which refer to each other don't send Look round
        // forever.
        HashSet<Type> seen = [];
        List<string> silent = [];
        Look(typeof(UserDatas));
        Assert.True(silent.Count == 0, $"These need a [SavedTime(…)], so that a clock that was wrong can't lock them: {string.Join(", ", silent)}");

        void Look(Type type)
        {
            if (!seen.Add(type)) return;
            var info = SaveJson.Lean.GetTypeInfo(type);
            if (info.ElementType is { } element)
            {
                // An element of a collection is not a property and can't carry the attribute, so a
                // bare list of times is reported by its type.
                if (IsTime(element)) silent.Add($"{type}");
                Look(element);
            }
            if (info.Kind != JsonTypeInfoKind.Object) return;
            foreach (var member in info.Properties)
            {
                // Season numbers are plain ints, so the type doesn't give them away and the name
                // has to.
                var isSeason = member.PropertyType == typeof(int) && member.AttributeProvider is MemberInfo { Name: var name } && name.Contains("Season", StringComparison.OrdinalIgnoreCase);
                // A kind alone is not enough: without a setter a wrong time could not be put right
                // after loading.
                if ((IsTime(member.PropertyType) || isSeason) && (SavedTimes.KindOf(member) is null || member.Set is null)) silent.Add($"{type.Name}.{member.Name}");
                Look(member.PropertyType);
            }
        }

        // Unwraps a nullable first, so that a long? counts as much as a long. Plain longs that are
        // no times are caught too and need a kind as well.
        static bool IsTime(Type type) => (Nullable.GetUnderlyingType(type) ?? type) is var bare
            && (bare == typeof(long) || bare == typeof(ulong) || bare == typeof(DateTime) || bare == typeof(DateTimeOffset) || bare == typeof(TimeSpan));
    }

    [Theory]
    [InlineData(10)]
    [InlineData(40)]
    [InlineData(365)]
    public void When_the_clock_was_ahead_nothing_is_locked_or_given_and_what_he_has_goes_on(int days)
    {
        SampleGame.Load();
        User.Level = 30;
        var now = APIManager.GetNowUnixTime();
        SetClock(now);
        // Ten days ahead the same guest book is still open, while after 40 or 365 days another one
        // has taken its place. The expected values below fork on this.
        var (book, hasOther) = (Book!, days > 10);
        // Two days and this attendance make 3. Further on, 5 and one more make 6. Going back must
        // show 3 if that was another book, and 6 if it was the same one.
        book.attend!.count = 2;
        book.attend.OnAttendance();
        (Shop.CurrentPassActive, Shop.PassLv, Shop.FreePassRewards, Shop.gPassData.CurrentPassActive) = (true, 4, [1, 2], true);
        var pass = Shop.CurrentPassKey;
        SetClock(now + (days * Day));
        Assert.Equal(hasOther, Book != book);

        var later = APIManager.GetNowUnixTime();
        (Shop.CurrentPassActive, Shop.PassLv, Shop.RevealTime) = (true, 9, later + 600);
        (User.lastTime, User.portrait.changeTime, User.speedUpTime, User.lastSeason) = (later, later, later + 600, APIManager.GetCurrentSeason());
        Shop.OnPurchaseMFP(ShopKeys.Monthly);
        var monthly = Shop.GetMonthlyFeeData(ShopKeys.Monthly)!;
        monthly.GetReward();
        var daysPaid = monthly.DaysLeft;
        Book!.attend!.count = 5;
        Book.attend.OnAttendance();
        Abyss.AbsPlayCount = 7;

        SetClock(now);
        // Moments that have passed are pulled back to now. Moments still to come keep their
        // distance: 600 seconds were left, so 600 are left again.
        Assert.Equal((now, now, now + 600, now + 600), (User.lastTime, User.portrait.changeTime, Shop.RevealTime, User.speedUpTime));
        // The pass of the earlier time returns with its level 4, if the later one was another
        // pass. After ten days it is the same pass, so level 9 stays.
        Assert.Equal((pass, true, hasOther ? 4 : 9, 2, true), (Shop.CurrentPassKey, Shop.CurrentPassActive, Shop.PassLv, Shop.FreePassRewards.Count, Shop.gPassData.CurrentPassActive));
        Assert.Equal(APIManager.GetCurrentSeason(), User.lastSeason);
        // The days that were paid for are not shortened by the jump, and the reward taken on the
        // later day still counts as taken.
        Assert.Equal((daysPaid, true), (monthly.DaysLeft, monthly.HasReceivedReward()));
        Assert.Equal((true, 7), (Abyss.HasOpenAbyssSeason(), Abyss.AbsPlayCount));
        Assert.All(Events.eData.Values, static record => Assert.Equal(SeasonEventState.Open, record.eventInfo!.GetState()));
        // Today's attendance is used up, so the jump gives no second one. The next day, checked
        // below, must open it again, or he would be locked out.
        Assert.Equal((book.eventKey, hasOther ? 3 : 6, false), (Book!.eventKey, Book.attend!.count, Book.attend.IsPossibleAttendance()));
        SetClock(now + Day);
        Assert.True(Book!.attend!.IsPossibleAttendance());

        // What he had begun too early goes on with the next turn of the calendar.
        SetClock(now + (28 * Day));
        // The book with 6 days that was begun ahead of time turns up now. After the ten-day jump
        // there was no such book, so a new one starts at 0.
        Assert.Equal((hasOther ? 6 : 0, true), (Book!.attend!.count, Book.attend.IsPossibleAttendance()));
        Assert.Equal((hasOther, hasOther ? 9 : 1), (Shop.CurrentPassActive, Shop.PassLv));
        Assert.InRange(APIManager.GetNowUnixTime(), Shop.CurrentPassData!.startTime, Shop.CurrentPassData.endTime);
        // One more turn of 28 days ends the pass that was carried over, so it can't run on
        // forever.
        SetClock(now + (56 * Day));
        Assert.Equal((false, 1), (Shop.CurrentPassActive, Shop.PassLv));
    }

    [Fact]
    public void Underfloor_is_open_again_after_a_year_without_seasons()
    {
        SampleGame.Load();
        var now = APIManager.GetNowUnixTime();
        // The middle start lies 14610 days ahead, about forty years. What it leaves in the save
        // must not close the season once the clock is back.
        foreach (var time in (long[])[now, now + (14610 * Day), now]) SetClock(time);
        Assert.Equal((true, false), (Abyss.HasOpenAbyssSeason(), Abyss.AbsSeasonEnd));
    }

    [Fact]
    public void An_event_that_goes_on_with_what_a_later_one_had_pays_its_own_rank()
    {
        SampleGame.Load();
        User.Level = 99;
        var now = APIManager.GetNowUnixTime();
        // The first pass goes 392 days ahead and the second only 28, both counted from the same
        // now. So the second finds a save that already holds the records of a later ranking event.
        foreach (var turns in (int[])[14, 1])
        {
            SetClock(now + (turns * 28 * Day));
            var ranked = Events.Running.First(static record => record.HasFlag(EVENT_ELEMENT_FLAG.RANKING) && record.eventInfo!.limitType == EVENT_LIMITS_TYPE.LIMIT_LEVEL).eventKey;
            SetClock(now + (((turns * 28) + 7) * Day));
            // Seven days on, the note must bear the key of the event that ran in this pass and not
            // that of the later one.
            Assert.Contains(ranked, Events.rReward.Select(static note => note.eventKey));
        }
    }

    /// <summary>A start at that time.</summary>
    private static void SetClock(long time)
    {
        // The clock has to move before the calls below, or they would work with the old time.
        APIManager.ServerClock!.Adjust(time);
        UserDataManager.UserData.OnStart();
        Events.OnRefresh();
        Abyss.abyssSchedule.OnRefresh();
    }
}
