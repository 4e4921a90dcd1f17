/*
 * Keeps one day's key and claim; table row and reward are looked up by the key, while the user's
 * own cycle decides whether the day is current.
 */
using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>One day of the attendance cycle.</summary>
public class ExampleUserAttendanceData(string key)
{
    public string key = key;

    /// <summary>
    /// Private, so it reaches the JSON only through JsonInclude.
    /// </summary>
    [JsonInclude] private bool isRewarded;

    private ExampleRewardData? _exampleReward;

    [JsonConstructor]
    public ExampleUserAttendanceData() : this("") { }

    public TableExampleAttendanceData? TableData => ExampleTableAccess.GetTableExampleAttendanceData(key);

    private static ExampleUserAttendance Cycle => ExampleUserDataManager.UserData.attendances;

    public virtual ExampleRewardData GetReward() => _exampleReward ??= TableData is { } row ? new(row.rewardKey, row.rewardAmount) : new();

    public bool IsRewarded() => isRewarded;

    public void SetReward() => isRewarded = true;

    public bool IsReward() => Cycle.IsAttendanceReward(this);

    /// <summary>
    /// curIndex counts from 0, days from 1: index 2 covers days 1 to 3. Without a table row it is
    /// false.
    /// </summary>
    public bool IsPastAndPresentRewardDay() => Cycle.curIndex >= TableData?.day - 1;
}
