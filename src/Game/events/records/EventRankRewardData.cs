namespace Tovrin;

/// <summary>The place that the player ended an event on.</summary>
public sealed partial class EventRankRewardData
{
    public int rank { get; set; }

    public string? eventKey { get; set; }
}
