namespace Tovrin;

/// <summary>Something that a building site still needs.</summary>
public partial class BuildingNeedData(string needId, int amount)
{
    /// <summary>The name of a resource, or the key of an item.</summary>
    public string NeedId { get; } = needId;

    public int Amount { get; set; } = amount;

    /// <summary>None for an item.</summary>
    public RESOURCE_TYPE ResourceType { get; } = Enum.TryParse<RESOURCE_TYPE>(needId, ignoreCase: true, out var type) ? type : RESOURCE_TYPE.NONE;
}
