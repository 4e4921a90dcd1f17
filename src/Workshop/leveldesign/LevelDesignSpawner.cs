/*
 * Holds a spawner's settings, entries and cells while they are edited, and converts them from and
 * to the record of the level file. Take fills a fresh spawner, the panel changes it through the
 * properties and entry methods, and ToRecord gives the form that EditedMap compares and saves. The
 * first entry decides the icon, so a caller that changes entries calls ShowIcon afterwards.
 */
using Tovrin;
using Tovrin.Workshop;

namespace LevelDesign;

/// <summary>A spawner of the level file while it is edited.</summary>
public sealed class LevelDesignSpawner : LevelDesignMarker
{
    public ACTOR_TYPE SpawnerType { get; private set; } = ACTOR_TYPE.UNIT;

    public int MaxCount { get; set; }

    public int BaseCount { get; set; } = 4;

    public float Density { get; set; }

    public float spawnTime { get; set; } = 60;

    public int index { get; set; }

    public SPANWER_EVENT_TYPE EventType { get; set; }

    public string EventKey { get; set; } = "";

    public List<SpawnerActorData> spawnerDatas { get; } = [];

    public override Color Tile => Color.Rgb(SpawnerType switch { ACTOR_TYPE.UNIT => 0xF0433Au, ACTOR_TYPE.RESOURCE => 0x2F7FF0u, _ => 0xF09A3Cu });

    /// <summary>
    /// Meant for a new spawner, since entries and cells are added to those present. The type is set
    /// before the cells, because AddTile paints them in the colour of the type.
    /// </summary>
    public void Take(LevelDesignSaveSpawnerData record)
    {
        (SpawnerType, MaxCount, BaseCount, Density, spawnTime) = (record.SpawnerType, record.MaxCount, record.BaseCount, record.Density, record.spawnTime);
        (index, EventType, EventKey) = (record.index, record.EventType, record.EventKey);
        spawnerDatas.AddRange(record.SpawnerDatas);
        foreach (var cell in record.IncludeTiles) AddTile(new Vector3Int(cell.x, cell.y, 0));
    }

    public LevelDesignSaveSpawnerData ToRecord() => new()
    {
        SpawnerType = SpawnerType,
        IncludeTiles = IncludeTiles.ConvertAll(static cell => new SerializeVector2Int(new Vector2Int(cell.X, cell.Y))),
        BaseCount = BaseCount,
        MaxCount = MaxCount,
        Density = Density,
        SpawnerDatas = spawnerDatas,
        spawnTime = spawnTime,
        index = index,
        EventType = EventType,
        EventKey = EventKey,
    };

    /// <summary>Its entries and the colour of its cells follow.</summary>
    public void ChangeType(ACTOR_TYPE type)
    {
        SpawnerType = type;
        spawnerDatas.ForEach(entry => entry.type = type);
        // The cells are all in the list already, so AddTile just repaints them and doesn't alter
        // the list during the loop.
        foreach (var cell in IncludeTiles) AddTile(cell);
        ShowIcon();
    }

    public void AddDatas(ACTOR_TYPE type, string key, int level)
    {
        // An entry equal in type, key and level is not added twice, so asking for a second blank
        // one changes nothing.
        if (IndexOf(type, key, level) < 0) spawnerDatas.Add(new SpawnerActorData(type, key, level));
    }

    public void ChangeDatas(int index, ACTOR_TYPE type, string key, int level)
    {
        // Replaces in place, which keeps the positions held by the panel's rows valid. An index
        // outside the list is logged and the entry appended, so that the input isn't lost.
        if (index >= 0 && index < spawnerDatas.Count)
        {
            spawnerDatas[index] = new SpawnerActorData(type, key, level);
            return;
        }
        Log.Error($"Index {index} is out of range: the spawner has {spawnerDatas.Count} entries");
        spawnerDatas.Add(new SpawnerActorData(type, key, level));
    }

    public void RemoveDatas(ACTOR_TYPE type, string key, int level)
    {
        if (IndexOf(type, key, level) is >= 0 and var found) spawnerDatas.RemoveAt(found);
    }

    /// <summary>That of the first entry.</summary>
    public void ShowIcon()
    {
        // With no entries, or no picture for the key, the former icon stays.
        if (spawnerDatas is [var first, ..] && SpawnKeys.PictureOf(SpawnerType, first.key) is { } name) SetIcon(ResourceManager.GetSprite(name));
    }

    protected override void OnStart() => ShowIcon();

    private int IndexOf(ACTOR_TYPE type, string key, int level) => spawnerDatas.FindIndex(entry => (entry.type, entry.key, entry.level) == (type, key, level));
}
