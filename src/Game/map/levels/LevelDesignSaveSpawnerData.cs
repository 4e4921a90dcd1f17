namespace Tovrin;

/// <summary>A patch of the map that is kept full of monsters or of trees and stones.</summary>
public sealed class LevelDesignSaveSpawnerData
{
    public ACTOR_TYPE SpawnerType;

    public List<SerializeVector2Int> IncludeTiles = [];

    /// <summary>The party size that its monsters are balanced for.</summary>
    public int BaseCount;

    public int MaxCount;

    public float Density;

    public List<SpawnerActorData> SpawnerDatas = [];

    /// <summary>Seconds until a lost actor is replaced.</summary>
    public float spawnTime;

    /// <summary>From 1 on it fills once, and its clearing is saved under this number.</summary>
    public int index;

    public SPANWER_EVENT_TYPE EventType;

    /// <summary>The building that starts it.</summary>
    public string EventKey = "";
}

public enum SPANWER_EVENT_TYPE
{
    CLEAR,
    BUILD,
}
