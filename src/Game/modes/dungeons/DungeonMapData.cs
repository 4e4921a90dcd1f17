namespace Tovrin;

/// <summary>One map of a content mode, and what was placed on it.</summary>
public sealed partial class DungeonMapData(LevelDesignSave level)
{
    public LevelDesignSave Level { get; } = level;

    public List<ActorSpawner> Spawners { get; } = [];

    public List<BaseBuildingActor> BaseBuildingActors { get; } = [];

    public List<BuildingActor> BuildingActors { get; } = [];

    public List<FootSwitch> FootSwitches { get; } = [];

    /// <summary>The sites that were finished in a story.</summary>
    public List<string> CreateBuildKey { get; } = [];
}
