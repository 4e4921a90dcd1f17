namespace Tovrin;

public partial class DungeonManager
{
    /// <summary>Where the party left the world.</summary>
    public Vector2 ReturnPos { get; set; }

    /// <summary>Set by the modes whose rows bring music and colours of their own: the boss hunt and the abyss.</summary>
    public DungeonLook? Look { get; set; }

    /// <summary>The maps of the running mode, in the order in which they are played.</summary>
    public List<DungeonMapData> Maps { get; } = [];

    /// <summary>The one that is being played; none outside a mode.</summary>
    public DungeonMapData? CurrentMapData { get; set; }

    public LevelDesignSave GetLevelData(int index) => Maps[index].Level;
}

/// <summary>Colours are six hex digits.</summary>
public sealed record DungeonLook(string Music, string RoadColor, string WaterColor);
