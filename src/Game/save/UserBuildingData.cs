namespace Tovrin;

/// <summary>One building that stands.</summary>
public sealed class UserBuildingData(int level, long createTime)
{
    public UserBuildingData() : this(0, 0) { }

    public int level { get; set; } = level;

    /// <summary>Unix seconds. A producer counts its stock from here.</summary>
    [SavedTime(SavedTime.Past)] public long createTime { get; set; } = createTime;
}
