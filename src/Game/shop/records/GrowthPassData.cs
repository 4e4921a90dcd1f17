/*
 * Holds the level, experience, chosen hero and taken rewards of the pass found under PASS_KEY.
 * AddPassExp lets the table row work out the new level, and Clear sets everything back to the
 * start.
 */
using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The pass that is bound to no season.</summary>
public partial class GrowthPassData
{
    public const string PASS_SHOP_KEY = "Shop7000004";
    public const string PASS_KEY = "PassGroup700";

    /// <summary>The hero chosen as its reward.</summary>
    [JsonPropertyName("SK")] public string? selectKey { get; set; }

    [JsonPropertyName("CA")] public bool CurrentPassActive { get; set; }

    [JsonPropertyName("FR")] public List<int> FreePassRewards { get; set; } = [];

    [JsonPropertyName("PR")] public List<int> PremiumPassRewards { get; set; } = [];

    public int level { get; set; } = 1;

    public int passExp { get; set; }

    [JsonIgnore] public TablePassGroupData? CurrentPassData => TableAccess.GetTablePassGroupData(PASS_KEY);

    public void AddPassExp(int exp)
    {
        // Climb takes the level with the summed experience and returns both anew. Without a table
        // row the experience is not added.
        if (CurrentPassData is { } pass) (level, passExp) = pass.Climb(level, passExp + exp);
    }

    public void PassActive(bool active)
    {
        // False changes nothing here; Clear is what switches the pass off.
        if (!active || CurrentPassData is null) return;
        CurrentPassActive = true;
        UserShop.SavePass();
    }

    public void SetSelectHeroKey(string key) => selectKey = key;

    /// <summary>
    /// The hero can change until the first premium reward is recorded. SetSelectHeroKey leaves this
    /// check to its caller.
    /// </summary>
    public bool ChangeableHeroKey() => PremiumPassRewards.Count == 0;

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
