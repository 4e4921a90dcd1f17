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

    /// <summary>How many times over the ruins are played.</summary>
    [JsonIgnore] public int RuinsRate { get; set; } = 1;

    public void AddAccCount(int adder) => accCnt += adder;

    public void SetAccCount(int cnt) => accCnt = cnt;

    public override void OnStart() => RuinsRate = 1;

    public override void InitData()
    {
        CharmDatas = [];
        RuinsCnt = GoldCnt = 0;
    }

    public override void ClearPrologue() => InitData();

    public override void SetEmptyData() => InitData();
}
