namespace Tovrin;

/// <summary>One entry of a drop table: an item, or another drop table.</summary>
public sealed class DropItemData(string key, float rate, int count)
{
    /// <summary>Null when the key names another drop table.</summary>
    public TableItemData? ItemData { get; } = TableAccess.GetTableItemData(key);

    public string Key { get; } = key;

    public float Rate { get; } = rate;

    /// <summary>The rate that a draw with a better chance of legends works with.</summary>
    public float IncRate { get; set; } = rate;

    public int Count { get; } = count;

    /// <summary>What the Keyholes have more of with each level.</summary>
    public bool IsGlass => Key is ItemKeys.DimensionalStone or ItemKeys.DimensionBonusDrop;

    public void InitRate() => IncRate = Rate;

    public TableDropItemData? GetChildDropData() => ItemData is null ? TableAccess.GetTableDropItemData(Key) : null;
}

/// <summary>A line in the list of what a drop table may give.</summary>
public readonly record struct DItemData(string Key, int Count);
