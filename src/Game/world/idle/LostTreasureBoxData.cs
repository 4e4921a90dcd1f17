using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>What has gathered while the player was away.</summary>
public partial class LostTreasureBoxData
{
    private const int DailyPurchases = 2;

    /// <summary>When the reward was last taken; 0 for never.</summary>
    [SavedTime(SavedTime.Past)] public long lastTime { get; set; }

    /// <summary>How often hours can still be bought today; after days away, the lost boxes.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.Never)]
    public int count { get; set; } = DailyPurchases;

    /// <summary>Boxes left over from the day before an absence.</summary>
    public int beforeCount { get; set; }

    public int expNow { get; set; }

    public int level { get; set; }

    /// <summary>The highest level whose reward was taken.</summary>
    public int getLevel { get; set; }

    /// <summary>For each rare reward of the level: it was taken today.</summary>
    public List<bool> specialReward { get; set; } = [];

    /// <summary>A reward was taken, so the rare ones come back with each new day.</summary>
    public bool isGet { get; set; }

    private static long EndOfPrologue => UserDataManager.User.lastTime;

    public void Clear()
    {
        lastTime = beforeCount = expNow = level = getLevel = 0;
        isGet = false;
        specialReward.Clear();
        ClearSpecialList();
    }

    /// <summary>The lost boxes were paid out.</summary>
    public void GetReward() => Clear();

    public void ClearPrologue() => ClearSpecialList();

    /// <summary>Remembers all of it; the result puts it back.</summary>
    public Action Snapshot()
    {
        var (kept, marks) = ((lastTime, count, beforeCount, expNow, level, getLevel, isGet), specialReward.ToList());
        return () => ((lastTime, count, beforeCount, expNow, level, getLevel, isGet), specialReward) = (kept, marks);
    }

    public void ClearSpecialList()
    {
        if (isGet || specialReward.Count == 0) RebuildSpecial();
        count = DailyPurchases;
    }

    public void SetInitSpecial()
    {
        if (RowOf(level) is { } row) specialReward.AddRange(row.rareRewardAmount.Select(static _ => false));
    }

    public bool IsActive() => specialReward.Count > 0;

    public int GetCount() => count;

    /// <summary>The level may have more rare rewards than there are slots: those were not taken.</summary>
    public bool GetSpecial(int pos) => specialReward.ElementAtOrDefault(pos);

    public void SetSpecialList(bool isOn, int pos)
    {
        if (pos < specialReward.Count) specialReward[pos] = isOn;
    }

    public void AddSpecialList(bool isOn) => specialReward.Add(isOn);

    public void AddGetSpecialList(bool isOn) => AddSpecialList(isOn);

    public void SetInitLostTime() => lastTime = APIManager.GetNowUnixTime();

    public void ResetLastTime() => lastTime = EndOfPrologue;

    public void InitTime()
    {
        if (lastTime == 0) ResetLastTime();
    }

    /// <summary>Seconds since the reward was last taken. A time in the future is put right.</summary>
    public float GetLostIdleTime()
    {
        InitTime();
        lastTime = Math.Min(lastTime, APIManager.GetNowUnixTime());
        return UtilDunmere.GetTimeInterval(lastTime);
    }

    private void RebuildSpecial()
    {
        specialReward.Clear();
        SetInitSpecial();
    }
}
