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

    public void AddPurchasedTierPack(string key)
    {
        if (!purchasedTierPack.Contains(key)) purchasedTierPack.Add(key);
    }

    /// <summary>Whoever has bought the whole line stays at its last pack, for as long as he buys that each week.</summary>
    public void OnChangeWeek(string lastPack, TIER_PACK line)
    {
        hasLastPack = hasLastPack ? purchasedTierPack.Contains(lastPack) : purchasedTierPack.Count >= Logic_Shop.packs[line].Length;
        purchasedTierPack.Clear();
    }
}
