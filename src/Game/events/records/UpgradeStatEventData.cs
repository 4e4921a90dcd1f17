namespace Tovrin;

/// <summary>An event's counters, by name.</summary>
public sealed partial class UpgradeStatEventData
{
    public Dictionary<string, int> upgrade { get; set; } = [];
}
