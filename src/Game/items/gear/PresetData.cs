using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>Who uses which artifact and charm in one preset. Its gear is noted in the slot numbers of the pieces.</summary>
public class PresetData
{
    /// <summary>Hero keys by artifact key; an empty one means nobody.</summary>
    [JsonPropertyName("AD")] public Dictionary<string, string> ArtifactDictionary { get; set; } = [];

    /// <summary>Hero keys by charm key.</summary>
    [JsonPropertyName("CD")] public Dictionary<string, string> CharmDictionary { get; set; } = [];

    public void EquipArtifactHero(string? artifactKey, string heroKey)
    {
        if (!string.IsNullOrEmpty(artifactKey)) ArtifactDictionary[artifactKey] = heroKey;
    }

    public void EquipCharmHero(string? charmKey, string heroKey)
    {
        if (!string.IsNullOrEmpty(charmKey)) CharmDictionary[charmKey] = heroKey;
    }
}
