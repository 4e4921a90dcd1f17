using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>A package that is bought once and collected over days.</summary>
public partial class DelayPackageData
{
    [JsonPropertyName("K")] public string Key { get; set; } = "";

    [JsonPropertyName("PD")] public List<DelayProductData> ProductDatas { get; set; } = [];

    /// <summary>The end of the offer.</summary>
    [JsonPropertyName("T")] public long Time { get; set; }

    [JsonPropertyName("P")] public bool Purchase { get; set; }
}

public partial class DelayProductData
{
    [JsonPropertyName("K")] public string Key { get; set; } = "";

    /// <summary>From when it can be taken.</summary>
    [JsonPropertyName("V")] public long Value { get; set; }

    [JsonPropertyName("G")] public bool Get { get; set; }
}
