namespace Tovrin;

/// <summary>The better drops that an advertisement brings.</summary>
public sealed partial class EventADBuff
{
    /// <summary>When they end, in Unix seconds.</summary>
    [SavedTime(SavedTime.Wait)] public long adLeftTime { get; set; }

    /// <summary>Watched today.</summary>
    public int adLimitCount { get; set; }

    public int GetCurADCount() => adLimitCount;

    public long GetADLeftTime() => adLeftTime;

    public void OnStartAD(TableEventInfoData row) => (adLimitCount, adLeftTime) = (adLimitCount + 1, APIManager.GetNowUnixTime() + (long)row.adValue2);
}
