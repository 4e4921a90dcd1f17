namespace Tovrin;

/// <summary>Keeps the layouts of recent runs, so that a dungeon that is played again and again is read once.</summary>
public sealed class DungeonReloader
{
    /// <summary>Seconds of game time after which an unused one is dropped.</summary>
    public const float tick = 1200;

    private readonly Dictionary<string, LevelDesignData> mapDatas = [];

    private sealed class LevelDesignData(LevelDesignSave mapData)
    {
        private double _lastUse = Clock.Time;

        public LevelDesignSave GetMapData()
        {
            _lastUse = Clock.Time;
            return mapData;
        }

        public bool IsOverTick(float time) => Clock.Time >= _lastUse + time;
    }

    /// <exception cref="InvalidDataException">There is no such map.</exception>
    public LevelDesignSave GetMapData(string name, bool isSave)
    {
        if (mapDatas.TryGetValue(name, out var known)) return known.GetMapData();
        var level = LevelDesignSave.Read(name);
        if (isSave) mapDatas[name] = new LevelDesignData(level);
        return level;
    }

    public void CheckTick()
    {
        foreach (var (name, entry) in mapDatas)
            if (entry.IsOverTick(tick)) mapDatas.Remove(name);
    }
}
