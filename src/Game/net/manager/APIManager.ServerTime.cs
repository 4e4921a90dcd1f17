namespace Tovrin;

/// <summary>The time by which the game lives, and whether the server can be reached.</summary>
public sealed partial class APIManager
{
    /// <summary>The week in which the first weekly ranking season began.</summary>
    public const int FIRST_SEASON = 2769;

    private const int Day = 86400;

    private static readonly Held<ServerClock?> SharedClock = new(() => null);
    private static readonly Held<long> PlayTimer = new(() => 0);

    public static ServerClock? ServerClock
    {
        get => SharedClock.Value;
        set => SharedClock.Value = value;
    }

    /// <summary>Unix seconds; 0 while there is no clock.</summary>
    public static long GetNowUnixTime() => ServerClock?.NowTime() ?? 0;

    public static int GetNowWeek() => ServerClock?.NowWeek() ?? 0;

    /// <summary>Whole days since 1970.</summary>
    public static int GetCurrentDay() => (int)(GetNowUnixTime() / Day);

    public static DayOfWeeks GetDayOfWeek() => (DayOfWeeks)(1 << ((GetCurrentDay() + 3) % 7));

    /// <summary>The weekly ranking season.</summary>
    public static int GetCurrentSeason() => GetNowWeek() - FIRST_SEASON;

    /// <summary>Takes the server's time. On an error the clock stays as it was.</summary>
    public async Task ApplyServerTime()
    {
        var time = await ApiClient.GetServerUtcTimeAsync();
        var seconds = new DateTimeOffset(time).ToUnixTimeSeconds();
        DebugLogger.LogOnlyDevMode("Get UTC Time", $"{time:o} : {seconds} : {DeviceTime.Now.ToUnixTimeSeconds()}");
        ServerClock?.Adjust(seconds);
    }

    /// <summary>Takes it again when the device's clock and the game's have drifted apart.</summary>
    public Task TryApplyServerTime(int allowDiffSec) =>
        ServerClock?.CheckDiffForUtcNowOffset(allowDiffSec) == true ? ApplyServerTime() : Task.CompletedTask;

    /// <summary>What went before doesn't count as play.</summary>
    public static void StartPlayTimer() => PlayTimer.Value = (long)Clock.RealTime;

    /// <summary>Seconds played since the last call.</summary>
    public static int GetPlayTime()
    {
        var played = (int)Math.Round(Clock.RealTime - PlayTimer.Value, MidpointRounding.ToEven);
        PlayTimer.Value = (long)Clock.RealTime;
        return played;
    }

    /// <summary>Tells the shop when a product can be had again.</summary>
    public async Task WaitPackageTime(double time)
    {
        await Delay.Seconds(time);
        UIStateManager.Send(EventMessageKeys.SHOP_NOTE_UPDATE);
    }

    public static bool IsInternetConnected(bool isToast)
    {
        if (Device.IsReachable) return true;
        if (isToast) UIManager.ShowToast(UtilDunmere.Localize("LocalizeUIToast000013"));
        return false;
    }

    public bool IsAsyncServer() => AsynServer;

    /// <summary>Tests in this order, and stops at the first that fails.</summary>
    public bool CheckDisable(RequestDisableType flag) =>
        (flag.HasFlag(RequestDisableType.InternetConnect) && !IsInternetConnected(true))
        || (flag.HasFlag(RequestDisableType.OnAsyncServer) && AsynServer)
        || (flag.HasFlag(RequestDisableType.ApiClientHasAccessToken) && string.IsNullOrEmpty(ApiClient.AccessToken))
        || (flag.HasFlag(RequestDisableType.InstantApiClientHasAccessToken) && string.IsNullOrEmpty(InstanceApiClient.AccessToken))
        || (flag.HasFlag(RequestDisableType.NetworkManagerConnect) && !NetworkManager.Instance.IsConnected);
}
