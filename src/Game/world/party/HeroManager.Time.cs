namespace Tovrin;

/// <summary>What goes by the clock: the calendar, the jobs that repeat, and coming back from a pause.</summary>
public partial class HeroManager
{
    private const float CalendarSeconds = 10;
    private const long PlayDaySeconds = 20 * 3600;
    private const long JobSeconds = 300;
    private const int AllowedDrift = 60;

    private readonly List<RepeatByTermProcessor> _repeatByTermProcessors = [];
    private float _sinceCalendar;
    private long _pauseTime;

    /// <summary>How far the device's clock was ahead of the frames at the last look.</summary>
    private double? _deviceLead;

    /// <summary>Time has passed without frames, and the server hasn't yet said how much.</summary>
    private bool _isBehind;

    private static double DeviceLead => DeviceTime.Now.ToUnixTimeSeconds() - Clock.RealTime;

    /// <summary>After every sign-in: the mail is looked into at once, the first save to the server waits its time.</summary>
    public void RegisterLoginAfterRepeatProcessors() => RegisterRepeatProcessor(
        new CheckMailRepeatByTermProcessor(JobSeconds, 0),
        new AutoServerSaveRepeatByTermProcessor(JobSeconds, APIManager.GetNowUnixTime()));

    /// <summary>One of each kind.</summary>
    public void RegisterRepeatProcessor(params RepeatByTermProcessor[] processors)
    {
        foreach (var processor in processors)
            if (!_repeatByTermProcessors.Exists(known => known.GetType() == processor.GetType())) _repeatByTermProcessors.Add(processor);
    }

    private void TickProcessors(long now)
    {
        for (var i = 0; i < _repeatByTermProcessors.Count; i++) _repeatByTermProcessors[i].Tick(now);
    }

    private void WatchCalendar(long now)
    {
        _deviceLead ??= DeviceLead;
        if (!UserDataManager.User.IsPrologue()) _sinceCalendar += Clock.Delta;
        if (_sinceCalendar < CalendarSeconds) return;
        _sinceCalendar = 0;
        WatchForSleep();
        if (!UserDataManager.UserTutorial.IsPlaying() && !UserDataManager.User.IsPrologue()) TurnCalendar(now);
        if (UserDataManager.UserShop is { CurrentPassData: null } shop && shop.CheckSeasonPass()) Hud.UIResource.UIPackage.CheckSeasonPass();
    }

    /// <summary>A sleeping computer plays no frames, and tells nobody.</summary>
    private void WatchForSleep()
    {
        _isBehind |= DeviceLead - _deviceLead > AllowedDrift;
        _deviceLead = DeviceLead;
        if (_isBehind) CatchUp().Forget();
    }

    /// <summary>However long the player was away, he gets one new week, one new month and one new day at most; none when the clock went back.</summary>
    private static void TurnCalendar(long now)
    {
        var user = UserDataManager.User;
        var (last, today) = (DateTimeOffset.FromUnixTimeSeconds(user.lastTime).Date, DateTimeOffset.FromUnixTimeSeconds(now).Date);
        UserDataManager.UserShop.lostBox.InitTime();
        if (last < today)
        {
            if (UtilDunmere.GetWeek(now) != UtilDunmere.GetWeek(user.lastTime)) TellAll(EventMessageKeys.ChangeWeek);
            if ((last.Year, last.Month) != (today.Year, today.Month)) TellAll(EventMessageKeys.ChangeMonth);
            TellAll(EventMessageKeys.ChangeDay);
            user.lastTime = now;
            UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        }
        if (now - user.lastDay <= PlayDaySeconds) return;
        user.playDay++;
        user.lastDay = now;

        static void TellAll(string message)
        {
            // An error must neither bring the day again at the next look nor keep it from anybody.
            Faults.Contain(GameStateManager.Instance, _ => GameStateManager.Send(message));
            Faults.Contain(UIStateManager.Instance, _ => UIStateManager.Send(message));
        }
    }

    /// <summary>The saves on leaving are the <see cref="HostApplication"/>'s.</summary>
    protected override void OnPaused(bool paused)
    {
        if (!MapManager.Instance.Init || UserDataManager.User.IsPrologue()) return;
        if (paused) _pauseTime = DeviceTime.Now.ToUnixTimeSeconds();
        else Resume();
    }

    private void Resume()
    {
        if (!MapManager.Instance.IsActiveBonfire())
        {
            // Only the device's clock has also counted the time that the computer slept.
            var away = _pauseTime == 0 ? 0 : DeviceTime.Now.ToUnixTimeSeconds() - _pauseTime;
            var wasBusy = MaxApplovinAdsManager.Instance.AdWatch || ShareManager.Instance.IsSharing;
            // A game of skill that goes on wouldn't stand still behind the question.
            if (!wasBusy && Control && away > (MapManager.Instance.IsDungeon ? 1 : 60)) UIStateManager.PauseGame();
            MaxApplovinAdsManager.Instance.AdWatch = ShareManager.Instance.IsSharing = false;
        }
        CatchUp().Forget();
    }

    private async Task CatchUp()
    {
        _isBehind = false;
        try
        {
            await PauseWaitAsync();
        }
        catch (Exception failure) when (failure is ClientErrorCodeException || APIManager.IsNoAnswer(failure))
        {
            // The network wakes later than the computer: the calendar's next tick asks again.
            Log.Warning($"The server's time is still to be taken: {failure.Message}");
            _isBehind = true;
            return;
        }
        foreach (var producer in MapManager.Instance.BuildingActors.OfType<ResourceBuildingActor>().ToArray()) producer.CheckTime();
    }

    /// <summary>Takes the server's time again when the clock is more than a minute off.</summary>
    public static Task PauseWaitAsync() => APIManager.Instance.TryApplyServerTime(AllowedDrift);
}
