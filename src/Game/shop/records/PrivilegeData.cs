using System.Text.Json.Serialization;

namespace Tovrin;

public enum PRIVILEGE_TYPE
{
    ADS = 0,
    BATTLE = 1,
    ABYSS = 2,
}

public partial class PrivilegeData
{
    /// <summary>When it ends; 0 once it has.</summary>
    public long leftTime { get; set; }

    /// <summary>Today's reward has not been given yet.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.Never)]
    public bool hasReward { get; set; } = true;
}
