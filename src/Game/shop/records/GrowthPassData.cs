using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The pass that is bound to no season.</summary>
public partial class GrowthPassData
{
    /// <summary>The hero chosen as its reward.</summary>
    [JsonPropertyName("SK")] public string? selectKey { get; set; }

    [JsonPropertyName("CA")] public bool CurrentPassActive { get; set; }

    [JsonPropertyName("FR")] public List<int> FreePassRewards { get; set; } = [];

    [JsonPropertyName("PR")] public List<int> PremiumPassRewards { get; set; } = [];

    public int level { get; set; } = 1;

    public int passExp { get; set; }

    public void AddPassExp(int exp) => passExp += Math.Max(exp, 0);

    public void Clear()
    {
        selectKey = "";
        CurrentPassActive = false;
        FreePassRewards.Clear();
        PremiumPassRewards.Clear();
        level = 1;
        passExp = 0;
    }
}
