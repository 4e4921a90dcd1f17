using System.Reflection;
using System.Text.Json.Serialization.Metadata;

namespace Tovrin.Tests;

/// <summary>A save that has seen a later time than the clock's, as after a move to a server with another clock.</summary>
public class SavedTimesTests : GameTest
{
    private const long Day = 86400;

    private static User User => UserDataManager.User;

    private static UserShop Shop => UserDataManager.UserShop;

    private static HashSet<string> Events => [.. UserDataManager.UserEvent.eData.Keys];

    [Fact]
    public void Every_saved_number_that_may_be_a_time_says_what_it_tells()
    {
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
                if (IsTime(element)) silent.Add($"{type}");
                Look(element);
            }
            if (info.Kind != JsonTypeInfoKind.Object) return;
            foreach (var member in info.Properties)
            {
                var isSeason = member.PropertyType == typeof(int) && member.AttributeProvider is MemberInfo { Name: var name } && name.Contains("Season", StringComparison.OrdinalIgnoreCase);
                if ((IsTime(member.PropertyType) || isSeason) && (SavedTimes.KindOf(member) is null || member.Set is null)) silent.Add($"{type.Name}.{member.Name}");
                Look(member.PropertyType);
            }
        }

        static bool IsTime(Type type) => (Nullable.GetUnderlyingType(type) ?? type) is var bare
            && (bare == typeof(long) || bare == typeof(ulong) || bare == typeof(DateTime) || bare == typeof(DateTimeOffset) || bare == typeof(TimeSpan));
    }

    [Fact]
    public void Forty_days_back_nothing_is_locked_nothing_turns_and_what_runs_goes_on()
    {
        SampleGame.Load();
        Shop.CheckSeasonPass();
        var later = APIManager.GetNowUnixTime();
        var now = later - (40 * Day);
        var (pass, events) = (Shop.CurrentPassKey, Events);
        (Shop.CurrentPassActive, Shop.RevealTime) = (true, later + 600);
        (User.lastTime, User.portrait.changeTime, User.speedUpTime, User.lastSeason) = (later, later, later + 600, APIManager.GetCurrentSeason());

        APIManager.ServerClock!.Adjust(now);
        UserDataManager.UserData.OnStart();
        UserDataManager.UserEvent.OnRefresh();
        Assert.Equal((now, now, now + 600, later + 600), (User.lastTime, User.portrait.changeTime, Shop.RevealTime, User.speedUpTime));
        Assert.Equal((pass, true, APIManager.GetCurrentSeason()), (Shop.CurrentPassKey, Shop.CurrentPassActive, User.lastSeason));
        Assert.Subset(Events, events);
    }
}
