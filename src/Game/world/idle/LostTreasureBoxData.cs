using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>What has gathered while the player was away.</summary>
public partial class LostTreasureBoxData
{
    private const int DailyPurchases = 2;

    /// <summary>When the reward was last taken; 0 for never.</summary>
    public long lastTime { get; set; }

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

    private static long EndOfPrologue => Player.Current.LastTime;

    public void Clear()
    {
        lastTime = beforeCount = expNow = level = getLevel = 0;
        isGet = false;
        specialReward.Clear();
        ClearSpecialList();
    }

    public void ClearSpecialList()
    {
        if (isGet || specialReward.Count == 0)
        {
            specialReward.Clear();
            SetInitSpecial();
        }
        count = DailyPurchases;
    }

    public void SetInitSpecial()
    {
        if (TableAccess.GetTableIdleRewardDictionary()?.Find(row => row.lv == level) is { } row)
            specialReward.AddRange(row.rareRewardAmount.Select(static _ => false));
    }

    public bool IsActive() => specialReward.Count > 0;

    public void InitTime()
    {
        if (lastTime == 0) lastTime = EndOfPrologue;
    }

    /// <summary>Seconds since the reward was last taken. A time in the future is put right.</summary>
    public float GetLostIdleTime()
    {
        InitTime();
        lastTime = Math.Min(lastTime, APIManager.GetNowUnixTime());
        return UtilDunmere.GetTimeInterval(lastTime);
    }
}
