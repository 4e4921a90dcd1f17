namespace Tovrin;

/// <summary>Something to see: where it plays, how long, and for whom.</summary>
public partial class TableEffectData
{
    /// <summary>The model for a skin: its own one if there is one.</summary>
    public string GetPrefab(string? skin) => PoolManager.EffectPool.NameFor(prefab, skin);
}
