namespace Tovrin;

/// <summary>A season of the Underfloor.</summary>
public partial class TableAbyssScheduleData
{
    private static long Now => APIManager.GetNowUnixTime();

    /// <summary>The start of each group of players.</summary>
    public List<long> offsetStartDateList { get; } = [];

    public override void Initialize()
    {
        offsetStartDateList.Clear();
        offsetStartDateList.AddRange(startTimeGroup);
    }

    public long GetLeftSeasonTime() => endTime - Now;

    public long GetOpenSeasonTime() => startTime - Now;

    public long GetOpenSeasonTime(int index) => offsetStartDateList[index] - Now;

    public AbyssEventState GetState() => StateSince(startTime);

    /// <summary>A group begins at its own time and ends with the season.</summary>
    public AbyssEventState GetStateGroup(int index) =>
        index >= 0 && index < offsetStartDateList.Count ? StateSince(offsetStartDateList[index]) : AbyssEventState.Wait;

    private AbyssEventState StateSince(long start) => Now switch
    {
        var now when now < start => AbyssEventState.Wait,
        var now when now < endTime => AbyssEventState.Open,
        var now when now < rewardTime => AbyssEventState.End,
        _ => AbyssEventState.RewardComplete,
    };
}
