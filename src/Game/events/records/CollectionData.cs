/*
 * Keeps a running count and a mark for the taken reward; taking the reward only sets the mark and
 * leaves the count as it is.
 */
using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>One kind in a collection.</summary>
public sealed partial class CollectionData
{
    public CollectionData() { }

    public CollectionData(int count) => cnt = count;

    public int cnt { get; set; }

    /// <summary>Its reward was taken.</summary>
    public bool hasReward { get; set; }

    [JsonIgnore] public bool isNew { get; set; }

    public void AddCount(int count) => cnt += count;

    public void SetNew() => isNew = true;

    public void GetReward() => hasReward = true;

    /// <summary>
    /// With cnt at 5, an amount of 5 passes and 6 does not.
    /// </summary>
    public bool IsReceivableReward(int amount) => !hasReward && cnt >= amount;
}
