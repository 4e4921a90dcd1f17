using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>One charm that the player owns.</summary>
public sealed partial class CharmData
{
    /// <summary>Who wore it, in saves from before the presets.</summary>
    [JsonPropertyName("EH")] public string EquipHeroKey { get; set; } = "";

    public int Lv { get; set; }

    public void ClearEquipHero() => EquipHeroKey = "";
}
