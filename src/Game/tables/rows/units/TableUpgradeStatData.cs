namespace Tovrin;

/// <summary>One bonus: what it raises, by how much, for whom and where.</summary>
public partial class TableUpgradeStatData
{
    public SKILL_TARGET_TYPE UpgradeTarget { get; private set; }

    public FIELD_TYPE UpgradeField { get; private set; }

    /// <summary>Whether players read its value as a percentage.</summary>
    public bool IsShare => upgradeType == ADDITION_TYPE.MULTIPLICATION || addValue < 1;

    public override void Initialize()
    {
        UpgradeTarget = (SKILL_TARGET_TYPE)upgradeTarget;
        UpgradeField = (FIELD_TYPE)upgradeField;
    }
}
