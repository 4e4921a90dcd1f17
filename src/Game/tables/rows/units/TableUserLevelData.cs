namespace Tovrin;

/// <summary>One level of the player, or of an event.</summary>
public partial class TableUserLevelData
{
    public TableUpgradeStatData? TableUpgradeStatData { get; private set; }

    public override void Initialize() => TableUpgradeStatData = TableAccess.GetTableUpgradeStatData(statKey);
}
