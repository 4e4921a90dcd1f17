/*
 * Counts by name, where a missing name reads as 0, so the first Upgrade stores 1.
 */
namespace Tovrin;

/// <summary>An event's counters, by name.</summary>
public sealed partial class UpgradeStatEventData
{
    public Dictionary<string, int> upgrade { get; set; } = [];

    public int GetUpgradeLv(string key) => upgrade.GetValueOrDefault(key);

    public void Upgrade(string key) => upgrade[key] = GetUpgradeLv(key) + 1;

    public void SetUpgrade(string key, int value) => upgrade[key] = value;

    /// <summary>Takes one <see cref="Upgrade"/> back.</summary>
    public void Rollback(string key)
    {
        // Stops at 0, and a missing name is never indexed.
        if (GetUpgradeLv(key) > 0) upgrade[key]--;
    }

    public void Clear() => upgrade.Clear();

    public void ResetAllData()
    {
        // Names stay, unlike after Clear; overwriting existing keys does not upset the loop, as
        // adding one would.
        foreach (var key in upgrade.Keys) upgrade[key] = 0;
    }

    public void ChangeDay(bool resetAll)
    {
        if (resetAll) ResetAllData();
    }
}
