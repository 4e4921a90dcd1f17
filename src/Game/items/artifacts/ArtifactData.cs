using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>One of the five artifacts. It works once it is activated and all its parts are in place.</summary>
public class ArtifactData
{
    public const int PartCount = 4;

    private TableArtifactsData? _row;

    public ArtifactData()
    {
    }

    public ArtifactData(string key) => Key = key;

    public string Key { get; set; } = "";

    /// <summary>From 0; shown one higher.</summary>
    public int Level { get; set; }

    /// <summary>Its user in saves from before the presets; loading moves him into preset 0.</summary>
    public string Hero { get; set; } = "";

    public bool Active { get; set; }

    /// <summary>The parts in place, as of the last <see cref="UpdateParts"/>.</summary>
    [JsonIgnore] public List<EquipmentItemData> Parts { get; private set; } = [];

    [JsonIgnore] public TableArtifactsData? TableArtifactsData => _row ??= TableAccess.GetTableArtifactsData(Key);

    [JsonIgnore] public bool IsLock => !Active || Parts.Count < PartCount;

    /// <summary>What it adds to its stat.</summary>
    [JsonIgnore] public int Bonus => TableArtifactsData is { } row ? UtilDunmere.ToIntRound(row.value + (row.addValue * Level)) : 0;

    [JsonIgnore] public int LevelPrice => TableArtifactsData is { } row ? UtilDunmere.ToIntRound(row.defaultCost * MathF.Pow(row.addCost, Level)) : 0;

    public void UpdateParts(FIELD_TYPE fieldType) => Parts = TableArtifactsData is { } row ? UserDataManager.UserInventory.GetEquipItemDatas(row.world, fieldType) : [];

    /// <summary>Whether the player can pay the next level.</summary>
    public bool CheckLevelup() => TableArtifactsData is { } row && UserDataManager.User.CheckResource(row.needResource, LevelPrice, false);
}
