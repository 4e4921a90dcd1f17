using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The player's charms. Who wears them stands in the bag's first preset.</summary>
public sealed partial class UserCharm : UserDataBase
{
    /// <summary>The two counters of the ruins.</summary>
    [JsonPropertyName("RC")] public int RuinsCnt { get; set; }

    [JsonPropertyName("GC")] public int GoldCnt { get; set; }

    [JsonPropertyName("Chs")] public Dictionary<string, CharmData> CharmDatas { get; set; } = [];

    /// <summary>Draws since the last legend.</summary>
    [JsonPropertyName("AC")] public int accCnt { get; set; }

    public override void InitData()
    {
        CharmDatas = [];
        RuinsCnt = GoldCnt = 0;
    }

    public override void ClearPrologue() => InitData();

    public override void SetEmptyData() => InitData();
}
