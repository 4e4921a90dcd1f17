namespace Tovrin;

/// <summary>An event's collection.</summary>
public sealed partial class CollectEventData
{
    public Dictionary<string, CollectionData> collect { get; set; } = [];
}

/// <summary>One kind in a collection.</summary>
public sealed partial class CollectionData
{
    public int cnt { get; set; }

    /// <summary>Its reward was taken.</summary>
    public bool hasReward { get; set; }
}
