namespace Tovrin;

/// <summary>One step of the training that helps everybody.</summary>
public partial class TableGlobalUpgradeData
{
    public TableUpgradeStatData? TableUpgradeStatData { get; private set; }

    public override void Initialize() => TableUpgradeStatData = TableAccess.GetTableUpgradeStatData(upgradeKey);
}
