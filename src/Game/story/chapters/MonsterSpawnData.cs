namespace Tovrin;

/// <summary>Waves that a chapter has called for. The first comes at once.</summary>
/// <param name="term">Seconds between two of them.</param>
/// <param name="isInfi">Its beasts see the party wherever it is.</param>
public sealed record MonsterSpawnData(string spawnerKey, int spawnCount, float term, bool isInfi, string matKey)
{
    /// <summary>Waves left.</summary>
    public int curCount { get; private set; } = spawnCount;

    /// <summary>Seconds since the last.</summary>
    public float tick { get; set; }

    public bool IsSpawnable() => spawnCount == curCount || term <= tick;

    public bool IsSpawnEnd() => curCount < 1;

    public void OnSpawn() => (tick, curCount) = (0, curCount - 1);
}
