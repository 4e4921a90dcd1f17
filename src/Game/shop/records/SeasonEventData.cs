namespace Tovrin;

/// <summary>An event that waits to be handed to the event part of the save.</summary>
public partial class SeasonEventData
{
    public string? seasonKey { get; set; }
}
