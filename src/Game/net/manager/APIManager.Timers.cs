using System.Collections;

namespace Tovrin;

/// <summary>The seconds that the screens count down to the next day, week, month and season.</summary>
public sealed partial class APIManager
{
    private const int Week = 7 * Day;

    /// <summary>Weeks begin on Monday; 1970 began on a Thursday.</summary>
    private const int ThursdayFromMonday = 3 * Day;

    public long NextSeason { get; private set; }

    public long NextDay { get; private set; }

    public long NextWeek { get; private set; }

    public long NextMonth { get; private set; }

    /// <summary>Once the server's time is known and the save is loaded.</summary>
    public void StartTimer()
    {
        StopRoutines();
        KeepRoutine(() => CountDown(MondayAfter, left => NextSeason = left));
        KeepRoutine(() => CountDown(MidnightAfter, left =>
        {
            NextDay = left;
            UserDataManager.UserShop?.OnRefreshPrivilege();
        }));
        KeepRoutine(() => CountDown(MondayAfter, left => NextWeek = left));
        KeepRoutine(() => CountDown(MonthAfter, left => NextMonth = left));
        OnStartEventTimer();
        KeepRoutine(() => Watch(static () => UserDataManager.UserAbyss.abyssSchedule.OnRefresh(), static () => UserDataManager.UserAbyss.abyssSchedule.IsIdle));
        OnStartReOrder();
    }

    /// <summary>Again after each event that the player joins, since the watch ends when there is none.</summary>
    public void OnStartEventTimer() => KeepRoutine(() => Watch(
        static () => UserDataManager.UserEvent.OnRefresh(), static () => Logic_Event.waitingEventKeys.Count == 0 && UserDataManager.UserEvent.eData.Count == 0));

    private static IEnumerator Watch(Action refresh, Func<bool> isOver)
    {
        do
        {
            yield return Wait.Seconds(1);
            if (!UserDataManager.IsLoaded) yield break;
            refresh();
        }
        while (!isOver());
    }

    private static IEnumerator CountDown(Func<long, long> targetAfter, Action<long> show)
    {
        var target = targetAfter(GetNowUnixTime());
        while (true)
        {
            yield return Wait.Seconds(1);
            var now = GetNowUnixTime();
            show(target - now);
            if (target < now) target = targetAfter(now);
        }
    }

    internal static long MidnightAfter(long now) => (now / Day + 1) * Day;

    internal static long MondayAfter(long now) => ((now + ThursdayFromMonday) / Week + 1) * Week - ThursdayFromMonday;

    internal static long MonthAfter(long now)
    {
        var date = DateTimeOffset.FromUnixTimeSeconds(now);
        return new DateTimeOffset(date.Year, date.Month, 1, 0, 0, 0, TimeSpan.Zero).AddMonths(1).ToUnixTimeSeconds();
    }
}
