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

    private bool IsItem => ResourceType == RESOURCE_TYPE.NONE;

    /// <summary>How much of it the player holds.</summary>
    public int Held() => IsItem ? UserDataManager.UserInventory.GetInventoryItemCount(NeedId, 0) : UserDataManager.User.GetResource(ResourceType);

    /// <summary>Takes from the player and lowers the need by as much; false, and neither, when he hasn't got it.</summary>
    public bool Pay(int part)
    {
        if (Held() < part) return false;
        var taken = IsItem ? UserDataManager.UserInventory.UseInventoryItem(NeedId, 0, part, null) : UserDataManager.User.UseResource(ResourceType, part, "", false);
        if (taken) Amount -= part;
        return taken;
    }

    /// <summary>Whether the player could pay all of it; if not, he is told.</summary>
    public bool CheckOrTell() => IsItem ? UserDataManager.UserInventory.IsEnoughInventoryItem(NeedId, Amount) : UserDataManager.User.CheckResource(ResourceType, Amount, true);
}
