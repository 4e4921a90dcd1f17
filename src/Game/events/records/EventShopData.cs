namespace Tovrin;

/// <summary>What the player has had from an event's shop.</summary>
public sealed partial class EventShopData
{
    public SerializeDictionaryString<int> buyRewardCount { get; set; } = [];
}
