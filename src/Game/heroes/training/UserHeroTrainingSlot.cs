using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>A place in which a hero trains: he earns one piece each term, until the stack is full. Times are Unix seconds.</summary>
public class UserHeroTrainingSlot
{
    public UserHeroTrainingSlot()
    {
    }

    public UserHeroTrainingSlot(int index) => Index = index;

    public UserHeroTrainingSlot(int index, long lastReceiveTime, int upgradeCount, string? heroKey) =>
        (Index, LastReceiveTime, UpgradeCount, HeroKey) = (index, lastReceiveTime, upgradeCount, heroKey ?? "");

    public int Index { get; set; }

    /// <summary>When the oldest uncollected term began; 0 until the first hero comes.</summary>
    [JsonInclude, SavedTime(SavedTime.Past)] public long LastReceiveTime { get; private set; }

    /// <summary>Each upgrade makes room for one more piece.</summary>
    [JsonInclude] public int UpgradeCount { get; private set; }

    [JsonInclude] public string HeroKey { get; private set; } = "";

    public bool IsNotAssignedHero() => string.IsNullOrEmpty(HeroKey);

    public bool IsAssignedHero() => !IsNotAssignedHero();

    public void SetHeroKey(string key) => HeroKey = key;

    public bool TryInitLastReceiveTime(long now)
    {
        if (LastReceiveTime != 0) return false;
        LastReceiveTime = now;
        return true;
    }

    public void RestoreLastReceiveTime(long time) => LastReceiveTime = time;

    /// <summary>Before there is more room: the time beyond a full stack must not fill it.</summary>
    public void DropOverflow(long now, long term, int defaultMax)
    {
        if (IsAssignedHero()) LastReceiveTime = Math.Max(LastReceiveTime, now - (term * GetReceiveStackMaxCount(defaultMax)));
    }

    public void IncreaseUpgradeCount(int amount) => UpgradeCount += amount;

    public int GetReceiveStackMaxCount(int defaultMax) => defaultMax + UpgradeCount;

    /// <summary>The pieces that are ready.</summary>
    public int CalcReceiveEnableCount(long now, long term, int defaultMax) =>
        IsNotAssignedHero() ? 0 : (int)Math.Clamp((now - LastReceiveTime) / Math.Max(term, 1), 0, GetReceiveStackMaxCount(defaultMax));

    /// <summary>Null while the stack is full.</summary>
    public long? CalcNextReceiveTime(int receiveEnableCount, int defaultMax, long term) =>
        receiveEnableCount == GetReceiveStackMaxCount(defaultMax) ? null : LastReceiveTime + (term * (receiveEnableCount + 1));

    /// <summary>Takes all ready pieces. A begun term counts on; the time beyond a full stack is lost.</summary>
    public int ConsumeAllReceiveEnableCount(long now, long term, int defaultMax)
    {
        var count = CalcReceiveEnableCount(now, term, defaultMax);
        LastReceiveTime = count == GetReceiveStackMaxCount(defaultMax) ? now : LastReceiveTime + (term * count);
        return count;
    }

    /// <summary>Takes all ready pieces, if there are at least so many.</summary>
    public bool ConsumeReceiveEnableCount(int count, long now, long term, int defaultMax)
    {
        if (CalcReceiveEnableCount(now, term, defaultMax) < count) return false;
        ConsumeAllReceiveEnableCount(now, term, defaultMax);
        return true;
    }
}
