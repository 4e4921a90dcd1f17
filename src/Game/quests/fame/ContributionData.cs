using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The player's standing at the office.</summary>
public class ContributionData
{
    [JsonPropertyName("CLv")] public int contributionLevel { get; set; }

    /// <summary>All that was ever paid in: a new level takes nothing away.</summary>
    [JsonPropertyName("CExp")] public int contributionExp { get; set; }

    /// <summary>The first day of the running streak of daily claims, in Unix seconds.</summary>
    [JsonPropertyName("LT")] public long lastTime { get; set; }

    /// <summary>The last daily claim, in Unix seconds.</summary>
    [JsonPropertyName("SP")] public long stemp { get; set; }

    /// <summary>The keys of the levels whose reward was taken.</summary>
    [JsonPropertyName("RLvR")] public List<string> receivedLvupReward { get; set; } = [];

    public void Clear()
    {
        (contributionLevel, contributionExp, lastTime, stemp) = (0, 0, 0, 0);
        receivedLvupReward.Clear();
    }
}
