namespace Tovrin;

public partial class TableUpgradeStatData
{
    /// <summary>Whether players read its value as a percentage.</summary>
    public bool IsShare => (int)upgradeType == 1 || addValue < 1;
}
