/*
 * Looks up the step's stats by key.
 */
namespace Tovrin;

/// <summary>One step of good standing.</summary>
public partial class TableFameData
{
    public List<TableUpgradeStatData?> stats { get; } = [];

    public override void Initialize()
    {
        stats.Clear();
        stats.Add(TableAccess.GetTableUpgradeStatData(upgradeStat1));
        stats.Add(TableAccess.GetTableUpgradeStatData(upgradeStat2));
        // The third stat is optional: an empty key leaves two entries, whereas the first two are
        // added even when null.
        if (upgradeStat3.Length > 0) stats.Add(TableAccess.GetTableUpgradeStatData(upgradeStat3));
    }
}
