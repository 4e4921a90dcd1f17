/*
 * Finds the preset and the artifact that apply in a kind of field. The artifacts with their levels
 * are kept once, by type, in ArtifactDatas, while each preset has its own ArtifactDictionary from
 * artifact key to hero key, so the bearer can differ between presets. The lookups by hero and by
 * bearer, and the update of the parts, pass their field through OrPresent before using it.
 */
using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>Presets and artifacts. Where a field kind is asked for, <c>NONE</c> means the present one.</summary>
public partial class UserInventory
{
    private static readonly (CC_TYPE Type, string Key)[] Artifacts =
    [
        (CC_TYPE.NONE, "Artifacts000"), (CC_TYPE.POISON, "Artifacts001"), (CC_TYPE.FROZEN, "Artifacts002"), (CC_TYPE.BURN, "Artifacts003"), (CC_TYPE.BLEEDING, "Artifacts004"),
    ];

    [JsonIgnore] public PresetData CurPresetData => PresetDatas.Entry(PresetIndex);

    /// <summary>
    /// A combined value that contains ABYSS also leads to the abyss preset, which is entry 0; the
    /// rest share the chosen preset.
    /// </summary>
    public PresetData GetCurPresetData(FIELD_TYPE fieldType) => fieldType.HasFlag(FIELD_TYPE.ABYSS) ? AbyssPresetDatas.Entry(0) : CurPresetData;

    /// <summary>A preset without charms begins with those of the first. The caller updates the passives.</summary>
    public void ChangePreset(int preset)
    {
        PresetIndex = preset;
        // Copies the dictionary, so that later changes to the charms of one preset do not reach
        // the first.
        if (CurPresetData.CharmDictionary.Count == 0 && PresetDatas.TryGetValue(0, out var first)) CurPresetData.CharmDictionary = new(first.CharmDictionary);
    }

    public void AddArtifact(CC_TYPE type, string key, FIELD_TYPE fieldType)
    {
        // An artifact that exists keeps its level and only has its parts read again. A new one
        // starts at level 0, inactive and with an empty part list until the next UpdateParts.
        if (GetArtifact(type) is { } artifact) artifact.UpdateParts(fieldType);
        else ArtifactDatas[type] = new ArtifactData(key);
    }

    public ArtifactData? GetArtifact(CC_TYPE type) => ArtifactDatas.GetValueOrDefault(type);

    public ArtifactData? GetArtifact(string key) => ArtifactDatas.Find(artifact => artifact.Key == key);

    public void UpdateArtifactPart(FIELD_TYPE fieldType = FIELD_TYPE.NONE)
    {
        foreach (var artifact in ArtifactDatas.Values) artifact.UpdateParts(OrPresent(fieldType));
    }

    public ArtifactData? GetArtifactByHero(string heroKey, FIELD_TYPE fieldType = FIELD_TYPE.NONE)
    {
        // The dictionary runs from artifact to hero, so the search for a hero has to go through
        // the entries; the first match ends it.
        foreach (var (artifact, hero) in GetCurPresetData(OrPresent(fieldType)).ArtifactDictionary)
            if (hero == heroKey) return GetArtifact(artifact);
        return null;
    }

    /// <summary>Empty when nobody uses it.</summary>
    public string GetArtifactEquipHero(string artifactKey, FIELD_TYPE fieldType = FIELD_TYPE.NONE) =>
        GetCurPresetData(OrPresent(fieldType)).ArtifactDictionary.GetValueOrDefault(artifactKey, "");

    private static FIELD_TYPE OrPresent(FIELD_TYPE fieldType) => fieldType != FIELD_TYPE.NONE ? fieldType : LiveField.IsAbyss ? FIELD_TYPE.ABYSS : FIELD_TYPE.MAIN;
}
