namespace Tovrin;

/// <summary>A building on the map.</summary>
public partial class BuildingActor : Actor
{
    /// <summary>The cells it covers.</summary>
    public List<SerializeVector3Int> IncludeTiles { get; set; } = [];

    public BUILDING_TYPE BuildingType { get; set; }

    public TableWorldBuildingData TableWorldBuildingData { get; protected set; } = null!;

    /// <summary>The last answer to whether its labels show.</summary>
    public bool Activate { get; protected set; }

    public override void Initialize(string key, int level)
    {
        ActorType = ACTOR_TYPE.BUILDING;
        base.Initialize(key, level);
        if (TableAccess.GetTableWorldBuildingData(key) is { } row) TableWorldBuildingData = row;
        Body?.SetBody(key);
    }
}
