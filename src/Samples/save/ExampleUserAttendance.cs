/*
 * Keeps the day records of the cycle and the index of the current one. OnNewDay moves the index;
 * RefreshData, which also runs at the start, then begins a new cycle past the last day and fills
 * an empty list from the table.
 */
namespace Tovrin;

/// <summary>Seven days that advance by claims, not by the calendar: a day that nobody claimed stays the current one.</summary>
public class ExampleUserAttendance : ExampleUserDataBase, IDailyData
{
    public const int MAX_DAY = 7;

    public int curIndex;
    public List<ExampleUserAttendanceData> datas = [];

    public override void InitData() => datas = [];

    public override void OnStart() => RefreshData();

    public override void SetEmptyData()
    {
        curIndex = 0;
        datas.Clear();
    }

    public override void Copy(IUserData? other)
    {
        // Takes the list itself, so both records then share their days.
        var from = As<ExampleUserAttendance>(other);
        (curIndex, datas) = (from.curIndex, from.datas);
    }

    public void OnNewDay()
    {
        if (CurrentAttendanceData() is not { } current) return;
        if (current.IsRewarded()) curIndex++;
        RefreshData();
    }

    public void RefreshData()
    {
        datas ??= [];
        // Index 6, once claimed, becomes 7 on a new day, which resets to 0 with fresh, unclaimed
        // days.
        if (curIndex >= MAX_DAY) SetEmptyData();
        if (datas.Count == 0 && ExampleTableAccess.GetTableExampleAttendanceDictionary() is { } rows)
            datas.AddRange(rows.Keys.Select(static key => new ExampleUserAttendanceData(key)));
    }

    public ExampleUserAttendanceData? CurrentAttendanceData() => datas.ElementAtOrDefault(curIndex);

    public bool IsAttendanceReward() => IsAttendanceReward(CurrentAttendanceData());

    /// <summary>
    /// Compares by reference: an equal copy of the current day isn't due.
    /// </summary>
    public bool IsAttendanceReward(ExampleUserAttendanceData? record) => record is not null && record == CurrentAttendanceData() && !record.IsRewarded();

    /// <summary>
    /// Relies on datas being in day order; day 1 has nothing earlier, so it gets true.
    /// </summary>
    public bool IsPrevAttendanceRewarded(ExampleUserAttendanceData record) =>
        datas.TakeWhile(earlier => earlier.TableData?.day < record.TableData?.day).All(static earlier => earlier.IsRewarded());
}
