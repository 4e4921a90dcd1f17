using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>Something that a building site still needs.</summary>
public sealed class BuildingNeedData(string needId, int amount)
{
    public BuildingNeedData() : this("", 0) { }

    /// <summary>The name of a resource, or the key of an item.</summary>
    public string NeedId { get; set; } = needId;

    public int Amount { get; set; } = amount;

    /// <summary>None for an item.</summary>
    [JsonIgnore]
    public RESOURCE_TYPE ResourceType => Enum.TryParse<RESOURCE_TYPE>(NeedId, ignoreCase: true, out var type) ? type : RESOURCE_TYPE.NONE;
}
