namespace Tovrin;

/// <summary>A building or a construction site on the map.</summary>
public sealed class LevelDesignBuildingData
{
    public string key = "";

    public SerializeVector3 pos;

    /// <summary>The cells it covers; only camps, treasure places and fog sites have them.</summary>
    public List<SerializeVector2Int>? IncludeTiles;
}
