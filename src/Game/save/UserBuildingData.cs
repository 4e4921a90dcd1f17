namespace Tovrin;

public partial class UserBuildingData
{
    public int level { get; set; }

    /// <summary>Unix seconds.</summary>
    public long createTime { get; set; }
}
