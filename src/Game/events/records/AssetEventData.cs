namespace Tovrin;

/// <summary>The drops of an event's currency.</summary>
public sealed partial class AssetEventData
{
    /// <summary>Dropped today.</summary>
    public int limitCount { get; set; }
}
