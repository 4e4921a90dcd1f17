namespace Tovrin;

/// <summary>Leads the player through the seasons of the abyss: he joins the open one, its end is seen to, his rank is paid, and he joins the next.</summary>
public sealed class AbyssSchedule(UserAbyss abyss)
{
    private const int RetrySeconds = 60;
    private const int Day = 86400;

    private Task _payment = Task.CompletedTask;
    private long _lastTry;

    /// <summary>The player's season, until its ranks are counted.</summary>
    public AbyssScheduleData? CurData { get; private set; }

    /// <summary>The seasons that he may still join.</summary>
    public List<string> waitingEventKeys { get; } = [];

    public AbyssEventState CurrState => CurData?.scheduleInfo.GetState() ?? AbyssEventState.None;

    /// <summary>No season runs, none owes him anything, and none is to come.</summary>
    public bool IsIdle => CurData is null && Unpaid is null && waitingEventKeys.Count == 0;

    private static IEnumerable<TableAbyssScheduleData> Seasons => TableAccess.RowsOf(TableAccess.GetTableAbyssScheduleDictionary());

    /// <summary>A season whose row is gone has nothing to pay, and must not bar the later ones.</summary>
    private TableAbyssScheduleData? Unpaid => abyss.AbsSeasonReward ? null : TableAccess.GetTableAbyssScheduleData(abyss.AbsSeasonKey);

    public void OnStart()
    {
        CurData = AbyssScheduleData.Of(abyss.AbsSeasonKey);
        // Only a clock that was ahead has ended a season that is open again: nobody could enter it.
        if (CurrState == AbyssEventState.Open && abyss.AbsSeasonEnd) abyss.GoOnIn(abyss.AbsSeasonKey);
        if ((abyss.IsAbyssSeasonEnd() || abyss.IsAvailableAbsReward()) && UserDataManager.GetCurWorldType() == WORLD_TYPE.ABYSS) UserDataManager.User.CurrentWorld = 1;
        waitingEventKeys.Clear();
        waitingEventKeys.AddRange(Seasons
            .Where(row => row.GetState() == AbyssEventState.Wait || (row.GetState() == AbyssEventState.Open && row.Key != abyss.AbsSeasonKey)).Select(static row => row.Key));
        LeaveSeasonToCome();
    }

    /// <summary>Once a second.</summary>
    public void OnRefresh()
    {
        LeaveSeasonToCome();
        switch (CurrState)
        {
            case AbyssEventState.Open when abyss.privilege.HasPrivilege() && abyss.privilege.DiffTime() < 1:
                abyss.privilege.OnExpiration();
                break;
            case AbyssEventState.End when abyss.IsAbyssSeasonEnd():
                UserDataManager.Instance.EndSeason(FIELD_TYPE.ABYSS);
                break;
            case AbyssEventState.RewardComplete:
                if (abyss.IsAvailableAbsReward()) SeasonReward();
                CurData = null;
                break;
        }
        if (CurData is not null) return;
        if (Unpaid is { } season) Pay(season);
        else if (FindOpen() is { } open) AddEventData(open);
    }

    /// <summary>The current season, or else the next to come.</summary>
    public AbyssScheduleData? GetRecentEventData() => CurData ?? AbyssScheduleData.Of(waitingEventKeys.FirstOrDefault());

    /// <summary>The player joins a season.</summary>
    public void AddEventData(string key)
    {
        // What he reached in a season whose row is gone does not count in this one.
        if (abyss.AbsSeasonKey.Length > 0 && !abyss.AbsSeasonEnd) UserDataManager.Instance.EndSeason(FIELD_TYPE.ABYSS);
        CurData = AbyssScheduleData.Of(key);
        waitingEventKeys.Remove(key);
        abyss.OnStartSubData(key);
        UIWorldMainView.Current?.UIResource.UIPackage.CheckSeasonPass();
        UIStateManager.Send(EventMessageKeys.UpdateSeasonPassNote);
    }

    public void EndAbyss()
    {
        if (CurData is not null) AbyssScheduleData.EndAbyss();
    }

    public void SeasonReward()
    {
        if (!abyss.AbsSeasonEnd) UserDataManager.Instance.EndSeason(FIELD_TYPE.ABYSS);
        if (CurData is { } season) Pay(season.scheduleInfo);
    }

    public string? GetNextAbyssScheduleKey() => int.TryParse(CurData?.scheduleInfo.nextTarget, out var next) ? Seasons.FirstOrDefault(row => row.eventCategory == next)?.Key : null;

    /// <summary>The calendar days between this season and the next; none where one of them is missing.</summary>
    public long GetCorrectionAbyssPrivilegeLeftTime() =>
        CurData is { } season && TableAccess.GetTableAbyssScheduleData(GetNextAbyssScheduleKey()) is { } next ? (next.startTime / Day) - (season.scheduleInfo.endTime / Day) : 0;

    private string? FindOpen() => waitingEventKeys.FindLast(static key => TableAccess.GetTableAbyssScheduleData(key)?.GetState() == AbyssEventState.Open);

    /// <summary>Only a clock that was ahead brings a player there. With all that he has he goes on in the running season.</summary>
    private void LeaveSeasonToCome()
    {
        if (CurrState != AbyssEventState.Wait || FindOpen() is not { } open) return;
        abyss.GoOnIn(open);
        CurData = AbyssScheduleData.Of(open);
        waitingEventKeys.Remove(open);
    }

    /// <summary>A request that failed is made again each minute.</summary>
    private void Pay(TableAbyssScheduleData season)
    {
        var now = APIManager.GetNowUnixTime();
        if (season.GetState() != AbyssEventState.RewardComplete || !_payment.IsCompleted || Math.Abs(now - _lastTry) < RetrySeconds) return;
        _lastTry = now;
        _payment = UserDataManager.Instance.AbyssSeasonReward(season);
        _payment.Forget();
    }
}
