namespace Tovrin;

/// <summary>One building that stands.</summary>
public partial class UserBuildingData
{
    public int level { get; set; }

    /// <summary>Unix seconds.</summary>
    public long createTime { get; set; }
}
