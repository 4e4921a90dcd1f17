using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>A package whose products are bought one after another.</summary>
public partial class StepUpData
{
    [JsonPropertyName("K")] public string Key { get; set; } = "";

    [JsonPropertyName("S")] public int Step { get; set; }

    /// <summary>The end of the offer.</summary>
    [JsonPropertyName("T")] public long Time { get; set; }
}

/// <summary>A step-up package that came with a new hero.</summary>
public partial class HeroStepUpData
{
    [JsonPropertyName("HSU")] public StepUpData StepUpData { get; set; } = new();
}
