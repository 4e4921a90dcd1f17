using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>What the player has had from the season's shop.</summary>
public sealed partial class AbyssShopData
{
    public Dictionary<string, int> buyRewardCount { get; set; } = [];

    /// <summary>This and the next two are only kept for the saves that have them.</summary>
    [JsonPropertyName("SP")] public string? userSelectReward { get; set; }

    public int count { get; set; }

    public List<string> rewardList { get; set; } = [];
}
