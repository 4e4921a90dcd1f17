namespace Tovrin;

/// <summary>An event's collection.</summary>
public sealed partial class CollectEventData
{
    public Dictionary<string, CollectionData> collect { get; set; } = [];

    /// <param name="isAdd">The entry's count is added; otherwise a new key begins with 1, and a known one stays as it is.</param>
    /// <returns>The entry that is kept.</returns>
    public CollectionData AddCollectionData(string key, CollectionData data, bool isAdd)
    {
        if (!collect.TryGetValue(key, out var kept)) return collect[key] = isAdd ? data : new CollectionData(1);
        if (isAdd) kept.AddCount(data.cnt);
        return kept;
    }

    public CollectionData? GetCollectionData(string key) => collect.GetValueOrDefault(key);

    public bool HasCollectionData(string key) => collect.ContainsKey(key);

    public bool IsReceivableReward(string key, int count) => GetCollectionData(key)?.IsReceivableReward(count) == true;

    public bool IsReceivedReward(string key) => GetCollectionData(key)?.hasReward == true;
}
