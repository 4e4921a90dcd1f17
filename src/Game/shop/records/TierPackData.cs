using System.Text.Json.Serialization;

namespace Tovrin;

public enum TIER_PACK
{
    DIMENTION = 0,
    DEFENCE = 1,
    HERO = 2,
    ACIENT = 3,
    BOSS = 4,
    AD = 5,
}

/// <summary>How far one line of packs was bought this week.</summary>
public partial class TierPackData
{
    [JsonPropertyName("SDPK")] public List<string> purchasedTierPack { get; set; } = [];

    /// <summary>Last week the line was completed.</summary>
    public bool hasLastPack { get; set; }
}
