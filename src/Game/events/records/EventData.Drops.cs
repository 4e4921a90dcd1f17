namespace Tovrin;

/// <summary>What the field tells an event whose currency may fall from beasts, trees and stones.</summary>
public sealed partial class EventData
{
    public void OnMonsterDropAsset(Vector2 pos) => RollAsset(pos, RESOURCE_TYPE.NONE);

    public void OnResourceDropAsset(Vector2 pos, RESOURCE_TYPE resourceType) => RollAsset(pos, resourceType);

    /// <summary>For the events that have a currency; none of the shipped ones does.</summary>
    partial void RollAsset(Vector2 pos, RESOURCE_TYPE felled);
}
