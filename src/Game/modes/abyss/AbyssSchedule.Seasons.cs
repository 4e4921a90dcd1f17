namespace Tovrin;

// The seasons as the clock finds them.
public sealed partial class AbyssSchedule
{
    /// <summary>The season that runs, or whose rewards are still being counted.</summary>
    public AbyssScheduleData? CurData => First(state => state is AbyssEventState.Open or AbyssEventState.End);

    /// <summary>The current season, or else the next to come.</summary>
    public AbyssScheduleData? GetRecentEventData() => CurData ?? First(state => state == AbyssEventState.Wait);

    private static AbyssScheduleData? First(Func<AbyssEventState, bool> wanted) =>
        TableAccess.RowsOf(TableAccess.GetTableAbyssScheduleDictionary()).Where(row => wanted(row.GetState())).MinBy(row => row.startTime) is { } season ? new(season) : null;
}
