namespace Tovrin;

/// <summary>Follows the player's season in the abyss while the game runs.</summary>
public sealed partial class AbyssSchedule(UserAbyss abyss)
{
    private const int RetrySeconds = 60;

    private Task _payment = Task.CompletedTask;
    private long _nextTry;

    /// <summary>The seasons that are still to open.</summary>
    public List<string> waitingEventKeys { get; } = [];

    /// <summary>No season runs and none is to come.</summary>
    public bool IsIdle => abyss.Season is null && waitingEventKeys.Count == 0;

    /// <summary>The player's season, until its rewards are counted.</summary>
    public AbyssScheduleData? CurData => abyss.Season is { } season && season.GetState() != AbyssEventState.RewardComplete ? new(season) : null;

    /// <summary>The current season, or else the next to come.</summary>
    public AbyssScheduleData? GetRecentEventData() => CurData ?? (Next is { } season ? new(season) : null);

    private static TableAbyssScheduleData? Next =>
        TableAccess.RowsOf(TableAccess.GetTableAbyssScheduleDictionary()).Where(row => row.GetState() == AbyssEventState.Wait).MinBy(row => row.startTime);

    /// <summary>Ends the privilege when its time is up, and pays for the place in a season that has ended.</summary>
    public void OnRefresh()
    {
        var now = APIManager.GetNowUnixTime();
        if (now >= abyss.privilege.leftTime) abyss.privilege.isActive = false;
        if (abyss.AbsSeasonReward || !_payment.IsCompleted || now < _nextTry || abyss.Season is not { } season || season.GetState() != AbyssEventState.End) return;
        _nextTry = now + RetrySeconds;
        _payment = UserDataManager.Instance.AbyssSeasonReward(season);
        _payment.Forget();
    }
}
