using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>A monthly pass: one letter with gifts each day.</summary>
public partial class MFPData
{
    [JsonPropertyName("K")] public string key { get; set; } = "";

    /// <summary>The start of the last day that it covers.</summary>
    [JsonPropertyName("ET")] public long expirationTime { get; set; }

    /// <summary>When the last letter came.</summary>
    [JsonPropertyName("ST")] public long stempTime { get; set; }
}
