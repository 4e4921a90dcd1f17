using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The season's draws in the pub of the abyss.</summary>
public sealed partial class AbyssPubData
{
    /// <summary>What the player aims for.</summary>
    [JsonPropertyName("SP")] public string? userSelectReward { get; set; }

    public int count { get; set; }

    /// <summary>Draws towards a sure hit.</summary>
    [JsonPropertyName("CC")] public int correctCnt { get; set; }

    /// <summary>The rewards taken for the number of draws.</summary>
    public List<string> rewardList { get; set; } = [];
}
